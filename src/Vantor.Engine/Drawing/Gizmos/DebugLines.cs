using System.Numerics;

namespace Vantor.Engine;

/// <summary>Lines in world space that any code may draw for developers. Without the developer tools nothing is drawn or kept.</summary>
public static class DebugLines
{
    /// <summary>Ask before working out something that only lines need.</summary>
    public static bool AreOn => Run.Current.Gizmos is not null;

    /// <param name="color">White unless given.</param>
    /// <param name="seconds">How long it stays; 0 for this frame alone.</param>
    public static void DrawLine(Vector3 from, Vector3 to, Color? color = null, float seconds = 0) =>
        Run.Current.Gizmos?.AddDebugLine(new GizmoLine(from, to, color ?? Color.White), seconds);

    public static void DrawRay(Vector3 from, Vector3 direction, Color? color = null, float seconds = 0) =>
        DrawLine(from, from + direction, color, seconds);
}
