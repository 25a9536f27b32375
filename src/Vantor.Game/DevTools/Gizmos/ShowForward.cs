using Vantor.Utilities;

namespace Vantor.DevTools;

/// <summary>A debug arrow along its object's forward axis.</summary>
public sealed class ShowForward : Component, IEditorOnly
{
    [Authored] internal float _distance = 10;

    protected override void OnUpdate() => ExtendedDebug.DrawArrow(Transform.Position, Transform.Forward * _distance);
}
