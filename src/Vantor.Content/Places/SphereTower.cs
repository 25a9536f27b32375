using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>
/// A slender tower over a dark court that runs out into the haze of a city. Nothing else stands near: what is behind a
/// target is dark and even in every direction.
/// </summary>
internal static class SphereTower
{
    /// <summary>Height of the court below the player's feet.</summary>
    public const float Court = -12.35f;

    private const float TopRadius = 2.3f, CourtRadius = 170;
    private const int Spokes = 12, Sides = 96;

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
        NightCity.AddAir(scene, fogDensity: 0.014f, lineHalfWidth: 0.009f);
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Sphere tower");
        AddTop(model);
        AddCourt(model);
        NightCity.AddHouses(model, Court, static (_, chance) => 108 + chance * 44, static (_, chance) => 12 + chance * chance * 26, breadth: 1.7f);
        return model;
    }

    /// <summary>The stand: a dark disc with a lit rim on a column that widens towards both ends.</summary>
    private static void AddTop(SceneryModel model)
    {
        const float rim = 0.24f;
        model.Walls.Of(Color.Parse("#2E3454"), lines: 0.35f).AddLatheUpright(Vector3.Zero,
            [.. Enumerable.Range(0, 8).Select(i => new Vector2((TopRadius - rim) * (7 - i) / 7f, 0))], Sides, gridLines: Spokes);
        model.Walls.Of(Color.Parse("#2E3454")).AddLatheUpright(Vector3.Zero,
            [new(TopRadius - 0.5f, -0.5f), new(TopRadius, -0.30f), new(TopRadius, 0.03f), new(TopRadius - 0.03f, 0.06f),
             new(TopRadius - rim + 0.03f, 0.06f), new(TopRadius - rim, 0.03f), new(TopRadius - rim, 0)], Sides);
        var column = Enumerable.Range(0, 13).Select(i =>
        {
            var up = i / 12f;
            return new Vector2(0.72f + 1.5f * MathF.Pow(1 - up, 8) + 1.05f * MathF.Pow(up, 9), Maths.Lerp(Court, -0.5f, up));
        });
        model.Walls.AddLatheUpright(Vector3.Zero, [.. column], 32);
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.065f, 0), TopRadius - rim / 2), 0.011f,
            new Color(0.50f, 0.55f, 0.70f, 0.9f), new Color(0.06f, 0.07f, 0.10f), 0.2f));
    }

    /// <summary>Squares of five metres tell how far down it is; a broken ring of light lies beyond the targets.</summary>
    private static void AddCourt(SceneryModel model)
    {
        float[] outwards = [2, 5, 10, 18, 27, 36, 46, 57, 70, 85, 105, 130, CourtRadius];
        float[] cuts = [.. outwards.Reverse().Select(static cut => CourtRadius - cut), .. outwards.Select(static cut => CourtRadius + cut)];
        model.Floor.Of(Color.Parse("#272C48"), lines: 0.5f)
            .AddSheet(new(-CourtRadius, Court, -CourtRadius), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY, 0.2f);
        model.Lines.AddRange(NightCity.BrokenRing(new(0, Court + 0.1f, 0), radius: 44, halfWidth: 0.05f, new Color(0.40f, 0.45f, 0.60f, 0.7f)));
    }
}
