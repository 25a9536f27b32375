using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A round arena under the open sky, with a polished floor in which a ball's image tells how high it is. Its wall goes on unseen.</summary>
internal static class BounceRing
{
    private const float Radius = 17, WallHeight = 6, SolidHeight = 35;
    private const int Sides = 96, Panels = 24;

    private static readonly Asset<SceneryModel> _model = new(Build);

    private static readonly Asset<Mesh> _wall = new(() => Pipe("Ring wall", 0, WallHeight));
    private static readonly Asset<Mesh> _fence = new(() => Pipe("Ring fence", WallHeight, SolidHeight));

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Ring", ring =>
        {
            ring.Add<Scenery>(s => s._model = _model);
            ring.AddSolid("Floor", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Radius + 4, 1, 2 * Radius + 4));
            ring.AddSolid("Wall", GameLayers.Scenery, _wall);
            ring.AddSolid("Fence", GameLayers.TargetBlocker, _fence);
        });
        NightCity.AddAir(scene, fogDensity: 0.014f, lineHalfWidth: 0.008f, static air => air._fogBelowSoon = 0);
    }

    private static Mesh Pipe(string name, float from, float to)
    {
        var pipe = new MeshBuilder();
        pipe.AddPipe(new(0, (from + to) / 2, 0), Radius + 1, to - from, 1, Sides);
        return pipe.Build(name);
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Bounce ring", mirrorHeight: 0);
        model.Sun = new Sun(Vector3.UnitY, new Vector3(0.55f, 0.55f, 0.62f)); // from straight above: the wall throws no shadow
        float[] radii = [Radius, Radius - 0.15f, Radius - 0.4f, Radius - 0.9f, Radius - 1.8f, 13, 10, 7, 4, 2, 0];
        model.Floor.Of(Color.Parse("#303658")).AddLatheUpright(default, [.. radii.Select(static radius => new Vector2(radius, 0))], Sides);
        float[] heights = [WallHeight, WallHeight - 0.2f, WallHeight - 0.5f, WallHeight - 1.1f, 4, 3, 2, 1.1f, 0.5f, 0.2f, 0];
        model.Walls.Of(Color.Parse("#525C90")).AddLatheUpright(default, [.. heights.Select(static height => new Vector2(Radius, height))], Sides);

        var (lamp, wash) = (new Color(0.52f, 0.57f, 0.74f), new Color(0.075f, 0.09f, 0.16f));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, WallHeight, 0), Radius - 0.06f), 0.04f, lamp, wash, 1.1f));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.04f, 0), Radius - 0.08f), 0.025f, lamp * 0.8f, wash * 0.8f, 0.9f));
        foreach (var radius in (ReadOnlySpan<float>)[4.5f, 9.5f])
            model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.03f, 0), radius, halfWidth: 0.01f, lamp * 0.45f));
        // Seams, by which the eye tells how far it has turned.
        for (var panel = 0; panel < Panels; panel++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (panel + 0.5f) / Panels);
            var foot = new Vector3(cosine, 0, sine) * (Radius - 0.05f);
            model.Lines.Add(new LightLine([foot with { Y = 0.6f }, foot with { Y = WallHeight - 0.6f }], 0.012f, lamp * 0.22f));
        }
        return model;
    }
}
