using Vantor.Core.Runtime.Utilities;

namespace Vantor.Spawning;

internal static class ViewGizmos
{
    /// <summary>Outlines a part of a camera's view, given in shares of it.</summary>
    public static void DrawFrame(Camera camera, Rect part)
    {
        var first = Corner(part.X, part.Y);
        GizmosX.Lines(first, Corner(part.X, part.Top), Corner(part.Right, part.Top), Corner(part.Right, part.Y), first);

        Vector3 Corner(float x, float y) => camera.ViewportToWorld(new Vector3(x, y, 10));
    }
}
