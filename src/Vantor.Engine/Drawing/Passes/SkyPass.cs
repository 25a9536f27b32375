using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws the sky as a dome that is coloured at its vertices.</summary>
internal sealed class SkyPass
{
    private const int Sides = 40;

    /// <summary>Heights of the dome's rings in degrees: closer together where the colours change faster.</summary>
    private static readonly float[] _heights = [-50, -30, -20, -13, -8, -4, 0, 2.5f, 5, 8, 11, 13, 17, 22, 28, 34, 39, 46, 60, 90];

    private readonly ShaderVariants _shader;
    private readonly GpuMesh<Vector3> _dome;

    public SkyPass(GL gl)
    {
        _shader = new ShaderVariants(gl, "sky");
        _dome = new GpuMesh<Vector3>(gl, new VertexElement(3));
        var vertices = new List<Vector3>();
        var indices = new List<int>();
        foreach (var height in _heights)
            for (var side = 0; side <= Sides; side++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * side / Sides);
                var (up, reach) = MathF.SinCos(height * Maths.DegreesToRadians);
                vertices.Add(new Vector3(cosine * reach, up, sine * reach) * 50);
            }
        for (var ring = 0; ring + 1 < _heights.Length; ring++)
            for (var side = 0; side < Sides; side++)
            {
                var here = ring * (Sides + 1) + side;
                indices.AddRange([here, here + 1, here + Sides + 2, here, here + Sides + 2, here + Sides + 1]);
            }
        _dome.Send([.. vertices], [.. indices]);
    }

    public void Draw()
    {
        _shader.Plain.Use();
        _dome.Draw();
    }
}
