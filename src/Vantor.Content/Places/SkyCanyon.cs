using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>
/// The gap between two long towers before dawn, far above the streets and with nothing to stand on. Their lit ribs show an eye
/// how fast it drifts sideways; straight ahead the city is low and pale.
/// </summary>
internal static class SkyCanyon
{
    /// <summary>From the middle to either wall.</summary>
    public const float HalfWidth = 20;

    private const float Ground = -70, Roof = 9, HalfLength = 44, Thickness = 16, RibStep = 11;

    private static readonly Outdoors _dawn = new(
        new("Dawn", Color.Parse("#101730"), Color.Parse("#263458"), Color.Parse("#48587E"), new(0.15f, 0.075f, 0.04f), Vector3.Normalize(new(0.25f, 0.02f, 1))),
        Eye: new(0, 1.7f, -6.5f), Ground, Color.Parse("#1A223C"), Sight: 120);

    private static readonly Asset<Material> _cloud = new(() => new Material(ShadingModel.Flat, new Color(0.56f, 0.48f, 0.56f, 0.34f)) { Name = "Cloud" });
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <returns>The inner faces of the two walls.</returns>
    public static List<Transform> Add(SceneBuilder scene)
    {
        var canyon = scene.Add("Canyon", static place => place.Add<Scenery>(s => s._model = _model));
        _dawn.AddAir(scene, lineHalfWidth: 0.007f);
        scene.AddCloud(turn: 14, height: 4.5f, width: 0.4f, thickness: 0.014f, _cloud);
        scene.AddCloud(turn: -12, height: 10.5f, width: 0.36f, thickness: 0.012f, _cloud);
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
        var paint = new Paintwork(new SceneryModel { Name = "Sky canyon" }, _dawn.Eye);
        new Skyline(_dawn, Color.Parse("#273152"), Low: -4, High: 8) { Dip = 0.5f, Seed = 3 }.Add(paint);
        AddTower(paint, -1);
        AddTower(paint, 1);
        _dawn.AddPlain(paint, from: 0);
        return paint.Model;
    }

    /// <summary>A glass front that mirrors more of the dawn towards its far end, and is lost in the dark below.</summary>
    private static void AddTower(Paintwork paint, int side)
    {
        const float storey = 3.6f, lowest = -38;
        var (x, glass, mirrored, light) = (side * HalfWidth, Color.Parse("#222A48"), Color.Parse("#3F4A6E"), new Color(0.44f, 0.51f, 0.68f));
        var ribs = Steps((int)(2 * HalfLength / RibStep), -HalfLength, HalfLength);
        paint.AddSurface(ribs, [Ground, lowest, -24, -12, -4, 2, 6, Roof], (z, y) =>
        {
            var color = Color.Lerp(glass, mirrored, 0.75f * Falloff(HalfLength - z, 34) + 0.3f * Falloff(Roof - y, 6));
            return (new(x, y, z), Color.Lerp(_dawn.Hazed(_dawn.Ground, new(x, y, z)), color, Fade(y)));
        });
        paint.AddLight(light, 0.06f, new(x, Roof, -HalfLength), new(x, Roof, HalfLength));
        foreach (var z in ribs)
            for (var y = Roof; y > lowest; y -= 2 * storey)
            {
                var isEnd = MathF.Abs(z) == HalfLength;
                paint.AddLight(light * (Fade(y - storey) * (isEnd ? 1 : 0.3f)), 0.05f, new(x, y, z), new(x, y - 2 * storey, z));
            }

        var random = new Random(7 + side);
        for (var y = Roof - storey; y > lowest; y -= storey)
        {
            paint.AddOutline(new Color(0.06f, 0.08f, 0.16f) * (0.3f * Fade(y)), new(x, y, -HalfLength), new(x, y, HalfLength));
            foreach (var z in ribs[..^1])
            {
                // Rooms in which the light is on; none at the height of the target.
                if (random.Next(3) > 0 || MathF.Abs(y - 0.5f) < 3) continue;
                var from = z + 1 + 3 * random.Next(2);
                paint.AddLight(light * (Fade(y) * 0.2f), 0.16f, new(x, y + 2.2f, from), new(x, y + 2.2f, from + 3 + 3 * random.Next(2)));
            }
        }

        static float Fade(float height) => Falloff(MathF.Min(height, 0), 22);
    }
}
