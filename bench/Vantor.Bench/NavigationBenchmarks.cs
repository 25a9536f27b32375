/*
 * Times building a navigation mesh and finding paths on it, for two places. AddFor registers both
 * cases with a function that lays out the place and returns its settings. The mesh is rebuilt in
 * every call of the first case, but built once beforehand in the second, so path times contain no
 * building.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Bench;

/// <summary>Navigation in the zombies' graveyard, and on a harder field: 80 m square of rolling ground with sixty walls strewn over it.</summary>
internal sealed class NavigationBenchmarks : BenchmarkSet
{
    private const float Side = 80;

    public NavigationBenchmarks()
    {
        AddFor("the graveyard", LoadGraveyard);
        AddFor("the field", LayField);
    }

    private void AddFor(string place, Func<Run, NavigationSettings> lay)
    {
        AddInGame($"navigation mesh of {place}", 60, run =>
        {
            var settings = lay(run);
            return () => GC.KeepAlive(new NavigationMesh(settings));
        });
        AddInGame($"navigation path across {place}", 60, run =>
        {
            var settings = lay(run);
            // One list takes the corners of all paths, so the benchmark creates none per call.
            var (mesh, area, corners, turn) = (new NavigationMesh(settings), settings.Area, new List<Vector3>(64), 0);
            return () =>
            {
                // Start and goal lie opposite each other. The heading advances by 37 degrees a
                // call (0, 37, 74), and as 37 and 360 share no factor, it takes 360 calls to
                // repeat. With a Size of 80 both ends are 38.4 from the centre, inside the edge at
                // 40.
                var outward = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, turn++ * 37 % 360, 0)) * area.Size * 0.48f;
                mesh.FindPath(area.Center + outward, area.Center - outward, corners);
            };
        });
    }

    private static NavigationSettings LoadGraveyard(Run run)
    {
        Load(run, "mob-zombie-waves-1", frames: 10);
        return Scenes.Find<NavigationSurface>()!.Settings;
    }

    private static NavigationSettings LayField(Run run)
    {
        Load(run, "Gallery field", frames: 10);
        for (var i = 0; i < 60; i++)
        {
            var wall = new SceneObject("Wall") { Layer = GameLayers.Scenery };
            // Halving the range of -80 to 80 puts the walls' centres within 40 of the middle on
            // both axes.
            wall.Transform.SetPositionAndRotation(
                EveningField.OnGround(GameRandom.Range(-Side, Side) / 2, GameRandom.Range(-Side, Side) / 2), Rotation.Euler(0, GameRandom.Range(0f, 180), 0));
            wall.Add<BoxCollider>(box => box.Size = new(GameRandom.Range(1f, 6), 4, 1));
        }
        return new NavigationSettings(new Bounds(default, new(Side, 20, Side)), Layers.Mask(GameLayers.Floor), Layers.Mask(GameLayers.Scenery));
    }
}
