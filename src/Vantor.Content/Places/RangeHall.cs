/*
 * Sets up a hall 14 wide and 40 long as scenery, solids and fog. Add places the solids and the
 * model that Build makes; both take the room from _size and the posts from _posts, PostAt and
 * _postSize, so that what is seen and what is hit agree. Build draws the room first, then posts
 * and rails, and AddLamps lights it last.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A long, dark hall with two rows of lamps in its ceiling; targets appear ahead.</summary>
internal static class RangeHall
{
    private const float Width = 14, Height = 5.2f, Back = -6, Front = 34;
    private const float PostEvery = 6, PanelFrom = 1;

    private static readonly RoomSize _size = new(Width, Height, Back, Front);
    /// <summary>
    /// Gives -2, 4, 10, 16, 22 and 28, so the last post stands one full step before the front wall
    /// at 34.
    /// </summary>
    private static readonly float[] _posts = [.. Enumerable.Range(0, 6).Select(i => -2 + i * PostEvery)];

    private static readonly Vector3 _postSize = new(0.32f, Height, 0.4f);

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Hall", hall =>
        {
            hall.Add<Scenery>(s => s._model = _model);
            _size.AddSolids(hall);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                foreach (var z in _posts) hall.AddSolid("Post", GameLayers.Scenery, PostAt(side, z), _postSize);
        });
        scene.Add<SceneLighting>("SceneLighting", air =>
        {
            air._fog = new Color(0.216f, 0.234f, 0.321f);
            air._fogDensity = 0.021f;
            air._lines = new Color(0.080f, 0.091f, 0.131f);
        });
    }

    private static SceneryModel Build()
    {
        var model = new SceneryModel
        {
            Name = "Range hall",
            MirrorHeight = 0,
            CeilingLamps = new(Height, 3.1f, 0.13f, new Color(0.50f, 0.54f, 0.67f), new Color(0.572f, 0.620f, 0.742f) * 0.95f),
        };
        var room = new RoomBuilder(model, _size) { Standing = _posts };
        room.AddFloor(Color.Parse("#4A527C"));
        room.AddSideWalls(Color.Parse("#424A74"), 0, PanelFrom);
        room.AddSideWalls(Color.Parse("#646EA0"), PanelFrom, Height, lines: 0.32f);
        room.AddCeiling(Color.Parse("#5D669E"));
        room.AddFrontWall(Color.Parse("#707CB2"));
        room.AddBackWall(Color.Parse("#707CB2"));

        // Sets the paint for the boxes below. The room's wall methods choose their own paint on
        // the same builder, so this has to follow them.
        model.Walls.Of(Color.Parse("#5C6698"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (var z in _posts) model.Walls.AddBox(PostAt(side, z), _postSize, 0.03f);
            // A rail over the seam at PanelFrom, where the two bands of the side wall meet.
            model.Walls.AddBox(new(side * (Width / 2 - 0.05f), PanelFrom, (Back + Front) / 2), new(0.1f, 0.06f, Front - Back), 0.015f);
        }
        AddLamps(model);
        return model;
    }

    /// <summary>
    /// The middle lies at 6.84 to either side, so the outer face touches the wall at 7; half the
    /// height puts the foot on the floor.
    /// </summary>
    private static Vector3 PostAt(int side, float z) => new(side * (Width - _postSize.X) / 2, Height / 2, z);

    /// <summary>Long rows overhead, washers on the front wall from above and below, and one spot in each bay.</summary>
    private static void AddLamps(SceneryModel model)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The 14 and 20 are the hall's middle and half its length, written out: they must
            // follow Back and Front.
            model.Lamps.Add(new Lamp(new(side * 3.1f, Height - 0.02f, 14), new(0, 0, 20), new(0.13f, 0, 0), -Vector3.UnitY, new(6.8f, 7.65f, 9.8f), 40));
            // Runs 1, 7, 13 and on to 31, midway between posts; the last falls between the post at
            // 28 and the front wall.
            for (var z = 1f; z < Front; z += PostEvery)
                model.Lamps.Add(new Lamp(new(side * (Width / 2 - 0.75f), Height - 0.05f, z), new(0, 0, 1.1f), new(0.08f, 0, 0),
                    new(side * 0.35f, -1, 0), new(9.5f, 9.5f, 11), 4));
        }
        model.Lamps.Add(new Lamp(new(0, Height - 0.1f, Front - 1.6f), new(6, 0, 0), new(0, 0, 0.2f), new(0, -0.8f, 0.6f), new(3.36f, 3.78f, 4.83f), 14));
        model.Lamps.Add(new Lamp(new(0, 0.06f, Front - 1.2f), new(6.5f, 0, 0), new(0, 0, 0.1f), new(0, 0.7f, 0.7f), new(1.56f, 1.95f, 3.25f), 14));
    }
}
