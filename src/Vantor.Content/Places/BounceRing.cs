/*
 * Builds a round arena in two layers that share their measures: a painted model, which Build makes
 * for the eye, and plain solids, which Add puts in the scene to stop things. Build paints the
 * skyline first, then the wall, the floor and the lights, since later lines cover earlier ones.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A round arena among towers, with a polished floor in which a ball's image tells how high it is. Its wall goes on unseen.</summary>
internal static class BounceRing
{
    private const float Radius = 17, WallHeight = 6, SolidHeight = 35;
    private const int Sides = 96, Bays = 20;

    private static readonly Outdoors _city = new(
        new("City night", Color.Parse("#0F1329"), Color.Parse("#414A78"), Color.Parse("#272D4E"), default, Vector3.UnitX),
        Eye: new(0, 1.7f, 0), Level: 0, Color.Parse("#252B49"), Sight: 60);

    private static readonly Asset<SceneryModel> _model = new(Build);

    private static readonly Asset<Mesh> _wall = new(() => Pipe("Ring wall", 0, WallHeight));
    /// <summary>
    /// Starts where the wall ends and has a layer of its own, apart from the scenery.
    /// </summary>
    private static readonly Asset<Mesh> _fence = new(() => Pipe("Ring fence", WallHeight, SolidHeight));

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Ring", ring =>
        {
            ring.Add<Scenery>(s => s._model = _model);
            // One thick and centred at -0.5, so its top is at 0, the height of the painted floor
            // and the mirror.
            ring.AddSolid("Floor", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Radius + 4, 1, 2 * Radius + 4));
            ring.AddSolid("Wall", GameLayers.Scenery, _wall);
            ring.AddSolid("Fence", GameLayers.TargetBlocker, _fence);
        });
        _city.AddAir(scene, lineHalfWidth: 0.008f);
    }

    /// <summary>
    /// For the fence, 6 to 35 gives a middle of 20.5 and a length of 29.
    /// </summary>
    private static Mesh Pipe(string name, float from, float to)
    {
        var pipe = new MeshBuilder();
        pipe.AddPipe(new(0, (from + to) / 2, 0), Radius + 1, to - from, 1, Sides);
        return pipe.Build(name);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Bounce ring", MirrorHeight = 0 }, _city.Eye);
        // From the eye the wall's top is about 14 degrees up (4.3 over 17), so towers cut off at 9
        // show no gap above it.
        new Skyline(_city, Color.Parse("#1A1E38"), Low: 12, High: 22) { HiddenBelow = 9, Seed = 6 }.Add(paint);
        var wall = new BayWall(0, WallHeight, Color.Parse("#292F4B"), Color.Parse("#4C5A94"))
        {
            FromAbove = 0, FromBelow = 0.9f, Reach = 2.6f, Plinth = 0.45f, Cornice = 0.4f, PostWidth = 0.36f,
        };
        // The corners lie at 17 / cos(π / 20), about 17.2.
        var corners = wall.AddRound(paint, Radius, Bays);
        var (pool, lamp) = (Color.Parse("#353B5B"), new Color(0.48f, 0.53f, 0.70f));
        // The half bay of turn puts the floor's corners under the wall's; without it they would
        // poke through the bays.
        paint.AddFloor(Steps(Bays), Steps(6), square: 2, (turn, share) =>
            (Around(turn + 0.5f / Bays, share * corners, 0), Color.Lerp(_city.Ground, pool, Falloff(share, 0.55f)), 0.35f));
        // The last step comes round to the first point, which closes the line.
        paint.AddLight(lamp * 0.85f, 0.03f, [.. Steps(Bays).Select(turn => Around(turn + 0.5f / Bays, corners - 0.12f, WallHeight))]);
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.03f, 0), radius: 8, halfWidth: 0.012f, lamp * 0.45f));
        return paint.Model;
    }
}
