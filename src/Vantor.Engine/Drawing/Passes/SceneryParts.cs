using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>The GPU resources of one scenery model.</summary>
internal sealed class SceneryParts : IDisposable
{
    public SceneryParts(GL gl, SceneryModel model, BakeCache cache, RibbonPass ribbons)
    {
        var light = cache.LightOf(model).GetAwaiter().GetResult();
        Floor = SceneryMesh.Make(gl, model.Floor, light.Floor);
        IsFloorLined = model.Floor.Vertices.Exists(static vertex => vertex.Finish.Lines > 0);
        Ceiling = SceneryMesh.Make(gl, model.Ceiling, light.Ceiling);
        var walls = new MeshBuilder();
        walls.Append(model.Walls);
        walls.Append(model.Details);
        ushort[] wallLight = [.. light.Walls, .. light.Details];
        Walls = SceneryMesh.Make(gl, walls, wallLight, isLined: false);
        LinedWalls = SceneryMesh.Make(gl, walls, wallLight, isLined: true);
        if (model.SmoothEdges) Outline = new SceneryOutline(gl, new SceneryEdges((model.Floor, light.Floor), (walls, wallLight)));
        Lines = ribbons.Keep(model.Lines);
    }

    public SceneryMesh? Floor { get; }
    public bool IsFloorLined { get; }
    public SceneryMesh? Walls { get; }

    /// <summary>Lines cost every pixel of a surface, so that surfaces without them are kept apart.</summary>
    public SceneryMesh? LinedWalls { get; }
    public SceneryMesh? Ceiling { get; }
    public SceneryOutline? Outline { get; }
    public QuadStream<RibbonPass.Corner> Lines { get; }

    public void Dispose()
    {
        Floor?.Dispose();
        Walls?.Dispose();
        LinedWalls?.Dispose();
        Ceiling?.Dispose();
        Outline?.Dispose();
        Lines.Dispose();
    }
}
