using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A small deck high above a city in the haze. Ahead hangs a great dial of light, empty inside; all round are faint stars.</summary>
internal static class Observatory
{
    /// <summary>Of the dial's middle: that of the eye of whoever stands on the deck.</summary>
    public const float EyeHeight = 1.7f;

    private const float DeckRadius = 1.6f, DialDistance = 30, DialRadius = 21, StarDistance = 60;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Observatory", place =>
        {
            place.Add<Scenery>(s => s._model = _model);
            place.AddSolid("Deck", GameLayers.Floor, new(0, -0.25f, 0), new(1.4f * DeckRadius, 0.5f, 1.4f * DeckRadius));
        });
        NightCity.AddAir(scene, fogDensity: 0.0085f, change: static air =>
        {
            air._fog = air._horizon = new Color(0.265f, 0.250f, 0.400f);
            (air._sky, air._zenith) = (new Color(0.160f, 0.155f, 0.280f), new Color(0.075f, 0.075f, 0.150f));
            (air._fogBelow, air._fogBelowSoon) = (new Color(0.135f, 0.135f, 0.235f), 1.6f);
        });
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Observatory");
        var lamp = new Color(0.48f, 0.50f, 0.72f, 0.8f);
        model.Walls.Of(Color.Parse("#30335A")).AddLatheUpright(default,
            [new(0.5f, -40), new(0.5f, -2), new(DeckRadius, -0.3f), new(DeckRadius, 0), new(DeckRadius / 2, 0), new(0, 0)], 64);
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.01f, 0), DeckRadius), 0.012f, lamp));
        AddDial(model, lamp);
        AddStars(model, lamp);
        AddCity(model, lamp);
        return model;
    }

    private static void AddDial(SceneryModel model, Color lamp)
    {
        const int degrees = 360, tickEvery = 3, hourEvery = 30;
        var face = model.Details.Of(Color.Parse("#3A3D68"));
        for (var angle = 0; angle < degrees; angle += tickEvery)
            face.AddQuad(Corner(0, angle), Corner(2.4f, angle), Corner(2.4f, angle + tickEvery), Corner(0, angle + tickEvery));
        model.Lines.Add(new LightLine(Arc(DialRadius, 0, degrees), 0.03f, lamp));
        for (var from = 0; from < degrees; from += 60) model.Lines.Add(new LightLine(Arc(DialRadius + 2.4f, from + 3, from + 57), 0.07f, lamp));
        for (var angle = 0; angle < degrees; angle += tickEvery)
            model.Lines.Add(new LightLine([At(DialRadius, angle), At(DialRadius + (angle % hourEvery == 0 ? 1.5f : 0.55f), angle)], 0.025f, lamp * 0.8f));

        int Corner(float outwards, float angle) => face.AddVertex(At(DialRadius + outwards, angle) + new Vector3(0, 0, 0.1f), -Vector3.UnitZ);

        static Vector3[] Arc(float radius, int from, int to) => [.. Enumerable.Range(0, (to - from) / tickEvery + 1).Select(i => At(radius, from + i * tickEvery))];

        static Vector3 At(float radius, float angle)
        {
            var (sine, cosine) = MathF.SinCos(angle * Maths.DegreesToRadians);
            return new(sine * radius, EyeHeight + cosine * radius, DialDistance);
        }
    }

    /// <summary>Straight ahead it is low and far, so that nothing stands behind a figure.</summary>
    private static void AddCity(SceneryModel model, Color lamp)
    {
        const float ground = -34, half = 300;
        float[] cuts = [0, 100, .. Enumerable.Range(0, 15).Select(static i => 160 + i * 20f), 500, 2 * half];
        model.Floor.Of(Color.Parse("#30335A"), lines: 0.4f).AddSheet(new(-half, ground, -half), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY, 0.125f);
        model.Lines.AddRange(NightCity.BrokenRing(new(0, ground + 0.2f, 0), radius: 48, halfWidth: 0.06f, lamp * 0.7f));
        NightCity.AddHouses(model, ground, breadth: 2,
            distance: static (ahead, chance) => (ahead > 0.75f ? 165 : 85) + chance * 50,
            height: static (ahead, chance) => ahead > 0.75f ? 14 + chance * 20 : 26 + chance * 34);
    }

    /// <summary>None inside the dial, where they might be taken for corners.</summary>
    private static void AddStars(SceneryModel model, Color lamp)
    {
        var random = new Random(9);
        for (var i = 0; i < 260; i++)
        {
            var (sine, cosine) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var up = 0.33f + 0.63f * random.NextSingle(); // above the roofs
            var way = new Vector3(sine, 0, cosine) * MathF.Sqrt(1 - up * up) + new Vector3(0, up, 0);
            if (way.Z > 0.77f) continue;
            var (star, half) = (way * StarDistance, 0.07f + 0.05f * random.NextSingle());
            var across = new Vector3(cosine, 0, -sine) * half;
            model.Lines.Add(new LightLine([star - across, star + across], half, lamp * (0.5f + 0.6f * random.NextSingle())));
        }
    }
}
