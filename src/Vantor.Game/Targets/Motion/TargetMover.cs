namespace Vantor.Targets;

/// <summary>Keeps its object at one place of the world, whatever moves above it.</summary>
public sealed class TargetMover : Component
{
    [Authored] public Vector3 WorldPosition;

    public Vector3 CurrentPosition { get; private set; }

    protected override void OnStarted() => OnUpdate();

    protected override void OnUpdate()
    {
        if (Transform.Position != WorldPosition) Transform.Position = WorldPosition;
        CurrentPosition = Transform.Position;
    }
}
