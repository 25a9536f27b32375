/*
 * Builds a hall whose far wall is the backdrop for targets, with the stage top at y = 0 and the
 * player looking along +z. Add puts down the colliders, the model and the air, while Build fills
 * one SceneryModel in three passes: room, stage, light. The constants below tie these together,
 * since solids, walls, lamps and corner marks take their places from them. Change a measure there
 * rather than in one pass, or what is seen and what is solid drift apart.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Places;

/// <summary>
/// A dark hall, like a cinema: the player stands on a stage, level with the middle of a wall that is washed with light from above
/// and below. Four corners of light mark the field that targets keep to.
/// </summary>
internal static class WallHall
{
    private const float Width = 21, Back = -5, Front = 12, Eye = 1.85f;
    /// <summary>
    /// Both are measured from the eye: 1.85 - 4.7 = -2.85 and 1.85 + 5.3 = 7.15, a height of 10.
    /// The stage top stays at 0 whatever they are.
    /// </summary>
    private const float Floor = Eye - 4.7f, Ceiling = Eye + 5.3f;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <summary>The point of the wall that a player looks at first.</summary>
    public static Vector3 Middle => new(0, Eye, Front);

    /// <summary>
    /// Width and height about Middle: x from -7 to 7 and y from -1.15 to 4.85. AddLight draws its
    /// corner marks from this, so they follow a change.
    /// </summary>
    public static Vector2 Field => new(14, 6);

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Hall", hall =>
        {
            hall.Add<Scenery>(s => s._model = _model);
            // RoomSize gets a height but no floor level; the object's position supplies that.
            new RoomSize(Width, Ceiling - Floor, Back, Front).AddSolids(hall);
            hall.Transform.Position = new(0, Floor, 0);
        });
        // Centred half its thickness below zero, the box has its top at y = 0, level with the disc
        // that AddStage draws.
        scene.Add("Stage", static stage => stage.AddSolid("Top", GameLayers.Floor, new(0, -0.25f, -1), new(4, 0.5f, 4)));
        AddLighting(scene);
    }

    /// <summary>
    /// Uses none of the hall's measures, so a scene can take this air without the hall.
    /// </summary>
    public static void AddLighting(SceneBuilder scene) => scene.Add<SceneLighting>("SceneLighting", static air =>
    {
        (air._fog, air._fogDensity) = (new Color(0.212f, 0.232f, 0.334f), 0.012f);
        (air._keyDirection, air._keyLight) = (new Vector3(-0.35f, 0.80f, -0.45f), new Vector3(0.95f, 0.92f, 0.92f));
        (air._heldKeyLight, air._rimLight) = (new Vector3(1.08f, 1.04f, 1.04f), new Vector3(0.216f, 0.250f, 0.352f));
        (air._lines, air._lineHalfWidth) = (new Color(0.064f, 0.073f, 0.105f), 0.009f);
    });

    private static SceneryModel Build()
    {
        var model = new SceneryModel { Name = "Wall hall", Bounce = new(0.12f, 0.135f, 0.21f) };
        AddRoom(model);
        AddStage(model);
        AddLight(model);
        return model;
    }

    /// <summary>
    /// The front wall's last argument shifts its grid: at x = 0 it gives 0.5 - 5.25 + 10.5 / 2 =
    /// 0.5, and at eye height 0.5 - 2.35 + 4.7 / 2 = 0.5, so Middle falls halfway between whole
    /// numbers.
    /// </summary>
    private static void AddRoom(SceneryModel model)
    {
        const float half = Width / 2, length = Front - Back, height = Ceiling - Floor;
        // The steps divide the measures evenly: 21 / 0.7 = 30, 17 / 1 = 17 and 10 / 0.4 = 25. A
        // new size should keep to that.
        var (across, along, up) = (Cuts(Width, 0.7f), Cuts(length, 1), Cuts(height, 0.4f));
        var dark = Color.Parse("#3E456C");
        model.Floor.Of(dark, lines: 0.7f).AddSheet(new(-half, Floor, Back), Vector3.UnitX, Vector3.UnitZ, across, along, Vector3.UnitY, 0.5f, new(-half / 2, 0.5f));
        model.Walls.Of(dark).AddSheet(new(-half, Floor, Back), Vector3.UnitX, Vector3.UnitY, Cuts(Width, 2), Cuts(height, 2), Vector3.UnitZ);
        var paint = new Paintwork(model, new(0, Eye, 0));
        paint.AddFace(Color.Parse("#101224"), new(-half, Ceiling, Back), new(half, Ceiling, Back), new(half, Ceiling, Front), new(-half, Ceiling, Front));
        var sides = new BayWall(Floor, Ceiling, Color.Parse("#20243C"), Color.Parse("#4A5278")) { FromAbove = 0.75f, Reach = 3, PostWidth = 0.32f, Cornice = 0.7f };
        // The bays stop a post's width short of the front wall, at z = 12 - 0.32 = 11.68.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) sides.Add(paint, [.. Paintwork.Steps(5, Back, Front - sides.PostWidth).Select(z => new Vector3(side * half, 0, z))]);
        // No line of its grid runs through the crosshair at rest.
        model.Walls.Of(Color.Parse("#5C679A"), lines: 0.4f)
            .AddSheet(new(-half, Floor, Front), Vector3.UnitX, Vector3.UnitY, across, up, -Vector3.UnitZ, 0.5f, new(0.5f - half / 2, 0.5f + (Floor - Eye) / 2));
    }

    private static void AddStage(SceneryModel model)
    {
        const float radius = 1.6f;
        // The profile runs from the foot, 1.28 wide in radius at the hall's floor, out to 1.6 just
        // below the top, then inward to the axis, which closes the disc.
        model.Details.Of(Color.Parse("#3A4168")).AddLatheUpright(Vector3.Zero,
            [new(radius * 0.8f, Floor), new(radius, -0.2f), new(radius, 0), new(radius / 2, 0), new(0, 0)], 48);
        // Lies 0.01 above the disc, as two surfaces at one height would flicker.
        model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.01f, 0), radius - 0.1f, 0.008f, new Color(0.46f, 0.51f, 0.66f, 0.8f)));
    }

    private static void AddLight(SceneryModel model)
    {
        // The wall lamps reach 8.4 to either side, past the field's edge at 7, so that its corners
        // are lit too.
        const float reach = Width * 0.4f, arm = 0.7f;
        model.Lamps.Add(new Lamp(new(0, Ceiling - 0.1f, Front - 1.7f), new(reach, 0, 0), new(0, 0, 0.22f), new(0, -1, 0.55f), new(4.6f, 5.0f, 6.4f), 26));
        model.Lamps.Add(new Lamp(new(0, Floor + 0.1f, Front - 1.0f), new(reach, 0, 0), new(0, 0, 0.16f), new(0, 1, 0.35f), new(1.62f, 2.16f, 4.32f), 26));
        model.Lamps.Add(new Lamp(new(0, Ceiling - 0.05f, 3.2f), new(6.5f, 0, 0), new(0, 0, 1.2f), new(0, -1, 0.35f), new(3.7f, 4.1f, 5.6f), 9, 3));

        var light = new Color(0.50f, 0.55f, 0.72f);
        AddLine(new(-reach, Floor + 0.03f, Front - 0.1f), new(reach, Floor + 0.03f, Front - 0.1f), 0.018f, light);
        AddLine(new(-Width / 2, Ceiling - 0.02f, Front - 0.05f), new(Width / 2, Ceiling - 0.02f, Front - 0.05f), 0.024f, light * 0.9f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            foreach (var end in (ReadOnlySpan<int>)[-1, 1])
            {
                // For side = 1 and end = 1 the corner is (7, 4.85, 11.97), just in front of the
                // wall. Its arms run inward, to x = 6.3 and to y = 4.15, because side and end are
                // subtracted.
                var corner = Middle + new Vector3(Field / 2 * new Vector2(side, end), -0.03f);
                AddLine(corner, corner - new Vector3(side * arm, 0, 0), 0.014f, light);
                AddLine(corner, corner - new Vector3(0, end * arm, 0), 0.014f, light);
            }

        // Seven points make six equal pieces; i / 6 runs from 0 to 1, so both ends are met
        // exactly.
        void AddLine(Vector3 from, Vector3 to, float halfWidth, Color color) =>
            model.Lines.Add(new LightLine([.. Enumerable.Range(0, 7).Select(i => Vector3.Lerp(from, to, i / 6f))], halfWidth, color));
    }
}
