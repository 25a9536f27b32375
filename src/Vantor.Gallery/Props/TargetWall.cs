using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>A dark room whose front wall is washed with light from above and below; targets hang on it.</summary>
internal static class TargetWall
{
    /// <summary>Distance of the wall from the middle of the room.</summary>
    public const float Distance = 11;

    private const float Width = 20, Height = 8.6f, Back = -5;

    private static readonly RoomSize _size = new(Width, Height, Back, Distance);

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Room", room =>
        {
            room.Add<Scenery>(s => s._model = _model);
            _size.AddSolids(room);
        });
        WallHall.AddLighting(scene);
    }

    private static SceneryModel Build()
    {
        var model = new SceneryModel { Name = "Target wall", Bounce = new(0.12f, 0.135f, 0.21f) };
        var room = new RoomBuilder(model, _size);
        room.AddFloor(Color.Parse("#424A72"));
        room.AddSideWalls(Color.Parse("#464E78"), 0, Height);
        room.AddCeiling(Color.Parse("#464E78"), 2);
        room.AddFrontWall(Color.Parse("#6874AA"), 0.55f, lines: 0.55f);

        // A low plinth and a beam hide the lamps that wash the wall; a thin light runs along each.
        model.Walls.Of(Color.Parse("#4A527E"));
        model.Walls.AddBox(new(0, 0.16f, Distance - 1.1f), new(Width, 0.32f, 0.20f), 0.03f);
        model.Walls.AddBox(new(0, Height - 0.22f, Distance - 1.5f), new(Width, 0.44f, 0.24f), 0.03f);
        AddLine(Height - 0.44f, Distance - 1.36f, Width * 0.43f, 0.022f, new Color(0.66f, 0.70f, 0.80f));
        AddLine(0.335f, Distance - 1.02f, Width * 0.40f, 0.016f, new Color(0.46f, 0.51f, 0.66f));

        model.Lamps.Add(new Lamp(new(0, Height - 0.25f, Distance - 1.1f), new(Width * 0.43f, 0, 0), new(0, 0, 0.22f), new(0, -1, 0.55f), new(5.1f, 5.5f, 6.9f), 26));
        model.Lamps.Add(new Lamp(new(0, 0.16f, Distance - 0.7f), new(Width * 0.40f, 0, 0), new(0, 0, 0.16f), new(0, 1, 0.35f), new(1.62f, 2.16f, 4.32f), 26));
        model.Lamps.Add(new Lamp(new(0, Height - 0.05f, 3.2f), new(6.5f, 0, 0), new(0, 0, 1.2f), new(0, -1, 0.35f), new(2.7f, 3.0f, 3.9f), 9, 3));
        return model;

        void AddLine(float height, float z, float half, float halfWidth, Color color) =>
            model.Lines.Add(new LightLine([.. Enumerable.Range(0, 7).Select(i => new Vector3(Maths.Lerp(-half, half, i / 6f), height, z))], halfWidth, color));
    }
}
