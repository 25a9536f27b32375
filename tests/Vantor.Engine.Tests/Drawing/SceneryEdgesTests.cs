/*
 * Checks which edges of a mesh SceneryEdges picks for a given eye, by number and by direction.
 * Seen asks for them through a view along +Z and turns the answer into pairs of positions.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class SceneryEdgesTests
{
    [Theory]
    [InlineData(0, 0, false, 4)] // one face, and not its diagonal
    [InlineData(3, 3, false, 6)]
    [InlineData(3, 3, true, 9)]
    [InlineData(0, -3, true, 7)]
    public void A_box_shows_its_silhouette_and_the_creases_between_colours(float x, float y, bool isShaded, int count)
    {
        var box = new MeshBuilder();
        box.AddBox(default, Vector3.One);
        // Gives each side of the box its own light, from 10000 to 50000, or the same to all. From
        // (3, 3) three sides show: 6 edges of outline, and 3 more between them if their light
        // differs.
        ushort[] light = [.. box.Vertices.SelectMany(vertex => Enumerable.Repeat((ushort)(isShaded ? 30000 + Vector3.Dot(vertex.Normal, new(5000, 10000, 20000)) : 0), 3))];

        Assert.Equal(count, Seen(new SceneryEdges((box, light)), new(x, y, -8)).Count);
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(-3, -2)]
    public void A_silhouette_runs_clockwise_so_that_its_line_falls_outside(float x, float y)
    {
        var (box, eye) = (new MeshBuilder(), new Vector3(x, y, -8));
        box.AddBox(default, Vector3.One);

        var seen = Seen(new SceneryEdges((box, new ushort[box.VertexCount * 3])), eye);

        Assert.NotEmpty(seen);
        // Positive when the edge runs clockwise around the box's centre, the origin, as seen from
        // the eye.
        Assert.All(seen, edge => Assert.True(Vector3.Dot(Vector3.Cross(edge.From, edge.To), eye) > 0));
    }

    [Theory]
    [InlineData(-8, 4)]
    [InlineData(-2000, 0)]
    public void The_border_of_a_pane_shows_until_it_is_too_small(float z, int count)
    {
        var pane = new MeshBuilder();
        pane.AddPane([new(0, 0), new(1, 0), new(1, 1), new(0, 1)], 0);

        Assert.Equal(count, Seen(new SceneryEdges((pane, new ushort[pane.VertexCount * 3])), new(0, 0, z)).Count);
    }

    private static List<(Vector3 From, Vector3 To)> Seen(SceneryEdges edges, Vector3 eye)
    {
        List<int> ends = [];
        edges.FindSeen(new CameraView(eye, Quaternion.Identity, fieldOfView: 90, aspect: 1, near: 0.1f, far: 5000), ends);
        // The list is flat: two indices into Ends for each edge.
        return [.. ends.Chunk(2).Select(pair => (edges.Ends[pair[0]].Position, edges.Ends[pair[1]].Position))];
    }
}
