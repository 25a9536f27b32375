using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Places;

/// <summary>
/// Scenery with its light painted on: each vertex is given the colour that it shows. A few vertices then make an even wash that no
/// shadow smears, and an edge can be antialiased by a line of its own colour. That line knows no fog, so the air has to be clear.
/// </summary>
/// <param name="eye">About where it is seen from. Surfaces have only the side that faces it.</param>
internal sealed class Paintwork(SceneryModel model, Vector3 eye)
{
    /// <summary>In pixels, by its sign. Just enough to cover what the edge itself touches.</summary>
    private const float OutlineHalfWidth = -0.6f;

    public SceneryModel Model => model;
    public Vector3 Eye => eye;

    /// <summary>So many equal steps, with both ends.</summary>
    public static float[] Steps(int count, float from = 0, float to = 1) => [.. Enumerable.Range(0, count + 1).Select(i => Maths.Lerp(from, to, i / (float)count))];

    /// <param name="turn">A share of the whole way round, from straight ahead to the right.</param>
    public static Vector3 Around(float turn, float radius, float height)
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * (turn % 1));
        return new(sine * radius, height, cosine * radius);
    }

    /// <summary>1 at no distance, a third at the reach, and nothing at twice that.</summary>
    public static float Falloff(float distance, float reach) => MathF.Exp(-distance * distance / (reach * reach));

    /// <summary>A surface with a vertex for each pair of cuts.</summary>
    /// <param name="part">Of the model; without one it is a detail.</param>
    public void AddSurface(float[] across, float[] along, Func<float, float, (Vector3 Place, Color Color)> at, MeshBuilder? part = null) =>
        AddPatch(part ?? model.Details, across, along, (mesh, u, v) => AddVertex(mesh, at(u, v)));

    /// <summary>Ground with a square grid on it.</summary>
    /// <param name="square">The side of a square.</param>
    public void AddFloor(float[] across, float[] along, float square, Func<float, float, (Vector3 Place, Color Color, float Lines)> at) =>
        AddPatch(model.Floor, across, along, (mesh, u, v) =>
        {
            var (place, color, lines) = at(u, v);
            // No line runs straight ahead, through the crosshair at rest.
            mesh.Of(model.Showing(color) with { Lines = lines }).AddVertex(place, eye - place, new Vector2(place.X, place.Z) / square + new Vector2(0.5f));
        });

    /// <summary>A convex face, by its corners in order round the edge.</summary>
    public void AddFace(params ReadOnlySpan<(Vector3 Place, Color Color)> corners)
    {
        var first = model.Details.VertexCount;
        foreach (var corner in corners) AddVertex(model.Details, corner);
        for (var i = 2; i < corners.Length; i++) model.Details.AddTriangle(first, first + i - 1, first + i);
    }

    public void AddFace(Color color, params Vector3[] corners) => AddFace([.. corners.Select(corner => (corner, color))]);

    /// <summary>A line one pixel wide. In the colour of a surface it takes the steps out of that surface's edge.</summary>
    public void AddOutline(Color color, params Vector3[] points) => AddLight(color, OutlineHalfWidth, points);

    /// <summary>Lines cover those that were added before them.</summary>
    public void AddLight(Color color, float halfWidth, params Vector3[] points) => model.Lines.Add(new LightLine(points, halfWidth, color));

    private void AddVertex(MeshBuilder mesh, (Vector3 Place, Color Color) vertex) => mesh.Of(model.Showing(vertex.Color)).AddVertex(vertex.Place, eye - vertex.Place);

    private static void AddPatch(MeshBuilder mesh, float[] across, float[] along, Action<MeshBuilder, float, float> addVertex)
    {
        var (first, width) = (mesh.VertexCount, across.Length);
        foreach (var v in along)
            foreach (var u in across) addVertex(mesh, u, v);
        for (var row = 0; row + 1 < along.Length; row++)
            for (var column = 0; column + 1 < width; column++)
            {
                // The diagonals of the two halves mirror each other, or a pool of light would lean.
                var here = first + row * width + column;
                if (column < width / 2) mesh.AddQuad(here + 1, here + width + 1, here + width, here);
                else mesh.AddQuad(here, here + 1, here + width + 1, here + width);
            }
    }
}
