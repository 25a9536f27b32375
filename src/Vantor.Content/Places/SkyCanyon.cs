using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>
/// The gap between two long towers before dawn, far above the streets and with nothing to stand on. Their lit ribs show an eye
/// how fast it drifts sideways; straight ahead there is only sky.
/// </summary>
internal static class SkyCanyon
{
    /// <summary>From the middle to either wall.</summary>
    public const float HalfWidth = 20;

    private const float Ground = -70, Roof = 9, HalfLength = 44, Thickness = 16, RibStep = 11;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <returns>The inner faces of the two walls.</returns>
    public static List<Transform> Add(SceneBuilder scene)
    {
        var canyon = scene.Add("Canyon", static place => place.Add<Scenery>(s => s._model = _model));
        NightCity.AddAir(scene, fogDensity: 0.0095f, lineHalfWidth: 0.012f, static air =>
        {
            air._fog = air._horizon = new Color(0.235f, 0.285f, 0.385f);
            (air._sky, air._zenith) = (new Color(0.130f, 0.170f, 0.270f), new Color(0.070f, 0.090f, 0.160f));
            (air._sunGlow, air._sunDirection) = (new Color(0.09f, 0.10f, 0.10f), Vector3.Normalize(new(0.15f, 0.02f, 1)));
            air._fogBelow = new Color(0.095f, 0.120f, 0.195f);
        });
        return [AddWall(-1), AddWall(1)];

        Transform AddWall(int side)
        {
            var middle = new Vector3(side * (HalfWidth + Thickness / 2), (Ground + Roof) / 2, 0);
            canyon.AddSolid("Tower", GameLayers.Scenery, middle, new(Thickness, Roof - Ground, 2 * HalfLength));
            return canyon.Child("Wall", face => face.Transform.Position = Vector3.UnitX * (side * HalfWidth)).Transform;
        }
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Sky canyon");
        model.Sun = null; // its shadows would smear over sheets as coarse as these
        AddTower(model, -1);
        AddTower(model, 1);

        var cuts = MeshBuilder.Cuts(640, 20);
        model.Floor.Of(Color.Parse("#3C4670")).AddSheet(new(-320, Ground, -320), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY);
        NightCity.AddHouses(model, Ground, static (_, chance) => 130 + chance * 70, static (_, chance) => 22 + chance * 36, breadth: 2.4f);
        foreach (var x in (ReadOnlySpan<float>)[-7, 7])
            AddLine(model, new(x, Ground + 0.3f, -200), new(x, Ground + 0.3f, 200), 0.12f, new Color(0.46f, 0.53f, 0.68f, 0.7f));
        return model;
    }

    private static void AddTower(SceneryModel model, int side)
    {
        const float height = Roof - Ground;
        model.Walls.Of(Color.Parse("#434E78"), lines: 0.5f).AddSheet(
            new(side * HalfWidth, Ground, -HalfLength), Vector3.UnitZ, Vector3.UnitY,
            MeshBuilder.Cuts(2 * HalfLength, RibStep), MeshBuilder.Cuts(height, 8), new(-side, 0, 0), 4 / RibStep);

        var (x, edge, rib) = (side * (HalfWidth - 0.05f), new Color(0.44f, 0.51f, 0.68f, 0.9f), new Color(0.33f, 0.39f, 0.55f, 0.7f));
        AddLine(model, new(x, Roof, -HalfLength), new(x, Roof, HalfLength), 0.07f, edge);
        for (var z = -HalfLength; z <= HalfLength; z += RibStep)
        {
            var isEnd = MathF.Abs(z) == HalfLength;
            AddLine(model, new(x, Ground, z), new(x, Roof, z), isEnd ? 0.07f : 0.025f, isEnd ? edge : rib);
        }
    }

    /// <summary>In pieces, for the fog changes along it.</summary>
    private static void AddLine(SceneryModel model, Vector3 from, Vector3 to, float halfWidth, Color color) =>
        model.Lines.Add(new LightLine([.. Enumerable.Range(0, 11).Select(i => Vector3.Lerp(from, to, i / 10f))], halfWidth, color));
}
