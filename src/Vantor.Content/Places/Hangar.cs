using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A wide, high and empty hall, seen from a narrow gallery at its back. Its far wall is one even surface.</summary>
internal static class Hangar
{
    private const float Width = 46, Height = 13, Back = -3, Front = 32;
    private const float Gallery = 4.6f, GalleryHalf = 1.3f, GalleryEnd = 1.2f, LampsAside = 9;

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
            air._fog = new Color(0.190f, 0.212f, 0.300f);
            air._fogDensity = 0.017f;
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
        room.AddFloor(Color.Parse("#3E466C"), lines: 0.6f);
        room.AddSideWalls(Color.Parse("#525C8C"), 0, Height, lines: 0.3f);
        room.AddCeiling(Color.Parse("#4A5282"), step: 3);
        room.AddFrontWall(Color.Parse("#56618F"), step: 1.5f, lines: 0.3f);
        room.AddBackWall(Color.Parse("#525C8C"));
        model.Details.Of(Color.Parse("#3E466C")).AddBox(GalleryBox.Center, GalleryBox.Size, 0.03f);
        AddLights(model);
        return model;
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
            for (var along = 6f; along < Front; along += 7)
            {
                model.Lines.Add(new LightLine([new(side * x, 1.5f, along), new(side * x, Height - 3, along)], 0.045f, line * 0.8f));
                model.Lamps.Add(new Lamp(new(side * (x - 2.2f), Height - 0.1f, along), new(0, 0, 1.1f), new(0.2f, 0, 0), new(side * 0.5f, -1, 0), new(16, 17, 21), 1));
            }
        }
        model.Lamps.Add(new Lamp(new(0, 0.06f, Front - 3), new(21, 0, 0), new(0, 0, 0.2f), new(0, 0.7f, 0.7f), new(1.9f, 2.6f, 4.2f), 12));
    }
}
