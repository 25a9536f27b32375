namespace Vantor.Foundation;

/// <summary>The raw arrays of a mesh; triangles run clockwise seen from outside.</summary>
public struct MeshData(Vector3[] vertices, Vector3[] normals, int[] triangles, Vector2[] uvs)
{
    public Vector3[] Vertices { get; set; } = vertices;
    public Vector3[] Normals { get; set; } = normals;
    public int[] Triangles { get; set; } = triangles;
    public Vector2[] UVs { get; set; } = uvs;

    public readonly Mesh ToMesh(string name) => new() { Name = name, Vertices = Vertices, Normals = Normals, Indices = Triangles, Texture = UVs };
}
