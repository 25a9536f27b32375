using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Builds meshes from bevelled boxes, lathed and lofted bodies, extrusions, sheets and pipes.
/// What is added takes the builder's present finish, place and joint.
/// </summary>
public sealed partial class MeshBuilder
{
    private readonly List<MeshVertex> _vertices = [];
    private readonly List<int> _indices = [];
    private readonly List<int> _materialStarts = [0];

    /// <summary>What the next shapes are made of.</summary>
    public Finish Finish { get; set; } = Finish.Plain;

    /// <summary>Where the next shapes go.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>Which joint moves the next shapes.</summary>
    public int Joint { get; set; }

    public int VertexCount => _vertices.Count;

    internal List<MeshVertex> Vertices => _vertices;
    internal List<int> Indices => _indices;

    /// <summary>Sets the finish; returns the builder, so that a shape can follow on the same line.</summary>
    public MeshBuilder Of(Finish finish)
    {
        Finish = finish;
        return this;
    }

    public MeshBuilder Of(Color color, float gloss = 0.3f, float tint = 0, float glow = 0, float lines = 0) =>
        Of(new Finish(color, gloss, tint, glow, lines));

    /// <summary>What follows belongs to the renderer's next material.</summary>
    public void NextMaterial() => _materialStarts.Add(_indices.Count);

    public int AddVertex(Vector3 position, Vector3 normal, Vector2 texture = default)
    {
        _vertices.Add(new MeshVertex(
            Vector3.Transform(position, Place), Maths.Normalize(Vector3.TransformNormal(normal, Place)), texture, Finish, Joint));
        return _vertices.Count - 1;
    }

    /// <summary>Adds a triangle, turned so that it faces the way its normals point.</summary>
    public void AddTriangle(int a, int b, int c)
    {
        var (first, second, third) = (_vertices[a], _vertices[b], _vertices[c]);
        var facing = Vector3.Cross(second.Position - first.Position, third.Position - first.Position);
        if (facing.LengthSquared() < 1e-14f) return;
        if (Vector3.Dot(facing, first.Normal + second.Normal + third.Normal) < 0) (b, c) = (c, b);
        _indices.Add(a);
        _indices.Add(b);
        _indices.Add(c);
    }

    /// <summary>Adds a quad from its corners in order round the edge.</summary>
    public void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    public void Append(MeshBuilder other)
    {
        var offset = _vertices.Count;
        _vertices.AddRange(other._vertices);
        foreach (var index in other._indices) _indices.Add(index + offset);
    }

    /// <summary>Makes the mesh; equal vertices are welded.</summary>
    public Mesh Build(string name, float occlusionReach = 0)
    {
        var places = new Dictionary<MeshVertex, int>(_vertices.Count);
        var kept = new List<MeshVertex>(_vertices.Count);
        var indices = new int[_indices.Count];
        for (var i = 0; i < indices.Length; i++)
        {
            var vertex = _vertices[_indices[i]];
            if (!places.TryGetValue(vertex, out var place))
            {
                places[vertex] = place = kept.Count;
                kept.Add(vertex);
            }
            indices[i] = place;
        }
        return new Mesh
        {
            Name = name,
            OcclusionReach = occlusionReach,
            Vertices = [.. kept.Select(v => v.Position)],
            Normals = [.. kept.Select(v => v.Normal)],
            Texture = [.. kept.Select(v => v.Texture)],
            Finishes = [.. kept.Select(v => v.Finish)],
            Joints = kept.Any(v => v.Joint != 0) ? [.. kept.Select(v => (byte)v.Joint)] : [],
            Indices = indices,
            MaterialStarts = _materialStarts.Count > 1 ? [.. _materialStarts] : [],
        };
    }

    /// <summary>A transform whose z axis runs from one point to another.</summary>
    private static Matrix4x4 Along(Vector3 from, Vector3 to)
    {
        var z = Vector3.Normalize(to - from);
        var x = Vector3.Normalize(Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, from.X, from.Y, from.Z, 1);
    }
}

internal readonly record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Texture, Finish Finish, int Joint);
