using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A mown pitch at night, seen from the goal whose line runs through the origin. The stands are low and far: above them is only sky.</summary>
internal static class NightPitch
{
    public const float GoalWidth = 10, GoalHeight = 4;

    private const float HalfWidth = 34, Length = 96, Stripe = 6, Verge = 60, Lift = 0.03f;

    private static readonly Color _chalk = new(0.50f, 0.57f, 0.66f, 0.8f);
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Pitch", pitch =>
        {
            pitch.Add<Scenery>(s => s._model = _model);
            pitch.AddSolid("Grass", GameLayers.Floor, new(0, -0.5f, Length / 2), new(2 * (HalfWidth + Verge), 1, Length + 2 * Verge));
        });
        NightCity.AddAir(scene, fogDensity: 0.0105f, change: static air =>
        {
            air._fog = air._horizon = new Color(0.205f, 0.255f, 0.345f);
            (air._sky, air._zenith) = (new Color(0.120f, 0.145f, 0.235f), new Color(0.070f, 0.082f, 0.145f));
            air._fogBelowSoon = 0;
        });
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Night pitch");
        model.Saturation = 0.85f;
        AddGrass(model);
        AddMarkings(model);
        AddGoal(model, line: 0, back: -1);
        AddGoal(model, line: Length, back: 1);
        AddStands(model);
        return model;
    }

    private static void AddGrass(SceneryModel model)
    {
        var across = MeshBuilder.Cuts(2 * (HalfWidth + Verge), 8);
        for (var (from, stripe) = (-Verge, 0); from < Length + Verge; from += Stripe, stripe++)
            model.Floor.Of(Color.Parse(stripe % 2 == 0 ? "#1F3B46" : "#1C3641"))
                .AddSheet(new(-HalfWidth - Verge, 0, from), Vector3.UnitX, Vector3.UnitZ, across, [0, Stripe], Vector3.UnitY);
    }

    private static void AddMarkings(SceneryModel model)
    {
        Chalk(new(-HalfWidth, 0), new(HalfWidth, 0), new(HalfWidth, Length), new(-HalfWidth, Length), new(-HalfWidth, 0));
        Chalk(new(-HalfWidth, Length / 2), new(HalfWidth, Length / 2));
        Chalk(new(-9, 0), new(-9, 5.5f), new(9, 5.5f), new(9, 0));
        Chalk(new(-20, 0), new(-20, 16.5f), new(20, 16.5f), new(20, 0));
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
        AddLine(model, new(-half - post, GoalHeight, line), new(half + post, GoalHeight, line), post, paint);
        foreach (var x in (ReadOnlySpan<float>)[-half, half]) AddLine(model, new(x, 0, line), new(x, GoalHeight, line), post, paint);
        for (var deep = mesh; deep <= depth; deep += mesh) model.Lines.Add(new LightLine(Arch(line + back * deep), 0.004f, net));
        for (var x = -half; x <= half; x += mesh) AddStrand(x, GoalHeight);
        for (var y = 0f; y < GoalHeight; y += mesh)
        {
            AddStrand(-half, y);
            AddStrand(half, y);
        }

        static Vector3[] Arch(float z) => [new(-half, 0, z), new(-half, GoalHeight, z), new(half, GoalHeight, z), new(half, 0, z)];

        void AddStrand(float x, float y) => model.Lines.Add(new LightLine([new(x, y, line), new(x, y, line + back * depth)], 0.004f, net));
    }

    /// <summary>A round bowl with a line of light along each tier, and floodlights well to the sides of where balls come from.</summary>
    private static void AddStands(SceneryModel model)
    {
        const float inner = 66, tier = 7, rise = 3;
        var middle = new Vector3(0, 0, Length / 2);
        model.Walls.Of(Color.Parse("#303A5C")).AddLatheUpright(middle,
            [new(inner + 3 * tier, 1.2f + 3 * rise), new(inner + 2 * tier, 1.2f + 2 * rise), new(inner + tier, 1.2f + rise), new(inner, 1.2f), new(inner, 0)], 96);
        for (var i = 0; i <= 3; i++)
            model.Lines.Add(new LightLine(LightLine.Circle(middle with { Y = 1.25f + i * rise }, inner + i * tier - 0.1f), i == 3 ? 0.16f : 0.06f, _chalk * (i == 3 ? 1 : 0.6f)));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var foot = new Vector3(side * 56, 0, 66);
            AddLine(model, foot, foot with { Y = 24 }, 0.12f, _chalk * 0.5f);
            var bar = Vector3.Normalize(new(side * 66, 0, -56)) * 2.4f;
            for (var row = 0; row < 3; row++)
                AddLine(model, foot with { Y = 24 + row * 0.9f } - bar, foot with { Y = 24 + row * 0.9f } + bar, 0.22f, new Color(0.80f, 0.85f, 0.95f));
        }
    }

    /// <summary>In short pieces, since the haze is reckoned at their ends.</summary>
    private static void AddLine(SceneryModel model, Vector3 from, Vector3 to, float halfWidth, Color color)
    {
        var length = Vector3.Distance(from, to);
        model.Lines.Add(new LightLine([.. MeshBuilder.Cuts(length, 4).Select(cut => Vector3.Lerp(from, to, cut / length))], halfWidth, color));
    }
}
