namespace Vantor.DevTools;

/// <summary>A way from corner to corner, for a <see cref="Guide"/>.</summary>
public sealed class Route(params Vector3[] corners)
{
    /// <summary>A player thinks of the next corner a step before reaching this one.</summary>
    private const float Near = 1.2f;

    private int _next;

    /// <summary>Walks on, and looks ahead when there is nothing else to look at.</summary>
    public void Follow(Cues cues, Vector3 feet)
    {
        while (_next < corners.Length - 1 && (corners[_next] - feet).Flattened().Length() < Near) _next++;
        cues.WalkTo(corners[_next]);
        var ahead = (corners[_next] - (_next > 0 ? corners[_next - 1] : feet)).Flattened();
        if (ahead.Length() > Near) cues.Face(ahead);
    }
}
