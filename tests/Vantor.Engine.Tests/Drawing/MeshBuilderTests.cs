/*
 * Builds one body of each kind and checks it by two measures that need no knowledge of how its
 * triangles were laid: whether the surface is closed, and how much it encloses. The name picks the
 * builder and the expected volume from a table.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class MeshBuilderTests
{
    /// <summary>
    /// Volumes follow from plain geometry where no edges are cut: the pipe has (2² - 1.5²) * pi =
    /// 1.75 pi.
    /// </summary>
    private static readonly Dictionary<string, (Action<MeshBuilder> Build, float Volume)> _bodies = new()
    {
        ["box"] = (b => b.AddBox(new(1, 2, 3), new(2, 1, 4)), 8),
        ["box with cut edges"] = (b => b.AddBox(new(1, 2, 3), new(2, 1, 4), 0.1f), 7.862f),
        ["outline with a bay"] = (b => b.AddExtrusion([new(0, 0), new(3, 0), new(3, 2), new(2, 2), new(2, 1), new(0, 1)], -0.5f, 0.5f, 0.01f), 3.998f),
        ["turned body"] = (b => b.AddLathe([new(0, 0), new(1, 0), new(1, 2), new(0, 2)], 64), MathF.Tau),
        ["rod aslant"] = (b => b.AddRod(new(0, 1, 0), new(3, 1, 4), 1, 1, 0.01f, 64), MathF.PI * 5),
        ["capsule"] = (b => b.AddCapsule(Vector3.Zero, new(0, 3, 0), 1, 1, 48, 12), MathF.PI * (3 + 4 / 3f)),
        ["sphere"] = (b => b.AddSphere(new(5, 0, 0), 1, 64, 32), MathF.PI * 4 / 3),
        ["pipe"] = (b => b.AddPipe(Vector3.Zero, 2, 1, 0.5f, 96), MathF.PI * 1.75f),
        ["lofted body"] = (b => b.AddLoft([new(0, 0, 0), new(0, 1, 1), new(2, 1, 1), new(2, 0, 0)], 64, 1), MathF.Tau),
    };

    public static TheoryData<string> Bodies => [.. _bodies.Keys];

    [Theory]
    [MemberData(nameof(Bodies))]
    public void Bodies_are_closed_and_clockwise_from_outside(string name)
    {
        var (build, volume) = _bodies[name];
        var builder = new MeshBuilder();
        build(builder);
        var mesh = builder.Build(name);

        var edges = new Dictionary<(Vector3, Vector3), int>();
        // Sums signed pyramids from the origin to each triangle; what lies outside the body
        // cancels out, wherever it stands.
        var measured = 0f;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
            foreach (var edge in new[] { (a, b), (b, c), (c, a) }) edges[edge] = edges.GetValueOrDefault(edge) + 1;
            // In a left-handed world the corners of a clockwise triangle turn outwards.
            measured += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }

        // In a closed surface, neighbours run along their shared edge in opposite directions.
        Assert.All(edges, edge => Assert.Equal(edge.Value, edges.GetValueOrDefault((edge.Key.Item2, edge.Key.Item1))));
        // One percent leaves room for round bodies made of flat faces.
        Assert.Equal(volume, measured, volume * 0.01f);

        Vector3 Corner(int index)
        {
            // Rounds to thousandths so that corners computed separately count as one place.
            var place = mesh.Vertices[mesh.Indices[index]] * 1000;
            return new Vector3(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z)) / 1000;
        }
    }
}
