using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>
/// A slender tower in the middle of a wide, round court. Terraces rise round the court, far behind whatever appears in the
/// air over it; what is behind a target is dark and even in every direction.
/// </summary>
internal static class SphereTower
{
    /// <summary>Height of the court below the player's feet.</summary>
    public const float Court = -12.35f;

    private const float TopRadius = 2.3f;
    private const float CourtRadius = 36, TerraceDepth = 4.4f, TerraceHeight = 2.9f;
    private const int Terraces = 3, Gates = 6, Spokes = 24, Sides = 96;

    /// <summary>Half the width of a gap in the rings of light, as a share of a turn.</summary>
    private const float HalfGap = 2.5f / (MathF.Tau * CourtRadius);

    private static readonly float[] _turns = CutTurns();

    private static readonly Asset<SceneryModel> _model = new(Build);

    /// <summary>Court and terraces as shots meet them.</summary>
    private static readonly Asset<Mesh> _bowl = new(() =>
    {
        var bowl = new MeshBuilder();
        bowl.AddLatheUpright(Vector3.Zero, [.. Enumerable.Range(0, Terraces).Reverse().SelectMany(Step), new(0, Court)], 48);
        return bowl.Build("Bowl");

        static Vector2[] Step(int number) =>
            [new(RiserAt(number + 1), FootOf(number + 1)), new(RiserAt(number), FootOf(number + 1)), new(RiserAt(number), FootOf(number))];
    });

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Tower", tower =>
        {
            tower.Add<Scenery>(s => s._model = _model);
            tower.AddSolid("Bowl", GameLayers.Floor, _bowl);
            tower.Child("Top", top =>
            {
                top.Layer = GameLayers.Floor;
                top.Transform.Position = new(0, -0.5f, 0);
                top.Add<CylinderCollider>(c => c.Radius = TopRadius);
            });
        });
        NightCity.AddAir(scene, fogDensity: 0.015f, lineHalfWidth: 0.006f);
    }

    private static float RiserAt(int terrace) => CourtRadius + terrace * TerraceDepth;

    private static float FootOf(int terrace) => Court + terrace * TerraceHeight;

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Sphere tower", mirrorHeight: Court);
        AddTop(model);
        AddCourt(model);
        for (var terrace = 0; terrace < Terraces; terrace++) AddTerrace(model, terrace);
        AddParapet(model);
        AddHalo(model);
        NightCity.AddHouses(model, -30, static (_, chance) => 72 + chance * 44, static (_, chance) => 28 + chance * 24);
        return model;
    }

    /// <summary>The stand: a dark disc with a lit rim on a column that widens towards both ends.</summary>
    private static void AddTop(SceneryModel model)
    {
        const float rim = 0.24f;
        model.Walls.Of(Color.Parse("#2E3454"), lines: 0.35f).AddLatheUpright(Vector3.Zero,
            [.. Enumerable.Range(0, 8).Select(i => new Vector2((TopRadius - rim) * (7 - i) / 7f, 0))], Sides, gridLines: Spokes / 2);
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

    /// <summary>Lines run from the tower outwards and, every four metres, round it: they tell how far away a target is.</summary>
    private static void AddCourt(SceneryModel model)
    {
        float[] radii = [CourtRadius, 35.6f, 34.4f, 33, 31, 28, 25, 22, 19, 16, 13, 10.5f, 8.5f, 7, 5.6f, 4.4f, 3.4f, 2.7f, 2.2f, 1];
        model.Floor.Place = Matrix4x4.CreateScale(4);
        model.Floor.Of(Color.Parse("#363D62"), lines: 0.5f).AddLatheUpright(new(0, Court / 4, 0),
            [.. radii.Select(radius => new Vector2(radius / 4, 0))], _turns, gridLines: Spokes);
        model.Floor.Place = Matrix4x4.Identity;
    }

    /// <summary>A wall with a broken ring of light at its foot, and the walk above it. Two posts stand at each gap.</summary>
    private static void AddTerrace(SceneryModel model, int number)
    {
        var (radius, next, foot, top) = (RiserAt(number), RiserAt(number + 1), FootOf(number), FootOf(number + 1));
        model.Walls.Of(Color.Parse("#424A76")).AddLatheUpright(Vector3.Zero,
            [new(next, top), new(next - 0.4f, top), new(radius + 1.6f, top), new(radius, top),
             new(radius, top - 0.7f), new(radius, foot + 1.3f), new(radius, foot + 0.7f), new(radius, foot + 0.3f), new(radius, foot)], _turns);

        var fade = 1 - number * 0.18f;
        for (var gate = 0; gate < Gates; gate++)
        {
            var angle = MathF.Tau * gate / Gates;
            model.Lines.Add(new LightLine(LightLine.Arc(new(0, foot + 0.12f, 0), radius - 0.05f, angle + HalfGap * MathF.Tau, angle + (1f / Gates - HalfGap) * MathF.Tau), 0.035f,
                new Color(0.46f, 0.51f, 0.66f, 0.85f) * fade, new Color(0.13f, 0.15f, 0.21f) * fade, 1.1f));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                model.Walls.Place = Matrix4x4.CreateRotationY(-angle - side * HalfGap * MathF.Tau);
                model.Walls.Of(Color.Parse("#343B5E")).AddBox(new(radius - 0.25f, (foot + top) / 2, 0), new(0.7f, top - foot, 0.6f), 0.05f);
            }
        }
        model.Walls.Place = Matrix4x4.Identity;
    }

    /// <summary>A broken ring that hangs over the terraces, higher than any target.</summary>
    private static void AddHalo(SceneryModel model)
    {
        const float height = 17, radius = 46, width = 1.6f, thickness = 0.5f, halfGap = 0.016f, cap = 0.3f;
        const float halfCap = cap / 2 / (MathF.Tau * radius);
        for (var piece = 0; piece < Gates; piece++)
        {
            var (from, to) = (piece / (float)Gates + halfGap, (piece + 1) / (float)Gates - halfGap);
            model.Walls.Of(Color.Parse("#3C446A")).AddLatheUpright(new(0, height, 0),
                [new(radius + width, 0), new(radius + width, thickness), new(radius, thickness), new(radius, 0), new(radius + width, 0)],
                [.. Enumerable.Range(0, 17).Select(i => Maths.Lerp(from + halfCap, to - halfCap, i / 16f))]);
            foreach (var end in (ReadOnlySpan<float>)[from, to])
            {
                model.Walls.Place = Matrix4x4.CreateRotationY(end * MathF.Tau) * Matrix4x4.CreateTranslation(0, height, 0);
                model.Walls.AddBox(new(radius + width / 2, thickness / 2, 0), new(width, thickness, cap), 0.03f);
            }
            model.Walls.Place = Matrix4x4.Identity;
            model.Lines.Add(new LightLine(LightLine.Arc(new(0, height - 0.02f, 0), radius + 0.3f, from * MathF.Tau, to * MathF.Tau), 0.045f, new Color(0.40f, 0.45f, 0.60f, 0.8f)));
        }
    }

    /// <summary>
    /// Where court, walls and walks are cut, in shares of a turn: evenly, and finely round each post, where their light
    /// changes. All are cut alike, so that no gap shows between them.
    /// </summary>
    private static float[] CutTurns()
    {
        const float round = MathF.Tau * CourtRadius;
        var cuts = new SortedSet<float>();
        var posts = Enumerable.Range(0, Gates + 1).SelectMany(gate => new[] { gate / (float)Gates - HalfGap, gate / (float)Gates + HalfGap }).ToArray();
        foreach (var post in posts)
            foreach (var beside in (ReadOnlySpan<float>)[-1.6f, -0.8f, -0.35f, 0.35f, 0.8f, 1.6f]) cuts.Add(post + beside / round);
        for (var i = 0; i < Sides; i++)
        {
            // A cut runs along each line of the court: between two cuts the line would waver.
            var (way, isLine) = (i / (float)Sides, i % (Sides / Spokes) == 0);
            if (isLine || !posts.Any(post => MathF.Abs(post - way) < 2.4f / round)) cuts.Add(way);
        }
        return [0, .. cuts.Where(cut => cut is > 0 and < 1), 1];
    }

    private static void AddParapet(SceneryModel model)
    {
        var (radius, foot) = (RiserAt(Terraces), FootOf(Terraces));
        model.Walls.Of(Color.Parse("#3C446A")).AddLatheUpright(Vector3.Zero,
            [new(radius + 0.5f, -30), new(radius + 0.5f, foot + 0.9f), new(radius, foot + 0.9f), new(radius, foot + 0.4f), new(radius, foot)], _turns);
    }
}
