using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>The evening field with a low wall round its middle, graves along the far side and the remains of older walls between.</summary>
internal static class Graveyard
{
    public const float Radius = 27;

    private const int RingPieces = 48;
    private const float WallHeight = 0.85f, WallThickness = 0.5f, Footing = 0.6f;

    /// <summary>Where each ruin stands: degrees from straight ahead, distance, length, and how far it is turned from facing the middle.</summary>
    private static readonly (float Bearing, float Distance, float Length, float Turn)[] _ruins =
        [(-52, 14, 4.5f, 12), (-19, 16.5f, 5, -16), (33, 15, 4.5f, 20), (64, 17, 4, -10), (150, 12, 5, 0), (-130, 14, 4, 25)];

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <summary>The ground before each headstone. They lie ahead and to the sides, so that nothing rises behind the player's back.</summary>
    public static IEnumerable<Vector3> Graves => Enumerable.Range(-4, 9).Select(static i => At(i * 17, 24.5f));

    private static IEnumerable<(Vector3 Foot, float Yaw, float Length)> Ring => Enumerable.Range(0, RingPieces)
        .Select(static i => (At(360f * i / RingPieces, Radius), 360f * i / RingPieces, MathF.Tau * Radius / RingPieces));

    private static IEnumerable<(Vector3 Foot, float Yaw, float Length)> Ruins =>
        _ruins.Select(static ruin => (At(ruin.Bearing, ruin.Distance), ruin.Bearing + ruin.Turn, ruin.Length));

    public static void Add(SceneBuilder scene)
    {
        EveningField.Add(scene, _model);
        scene.Add("Walls", static walls =>
        {
            foreach (var (foot, yaw, length) in Ring.Concat(Ruins)) AddBox(GameLayers.Scenery, foot, yaw, length, WallHeight);

            // Nobody gets over the outer one, though shots do.
            foreach (var (foot, yaw, length) in Ring) AddBox(GameLayers.InvisibleFloor, foot, yaw, length + 0.2f, 5);

            void AddBox(int layer, Vector3 foot, float yaw, float length, float height)
            {
                walls.AddSolid("Wall", layer, foot + Vector3.UnitY * (height - Footing) / 2, new(length, height + Footing, WallThickness));
                walls.Transform.Children[^1].Rotation = Rotation.Euler(0, yaw, 0);
            }
        });
    }

    private static Vector3 At(float bearing, float distance)
    {
        var (sine, cosine) = MathF.SinCos(bearing * Maths.DegreesToRadians);
        return EveningField.OnGround(sine * distance, cosine * distance);
    }

    // All of it is too small for the ground's vertices to carry its shadow, and so casts none.
    private static SceneryModel Build()
    {
        var model = EveningField.Build("Graveyard");
        var (stone, random) = (model.Details, new Random(11));
        foreach (var (foot, yaw, length) in Ring)
        {
            Stand(foot, yaw);
            AddStone(0, -Footing, new(length, WallHeight + Footing, WallThickness));
            AddStone(length / 2, -Footing, new(0.6f, WallHeight + Footing + 0.25f, 0.6f));
        }
        foreach (var (foot, yaw, length) in Ruins)
        {
            Stand(foot, yaw);
            AddStone(0, -Footing, new(length - 0.1f, Footing + 0.02f, WallThickness - 0.06f));
            for (var course = 0; course < 2; course++)
            {
                var count = 5 - course;
                for (var i = 0; i < count; i++)
                    AddBrick(length * ((float)i / count - 0.5f), course * WallHeight / 2, length / count, WallHeight / 2);
            }
        }
        for (var i = -13; i <= 13; i++)
        {
            var height = i % 3 == 0 ? 1.5f : 1 + random.NextSingle() * 0.2f;
            Stand(At(i * 17f / 3, 25.9f), i * 17f / 3, lean: (random.NextSingle() - 0.5f) * 0.25f);
            stone.Of(Color.Parse("#B4B6D4")).AddSection(
                [new(-0.36f, -0.1f), new(0.36f, -0.1f), new(0.36f, height - 0.3f), new(0.22f, height - 0.08f), new(0, height), new(-0.22f, height - 0.08f), new(-0.36f, height - 0.3f)],
                -0.08f, 0.08f, 0);
        }
        stone.Place = Matrix4x4.Identity;
        return model;

        void Stand(Vector3 foot, float yaw, float lean = 0) =>
            stone.Place = Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateRotationY(yaw * Maths.DegreesToRadians) * Matrix4x4.CreateTranslation(foot);

        MeshBuilder Stone() => stone.Of(Color.Lerp(Color.Parse("#767CA2"), Color.Parse("#8A8EB2"), random.NextSingle()));

        void AddStone(float aside, float bottom, Vector3 size) => Stone().AddBox(new(aside, bottom + size.Y / 2, 0), size);

        void AddBrick(float left, float bottom, float width, float height) => Stone().AddSection(
            [new(left, bottom), new(left + width, bottom), new(left + width, bottom + height), new(left, bottom + height)], -WallThickness / 2, WallThickness / 2, 0.05f);
    }
}
