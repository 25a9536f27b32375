using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>
/// A round hall, open to the night, with a column in its middle. Its bays are even from well below the eye to well above it, and
/// their posts tell how far the view has turned.
/// </summary>
internal static class Rotunda
{
    /// <summary>Below the top of the column.</summary>
    public const float Floor = -10;

    /// <summary>What stands so far from the middle is well before the wall.</summary>
    public const float ClearRadius = Radius - 3;

    private const float Radius = 30, Crown = 14, ColumnRadius = 1.2f;
    private const int Sides = 96, Bays = 20;

    private static readonly Outdoors _night = new(
        new("Night", Color.Parse("#0F1026"), Color.Parse("#26284C"), Color.Parse("#42466E"), default, Vector3.UnitY),
        Eye: new(0, 1.7f, 0), Floor, Color.Parse("#1C1E38"), Sight: 60);

    private static readonly Asset<SceneryModel> _model = new(Build);

    private static readonly Asset<Mesh> _wall = new(() =>
    {
        var wall = new MeshBuilder();
        wall.AddPipe(new(0, (Floor + Crown) / 2, 0), Radius + 1, Crown - Floor, 1, Sides);
        return wall.Build("Rotunda's wall");
    });

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Rotunda", static hall =>
        {
            hall.Add<Scenery>(static s => s._model = _model);
            hall.AddSolid("Floor", GameLayers.Floor, new(0, Floor - 0.5f, 0), new(2 * Radius, 1, 2 * Radius));
            hall.AddSolid("Column", GameLayers.Floor, new(0, -0.5f, 0), new(ColumnRadius * 1.4f, 1, ColumnRadius * 1.4f));
            hall.AddSolid("Wall", GameLayers.Scenery, _wall);
        });
        _night.AddAir(scene, lineHalfWidth: 0.014f);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Rotunda" }, _night.Eye);
        var wall = new BayWall(Floor, Crown, Color.Parse("#2A2E48"), Color.Parse("#62678F")) { FromBelow = 0.4f, Reach = 5.2f, Plinth = 1.4f, Cornice = 1.6f, PostWidth = 0.7f };
        var corners = wall.AddRound(paint, Radius, Bays);
        paint.AddFloor(Steps(Bays), [0, 0.5f, 0.75f, 0.9f, 1], square: 3, (turn, share) =>
            (Around(turn + 0.5f / Bays, share * corners, Floor), Color.Lerp(_night.Ground, wall.Shade, share * share), 0.4f));
        paint.AddSurface(Steps(48), [0, ColumnRadius], (turn, radius) => (Around(turn, radius, 0), wall.Shade));
        var light = new Color(0.46f, 0.49f, 0.68f);
        paint.AddLight(light, 0.008f, LightLine.Circle(new(0, 0.01f, 0), ColumnRadius, 48));
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, Floor + 0.05f, 0), radius: 24, halfWidth: 0.03f, light * 0.6f));
        return paint.Model;
    }
}
