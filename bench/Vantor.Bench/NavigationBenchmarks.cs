using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;

namespace Vantor.Bench;

/// <summary>Navigation on the zombies' field: 80 m square of rolling ground, here with sixty walls strewn over it.</summary>
internal sealed class NavigationBenchmarks : BenchmarkSet
{
    private const float Side = 80;

    public NavigationBenchmarks()
    {
        Add("navigation mesh of the field", static _ =>
        {
            var (run, settings) = LayField();
            return () =>
            {
                using var _ = run.Enter();
                GC.KeepAlive(new NavigationMesh(settings));
            };
        });
        Add("navigation path across the field", static _ =>
        {
            var (mesh, corners, turn) = (new NavigationMesh(LayField().Settings), new List<Vector3>(64), 0);
            return () =>
            {
                var from = Vector3.Transform(new Vector3(0, 0, Side * 0.48f), Rotation.Euler(0, turn++ * 37 % 360, 0));
                mesh.FindPath(from, -from, corners);
            };
        });
    }

    private static (Run Run, NavigationSettings Settings) LayField()
    {
        var run = new Run(new RunOptions { Game = GalleryCatalogue.Korvex, Seed = 1, FixedFrameTime = 1 / 60f });
        Scenes.Load("Gallery field");
        for (var i = 0; i < 10; i++) run.Frame();
        for (var i = 0; i < 60; i++)
        {
            var wall = new SceneObject("Wall") { Layer = GameLayers.Scenery };
            wall.Transform.SetPositionAndRotation(
                EveningField.OnGround(GameRandom.Range(-Side, Side) / 2, GameRandom.Range(-Side, Side) / 2), Rotation.Euler(0, GameRandom.Range(0f, 180), 0));
            wall.Add<BoxCollider>(box => box.Size = new(GameRandom.Range(1f, 6), 4, 1));
        }
        return (run, new NavigationSettings(new Bounds(default, new(Side, 20, Side)), Layers.Mask(GameLayers.Floor), Layers.Mask(GameLayers.Scenery)));
    }
}
