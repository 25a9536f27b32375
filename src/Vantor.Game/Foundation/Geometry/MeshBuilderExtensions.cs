namespace Vantor.Foundation;

/// <summary>Plain shapes in sizes that are only known while playing.</summary>
public static class MeshBuilderExtensions
{
    extension(MeshBuilder)
    {
        /// <summary>
        /// A closed box, about the origin or where the bounds are. Its texture covers each face once when
        /// stretched, else repeats every metre.
        /// </summary>
        public static MeshData BuildCuboid(Bounds bounds, bool useBoundsCenter, bool stretchUV)
        {
            var center = useBoundsCenter ? bounds.Center : Vector3.Zero;
            var faces = new FaceList(6);
            faces.Add(Vector3.UnitX, Vector3.UnitY, -Vector3.UnitZ);
            faces.Add(-Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
            faces.Add(-Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitX);
            faces.Add(Vector3.UnitZ, Vector3.UnitY, Vector3.UnitX);
            faces.Add(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY);
            faces.Add(Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY);
            return faces.Build(center, bounds.Extents, stretchUV);
        }

        /// <summary>A flat rectangle that faces up.</summary>
        public static MeshData BuildQuad(float width, float height)
        {
            var faces = new FaceList(1);
            faces.Add(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY);
            return faces.Build(Vector3.Zero, new Vector3(width / 2, 0, height / 2), stretchUV: true);
        }
    }

    /// <summary>Faces of a box, each given by what is right, up and outward on it.</summary>
    private readonly struct FaceList(int count)
    {
        private readonly List<(Vector3 Right, Vector3 Up, Vector3 Normal)> _faces = new(count);

        public void Add(Vector3 right, Vector3 up, Vector3 normal) => _faces.Add((right, up, normal));

        public MeshData Build(Vector3 center, Vector3 extents, bool stretchUV)
        {
            var vertices = new List<Vector3>(_faces.Count * 4);
            var normals = new List<Vector3>(_faces.Count * 4);
            var triangles = new List<int>(_faces.Count * 6);
            var uvs = new List<Vector2>(_faces.Count * 4);
            foreach (var (right, up, normal) in _faces)
            {
                var first = vertices.Count;
                triangles.AddRange([first + 3, first, first + 2, first, first + 1, first + 2]);

                var middle = center + normal * extents;
                var (across, along) = (right * extents, up * extents);
                vertices.AddRange([middle - across + along, middle + across + along, middle + across - along, middle - across - along]);
                normals.AddRange([normal, normal, normal, normal]);

                var size = stretchUV ? Vector2.One : new Vector2(across.Length(), along.Length()) * 2;
                uvs.AddRange([Vector2.Zero, new Vector2(size.X, 0), size, new Vector2(0, size.Y)]);
            }

            return new MeshData([.. vertices], [.. normals], [.. triangles], [.. uvs]);
        }
    }
}
