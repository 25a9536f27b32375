namespace Vantor.Engine;

/// <summary>What a navigation mesh is built from, and for whom. Triggers, hit shapes, rigid bodies and character controllers never count.</summary>
/// <param name="Area">In the world. Ground is looked for from its top, so keep that below any roof on a ground layer.</param>
/// <param name="GroundLayers">What can be stood on.</param>
/// <param name="ObstacleLayers">What is walked round.</param>
public readonly record struct NavigationSettings(Bounds Area, int GroundLayers, int ObstacleLayers)
{
    public float CellSize { get; init; } = 0.25f;
    public float AgentRadius { get; init; } = 0.4f;
    public float AgentHeight { get; init; } = 1.8f;
    public float StepHeight { get; init; } = 0.3f;

    /// <summary>In degrees.</summary>
    public float SteepestSlope { get; init; } = 45;
}
