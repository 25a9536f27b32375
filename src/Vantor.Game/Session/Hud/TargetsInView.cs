namespace Vantor.Session;

/// <summary>
/// Where on the screen the targets are: all that can be hit, but of a person only head and spine. It looks once in a frame,
/// when it is first asked, so ask when cameras and poses are final.
/// </summary>
public sealed class TargetsInView
{
    /// <summary>Of a large target only the middle counts, so many heights of the view round it: the rest shows beside any cover.</summary>
    private const float LargestRadius = 0.05f;

    private static readonly PerRun<TargetsInView> _current = new(() => new());

    private readonly List<Collider> _found = new(256);
    private readonly List<(Vector3 Place, Vector2 Point, float Radius)> _targets = new(64);
    private long _frame = -1;
    private Vector3 _eye;

    public static TargetsInView Current => _current.Value;

    /// <summary>Shapes that count even while they are off.</summary>
    internal List<Collider> Upcoming { get; } = new(16);

    /// <summary>Pixels from a part of the screen to the nearest target that no scenery hides; 0 for one that reaches into it.</summary>
    /// <param name="reach">Farther ones are not looked for, and this is answered in their place.</param>
    public float DistanceFrom(Rect area, float reach)
    {
        if (_frame != Time.Frame) Look();
        foreach (var (place, point, radius) in _targets)
        {
            var gap = MathF.Max(area.DistanceTo(point) - radius, 0);
            if (gap < reach && !Physics.Linecast(_eye, place, out _, GameLayers.SolidMask, triggers: false)) reach = gap;
        }
        return reach;
    }

    private void Look()
    {
        _frame = Time.Frame;
        _targets.Clear();
        if (Camera.Main is not { } camera) return;
        _eye = camera.Transform.Position;
        var screen = new Rect(Vector2.Zero, camera.PixelSize);
        var focus = screen.Height / 2 / MathF.Tan(camera.FieldOfView / 2 * Maths.DegreesToRadians);
        Physics.FindColliders(_found, 1 << GameLayers.Target);
        _found.AddRange(Upcoming);
        foreach (var part in _found)
        {
            if (part is LimbsCollider) continue;
            var bounds = part.Bounds;
            var seen = camera.WorldToScreen(bounds.Center);
            if (seen.Z <= camera.Near) continue;
            var half = bounds.Extents;
            var radius = MathF.Min(MathF.Max(half.Y, MathF.Max(half.X, half.Z)) * focus / seen.Z, LargestRadius * screen.Height);
            if (screen.DistanceTo(seen.AsVector2()) < radius) _targets.Add((bounds.Center, seen.AsVector2(), radius));
        }
        _found.Clear(); // or it would keep a level alive
    }
}

/// <summary>Makes a target count among the <see cref="TargetsInView"/> while it shows, although it can't be hit yet.</summary>
public sealed class UpcomingTarget : Component
{
    [Authored] internal Collider _shape = null!;

    protected override void OnEnabled() => TargetsInView.Current.Upcoming.Add(_shape);

    protected override void OnDisabled() => TargetsInView.Current.Upcoming.Remove(_shape);
}
