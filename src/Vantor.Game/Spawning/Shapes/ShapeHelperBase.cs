/*
 * Keeps what area components have in common: the colour of their gizmos and when these show. The
 * area itself comes from the subclass, which also reads both settings when it draws.
 */
namespace Vantor.Game.ShapeHelpers;

/// <summary>A component that describes an area.</summary>
public abstract class ShapeHelperBase : Component
{
    private static readonly Color _defaultGizmoColor = new(1, 0.85f, 0);

    [Authored] internal ShowGizmos _showGizmos = ShowGizmos.Always;
    [Authored] internal Color _gizmoColor = _defaultGizmoColor;

    public enum ShapeType
    {
        None = 0,
        Point = 1,
        Box = 2,
        Circle = 3,
        Sphere = 4,
    }

    public enum ShowGizmos
    {
        Always = 0,
        WhenSelected = 1,
    }

    public abstract Vector3 GetRandomPosition();

    public abstract void Constrain(ref Vector3 position);

    public abstract bool Contains(in Vector3 position);

    /// <summary>
    /// Draws only the hue; saturation and value stay at 1.
    /// </summary>
    public void RandomColor() => _gizmoColor = Hsv.ToColor(new Vector3(Run.Current.EffectsRandom.Value, 1, 1));

    public void ResetColor() => _gizmoColor = _defaultGizmoColor;
}
