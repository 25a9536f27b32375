using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A wide, high hall with ribs and trusses, seen from a narrow gallery at its back. Its far wall is a gate: one even, lit surface.</summary>
internal static class Hangar
{
    private const float Width = 46, Height = 13, Back = -3, Front = 32;
    private const float Gallery = 4.6f, GalleryHalf = 1.3f, GalleryEnd = 1.2f, LampsAside = 9;
    private const float Plinth = 1.6f, GateHalf = 17, GateHeight = 11;

    private static readonly float[] _ribs = [2.5f, 9.5f, 16.5f, 23.5f, 30.5f];

    /// <summary>The player's feet.</summary>
    public static readonly Vector3 Stand = new(0, Gallery, 0);

    private static readonly RoomSize _size = new(Width, Height, Back, Front);
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    private static (Vector3 Center, Vector3 Size) GalleryBox => (new(0, Gallery - 0.2f, (Back + GalleryEnd) / 2), new(2 * GalleryHalf, 0.4f, GalleryEnd - Back));

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Hangar", hall =>
        {
            hall.Add<Scenery>(s => s._model = _model);
            _size.AddSolids(hall);
            hall.AddSolid("Gallery", GameLayers.Floor, GalleryBox.Center, GalleryBox.Size);
        });
        scene.Add<SceneLighting>("SceneLighting", static air =>
        {
            air._fog = new Color(0.225f, 0.250f, 0.355f);
            air._fogDensity = 0.016f;
            air._lines = new Color(0.070f, 0.082f, 0.120f);
        });
    }

    private static SceneryModel Build()
    {
        var model = new SceneryModel
        {
            Name = "Hangar",
            MirrorHeight = 0,
            CeilingLamps = new(Height, LampsAside, 0.22f, new Color(0.46f, 0.51f, 0.64f), new Color(0.40f, 0.44f, 0.55f)),
        };
        var room = new RoomBuilder(model, _size);
        room.AddFloor(Color.Parse("#566090"), lines: 0.7f);
        room.AddSideWalls(Color.Parse("#424A74"), 0, Plinth);
        room.AddSideWalls(Color.Parse("#6C77AC"), Plinth, Height, lines: 0.3f);
        room.AddCeiling(Color.Parse("#6670A8"), step: 3);
        room.AddFrontWall(Color.Parse("#6C79B0"), step: 1.5f, lines: 0.3f);
        room.AddBackWall(Color.Parse("#525C8C"));
        model.Details.Of(Color.Parse("#3E466C")).AddBox(GalleryBox.Center, GalleryBox.Size, 0.03f);
        AddFrame(model);
        AddLights(model);
        AddMarkings(model);
        return model;
    }

    /// <summary>It casts no shadows, which the walls' wide cuts would smear.</summary>
    private static void AddFrame(SceneryModel model)
    {
        const float jamb = Width / 2 - GateHalf;
        var steel = model.Details.Of(Color.Parse("#58629A"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (var z in _ribs) steel.AddBlock(new(side * (Width / 2 - 0.5f), 0, z), 0.9f, 0.8f, Height, step: 2);
            steel.AddBlock(new(side * (GateHalf + jamb / 2), 0, Front - 0.45f), jamb - 0.1f, 0.8f, Height, step: 2);
        }
        steel.AddBox(new(0, (Height + GateHeight) / 2, Front - 0.45f), new(2 * GateHalf + 0.1f, Height - GateHeight - 0.1f, 0.8f));
        foreach (var z in _ribs[..^1]) steel.AddBox(new(0, Height - 0.5f, z), new(Width - 1.9f, 0.8f, 0.5f), 0.04f);
    }

    /// <summary>A broken ring on the floor, and the lane that leads through it to the gate.</summary>
    private static void AddMarkings(SceneryModel model)
    {
        var paint = new Color(0.36f, 0.41f, 0.56f, 0.7f);
        model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.03f, 16), radius: 7, halfWidth: 0.03f, paint));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            model.Lines.Add(new LightLine([.. MeshBuilder.Cuts(Front - 1, 4).Select(z => new Vector3(side * GateHalf, 0.03f, z))], 0.03f, paint));
    }

    private static void AddLights(SceneryModel model)
    {
        const float x = Width / 2 - 0.05f, z = Front - 0.05f;
        var line = new Color(0.44f, 0.49f, 0.64f, 0.8f);
        foreach (var height in (ReadOnlySpan<float>)[0.06f, Height - 0.06f])
            model.Lines.Add(new LightLine([new(-x, height, Back), new(-x, height, z), new(x, height, z), new(x, height, Back)], 0.035f, line * (height < 1 ? 1 : 0.55f)));
        const float edge = Gallery + 0.01f;
        model.Lines.Add(new LightLine(
            [new(-GalleryHalf, edge, Back), new(-GalleryHalf, edge, GalleryEnd), new(GalleryHalf, edge, GalleryEnd), new(GalleryHalf, edge, Back)], 0.012f, line));

        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            model.Lamps.Add(new Lamp(new(side * LampsAside, Height - 0.02f, 14), new(0, 0, 17), new(0.22f, 0, 0), -Vector3.UnitY, new(11, 12.4f, 16), 6));
            foreach (var rib in _ribs[..^1])
            {
                var (face, along) = (side * (x - 0.92f), rib + 3.5f);
                model.Lines.Add(new LightLine([new(face, Plinth, rib), new(face, Height - 2, rib)], 0.045f, line));
                model.Lamps.Add(new Lamp(new(side * (x - 2.2f), Height - 0.1f, along), new(0, 0, 1.1f), new(0.2f, 0, 0), new(side * 0.5f, -1, 0), new(26, 27, 33), 1));
            }
        }
        const float gate = Front - 0.87f;
        model.Lines.Add(new LightLine(
            [new(-GateHalf, 0, gate), new(-GateHalf, GateHeight, gate), new(GateHalf, GateHeight, gate), new(GateHalf, 0, gate)], 0.06f, line, new Color(0.07f, 0.08f, 0.12f), 3));
        model.Lamps.Add(new Lamp(new(0, 0.06f, Front - 3), new(GateHalf, 0, 0), new(0, 0, 0.2f), new(0, 0.7f, 0.7f), new(2.8f, 3.7f, 5.8f), 12));
    }
}
