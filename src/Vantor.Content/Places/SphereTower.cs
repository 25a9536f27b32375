using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Places;

/// <summary>
/// A round tower top over a wide, empty court. Nothing stands between the player and whatever appears in the air round it,
/// and what is behind that is dark and even in every direction.
/// </summary>
static class SphereTower
{
    /// <summary>Height of the court below the player's feet.</summary>
    public const float Court = -12.3f;

    const float Radius = 3.1f, CourtRadius = 42, Street = -30;

    static readonly Asset<SceneryModel> _model = new(Build);

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Tower", tower =>
        {
            tower.Add<Scenery>(s => s._model = _model);
            AddDisc("Top", 0, Radius);
            AddDisc("Court", Court, CourtRadius);

            void AddDisc(string name, float height, float radius) => tower.Child(name, disc =>
            {
                disc.Layer = Layers.Number("Floor");
                disc.Transform.Position = new(0, height - 0.5f, 0);
                disc.Add<CylinderCollider>(c => c.Radius = radius);
            });
        });
        NightCity.AddAir(scene);
    }

    static SceneryModel Build()
    {
        var model = NightCity.Model("Sphere tower");
        AddTop(model);
        AddCourt(model);
        NightCity.AddHouses(model, Street, static (_, chance) => 66 + chance * 40, static (_, chance) => -Street - 6 + chance * 19);
        return model;
    }

    static void AddTop(SceneryModel model)
    {
        const int sides = 96;
        model.Walls.Of(Color.Parse("#3F4770"), lines: 0.3f).AddTurnedUpright(Vector3.Zero,
            [.. Enumerable.Range(0, 8).Select(i => new Vector2((Radius - 0.2f) * (7 - i) / 7f, 0))], sides, gridLines: 12);
        model.Walls.Of(Color.Parse("#3C446A")).AddTurnedUpright(Vector3.Zero,
            [new(Radius - 0.4f, -0.5f), new(Radius, -0.42f), new(Radius, 0.01f), new(Radius - 0.03f, 0.04f), new(Radius - 0.2f, 0.04f), new(Radius - 0.2f, 0)], sides);
        model.Walls.AddTurnedUpright(new(0, Court, 0), [new(1.5f, 0), new(1.1f, 1.5f), new(1.1f, -Court - 1), new(Radius - 0.4f, -Court - 0.5f)], 32);
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.045f, 0), Radius - 0.11f), 0.014f, new Color(0.50f, 0.55f, 0.70f, 0.9f),
            new Color(0.18f, 0.20f, 0.25f), 0.34f));
    }

    /// <summary>The court and the low wall round it, with a ring of light in six pieces on top.</summary>
    static void AddCourt(SceneryModel model)
    {
        const int sides = 96, pieces = 6;
        // Lines run every four metres, and from the middle out.
        model.Floor.Place = Matrix4x4.CreateScale(4);
        model.Floor.Of(Color.Parse("#4E5785"), lines: 0.45f).AddTurnedUpright(new(0, Court / 4, 0),
            [.. Enumerable.Range(0, 22).Select(i => new Vector2(CourtRadius / 4 * (21 - i) / 21f, 0))], sides, gridLines: 24);
        model.Floor.Place = Matrix4x4.Identity;

        const float wall = 1;
        model.Walls.Of(Color.Parse("#3C446A")).AddTurnedUpright(new(0, Court, 0),
            [new(CourtRadius + 0.6f, -6), new(CourtRadius + 0.6f, wall), new(CourtRadius, wall), new(CourtRadius, wall / 2), new(CourtRadius, 0)], sides);
        for (var i = 0; i < pieces; i++)
            model.Lines.Add(new LightLine(Piece(i), 0.05f, new Color(0.42f, 0.47f, 0.62f, 0.8f), new Color(0.10f, 0.12f, 0.16f), 1.6f));

        static Vector3[] Piece(int number)
        {
            const float gap = 0.06f;
            var points = new Vector3[17];
            for (var i = 0; i < points.Length; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau / pieces * (number + Maths.Lerp(gap, 1 - gap, i / 16f)));
                points[i] = new Vector3(cosine * (CourtRadius + 0.3f), Court + wall + 0.02f, sine * (CourtRadius + 0.3f));
            }
            return points;
        }
    }
}
