/*
 * Draws from one of two gizmo callbacks, chosen by _onlyWhenSelected, so that a selected object
 * does not get its circle twice when both callbacks run.
 */
namespace Vantor.DevTools;

/// <summary>A gizmo circle round its object's up axis.</summary>
public sealed class DebugCircle : Component
{
    [Authored] internal float _radius = 5;
    [Authored] internal bool _onlyWhenSelected;

    protected override void OnDrawGizmos()
    {
        if (!_onlyWhenSelected) Draw();
    }

    protected override void OnDrawGizmosSelected()
    {
        if (_onlyWhenSelected) Draw();
    }

    private void Draw() => ExtendedGizmos.DrawCircle(Transform.Position, _radius, 32, Transform.Up, Transform.Right);
}
