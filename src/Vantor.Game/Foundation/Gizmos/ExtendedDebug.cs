/*
 * Draws an arrow as a shaft and two head lines from its tip, which GizmosX.ArrowHead works out, so
 * that debug arrows and gizmo arrows can share one head shape.
 */
using Vantor.Core.Runtime.Utilities;

namespace Vantor.Utilities;

/// <summary>Shapes made of debug lines, which last for one frame.</summary>
public static class ExtendedDebug
{
    public static void DrawArrow(Vector3 pos, Vector3 direction, float arrowHeadLength = 0.25f, float arrowHeadAngle = 20) =>
        DrawArrow(pos, direction, Color.White, arrowHeadLength, arrowHeadAngle);

    public static void DrawArrow(Vector3 pos, Vector3 direction, Color color, float arrowHeadLength = 0.25f, float arrowHeadAngle = 20)
    {
        // Spares the work on the head while debug lines are off.
        if (!DebugLines.AreOn) return;
        var (right, left) = GizmosX.ArrowHead(direction, arrowHeadLength, arrowHeadAngle);
        DebugLines.DrawRay(pos, direction, color);
        DebugLines.DrawRay(pos + direction, right, color);
        DebugLines.DrawRay(pos + direction, left, color);
    }
}
