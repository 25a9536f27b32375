/*
 * Makes a landscape whose ground is a formula: HeightAt gives the height at a point, and the floor
 * mesh, the lighthouse, trees, stones and grass are set on it through OnGround. Build makes a new
 * model on each call, so a caller can add to one and pass it to Add; without one, Add takes the
 * model behind _model. Add then places colliders, light, lamp and clouds. One seeded random source
 * runs through trees, stones and grass in turn, so the number of draws in one decides where the
 * next ones stand.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>Rolling grass in the last light of the day, a path to a lighthouse, trees and hills far round.</summary>
internal static class EveningField
{
    private static readonly Vector3 _sun = Vector3.Normalize(new(-0.62f, 0.26f, 0.74f));
    /// <summary>
    /// Worked out while the class initialises, which holds up because OnGround and HeightAt read no
    /// static field.
    /// </summary>
    private static readonly Vector3 _tower = OnGround(9.5f, 30);

    private static readonly Asset<SceneryModel> _model = new(() => Build("Evening field"));
    private static readonly Asset<Material> _lamp = new(() => new Material(ShadingModel.Flat, Color.Parse("#FFECCD")) { Name = "Lighthouse lamp" });
    private static readonly Asset<Material> _lampLight = new(() => new Material(ShadingModel.Flat, new Color(1, 0.76f, 0.55f)) { Name = "Lighthouse light" });
    private static readonly Asset<Material> _pinkCloud = new(() => new Material(ShadingModel.Flat, new Color(0.80f, 0.50f, 0.52f, 0.42f)) { Name = "Pink cloud" });
    private static readonly Asset<Material> _violetCloud = new(() => new Material(ShadingModel.Flat, new Color(0.38f, 0.33f, 0.52f, 0.40f)) { Name = "Violet cloud" });

    /// <summary>A point of the ground.</summary>
    public static Vector3 OnGround(float x, float z) => new(x, HeightAt(x, z), z);

    /// <summary>The foot of the lighthouse.</summary>
    public static Vector3 Tower => _tower;

    /// <param name="model">In place of the bare field: one from <see cref="Build"/> with more on it.</param>
    public static void Add(SceneBuilder scene, SceneryModel? model = null)
    {
        model ??= _model;
        scene.Add("Field", field =>
        {
            field.Add<Scenery>(s => s._model = model);
            // Built from the same vertices as the drawn floor, so feet meet what is seen. Between
            // vertices this mesh is flat and can differ slightly from HeightAt.
            field.AddSolid("Ground", GameLayers.Floor, model.Floor.Build("Ground"));
            // One box from the foot to the gallery's floor at 10 stands in for the round shaft.
            field.AddSolid("Lighthouse", GameLayers.Scenery, _tower + new Vector3(0, 5, 0), new Vector3(3.6f, 10, 3.6f));
        });
        scene.Add<SceneLighting>("Evening", air =>
        {
            air._hasSky = true;
            air._fog = new Color(0.395f, 0.343f, 0.475f);
            air._fogDensity = 0.0125f;
            air._maxFog = 0.93f;
            air._zenith = new Color(0.120f, 0.132f, 0.238f);
            air._sky = new Color(0.237f, 0.229f, 0.369f);
            air._horizon = new Color(0.487f, 0.395f, 0.503f);
            air._sunGlow = new Color(0.387f, 0.211f, 0.131f);
            // The same direction as the sun in Build. The key directions are set apart from it, so
            // turning _sun leaves them as they are.
            air._sunDirection = _sun;
            air._keyDirection = new Vector3(-0.75f, 0.5f, 0.25f);
            air._keyLight = new Vector3(1.45f, 0.92f, 0.80f);
            air._lightAbove = new Vector3(0.406f, 0.406f, 0.614f);
            air._lightBelow = new Vector3(0.161f, 0.153f, 0.225f);
            air._rimLight = new Vector3(0.799f, 0.519f, 0.455f);
            air._sheen = new Vector3(0.780f, 0.636f, 0.820f);
            air._heldKeyDirection = new Vector3(-0.6f, 0.7f, 0.1f);
            air._heldKeyLight = new Vector3(1.52f, 0.92f, 0.76f);
            air._lines = Color.Clear;
        });
        scene.Add("Lamp", lamp =>
        {
            // Midway in the lantern, between the gallery's floor at 10 and the roof's underside at
            // 12.5.
            lamp.Transform.Position = _tower + new Vector3(0, 11.35f, 0);
            lamp.Add<BallRenderer>(b => b.Material = _lamp);
            lamp.Add<Glow>(g => (g.Reach, g.Strength, g.Material) = (8.4f, 0.5f, _lampLight));
            lamp.Add<Glow>(g => (g.Reach, g.Strength, g.Material) = (3.2f, 1.2f, _lampLight));
        });
        AddClouds(scene);
    }

    private static float HeightAt(float x, float z)
    {
        var distance = MathF.Sqrt(x * x + z * z);
        // The angle jumps where it wraps round, but the hills use it times 5 and 13; with whole
        // multiples their sines meet there without a step.
        var direction = MathF.Atan2(z, x);
        var waves = MathF.Sin(x * 0.071f + 1.3f) * MathF.Cos(z * 0.063f) * 0.9f + MathF.Sin(x * 0.173f + z * 0.121f) * 0.35f + MathF.Sin(z * 0.21f - x * 0.05f) * 0.22f;
        var hills = 14 + 9 * MathF.Sin(direction * 5 + 0.6f) + 4 * MathF.Sin(direction * 13);
        var far = Maths.Clamp01((distance - 70) / 80);
        // Ground within 6 of the middle is level at 0, and the waves reach full size at 36. Hills
        // begin at 70 and are full at 150; the square makes them rise gently, so at 110 they have
        // a quarter of their height.
        return waves * 1.2f * Maths.Clamp01((distance - 6) / 30) + far * far * hills;
    }

    /// <summary>Where the path runs at a distance ahead.</summary>
    private static float PathAt(float z) => 4.5f * MathF.Sin(z * 0.075f) + z * 0.10f;

    public static SceneryModel Build(string name)
    {
        var model = new SceneryModel
        {
            Name = name,
            Sun = new Sun(_sun, new Vector3(2.875f, 1.65f, 1.25f)),
            Sky = new SkyLight(new(0.322f, 0.238f, 0.364f), new(0.168f, 0.21f, 0.42f), new(0.72f, 0.36f, 0.28f)),
            Bounce = new(0.12f, 0.12f, 0.2f),
            Saturation = 0.8f,
            SmoothEdges = true,
        };
        AddGround(model.Floor);
        AddLighthouse(model.Walls, model.Details);
        var random = new Random(3);
        AddTrees(model.Walls, random);
        AddStones(model.Details, random);
        AddGrass(model.Details, random);
        return model;
    }

    /// <summary>Rings round the player: close together near, wide apart at the hills; the longer, the more corners.</summary>
    private static void AddGround(MeshBuilder ground)
    {
        // The middle counts as a ring of one corner, so the first ring needs no case of its own.
        var (inner, innerSides) = (AddGroundVertex(ground, 0, 0), 1);
        foreach (var radius in (ReadOnlySpan<float>)
            [1.2f, 2.2f, 3.2f, 4.2f, 5.2f, 6.4f, 7.6f, 9, 10.5f, 12, 13.5f, 15, 17, 19, 21.5f, 24, 27, 30, 35, 42, 51, 63, 80, 115, 150])
        {
            // The count before adding is the index of the ring's first corner, so nothing else may
            // add vertices until the ring is done.
            var (outer, sides) = (ground.VertexCount, radius switch { < 2 => 15, < 5 => 30, < 16 => 60, _ => 120 });
            for (var side = 0; side < sides; side++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * side / sides);
                AddGroundVertex(ground, radius * cosine, radius * sine);
            }
            for (var side = 0; side < sides; side++)
            {
                // Whole-number division finds the inner corner for each outer one. From 15 to 30
                // corners, side 0 has both inner corners at 0 and shrinks to a triangle, while
                // side 1 spans inner 0 to 1; thus rings of different counts join without cracks.
                var (next, within, nextWithin) = ((side + 1) % sides, side * innerSides / sides, (side + 1) % sides * innerSides / sides);
                ground.AddQuad(inner + within, inner + nextWithin, outer + next, outer + side);
            }
            (inner, innerSides) = (outer, sides);
        }
    }

    private static int AddGroundVertex(MeshBuilder ground, float x, float z)
    {
        // Slope is measured over a wider span further out, 0.3 at the middle and 3.3 at 150, in
        // keeping with the wider rings there.
        var step = 0.3f + MathF.Sqrt(x * x + z * z) * 0.02f;
        var normal = new Vector3(HeightAt(x - step, z) - HeightAt(x + step, z), 2 * step, HeightAt(x, z - step) - HeightAt(x, z + step));
        var patches = 0.5f + 0.5f * MathF.Sin(x * 0.4f + MathF.Sin(z * 0.31f) * 2) * MathF.Cos(z * 0.27f);
        // Full within about 0.9 of the path's middle and gone at about 2.3.
        var path = z is > -20 and < 40 ? Maths.Clamp01(1.7f - MathF.Abs(x - PathAt(z)) * 0.75f) : 0;
        ground.Of(Color.Lerp(Color.Lerp(Color.Parse("#345A62"), Color.Parse("#4A6A6A"), patches), Color.Parse("#787080"), path * 0.55f));
        return ground.AddVertex(OnGround(x, z), normal);
    }

    private static void AddLighthouse(MeshBuilder walls, MeshBuilder details)
    {
        const int sides = 12;
        Color stone = Color.Parse("#60648C"), dark = Color.Parse("#383C5C"), roof = Color.Parse("#544874");
        var shaft = Enumerable.Range(0, 5).Select(i => new Vector2(Maths.Lerp(2.0f, 1.45f, i / 4f), Maths.Lerp(0.8f, 9, i / 4f)));
        // Starts a unit below the ground so that no gap shows on sloping grass. The plinth ends at
        // 0.8 with a ledge, from which the shaft narrows from 2 to 1.45.
        walls.Of(stone).AddLatheUpright(_tower, [new(2.6f, -1), new(2.35f, 0.8f), .. shaft], sides);
        walls.Of(dark).AddLatheUpright(_tower, [new(1.45f, 9), new(2.55f, 9.8f)], sides);
        walls.Of(stone).AddLatheUpright(_tower, [new(2.55f, 9.8f), new(2.55f, 10.6f), new(2.25f, 10.6f)], sides);
        walls.Of(dark).AddLatheUpright(_tower, [new(2.25f, 10), new(0, 10)], sides);
        for (var post = 0; post < 6; post++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * post / 6);
            walls.AddBox(_tower + new Vector3(cosine * 1.75f, 11.3f, sine * 1.75f), new(0.24f, 2.6f, 0.24f));
        }
        walls.Of(roof).AddLatheUpright(_tower, [new(0, 12.5f), new(2.6f, 12.5f), new(1.75f, 13.2f), new(0.9f, 13.9f), new(0.05f, 14.6f)], sides);
        AddWindow(6.9f, 0.25f, 0.34f, 0.68f);
        AddWindow(4.3f, -0.35f, 0.38f, 0.76f);

        void AddWindow(float height, float aside, float width, float tall)
        {
            // The shaft's radius at that height, less 0.03 to sink the frame in: at 6.9 it is
            // 1.59, giving 1.56. The numbers repeat the shaft's profile and must change with it.
            var distance = 2.0f - (height - 0.8f) / 8.2f * 0.55f - 0.03f;
            // Read from left to right: out from the axis, round until it faces the middle of the
            // field, where the player is, and then to the tower. The sideways angle is in radians.
            details.Place = Matrix4x4.CreateTranslation(0, height, distance)
                * Matrix4x4.CreateRotationY(MathF.Atan2(-_tower.X, -_tower.Z) + aside) * Matrix4x4.CreateTranslation(_tower);
            details.Of(Color.Parse("#3C3E5E")).AddBox(Vector3.Zero, new(width + 0.18f, tall + 0.18f, 0.2f));
            // At 0.11 the pane stands just before the frame, whose front is at 0.1.
            details.Of(new Color(0.65f, 0.47f, 0.26f), glow: 1).AddPanel(new(0, 0, 0.11f), Vector3.UnitY * (tall / 2), Vector3.UnitX * (width / 2));
            // Later shapes in this builder are given in the field's own coordinates and would
            // otherwise land on the tower.
            details.Place = Matrix4x4.Identity;
        }
    }

    private static void AddTrees(MeshBuilder walls, Random random)
    {
        for (var i = 0; i < 66; i++)
        {
            // None stands on the hills: the haze hides their slopes, and it would seem to float.
            var place = Scatter(random, 30, 80, 0.7f);
            // Drawn before the tests below, so each try takes three random numbers whether or not
            // a tree stands. Changing the tests therefore moves no other tree, stone or grass.
            var height = 4.5f + random.NextSingle() * 4;
            // The view ahead stays open, and so does the lighthouse.
            if (place.Z > 0 && MathF.Abs(place.X / place.Z) < 0.5f && new Vector2(place.X, place.Z).Length() < 64) continue;
            if (Vector3.Distance(place, _tower) < 7) continue;
            var isFar = place.Length() > 40;
            walls.Of(Color.Parse("#3C3450")).AddLatheUpright(place, [new(0.055f * height, -1.5f), new(0.035f * height, 0.25f * height)], isFar ? 4 : 5);
            walls.Of(Color.Parse("#2C525C"));
            for (var layer = 0; layer < 3; layer++)
            {
                // Tiers start at 0.16, 0.41 and 0.66 of the height and end at 0.53, 0.78 and 1.03,
                // so each reaches into the next.
                var (foot, width) = (height * (0.16f + 0.25f * layer), height * (0.23f - 0.055f * layer));
                Vector2 rim = new(width, foot), tip = new(0, foot + 0.37f * height);
                // Far trees do without the underside and have one side fewer.
                if (isFar) walls.AddLatheUpright(place, [rim, tip], 6);
                else walls.AddLatheUpright(place, [new(0, foot + 0.02f * height), rim, tip], 7);
            }
        }
    }

    /// <summary>They cast no shadow: one that lay on a vertex of the ground would blacken metres of it.</summary>
    private static void AddStones(MeshBuilder stones, Random random)
    {
        stones.Of(Color.Parse("#5C6284"));
        for (var i = 0; i < 10; i++)
        {
            var place = Scatter(random, 8, 25, 1);
            var radius = 0.12f + random.NextSingle() * 0.26f;
            // Flattened before it is moved; the other way round, the height of the ground would
            // shrink too.
            stones.Place = Matrix4x4.CreateScale(1, 0.7f, 1) * Matrix4x4.CreateTranslation(place);
            stones.AddLatheUpright(default, [new(radius, 0.01f), new(0.75f * radius, 0.9f * radius), new(0, 1.25f * radius)], 6);
        }
        stones.Place = Matrix4x4.Identity;
    }

    private static void AddGrass(MeshBuilder grass, Random random)
    {
        for (var i = 0; i < 110; i++)
        {
            var place = Scatter(random, 3.2f, 17, 0.8f);
            // Keeps tufts ahead of the player and off the path. Skipped tufts draw nothing for
            // their blades, so a change here moves the tufts that follow.
            if (place.Z < 0 || MathF.Abs(place.X - PathAt(place.Z)) < 1.6f) continue;
            for (var blade = 0; blade < 3; blade++)
            {
                var (sine, cosine) = MathF.SinCos(random.NextSingle() * MathF.Tau);
                var height = 0.16f + random.NextSingle() * 0.22f;
                // Set off to the side towards which the blade leans, and sunk a little so that it
                // does not hover.
                var foot = place + new Vector3(cosine * 0.10f, -0.02f, sine * 0.10f);
                grass.Of(Color.Parse("#3E6268"));
                var (left, right) = (grass.AddVertex(foot - new Vector3(0.028f, 0, 0), Vector3.UnitY), grass.AddVertex(foot + new Vector3(0.028f, 0, 0), Vector3.UnitY));
                grass.Of(Color.Parse("#608080"));
                // Colour belongs to the vertex, so the blade brightens from foot to tip. Upright
                // normals light it like level ground, whichever way it leans.
                var tip = grass.AddVertex(foot + new Vector3(cosine * height * 0.45f, height, sine * height * 0.45f), Vector3.UnitY);
                grass.AddTriangle(left, right, tip);
            }
        }
    }

    private static void AddClouds(SceneBuilder scene)
    {
        foreach (var (turn, height, width, thickness, material) in (ReadOnlySpan<(float, float, float, float, Asset<Material>)>)
            [
                (-40, 9, 0.55f, 0.022f, _pinkCloud), (-25, 12.5f, 0.42f, 0.018f, _pinkCloud), (-14, 8, 0.30f, 0.012f, _pinkCloud),
                (8, 15, 0.50f, 0.020f, _violetCloud), (35, 11, 0.45f, 0.018f, _violetCloud), (-48, 17, 0.40f, 0.020f, _violetCloud), (22, 20, 0.30f, 0.012f, _violetCloud),
            ])
            scene.AddCloud(turn, height, width, thickness, material);
    }

    private static Vector3 Scatter(Random random, float nearest, float farthest, float crowding)
    {
        var (sine, cosine) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        // An exponent of 1 spreads things evenly over the distance, and a smaller one pushes them
        // outwards: a draw of 0.5 puts a stone at 16.5, halfway from 8 to 25, but a tree at about
        // 61 between 30 and 80.
        var distance = nearest + MathF.Pow(random.NextSingle(), crowding) * (farthest - nearest);
        return OnGround(cosine * distance, sine * distance);
    }
}
