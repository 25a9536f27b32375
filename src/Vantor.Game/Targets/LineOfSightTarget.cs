namespace Vantor.Targets;

/// <summary>Marks, for whoever builds a level, a point whose line of sight matters.</summary>
public sealed class LineOfSightTarget : Component
{
    [field: Authored] public Color RenderColor { get; set; } = new(1, 0, 0, 1);
}
