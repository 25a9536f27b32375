using System.Numerics;

namespace Vantor.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// A flat surface cut at the given distances along its two edges. Light is kept in the vertices, so cuts go
    /// where it changes; see <see cref="Cuts"/>.
    /// </summary>
    /// <param name="corner">Where both distances are 0.</param>
    /// <param name="textureScale">Grid lines in a metre.</param>
    public void AddSheet(Vector3 corner, Vector3 along, Vector3 across, float[] alongCuts, float[] acrossCuts, Vector3 normal,
        float textureScale = 1, Vector2 textureCorner = default)
    {
        var first = _vertices.Count;
        var width = alongCuts.Length;
        foreach (var v in acrossCuts)
            foreach (var u in alongCuts)
                AddVertex(corner + along * u + across * v, normal, textureCorner + new Vector2(u, v) * textureScale);
        for (var row = 0; row + 1 < acrossCuts.Length; row++)
            for (var column = 0; column + 1 < width; column++)
            {
                var here = first + row * width + column;
                // Diagonals run towards the corners, where shade gathers.
                if (column < width / 2 == row < acrossCuts.Length / 2) AddQuad(here, here + 1, here + width + 1, here + width);
                else AddQuad(here + 1, here + width + 1, here + width, here);
            }
    }

    /// <summary>The sides and top of a building, its sides cut at even heights.</summary>
    public void AddBlock(Vector3 foot, float width, float depth, float height, float step)
    {
        var heights = Cuts(height, step);
        foreach (var (normal, along, length, away) in (ReadOnlySpan<(Vector3, Vector3, float, float)>)
            [
                (Vector3.UnitX, Vector3.UnitZ, depth, width), (-Vector3.UnitX, Vector3.UnitZ, depth, width),
                (Vector3.UnitZ, Vector3.UnitX, width, depth), (-Vector3.UnitZ, Vector3.UnitX, width, depth),
            ])
            AddSheet(foot + normal * away / 2 - along * length / 2, along, Vector3.UnitY, [0, length], heights, normal, 0.25f);
        AddSheet(foot + new Vector3(-width / 2, height, -depth / 2), Vector3.UnitX, Vector3.UnitZ, [0, width], [0, depth], Vector3.UnitY);
    }

    /// <summary>A single flat quad from its middle and two half edges.</summary>
    public void AddPanel(Vector3 center, Vector3 halfAlong, Vector3 halfAcross)
    {
        var normal = Maths.Normalize(Vector3.Cross(halfAcross, halfAlong));
        AddQuad(
            AddVertex(center - halfAlong - halfAcross, normal, new Vector2(0, 0)), AddVertex(center + halfAlong - halfAcross, normal, new Vector2(1, 0)),
            AddVertex(center + halfAlong + halfAcross, normal, new Vector2(1, 1)), AddVertex(center - halfAlong + halfAcross, normal, new Vector2(0, 1)));
    }

    /// <summary>Even cuts over a length, with finer ones round the places where something stands.</summary>
    public static float[] Cuts(float length, float step, params ReadOnlySpan<float> standing)
    {
        var cuts = new SortedSet<float> { 0, length };
        var count = Math.Max(1, (int)MathF.Round(length / step));
        for (var i = 1; i < count; i++) cuts.Add(length * i / count);
        foreach (var place in standing)
            foreach (var distance in (ReadOnlySpan<float>)[0, 0.08f, 0.22f, 0.5f, 1])
            {
                if (place - distance > 0 && place - distance < length) cuts.Add(place - distance);
                if (place + distance > 0 && place + distance < length) cuts.Add(place + distance);
            }
        var kept = new List<float>();
        foreach (var cut in cuts)
            if (kept.Count == 0 || cut - kept[^1] > 0.045f) kept.Add(cut);
        kept[^1] = length;
        return [.. kept];
    }
}
