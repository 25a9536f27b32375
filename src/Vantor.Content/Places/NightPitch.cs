/*
 * Makes a football pitch that stretches from the player's goal at z = 0 to the other at z = 96.
 * Add puts in the drawn model, a solid ground, the night air and a glow for each floodlight. Build
 * paints grass and stands through a Paintwork, and adds chalk and goals as lines straight to its
 * model. Both read the same floodlight places, and the grass takes its haze from the same outdoors
 * that makes the air.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A mown pitch at night, seen from the goal whose line runs through the origin. The stands are low and far: balls come out of the sky above them.</summary>
internal static class NightPitch
{
    public const float GoalWidth = 10, GoalHeight = 4;

    private const float HalfWidth = 34, Length = 96, Stripe = 6, Verge = 60, Lift = 0.03f;

    private static readonly Color _chalk = new(0.50f, 0.57f, 0.66f, 0.8f);
    /// <summary>
    /// Add sets the glows by these and Build the masts and lamps, so that they stay together.
    /// </summary>
    private static readonly Vector3[] _floodlights = [new(-66, 34, 74), new(66, 34, 74), new(-66, 34, 14), new(66, 34, 14)];

    private static readonly Outdoors _night = new(
        new("Floodlit night", Color.Parse("#0E1226"), Color.Parse("#222C4E"), Color.Parse("#405078"), default, Vector3.UnitY),
        Eye: new(0, 1.7f, 0), Level: 0, Color.Parse("#1B3040"), Sight: 90);

    private static readonly Asset<Material> _glare = new(() => new Material(ShadingModel.Flat, new Color(0.50f, 0.60f, 0.85f)) { Name = "Floodlight" });
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Pitch", pitch =>
        {
            pitch.Add<Scenery>(s => s._model = _model);
            // The box is 1 thick with its centre at -0.5, so its top is the drawn ground at y = 0.
            // It reaches 60 past the pitch on all sides, from z = -60 to 156.
            pitch.AddSolid("Grass", GameLayers.Floor, new(0, -0.5f, Length / 2), new(2 * (HalfWidth + Verge), 1, Length + 2 * Verge));
        });
        _night.AddAir(scene);
        // Scaling by 0.94 draws the glow towards the origin, close to the line of sight from the
        // goal, so that it hangs in front of its lamps and not among them. The head at (66, 34,
        // 74) gets its glow at about (62, 32, 69.6).
        foreach (var head in _floodlights)
            scene.Add<Glow>("Floodlight", glow => (glow.Transform.Position, glow.Radius, glow.Reach, glow.Strength, glow.Material) = (head * 0.94f, 4, 3, 0.4f, _glare));
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Night pitch" }, _night.Eye);
        AddGrass(paint);
        AddMarkings(paint.Model);
        // The sign of back says which way the net runs from its line: this one ends at z = -2.5,
        // the far one at 98.5.
        AddGoal(paint.Model, line: 0, back: -1);
        AddGoal(paint.Model, line: Length, back: 1);
        AddStands(paint);
        foreach (var head in _floodlights) AddFloodlight(paint, head);
        return paint.Model;
    }

    /// <summary>Lightest before the goal. One stripe runs softly into the next, which would otherwise show steps.</summary>
    private static void AddGrass(Paintwork paint)
    {
        var (light, dark) = (Color.Parse("#2F5259"), Color.Parse("#2A4A52"));
        // Each stripe's edge becomes two rows, one on either side, and the colour blends between
        // them. The gap grows with distance: 0.03 each way at z = 0, but 2.59 at z = 48. From 54
        // on neighbouring pairs reach past each other, so the rows must be sorted again.
        float[] along = [.. Steps(22, -3 * Stripe, Length + 3 * Stripe).SelectMany(static z => new[] { z - 0.03f - z * z / 900, z + 0.03f + z * z / 900 }).Order()];
        paint.AddSurface([-52, -34, -22, -12, -5, 5, 12, 22, 34, 52], along, (x, z) =>
        {
            // Comparing with 0 also holds behind the goal, where z is negative and the remainder
            // of an odd stripe is -1, not 1.
            var grass = Color.Lerp(_night.Ground, MathF.Floor(z / Stripe) % 2 == 0 ? light : dark, Falloff(x, 30) * (0.55f + 0.45f * Falloff(z - 12, 16)));
            return (new(x, 0, z), Color.Lerp(grass, _night.Sky.Horizon, 0.4f * (1 - _night.Clearness(new(x, 0, z)))));
        });
    }

    private static void AddMarkings(SceneryModel model)
    {
        // The first corner is repeated to close the outline. The boxes below stay open, because
        // their fourth side is the goal line drawn here.
        Chalk(new(-HalfWidth, 0), new(HalfWidth, 0), new(HalfWidth, Length), new(-HalfWidth, Length), new(-HalfWidth, 0));
        Chalk(new(-HalfWidth, Length / 2), new(HalfWidth, Length / 2));
        Chalk(new(-9, 0), new(-9, 5.5f), new(9, 5.5f), new(9, 0));
        Chalk(new(-20, 0), new(-20, 16.5f), new(20, 16.5f), new(20, 0));
        // Only the part outside the box is drawn. At 0.645 the arc is 9.15 * sin 0.645 = 5.5
        // beyond its centre at z = 11, which is the box's front line at 16.5.
        model.Lines.Add(new LightLine(LightLine.Arc(new(0, Lift, 11), 9.15f, 0.645f, MathF.PI - 0.645f), 0.014f, _chalk));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, Lift, 11), 0.22f, 16), 0.014f, _chalk));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, Lift, Length / 2), 9.15f, 48), 0.014f, _chalk));

        void Chalk(params Vector2[] corners)
        {
            foreach (var (from, to) in corners.Zip(corners[1..]))
                AddLine(model, new(from.X, Lift, from.Y), new(to.X, Lift, to.Y), 0.014f, _chalk);
        }
    }

    /// <summary>A frame of light, and the sides and the roof of its net.</summary>
    private static void AddGoal(SceneryModel model, float line, float back)
    {
        const float half = GoalWidth / 2, depth = 2.5f, mesh = 0.5f, post = 0.05f;
        var net = _chalk * 0.45f;
        var paint = new Color(0.60f, 0.66f, 0.78f);
        // The bar is longer by a post's half width at each end, so that it covers the corners.
        AddLine(model, new(-half - post, GoalHeight, line), new(half + post, GoalHeight, line), post, paint);
        foreach (var x in (ReadOnlySpan<float>)[-half, half]) AddLine(model, new(x, 0, line), new(x, GoalHeight, line), post, paint);
        // Steps of 0.5 are exact in floating point, so the last arch does fall on 2.5. The loop
        // starts one mesh deep because the frame already stands at 0.
        for (var deep = mesh; deep <= depth; deep += mesh) model.Lines.Add(new LightLine(Arch(line + back * deep), 0.004f, net));
        for (var x = -half; x <= half; x += mesh) AddStrand(x, GoalHeight);
        // Stops below the top, where the roof's first and last strands already run.
        for (var y = 0f; y < GoalHeight; y += mesh)
        {
            AddStrand(-half, y);
            AddStrand(half, y);
        }

        static Vector3[] Arch(float z) => [new(-half, 0, z), new(-half, GoalHeight, z), new(half, GoalHeight, z), new(half, 0, z)];

        void AddStrand(float x, float y) => model.Lines.Add(new LightLine([new(x, y, line), new(x, y, line + back * depth)], 0.004f, net));
    }

    /// <summary>Boards, two tiers with a lit gallery between them, and a roof whose lamps shine down on the upper one.</summary>
    private static void AddStands(Paintwork paint)
    {
        const int blocks = 56;
        // One set of turns serves all bands, so that their edges meet point for point.
        var turns = Steps(blocks);
        (float Out, float Up, string Foot, string Head)[] bands =
            [(0, 1.3f, "#3B4C74", "#465A88"), (7, 5.2f, "#252E4C", "#303B5E"), (7, 6.6f, "#48588A", "#1D2440"), (15, 13, "#242C4A", "#3E4A74"), (6, 15.5f, "#1A2039", "#151A31")];
        var (outwards, height) = (0f, -0.2f);
        // Each band starts where the one before ended, so their order is the profile from front to
        // back: boards, lower tier, gallery, upper tier, then the roof, which comes forward again
        // from 15 to 6. The first starts at -0.2, under the grass, to leave no gap.
        foreach (var (band, (toOut, toUp, foot, head)) in bands.Index())
        {
            var (from, to) = (new Vector2(outwards, height), new Vector2(toOut, toUp));
            // The surface has only the rows 0 and 1, so an exact comparison is enough to pick the
            // colour.
            paint.AddSurface(turns, [0, 1], (turn, up) => (OnBowl(turn, Vector2.Lerp(from, to, up)), Color.Parse(up == 0 ? foot : head)));
            paint.AddOutline(Color.Parse(foot), [.. turns.Select(turn => OnBowl(turn, from))]);
            // Odd bands are the two tiers, and only they get lines running up them. The first turn
            // is skipped since the last one closes the round at the same place.
            if (band % 2 == 1)
                foreach (var turn in turns[1..]) paint.AddOutline(_chalk * 0.13f, OnBowl(turn, from), OnBowl(turn, to));
            (outwards, height) = (toOut, toUp);
        }
        // Relies on what the loop left behind: the front edge of the roof, at (6, 15.5).
        paint.AddOutline(Color.Parse("#46527C"), [.. turns.Select(turn => OnBowl(turn, new(outwards, height)))]);
        // Each lamp takes the middle 30% of its block, at the top of the upper tier where the roof
        // begins.
        foreach (var turn in turns[1..])
            paint.AddOutline(new Color(0.50f, 0.57f, 0.74f), OnBowl(turn - 0.65f / blocks, new(15, 13)), OnBowl(turn - 0.35f / blocks, new(15, 13)));
    }

    /// <summary>A point of the stands, which follow the pitch with rounded corners.</summary>
    /// <param name="profile">How far it is behind the boards, and how high.</param>
    private static Vector3 OnBowl(float turn, Vector2 profile)
    {
        var way = Around(turn, 1, 0);
        // Dividing by the fourth-power length turns the circle into a rounded rectangle. Straight
        // ahead and aside stay at 1, while a diagonal of 0.707 each way grows to 0.841. The boards
        // thus stand at x = 46 at the sides and z = -14 and 110 at the ends.
        way /= MathF.Pow(MathF.Pow(way.X, 4) + MathF.Pow(way.Z, 4), 0.25f);
        return new(way.X * (HalfWidth + 12 + profile.X), profile.Y, Length / 2 + way.Z * (Length / 2 + 14 + profile.X));
    }

    /// <summary>Three rows of lamps on a mast behind the roof, well to the side of where balls come from.</summary>
    private static void AddFloodlight(Paintwork paint, Vector3 head)
    {
        // The cross product is level and at right angles to the way from the origin, so the rows
        // of lamps face the goal. A head straight above the origin would have no such direction.
        var (across, steel) = (Vector3.Normalize(Vector3.Cross(head, Vector3.UnitY)), Color.Parse("#171C33"));
        // The mast starts at 17 and not on the ground, since the nearer edge of the roof hides all
        // below that from the goal.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) paint.AddLight(steel, 0.16f, (head with { Y = 17 }) + across * (side * 0.8f), head + across * (side * 0.3f));
        for (var row = -1; row <= 1; row++)
            for (var column = -2; column <= 2; column++)
            {
                // Lamps are 0.8 long and 1.25 apart, which leaves dark gaps of 0.45 between them.
                var lamp = head + across * (column * 1.25f) + new Vector3(0, row * 1.1f, 0);
                paint.AddLight(new Color(0.60f, 0.66f, 0.80f), 0.3f, lamp - across * 0.4f, lamp + across * 0.4f);
            }
    }

    /// <summary>In short pieces, since the haze is reckoned at their ends.</summary>
    private static void AddLine(SceneryModel model, Vector3 from, Vector3 to, float halfWidth, Color color)
    {
        // The ends must differ, for each cut is divided by the length to get its share of the way.
        var length = Vector3.Distance(from, to);
        model.Lines.Add(new LightLine([.. MeshBuilder.Cuts(length, 4).Select(cut => Vector3.Lerp(from, to, cut / length))], halfWidth, color));
    }
}
