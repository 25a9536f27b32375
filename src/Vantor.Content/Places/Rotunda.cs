using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>
/// A round hall, open to the night, with a column in its middle. Its wall is even all round, from well below the eye to well above
/// it; lights run along its foot and its crown.
/// </summary>
internal static class Rotunda
{
    /// <summary>Below the top of the column.</summary>
    public const float Floor = -10;

    /// <summary>What stands so far from the middle is well before the wall.</summary>
    public const float ClearRadius = Radius - 3;

    private const float Radius = 30, Crown = 14, ColumnRadius = 1.2f;
    private const int Sides = 96, Bays = 24;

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
        NightCity.AddAir(scene, fogDensity: 0.012f, lineHalfWidth: 0.014f);
    }

    private static SceneryModel Build()
    {
        var model = new SceneryModel
        {
            Name = "Rotunda",
            Sky = new SkyLight(new(0.30f, 0.33f, 0.52f), new(0.50f, 0.56f, 0.80f)),
            Bounce = new(0.14f, 0.16f, 0.26f),
        };
        float[] heights = [Crown, Crown - 0.5f, .. Enumerable.Range(1, 11).Select(static i => Crown - 2f * i), Floor + 1.2f, Floor + 0.5f, Floor];
        model.Walls.Of(Color.Parse("#4C5584")).AddLatheUpright(Vector3.Zero, [.. heights.Select(static y => new Vector2(Radius, y))], Sides);
        float[] radii = [Radius, Radius - 0.5f, Radius - 1.5f, 26, 22, 17, 12, 6, 0];
        model.Floor.Of(Color.Parse("#323858")).AddLatheUpright(Vector3.Zero, [.. radii.Select(static r => new Vector2(r, Floor))], Sides);
        model.Details.Of(Color.Parse("#3A4168")).AddLatheUpright(Vector3.Zero,
            [new(ColumnRadius * 0.6f, Floor), new(ColumnRadius * 0.6f, -1), new(ColumnRadius, -0.2f), new(ColumnRadius, 0), new(0, 0)], 48);
        AddLights(model);
        return model;
    }

    private static void AddLights(SceneryModel model)
    {
        const float inside = Radius - 0.1f;
        var light = new Color(0.50f, 0.55f, 0.72f);
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, Crown, 0), inside), 0.06f, light, new Color(0.12f, 0.13f, 0.19f), 3.5f));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, Floor + 0.08f, 0), inside), 0.05f, light, new Color(0.07f, 0.09f, 0.19f), 2.5f));
        model.Lines.AddRange(NightCity.BrokenRing(new(0, Floor + 0.05f, 0), radius: 24, halfWidth: 0.03f, light * 0.7f));
        model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.01f, 0), ColumnRadius - 0.1f, 0.008f, light));
        // The joints between the bays tell how far the view has turned; none is straight ahead.
        for (var bay = 0; bay < Bays; bay++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (bay + 0.5f) / Bays);
            var foot = new Vector3(sine * inside, Floor, cosine * inside);
            model.Lines.Add(new LightLine([foot, foot with { Y = Crown }], 0.02f, light * 0.55f));
        }
    }
}
