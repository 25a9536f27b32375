using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A shape made of triangles that are clockwise seen from outside. Only positions and indices are needed;
/// whatever else is left out is worked out or plain. Call <see cref="Changed"/> after writing into an array.
/// </summary>
public sealed class Mesh : IAsset
{
    private Vector3[] _vertices = [];
    private int[] _indices = [];
    private Vector3[]? _normals;
    private Finish[] _finishes = [];
    private Bounds? _bounds;

    public string Name { get; init; } = "Mesh";

    public Vector3[] Vertices
    {
        get => _vertices;
        set
        {
            _vertices = value;
            Changed();
        }
    }

    public int[] Indices
    {
        get => _indices;
        set
        {
            _indices = value;
            Changed();
        }
    }

    public Vector3[] Normals
    {
        get => _normals?.Length == _vertices.Length ? _normals : _normals = SmoothNormals();
        set
        {
            _normals = value;
            Changed();
        }
    }

    /// <summary>Texture coordinates (UVs), or metres for grid lines.</summary>
    public Vector2[] Texture { get; set; } = [];

    public Finish[] Finishes
    {
        get => _finishes;
        set
        {
            _finishes = value;
            HasLines = Array.Exists(value, static finish => finish.Lines > 0);
        }
    }

    /// <summary>For each vertex the joint that moves it, see <see cref="MeshRenderer.Joints"/>.</summary>
    public byte[] Joints { get; set; } = [];

    /// <summary>
    /// Submeshes: where the triangles of each material begin in <see cref="Indices"/>; none means one material for all.
    /// </summary>
    public int[] MaterialStarts { get; set; } = [];

    /// <summary>
    /// Round parts without triangles, shaded as a matte, opaque <see cref="ShadingModel.Body"/> that can't dissolve. They are perfectly
    /// smooth at any distance for four vertices each: what a crowd is best made of. Nothing collides with them.
    /// </summary>
    public MeshCapsule[] Capsules { get; init; } = [];

    /// <summary>A lower level of detail (LOD), for people far away and low quality.</summary>
    public Mesh? LowDetail { get; set; }

    /// <summary>A few capsules that are projected onto the ground as its planar shadow.</summary>
    public MeshCapsule[] Shadow { get; set; } = [];

    /// <summary>When above 0, ambient occlusion is baked from what stands within so many metres.</summary>
    public float OcclusionReach { get; init; }

    public Bounds Bounds
    {
        get => _bounds ??= MeasureBounds();
        set => _bounds = value;
    }

    /// <summary>Whether grid lines are drawn on any of it.</summary>
    internal bool HasLines { get; private set; }

    /// <summary>Counts changes, so that the display knows when to upload the mesh anew.</summary>
    internal int Version { get; private set; }

    /// <summary>Its GPU buffers.</summary>
    internal object? Uploaded { get; set; }

    /// <summary>Its collision shape.</summary>
    internal MeshSolid? Solid { get; set; }

    /// <summary>Tells that array elements were written in place.</summary>
    public void Changed()
    {
        _bounds = null;
        Version++;
    }

    private Bounds MeasureBounds()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in _vertices) (min, max) = (Vector3.Min(min, vertex), Vector3.Max(max, vertex));
        foreach (var capsule in Capsules) (min, max) = (Vector3.Min(min, capsule.Bounds.Min), Vector3.Max(max, capsule.Bounds.Max));
        return min.X <= max.X ? Bounds.FromEdges(min, max) : default;
    }

    private Vector3[] SmoothNormals()
    {
        var normals = new Vector3[_vertices.Length];
        for (var i = 0; i + 2 < _indices.Length; i += 3)
        {
            var (a, b, c) = (_indices[i], _indices[i + 1], _indices[i + 2]);
            var normal = Vector3.Cross(_vertices[b] - _vertices[a], _vertices[c] - _vertices[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        for (var i = 0; i < normals.Length; i++) normals[i] = Maths.Normalize(normals[i]);
        return normals;
    }
}
