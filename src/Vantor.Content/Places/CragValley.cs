/*
 * Paints the valley once as a model and sets it into a scene. Add places the air, the clouds, the
 * drawn model and one flat floor collider, and hands back the valley's transform. Build, reached
 * through _model, paints the bowl, the plain from the bowl's edge, the firs and then three ranges.
 * Colours and haze come from _valley, and its eye, high above the middle, is the point for which
 * the picture is worked out.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A terraced bowl in a wooded valley on a moonlit night, closed by three ranges of mountains. It is made to be seen from high above.</summary>
internal static class CragValley
{
    private const float Half = 260, BowlRadius = 62, Rim = 4.5f;

    private static readonly Outdoors _valley = new(
        new("Moonlight", Color.Parse("#0F152C"), Color.Parse("#26335A"), Color.Parse("#475982"), new(0.10f, 0.12f, 0.12f), Vector3.Normalize(new(0.55f, 0.1f, 0.83f))),
        Eye: new(0, 31.8f, 0), Rim, Color.Parse("#222E49"), Sight: 110);

    private static readonly Asset<Material> _cloud = new(() => new Material(ShadingModel.Flat, new Color(0.40f, 0.47f, 0.64f, 0.3f)) { Name = "Cloud" });
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <returns>Its floor.</returns>
    public static Transform Add(SceneBuilder scene)
    {
        _valley.AddAir(scene, lineHalfWidth: 0.012f);
        foreach (var (turn, height) in (ReadOnlySpan<(float, float)>)[(30, 15), (8, 18.5f), (-40, 16), (100, 17), (170, 15), (-115, 18)])
            scene.AddCloud(turn, height, width: 0.4f, thickness: 0.014f, _cloud);
        return scene.Add("Valley", static valley =>
        {
            valley.Add<Scenery>(static s => s._model = _model);
            // Centred half a unit down and one unit thick, so its top lies at height 0, level with
            // the lowest terrace.
            valley.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Half, 1, 2 * Half));
        }).Transform;
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Crag valley", SmoothEdges = true }, _valley.Eye);
        AddBowl(paint);
        // Starts half a unit inside the bowl's edge, beneath the last terrace, so that no gap
        // opens between the two.
        _valley.AddPlain(paint, from: BowlRadius - 0.5f);
        AddWood(paint);
        // From an eye at 31.8 the highest crests lie at slopes of about −0.04, 0.09 and 0.17, so
        // each further range shows above the one before it.
        AddRange(paint, distance: 110, low: 13, high: 27, haze: 0.2f, seed: 3);
        AddRange(paint, distance: 170, low: 22, high: 47, haze: 0.45f, seed: 8);
        AddRange(paint, distance: 330, low: 38, high: 88, haze: 0.68f, seed: 5);
        return paint.Model;
    }

    /// <summary>Wide steps with light along their edges, which tell how far down it is, and stairs between them.</summary>
    private static void AddBowl(Paintwork paint)
    {
        const int sides = 72, stairs = 12;
        var (light, lit, shade) = (new Color(0.29f, 0.36f, 0.54f), Color.Parse("#2F3C61"), Color.Parse("#1D2641"));
        float[] edges = [0, 15, 29, 45, BowlRadius];
        for (var step = 0; step < edges.Length - 1; step++)
        {
            // Three risers lead just past the rim: the treads lie at 0, 1.53, 3.07 and 4.6, and
            // the last stays 0.1 above the plain that runs under its edge.
            const float rise = (Rim + 0.1f) / 3;
            var (inner, outer, height) = (edges[step], edges[step + 1], step * rise);
            // A tread darkens towards the foot of the next riser, so that no edge shows between them.
            paint.AddSurface(Steps(sides), [0, 0.25f, 0.7f, 1], (turn, share) =>
                (Around(turn, Maths.Lerp(inner, outer, share), height), Color.Lerp(outer == BowlRadius ? _valley.Ground : shade, lit, (1 - share) * (1 - 0.5f * share))));
            if (step == 0) continue;
            paint.AddSurface(Steps(sides), [height - rise, height], (turn, up) => (Around(turn, inner, up), shade));
            paint.AddOutline(light, [.. Steps(sides).Select(turn => Around(turn, inner, height))]);
            foreach (var turn in Steps(stairs)[1..])
                paint.AddOutline(light * 0.25f, Around(turn - 0.5f / stairs, inner + 1, height), Around(turn - 0.5f / stairs, outer - 2, height));
        }
    }

    /// <summary>Firs of three flat tiers. They pale into the mist towards their feet and their edges.</summary>
    private static void AddWood(Paintwork paint)
    {
        const int firs = 230;
        var (random, needles) = (new Random(4), Color.Parse("#172538"));
        for (var i = 0; i < firs; i++)
        {
            // One fir to each 230th of the circle, shifted at random within its share, which
            // scatters them without leaving wide gaps.
            var (turn, away, height) = ((i + random.NextSingle()) / firs, BowlRadius + 4 + 32 * random.NextSingle(), 6 + 4.5f * random.NextSingle());
            var (foot, across, back) = (Around(turn, away, Rim), Around(turn + 0.25f, height, 0), Around(turn, height, 0));
            var mist = _valley.Hazed(_valley.Ground, foot);
            var dark = Color.Lerp(mist, needles, _valley.Clearness(foot));
            for (var tier = 0; tier < 3; tier++)
            {
                // Hems start at 0.08, 0.35 and 0.62 of the height and tips end at 0.58, 0.79 and
                // 1, so each tier hides the tip of the one below.
                var (hem, half) = (foot + new Vector3(0, height * (0.08f + 0.27f * tier), 0), 0.26f - 0.065f * tier);
                var (tip, strength) = (hem + new Vector3(0, height * (0.5f - 0.06f * tier), 0), 0.45f + 0.2f * tier);
                paint.AddFace((tip, dark), (hem - across * half, Color.Lerp(mist, dark, strength)), (hem - back * (half * 0.6f), Color.Lerp(mist, dark, strength + 0.15f)),
                    (hem + across * half, Color.Lerp(mist, dark, strength * 0.6f)));
            }
        }
    }

    /// <summary>A closed ridge that stands in the mist. Slopes that fall towards the moon are paler.</summary>
    private static void AddRange(Paintwork paint, float distance, float low, float high, float haze, int seed)
    {
        const int points = 96;
        var (random, rock) = (new Random(seed), Color.Parse("#1F2A47"));
        // An array, because each point draws random numbers: neighbouring faces must read the same
        // point, not draw it anew.
        Vector3[] ridge = [.. Steps(points)[..^1].Select(turn =>
        {
            // Eleven sharp peaks to the circle. Whole numbers of waves here and in the swell make
            // the ridge meet itself where the turn wraps from 1 to 0.
            var peaks = 1 - MathF.Abs(MathF.Sin(MathF.PI * 11 * turn + seed));
            var swell = 0.5f + 0.5f * MathF.Sin(MathF.Tau * 4 * turn + 2 * seed);
            // The shares 0.5, 0.3 and 0.2 add up to 1, which keeps each crest between low and
            // high. The sideways shift stays under half a step, so points keep their order.
            return Around(turn + 0.5f * random.NextSingle() / points, distance, Maths.Lerp(low, high, 0.5f * peaks + 0.3f * swell + 0.2f * random.NextSingle()));
        })];
        for (var i = 0; i < points; i++)
        {
            var (from, to) = (ridge[i], ridge[(i + 1) % points]);
            paint.AddFace((from, Crest(from)), (to, Crest(to)), Foot(to), Foot(from));
            // A spur is added only where the ridge falls as the turn grows and starts above two
            // fifths of its range: for 13 to 27, above 18.6.
            if (to.Y >= from.Y || from.Y < Maths.Lerp(low, high, 0.4f)) continue;
            var (spur, pale) = (Foot(Vector3.Lerp(from, to, 0.8f)), Color.Lerp(Crest(from), _valley.Sky.Horizon, 0.2f));
            paint.AddFace((Nearer(from), pale), (Nearer(to), Crest(to)), (Nearer(spur.Place), spur.Color));
        }

        Color Crest(Vector3 top) => Color.Lerp(rock, _valley.SkyBehind(top with { Y = _valley.Eye.Y }), haze);

        static (Vector3 Place, Color Color) Foot(Vector3 top) => (top with { Y = Rim }, _valley.Hazed(_valley.Ground, top with { Y = Rim }));

        // A spur lies in the plane of its slope and would flicker against it. Moved a hundredth of
        // the way to the eye, it comes in front yet covers the same part of the view.
        static Vector3 Nearer(Vector3 place) => Vector3.Lerp(place, _valley.Eye, 0.01f);
    }
}
