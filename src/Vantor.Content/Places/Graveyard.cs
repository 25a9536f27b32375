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
        foreach (var (i, (foot, yaw, length)) in Ring.Index())
        {
            AddWall(Stone(), foot, yaw, new(length, WallHeight, WallThickness));
            if (i % 2 == 0) AddWall(Stone(), foot + Along(yaw) * (length / 2), yaw, new(0.6f, WallHeight + 0.25f, 0.75f));
        }
        foreach (var (foot, yaw, length) in Ruins)
        {
            AddWall(Stone(), foot, yaw, new(length, WallHeight, WallThickness));
            AddJoints(model, foot, yaw, length);
        }
        for (var i = -13; i <= 13; i++)
        {
            var height = i % 3 == 0 ? 1.5f : 1 + random.NextSingle() * 0.2f;
            var (bearing, lean) = (i * 17f / 3, (random.NextSingle() - 0.5f) * 0.25f);
            stone.Place = Matrix4x4.CreateRotationZ(lean) * Matrix4x4.CreateRotationY(bearing * Maths.DegreesToRadians) * Matrix4x4.CreateTranslation(At(bearing, 25.9f));
            stone.Of(model.Showing(Color.Lerp(Color.Parse("#444462"), Color.Parse("#514F6E"), random.NextSingle()))).AddSection(
                [new(-0.36f, -0.1f), new(0.36f, -0.1f), new(0.36f, height - 0.3f), new(0.22f, height - 0.08f), new(0, height), new(-0.22f, height - 0.08f), new(-0.36f, height - 0.3f)],
                -0.08f, 0.08f, 0);
        }
        stone.Place = Matrix4x4.Identity;
        return model;

        MeshBuilder Stone() => stone.Of(Color.Lerp(Color.Parse("#767CA2"), Color.Parse("#8A8EB2"), random.NextSingle()));
    }

    private static Vector3 Along(float yaw) => Vector3.Transform(Vector3.UnitX, Rotation.Euler(0, yaw, 0));

    /// <summary>Its sides end on the ground and not in it: only an edge of its own can be smoothed.</summary>
    private static void AddWall(MeshBuilder stone, Vector3 foot, float yaw, Vector3 size)
    {
        var (along, across) = (Along(yaw) * (size.X / 2), Along(yaw + 90) * (size.Z / 2));
        var middle = foot + Vector3.UnitY * size.Y;
        Vector3[] top = [middle - along - across, middle + along - across, middle + along + across, middle - along + across];
        AddSide(0);
        AddSide(2);
        // Top and ends are dark with moss, or they would be glaring lines in the low sun.
        stone.Of(Color.Parse("#505674"));
        AddSide(1);
        AddSide(3);
        AddFace(Vector3.UnitY, top);

        void AddSide(int side)
        {
            var (from, to) = (top[side], top[(side + 1) % top.Length]);
            AddFace((from + to) / 2 - middle, [from, to, Below(to), Below(from)]);
        }

        void AddFace(Vector3 normal, Vector3[] corners)
        {
            var first = stone.VertexCount;
            foreach (var corner in corners) stone.AddVertex(corner, normal);
            stone.AddQuad(first, first + 1, first + 2, first + 3);
        }
    }

    /// <summary>Two courses of stones on the inner side of a ruin, and the light that its top edge catches.</summary>
    private static void AddJoints(SceneryModel model, Vector3 foot, float yaw, float length)
    {
        const int stones = 5;
        var mortar = new Color(0.42f, 0.39f, 0.54f);
        var middle = foot + Along(yaw + 90) * (WallThickness / 2);
        AddJoint(0.7f, On(0, 2), On(stones, 2));
        AddJoint(0.4f, On(0, 1), On(stones, 1));
        for (var i = 1; i < stones; i++) AddJoint(0.4f, On(i, 1), Below(On(i, 1)));
        for (var i = 0; i < stones; i++) AddJoint(0.4f, On(i + 0.5f, 1), On(i + 0.5f, 2));

        Vector3 On(float stone, int course) => middle + Along(yaw) * (length * (stone / stones - 0.5f)) + Vector3.UnitY * (course * WallHeight / 2);

        void AddJoint(float strength, Vector3 from, Vector3 to) => model.Lines.Add(new LightLine([from, to], 0.014f, mortar * strength));
    }

    /// <summary>A hair above the ground, whose triangles are not quite its true shape.</summary>
    private static Vector3 Below(Vector3 place) => EveningField.OnGround(place.X, place.Z) + Vector3.UnitY * 0.025f;
}
