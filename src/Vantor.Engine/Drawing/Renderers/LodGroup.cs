using System.Numerics;

namespace Vantor.Engine;

/// <summary>One level of detail: its renderers show while the group is at least so high, as a share of the view.</summary>
public readonly record struct LodLevel(float ScreenHeight, params MeshRenderer[] Renderers);

/// <summary>
/// Shows one of several versions of a model, by how large it is in the main camera's view, and none below the last level's
/// height. For versions that differ in their mesh alone, <see cref="Mesh.LowDetail"/> is less work.
/// </summary>
public sealed class LodGroup : Component
{
    /// <summary>The finest first.</summary>
    [field: Authored] public LodLevel[] Levels { get; set; } = [];

    /// <summary>How large the model is, before its object's scale.</summary>
    [field: Authored] public float Size { get; set; } = 1;

    /// <summary>The point whose distance counts.</summary>
    [field: Authored] public Vector3 LocalReferencePoint { get; set; }

    protected override void OnLateUpdate()
    {
        var camera = Camera.Main;
        if (!camera.IsAlive()) return;
        var distance = Vector3.Distance(camera.Transform.Position, Transform.TransformPoint(LocalReferencePoint));
        var scale = Vector3.Abs(Transform.Scale);
        var viewHeight = 2 * distance * MathF.Tan(camera.FieldOfView / 2 * Maths.DegreesToRadians);
        var height = Size * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) / viewHeight;

        var shown = 0;
        while (shown < Levels.Length && height < Levels[shown].ScreenHeight) shown++;
        foreach (var level in Levels)
            foreach (var renderer in level.Renderers)
                if (renderer.IsAlive()) renderer.Enabled = shown < Levels.Length && Array.IndexOf(Levels[shown].Renderers, renderer) >= 0;
    }
}
