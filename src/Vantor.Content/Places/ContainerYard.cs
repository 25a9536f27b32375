using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A straight piece of the way through the yard, from the middle of one corner to that of the next.</summary>
/// <param name="TurnIn">How the way turns into it: 1 right, −1 left, 0 at the very beginning.</param>
/// <param name="TurnOut">The same out of it.</param>
internal readonly record struct Lane(Vector3 From, Vector3 To, int TurnIn, int TurnOut)
{
    public float Length => Vector3.Distance(From, To);
    public Vector3 Ahead => (To - From) / Length;
    public Vector3 Right => Vector3.Cross(Vector3.UnitY, Ahead);

    public Vector3 At(float along, float right = 0, float up = 0) => From + Ahead * along + Right * right + Vector3.UnitY * up;
}

/// <summary>A harbour at night: one way winds between stacked containers, under cranes, to a bomb whose light shows above them.</summary>
internal static class ContainerYard
{
    private const float HalfWidth = 4, TierHeight = 2.6f, Height = 2 * TierHeight, ContainerLength = 6;

    private static readonly Vector3[] _corners =
        [new(-16, 0, 0), new(0, 0, 0), new(0, 0, 26), new(24, 0, 26), new(24, 0, 2), new(48, 0, 2), new(48, 0, 38), new(22, 0, 38), new(22, 0, 60), new(-6, 0, 60)];

    private static readonly string[] _paints = ["#5A669C", "#4C6E8C", "#686C94", "#4A5688", "#5E7896", "#6C6490"];
    private static readonly Color _go = new(0.14f, 0.58f, 0.5f, 0.85f), _lamp = new(0.5f, 0.54f, 0.68f, 0.9f), _edge = new(0.3f, 0.33f, 0.46f, 0.9f);
    private static readonly Vector3 _crate = new(1.5f, 1.3f, 1.5f);

    private static readonly Asset<SceneryModel> _model = new(Build);
    private static readonly Asset<Material> _signal = new(() => new Material(ShadingModel.Flat, Color.Parse("#43DDB8")) { Name = "Bomb's light" });

    /// <summary>In the order in which they are walked. From the start of the first, nothing of the second can be seen.</summary>
    public static IReadOnlyList<Lane> Lanes { get; } =
        [.. Enumerable.Range(0, _corners.Length - 1).Select(static i => new Lane(_corners[i], _corners[i + 1], TurnAt(i), TurnAt(i + 1)))];

    public static SceneryModel Model => _model;
    public static Vector3 Site => _corners[^1];

    /// <summary>Cover for the player: along the walls, clear of the middle and of all that defenders may stand on.</summary>
    private static IEnumerable<Vector3> Crates => Lanes.Skip(1).SelectMany(static lane => new[]
    {
        lane.At(12, -lane.TurnIn * (HalfWidth - 0.85f)), lane.At(lane.Length - 6.5f, lane.TurnIn * (HalfWidth - 0.85f)),
    });

    /// <summary>The foot of each wall, from end to end, and the way it faces.</summary>
    private static IEnumerable<(Vector3 From, Vector3 To, Vector3 Facing)> Walls
    {
        get
        {
            foreach (var lane in Lanes)
                foreach (var side in new[] { -1, 1 })
                    yield return (
                        lane.At(lane.TurnIn == side ? HalfWidth : -HalfWidth, side * HalfWidth),
                        lane.At(lane.Length + (lane.TurnOut == side ? -HalfWidth : HalfWidth), side * HalfWidth), lane.Right * -side);
            var (first, last) = (Lanes[0], Lanes[^1]);
            yield return (first.At(-HalfWidth, -HalfWidth), first.At(-HalfWidth, HalfWidth), first.Ahead);
            yield return (last.At(last.Length + HalfWidth, -HalfWidth), last.At(last.Length + HalfWidth, HalfWidth), -last.Ahead);
        }
    }

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Yard", static yard =>
        {
            yard.Add<Scenery>(s => s._model = _model);
            yard.AddSolid("Ground", GameLayers.Floor, new(16, -0.5f, 30), new(90, 1, 90));
            foreach (var (from, to, facing) in Walls)
                yard.AddSolid("Containers", GameLayers.Scenery, (from + to - facing + Vector3.UnitY * Height) / 2, Vector3.Abs(to - from + facing) with { Y = Height });
            foreach (var foot in Crates) yard.AddSolid("Crate", GameLayers.Scenery, foot + Vector3.UnitY * _crate.Y / 2, _crate);
        });
        scene.Add("Bomb's light", static light =>
        {
            light.Transform.Position = Site + new Vector3(0, 0.62f, 0);
            light.Transform.LocalScale = new Vector3(0.16f);
            light.Add<BallRenderer>(ball => ball.Material = _signal);
            light.Add<Glow>(glow => (glow.Material, glow.Reach, glow.Strength) = (_signal, 9, 0.7f));
        });
        NightCity.AddAir(scene, fogDensity: 0.012f, lineHalfWidth: 0.014f, static air =>
        {
            (air._sky, air._zenith) = (new Color(0.165f, 0.195f, 0.31f), new Color(0.085f, 0.1f, 0.18f));
            (air._fogBelowSoon, air._lines) = (0, new Color(0.045f, 0.052f, 0.078f));
        });
    }

    private static int TurnAt(int corner) => corner == 0 || corner == _corners.Length - 1
        ? 0
        : MathF.Sign(Vector3.Cross(_corners[corner] - _corners[corner - 1], _corners[corner + 1] - _corners[corner]).Y);

    private static SceneryModel Build()
    {
        // The moon is behind clouds: it brightens one side of the sky, and casts no hard shadow.
        var model = new SceneryModel
        {
            Name = "Container yard",
            Sun = new Sun(Vector3.Normalize(new(-0.6f, 0.7f, -0.35f)), Vector3.Zero),
            Sky = new SkyLight(new(0.38f, 0.41f, 0.56f), new(0.42f, 0.47f, 0.64f), new(0.45f, 0.45f, 0.5f)),
            Bounce = new(0.3f, 0.33f, 0.45f),
            Saturation = 0.8f,
            SmoothEdges = true,
        };
        var random = new Random(4);
        foreach (var (from, to, facing) in Walls) AddContainers(model, from, to, facing, random);
        foreach (var lane in Lanes) AddLane(model, lane);
        foreach (var foot in Crates) AddCrate(model.Details, foot);
        AddSite(model);
        AddCrane(model, new(6, 0, 48), Vector3.UnitX);
        AddCrane(model, new(66, 0, 18), Vector3.UnitZ);
        AddCrane(model, new(30, 0, -22), Vector3.UnitX);
        AddCrane(model, new(34, 0, 84), Vector3.UnitX);
        return model;
    }

    /// <summary>Two tiers of ribbed sides whose frames catch the light; here and there a third, further back.</summary>
    private static void AddContainers(SceneryModel model, Vector3 from, Vector3 to, Vector3 facing, Random random)
    {
        var (walls, length) = (model.Walls, Vector3.Distance(from, to));
        var (along, count) = ((to - from) / length, (int)MathF.Round(length / ContainerLength));
        var width = length / count;
        model.Occluders.Add(new Occluder(from - Vector3.UnitY, to - Vector3.UnitY, Height + 1)); // from under the floor, where boxes round feet reach
        foreach (var height in (ReadOnlySpan<float>)[0.03f, TierHeight, Height]) AddEdge([from + Vector3.UnitY * height, to + Vector3.UnitY * height]);
        for (var i = 0; i <= count; i++) AddEdge([from + along * (i * width), from + along * (i * width) + Vector3.UnitY * Height]);
        for (var i = 0; i < count; i++)
        {
            for (var tier = 0; tier < 2; tier++)
            {
                walls.Of(Color.Parse(_paints[random.Next(_paints.Length)]), lines: 1);
                AddRibbedSide(walls, from + along * (i * width) + Vector3.UnitY * (tier * TierHeight), along, width, facing);
            }
            if (i == 0 || i == count - 1 || random.Next(3) > 0) continue;
            var size = Vector3.Abs(along * width + facing * 1.6f);
            walls.Of(Color.Parse(_paints[random.Next(_paints.Length)]))
                .AddBlock(from + along * ((i + 0.5f) * width) - facing * 1.1f + Vector3.UnitY * Height, size.X, size.Z, TierHeight, TierHeight);
        }

        void AddEdge(Vector3[] points) => model.Lines.Add(new LightLine([.. points.Select(point => point + facing * 0.04f)], 0.03f, _edge));
    }

    /// <summary>The ribs are grid lines, which stay smooth at any distance; only the upright ones fall on it.</summary>
    private static void AddRibbedSide(MeshBuilder walls, Vector3 corner, Vector3 along, float width, Vector3 facing)
    {
        const int columns = 5, ribs = 12;
        var first = walls.VertexCount;
        ReadOnlySpan<float> heights = [0.002f, 0.5f, 1.5f, TierHeight]; // in the very plane of the floor, light would come from below
        foreach (var height in heights)
            for (var column = 0; column <= columns; column++)
                walls.AddVertex(corner + along * (width * column / columns) + Vector3.UnitY * height, facing, new(0.5f + ribs * (float)column / columns, 0.5f));
        for (var row = 0; row + 1 < heights.Length; row++)
            for (var column = 0; column < columns; column++)
            {
                var here = first + row * (columns + 1) + column;
                walls.AddQuad(here, here + 1, here + columns + 2, here + columns + 1);
            }
    }

    /// <summary>Its floor with the corner at its end, arrows that show the way, and a lamp above that corner.</summary>
    private static void AddLane(SceneryModel model, Lane lane)
    {
        var start = lane.TurnIn == 0 ? -HalfWidth : HalfWidth;
        var length = lane.Length + HalfWidth - start;
        model.Floor.Of(Color.Parse("#444B70"), lines: 0.8f).AddSheet(
            lane.At(start, -HalfWidth), lane.Right, lane.Ahead, [0, 0.4f, 1.2f, 2.6f, 4, 5.4f, 6.8f, 7.6f, 8], MeshBuilder.Cuts(length, 1.4f), Vector3.UnitY, 0.5f);

        for (var along = 5f; along < lane.Length - 4; along += 6)
            model.Lines.Add(new LightLine([lane.At(along, -0.4f, 0.03f), lane.At(along + 0.5f, 0, 0.03f), lane.At(along, 0.4f, 0.03f)], 0.03f, _go * 0.7f));
        var end = lane.Length + HalfWidth - 0.05f;
        if (lane.TurnIn != 0 && lane.TurnOut != 0) // the first would stand behind the words on how to start
            foreach (var aside in (ReadOnlySpan<float>)[-0.5f, 0.2f])
            {
                var (tail, tip) = (lane.TurnOut * aside, lane.TurnOut * (aside + 0.4f));
                model.Lines.Add(new LightLine([lane.At(end, tail, 3.4f), lane.At(end, tip, 3.85f), lane.At(end, tail, 4.3f)], 0.04f, _go));
            }

        model.Lines.Add(new LightLine([lane.At(end, -1.5f, Height - 0.25f), lane.At(end, 1.5f, Height - 0.25f)], 0.04f, _lamp));
        model.Lamps.Add(new Lamp(lane.At(end - 2, 0, Height + 0.4f), lane.Right * 1.5f, lane.Ahead * 0.2f, -Vector3.UnitY, new(17, 16, 15), 3));
    }

    /// <summary>Too small for the floor's vertices to carry its shadow, and so casts none.</summary>
    private static void AddCrate(MeshBuilder details, Vector3 foot)
    {
        const float lid = 0.15f;
        details.Of(Color.Parse("#8890BE")).AddBlock(foot + Vector3.UnitY * 0.005f, _crate.X - 0.08f, _crate.Z - 0.08f, _crate.Y - lid, _crate.Y);
        details.Of(Color.Parse("#9AA2CC")).AddBox(foot + Vector3.UnitY * (_crate.Y - lid / 2), _crate with { Y = lid });
    }

    private static void AddSite(SceneryModel model)
    {
        model.Details.Of(Color.Parse("#2A2F4C")).AddBox(Site + new Vector3(0, 0.26f, 0), new(0.7f, 0.5f, 1.1f), 0.05f);
        foreach (var z in (ReadOnlySpan<float>)[-0.32f, 0, 0.32f])
            model.Details.Of(Color.Parse("#9AA2CC")).AddRod(Site + new Vector3(0.42f, 0.02f, z), Site + new Vector3(0.42f, 0.56f, z), 0.13f, 0.13f, 0.02f, 10);
        model.Lines.AddRange(NightCity.BrokenRing(Site + new Vector3(0, 0.03f, 0), radius: 2.2f, halfWidth: 0.05f, _go));
        model.Lines.Add(new LightLine([Site + Vector3.UnitY * 0.7f, Site + Vector3.UnitY * 8, Site + Vector3.UnitY * 60], 0.025f, _go * 0.7f));
    }

    /// <summary>A gantry on two legs, whose beam runs along a direction.</summary>
    private static void AddCrane(SceneryModel model, Vector3 foot, Vector3 along)
    {
        const float height = 19, span = 9;
        var steel = model.Details.Of(Color.Parse("#39406A"));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            steel.AddBox(foot + along * (side * span) + Vector3.UnitY * (height + Height) / 2, new(0.9f, height - Height + 2, 0.9f));
        steel.AddBox(foot + Vector3.UnitY * height, new Vector3(1.3f) + along * (3.2f * span));
        steel.AddBox(foot + along * 3 + Vector3.UnitY * (height - 1.6f), new(2.4f, 2, 2.4f));
        model.Lines.Add(new LightLine([foot + along * 3 + Vector3.UnitY * (height - 2.6f), foot + along * 3 + Vector3.UnitY * 9], 0.03f, _lamp * 0.4f));
    }
}
