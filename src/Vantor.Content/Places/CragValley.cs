using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A terraced bowl in a wooded valley under a rising moon, closed by two ranges of mountains. It is made to be seen from high above.</summary>
internal static class CragValley
{
    private const float Half = 260, BowlRadius = 62, Rim = 4.5f;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <returns>Its floor.</returns>
    public static Transform Add(SceneBuilder scene)
    {
        NightCity.AddAir(scene, fogDensity: 0.0068f, lineHalfWidth: 0.012f, static air =>
        {
            air._fog = air._horizon = new Color(0.255f, 0.305f, 0.430f);
            (air._sky, air._zenith) = (new Color(0.140f, 0.178f, 0.295f), new Color(0.075f, 0.095f, 0.175f));
            (air._sunGlow, air._sunDirection) = (new Color(0.09f, 0.13f, 0.16f), Vector3.Normalize(new(0.62f, 0.05f, 0.78f)));
            (air._fogBelow, air._fogBelowSoon, air._maxFog) = (new Color(0.150f, 0.182f, 0.285f), 2, 0.8f);
        });
        return scene.Add("Valley", static valley =>
        {
            valley.Add<Scenery>(static s => s._model = _model);
            valley.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Half, 1, 2 * Half));
        }).Transform;
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Crag valley");
        model.Sun = new Sun(Vector3.Normalize(new(0.3f, 1, 0.15f)), new Vector3(0.8f, 0.85f, 0.95f)); // high, so that no slope is black
        float[] outwards = [40, 66, 86, 108, 132, 160, 200, Half];
        float[] cuts = [.. outwards.Reverse().Select(static cut => Half - cut), .. outwards.Select(static cut => Half + cut)];
        model.Floor.Of(Color.Parse("#1F2A44")).AddSheet(new(-Half, 0, -Half), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY);
        AddBowl(model);
        AddWood(model);
        AddRange(model, distance: 125, low: 9, high: 27, seed: 3);
        AddRange(model, distance: 200, low: 30, high: 56, seed: 8);
        return model;
    }

    /// <summary>Wide steps with light along their edges, which tell how far down it is, and stairs between them.</summary>
    private static void AddBowl(SceneryModel model)
    {
        const int sides = 96, stairs = 12;
        var (light, wash) = (new Color(0.36f, 0.43f, 0.62f, 0.8f), new Color(0.055f, 0.075f, 0.135f));
        float[] edges = [0, 15, 29, 45, BowlRadius];
        for (var step = 0; step < edges.Length - 1; step++)
        {
            var (inner, outer, height) = (edges[step], edges[step + 1], 0.3f + step * (Rim - 0.3f) / 3);
            model.Details.Of(Color.Parse(step % 2 == 0 ? "#263052" : "#222B4A")).AddLatheUpright(default,
                [new(outer + 0.5f, height), new(outer - 2, height), new(outer - 5, height), new(inner + 3, height), new(inner, height), new(inner, 0)], sides);
            model.Lines.AddRange(NightCity.BrokenRing(new(0, height + 0.1f, 0), outer - 0.4f, halfWidth: 0.03f + outer / 1200, light)
                .Select(arc => arc with { Wash = wash, Reach = 4 }));
            for (var stair = 0; step > 0 && stair < stairs; stair++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * (stair + 0.5f) / stairs);
                var way = new Vector3(sine, 0, cosine);
                model.Lines.Add(new LightLine([(way * (inner + 1)) with { Y = height + 0.1f }, (way * (outer - 2)) with { Y = height + 0.1f }], 0.03f, light * 0.55f));
            }
        }
    }

    private static void AddWood(SceneryModel model)
    {
        var random = new Random(4);
        var needles = model.Details.Of(Color.Parse("#22364C"));
        for (var i = 0; i < 170; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + random.NextSingle()) / 170);
            var (away, height) = (BowlRadius + 5 + 30 * random.NextSingle(), 8 + 6 * random.NextSingle());
            needles.AddLatheUpright(new(sine * away, 0.5f, cosine * away), [new(height * 0.24f, 0), new(0, height)], 7);
        }
    }

    /// <summary>A closed ridge with its slope towards the middle. It casts no shadow, which so few vertices would smear.</summary>
    private static void AddRange(SceneryModel model, float distance, float low, float high, int seed)
    {
        const int peaks = 72;
        var random = new Random(seed);
        var ridge = new Vector3[peaks];
        for (var i = 0; i < peaks; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.6f * random.NextSingle()) / peaks);
            var swell = 0.5f + 0.5f * MathF.Sin(MathF.Tau * i * 7 / peaks + seed);
            var away = distance * (0.94f + 0.12f * random.NextSingle());
            ridge[i] = new(cosine * away, Maths.Lerp(low, high, 0.6f * swell + 0.4f * random.NextSingle()), sine * away);
        }

        Vector3[] spurs = [.. ridge.Select((peak, i) => Down((peak + ridge[(i + 1) % peaks]) / 2, 0.3f + 0.35f * random.NextSingle()))];
        var rock = model.Details.Of(Color.Parse("#27304D"));
        for (var i = 0; i < peaks; i++)
        {
            // A spur runs down from between each two peaks, so that the slope breaks into facets that point up and down.
            var after = (i + 1) % peaks;
            AddFacet(ridge[i], ridge[after], spurs[i]);
            AddFacet(ridge[after], spurs[after], spurs[i]);
            AddFacet(spurs[i], spurs[after], Down(ridge[after], 1));
            AddFacet(spurs[i], Down(ridge[after], 1), Down(ridge[i], 1));
        }

        static Vector3 Down(Vector3 top, float share) => top - (Maths.Normalize(top with { Y = 0 }) * 1.3f + Vector3.UnitY) * (top.Y * share);

        void AddFacet(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
            if (normal.Y < 0) normal = -normal;
            rock.AddTriangle(rock.AddVertex(a, normal), rock.AddVertex(b, normal), rock.AddVertex(c, normal));
        }
    }
}
