using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws static geometry, from the light baked into its vertices.</summary>
internal sealed class SceneryPass(GL gl, BakeCache cache, RibbonPass ribbons)
{
    private const int Grid = 1, Floor = 2, Ceiling = 4, Lamps = 8;

    /// <summary>The bit of the stencil that is set where a mirroring floor shows.</summary>
    public const int MirrorMark = 128;

    private readonly ShaderVariants _shader = new(gl, "scenery", "GRID", "FLOOR", "CEILING", "LAMPS");
    private readonly ShaderVariants _outlineShader = new(gl, "outline");

    public void Draw(SceneryModel model, in CameraView view, Quality quality)
    {
        var parts = Sent(model);
        var grid = quality.GridLines ? Grid : 0;
        var hasLamps = model.CeilingLamps is not null;
        Draw(parts.Walls, 0, view);
        Draw(parts.LinedWalls, grid, view);
        Draw(parts.Ceiling, hasLamps ? Ceiling | Lamps : 0, view);
        // The floor comes last, so that its mark stays only where it can be seen.
        if (model.MirrorHeight is not null && quality.Reflections) StartMarking();
        Draw(parts.Floor, hasLamps && quality.Reflections ? grid | Floor | Lamps : parts.IsFloorLined ? grid : 0, view);
        gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>Draws the place's smooth edges and thin lights, which need blending.</summary>
    public void DrawLines(SceneryModel model, in CameraView view, Quality quality)
    {
        var parts = Sent(model);
        if (quality.SmoothBodies && parts.Outline is { } outline)
        {
            _outlineShader.Plain.Use();
            outline.DrawSeen(view);
        }
        ribbons.Draw(parts.Lines);
    }

    /// <summary>Draws a speck in each way that places need.</summary>
    public IEnumerable<Action> WarmUp(Quality quality)
    {
        var speck = new MeshBuilder();
        speck.AddSheet(default, Vector3.UnitX, Vector3.UnitZ, [0, 0.01f], [0, 0.01f], Vector3.UnitY);
        var mesh = GpuResources.Keep(this, SceneryMesh.Make(gl, speck, new ushort[speck.VertexCount * 3])!);
        var grid = quality.GridLines ? Grid : 0;
        List<(int Features, bool Marks)> ways = [(grid, false), (Ceiling | Lamps, false), (0, false)];
        if (quality.Reflections) ways.AddRange([(0, true), (grid, true), (grid | Floor | Lamps, true)]);
        foreach (var (features, marks) in ways)
            yield return () =>
            {
                if (marks) StartMarking();
                _shader.With(features).Use();
                mesh.DrawAll();
            };

        var outline = GpuResources.Keep(this, new SceneryOutline(gl, new SceneryEdges((speck, new ushort[speck.VertexCount * 3]))));
        yield return () =>
        {
            gl.Enable(EnableCap.Blend);
            gl.DepthMask(false);
            gl.Disable(EnableCap.CullFace);
            _outlineShader.Plain.Use();
            outline.DrawAll();
        };
    }

    private void StartMarking()
    {
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Always, MirrorMark, MirrorMark);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Replace);
    }

    private SceneryParts Sent(SceneryModel model) => (SceneryParts)(model.Uploaded ??= GpuResources.Keep(model, new SceneryParts(gl, model, cache, ribbons)));

    private void Draw(SceneryMesh? mesh, int features, in CameraView view)
    {
        if (mesh is null) return;
        _shader.With(features).Use();
        mesh.DrawSeen(view);
    }
}
