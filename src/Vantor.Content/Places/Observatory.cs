/*
 * Draws a small round deck with a skyline, a court far below, a dial of light lines and scattered
 * stars, and gives the deck a solid floor. Add puts the scenery, that floor and the city's air
 * into a scene. Build makes the model: Paintwork adds the skyline, deck and court, while AddDial
 * and AddStars write straight to the lines of the same model.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A small deck high above a city in the haze. Ahead hangs a great dial of light, empty inside; all round are faint stars.</summary>
internal static class Observatory
{
    /// <summary>Of the dial's middle: that of the eye of whoever stands on the deck.</summary>
    public const float EyeHeight = 1.7f;

    private const float DeckRadius = 1.6f, DialDistance = 30, DialRadius = 21, StarDistance = 60;

    private static readonly Outdoors _city = new(
        new("Violet night", Color.Parse("#111129"), Color.Parse("#28264D"), Color.Parse("#45426A"), new(0.07f, 0.03f, 0.05f), Vector3.Normalize(new(0.8f, 0, 0.6f))),
        Eye: new(0, EyeHeight, 0), Level: -34, Color.Parse("#1F1F3D"), Sight: 110);

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Observatory", place =>
        {
            place.Add<Scenery>(s => s._model = _model);
            // The top lies at -0.25 + 0.25 = 0, level with the painted disc. Sides of 2.24 put the
            // corners 1.58 from the middle, just within the disc's radius of 1.6.
            place.AddSolid("Deck", GameLayers.Floor, new(0, -0.25f, 0), new(1.4f * DeckRadius, 0.5f, 1.4f * DeckRadius));
        });
        _city.AddAir(scene);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Observatory" }, _city.Eye);
        // Straight ahead it is low and far, so that nothing stands behind a figure.
        new Skyline(_city, Color.Parse("#282748"), Low: -3.5f, High: 11) { Dip = 0.9f, Seed = 2 }.Add(paint);
        var lamp = new Color(0.44f, 0.45f, 0.66f, 0.8f);
        paint.AddSurface(Steps(48), [0, DeckRadius], static (turn, radius) => (Around(turn, radius, 0), Color.Parse("#2C2C50")));
        paint.AddLight(lamp, 0.012f, LightLine.Circle(new(0, 0.01f, 0), DeckRadius, 48));
        AddDial(paint.Model, lamp);
        AddStars(paint.Model, lamp);
        _city.AddCourt(paint, [0, 30, 50, 70, 95, 130], square: 8, lines: 0.45f, static radius => Color.Lerp(_city.Ground, Color.Parse("#2B2B4F"), Falloff(radius - 55, 35)));
        return paint.Model;
    }

    private static void AddDial(SceneryModel model, Color lamp)
    {
        const int degrees = 360, tickEvery = 3, hourEvery = 30;
        model.Lines.Add(new LightLine(Arc(DialRadius, 0, degrees), 0.03f, lamp));
        // Six arcs with gaps of 6 degrees between them: the first runs from 3 to 57, the next from
        // 63 to 117.
        for (var from = 0; from < degrees; from += 60) model.Lines.Add(new LightLine(Arc(DialRadius + 2.2f, from + 3, from + 57), 0.11f, lamp.WithAlpha(1) * 0.8f));
        for (var angle = 0; angle < degrees; angle += tickEvery)
            model.Lines.Add(new LightLine([At(DialRadius, angle), At(DialRadius + (angle % hourEvery == 0 ? 1.5f : 0.55f), angle)], 0.025f, lamp * 0.8f));

        // Both ends are included, so to - from must be a multiple of 3. The full circle gets 121
        // points, the last upon the first, which closes it.
        static Vector3[] Arc(float radius, int from, int to) => [.. Enumerable.Range(0, (to - from) / tickEvery + 1).Select(i => At(radius, from + i * tickEvery))];

        static Vector3 At(float radius, float angle)
        {
            // Angle 0 is at the top, because the cosine goes into the height.
            var (sine, cosine) = MathF.SinCos(angle * Maths.DegreesToRadians);
            return new(sine * radius, EyeHeight + cosine * radius, DialDistance);
        }
    }

    /// <summary>None inside the dial, where they might be taken for corners.</summary>
    private static void AddStars(SceneryModel model, Color lamp)
    {
        // The fixed seed gives the same stars at each build, as long as the order of the draws
        // below stays the same.
        var random = new Random(9);
        for (var i = 0; i < 260; i++)
        {
            var (sine, cosine) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var up = 0.33f + 0.63f * random.NextSingle(); // above the roofs
            var way = new Vector3(sine, 0, cosine) * MathF.Sqrt(1 - up * up) + new Vector3(0, up, 0);
            // Z is the cosine of the angle from straight ahead: 0.77 is about 39.6 degrees, while
            // the dial's outer arcs, 23.2 wide at a distance of 30, reach about 37.7.
            if (way.Z > 0.77f) continue;
            var (star, half) = (way * StarDistance, 0.07f + 0.05f * random.NextSingle());
            var across = new Vector3(cosine, 0, -sine) * half;
            model.Lines.Add(new LightLine([star - across, star + across], half, lamp * (0.5f + 0.6f * random.NextSingle())));
        }
    }
}
