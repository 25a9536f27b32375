using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>
/// A slender tower over a round court in the middle of a city, at the blue hour. Nothing else stands near, and straight ahead the
/// houses are low: what is behind a target is dim and cool, whatever the target's colour.
/// </summary>
internal static class SphereTower
{
    /// <summary>Height of the court below the player's feet.</summary>
    public const float Court = -12.35f;

    private const float TopRadius = 2.3f, CourtRadius = 170;
    private const int Sides = 48;

    private static readonly Outdoors _city = new(
        new("Blue hour", Color.Parse("#0F1229"), Color.Parse("#252B52"), Color.Parse("#474E7C"), new(0.13f, 0.06f, 0.07f), Vector3.Normalize(new(-0.7f, 0.03f, 0.7f))),
        Eye: new(0, 1.7f, 0), Court, Color.Parse("#1F2440"), Sight: 120);

    private static readonly Asset<Material> _cloud = new(() => new Material(ShadingModel.Flat, new Color(0.36f, 0.35f, 0.55f, 0.3f)) { Name = "Cloud" });

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Tower", tower =>
        {
            tower.Add<Scenery>(s => s._model = _model);
            tower.AddSolid("Court", GameLayers.Floor, new(0, Court - 0.5f, 0), new(2 * CourtRadius, 1, 2 * CourtRadius));
            tower.Child("Top", top =>
            {
                top.Layer = GameLayers.Floor;
                top.Transform.Position = new(0, -0.5f, 0);
                top.Add<CylinderCollider>(c => c.Radius = TopRadius);
            });
        });
        _city.AddAir(scene);
        scene.AddCloud(turn: -22, height: 11, width: 0.36f, thickness: 0.012f, _cloud);
        scene.AddCloud(turn: 24, height: 14.5f, width: 0.3f, thickness: 0.01f, _cloud);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Sphere tower" }, _city.Eye);
        AddTop(paint);
        AddCourt(paint);
        new Skyline(_city, Color.Parse("#222745"), Low: 0.5f, High: 13) { Dip = 0.72f, Seed = 4 }.Add(paint);
        return paint.Model;
    }

    /// <summary>The stand: a dark disc with a lit rim.</summary>
    private static void AddTop(Paintwork paint)
    {
        var (deck, rim) = (Color.Parse("#272C4A"), Color.Parse("#3C4368"));
        paint.AddSurface(Steps(Sides), [0, 0.7f, 0.9f, 1], (turn, share) => (Around(turn, share * TopRadius, 0), Color.Lerp(deck, rim, MathF.Pow(share, 8))));
        paint.AddLight(new Color(0.46f, 0.51f, 0.67f), 0.008f, LightLine.Circle(new(0, 0.01f, 0), TopRadius, Sides));
    }

    /// <summary>Squares of five metres tell how far down it is. A broken ring lies beyond the targets, in its own light.</summary>
    private static void AddCourt(Paintwork paint)
    {
        const float ring = 46;
        var lit = Color.Parse("#343B63");
        _city.AddCourt(paint, [0, 28, 39, ring, 54, 66, 80], square: 5, lines: 0.5f,
            radius => Color.Lerp(_city.Ground, lit, 0.3f * Falloff(radius, ring) + 0.7f * MathF.Exp(-MathF.Abs(radius - ring) / 9)));
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, Court + 0.1f, 0), ring, halfWidth: 0.06f, new Color(0.40f, 0.45f, 0.62f, 0.8f)));
    }
}
