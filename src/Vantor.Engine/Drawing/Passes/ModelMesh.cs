/*
 * Packs a mesh's separate vertex arrays into one interleaved buffer and draws one material's share
 * of its indices. Draw compares versions and calls Send only when they differ, so an unchanged
 * mesh is not packed again. The element list of the GPU mesh and the private Vertex struct
 * describe the same bytes and must change together.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>A mesh in the packed form in which it is on the GPU: 28 bytes a vertex.</summary>
internal sealed class ModelMesh(GL gl, BakeCache cache) : IDisposable
{
    /// <summary>
    /// The elements follow Vertex field by field: 12 bytes of position, 4 of normal and joint, 4 of
    /// colour and occlusion, 4 of finish, 4 for two halves.
    /// </summary>
    private readonly GpuMesh<Vertex> _mesh = new(gl,
        new VertexElement(3),
        new VertexElement(4, VertexAttribPointerType.Byte),
        new VertexElement(4, VertexAttribPointerType.UnsignedByte, true),
        new VertexElement(4, VertexAttribPointerType.UnsignedByte, true),
        new VertexElement(2, VertexAttribPointerType.HalfFloat));

    /// <summary>Draws the triangles of one material, uploading the mesh first if it has changed.</summary>
    public void Draw(Mesh mesh, int part)
    {
        if (_mesh.Version != mesh.Version) Send(mesh);
        var starts = mesh.MaterialStarts;
        if (starts.Length == 0)
        {
            _mesh.Draw();
            return;
        }
        // A part ends where the next one starts, and the last at the index count: with starts 0
        // and 30 and 90 indices, part 1 draws 60.
        var end = part + 1 < starts.Length ? starts[part + 1] : _mesh.IndexCount;
        _mesh.DrawRange(starts[part], end - starts[part]);
    }

    public void Dispose() => _mesh.Dispose();

    private void Send(Mesh mesh)
    {
        var ambientOcclusion = mesh.OcclusionReach > 0 ? cache.AmbientOcclusion(mesh) : null;
        var vertices = new Vertex[mesh.Vertices.Length];
        // Finishes, joints and texture places may be shorter than the vertices and fall back on
        // defaults; normals may not. The shift by 8 turns an occlusion of 65535 into 255, the
        // value used when there is none.
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = new Vertex(
                mesh.Vertices[i], mesh.Normals[i], mesh.Finishes.Length > i ? mesh.Finishes[i] : Finish.Plain,
                mesh.Joints.Length > i ? mesh.Joints[i] : 0, mesh.Texture.Length > i ? mesh.Texture[i] : default,
                ambientOcclusion is null ? byte.MaxValue : (byte)(ambientOcclusion[i] >> 8));
        _mesh.Send(vertices, mesh.Indices, mesh.Version);
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Vertex(Vector3 position, Vector3 normal, Finish finish, int joint, Vector2 texture, byte ambientOcclusion)
    {
        private readonly Vector3 _position = position;
        private readonly sbyte _normalX = Signed(normal.X), _normalY = Signed(normal.Y), _normalZ = Signed(normal.Z), _joint = (sbyte)joint;
        private readonly byte _red = Color.Byte(finish.Color.R), _green = Color.Byte(finish.Color.G), _blue = Color.Byte(finish.Color.B);
        private readonly byte _ambientOcclusion = ambientOcclusion;
        private readonly byte _gloss = Color.Byte(finish.Gloss), _tint = Color.Byte(finish.Tint), _glow = Color.Byte(finish.Glow);
        private readonly byte _lines = Color.Byte(finish.Lines);
        private readonly Half _textureX = (Half)texture.X, _textureY = (Half)texture.Y;

        /// <summary>
        /// Maps 1 to 127 and -1 to -127, so a part of the normal must lie within -1 to 1 to fit.
        /// </summary>
        private static sbyte Signed(float part) => (sbyte)MathF.Round(part * sbyte.MaxValue);
    }
}
