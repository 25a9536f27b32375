namespace Vantor.Spawning;

/// <summary>A part of the screen behind which nothing can be seen.</summary>
/// <param name="Anchor">The point of the screen that it keeps to, 0 to 1 from the bottom left.</param>
/// <param name="Area">From there, with y up: in units of the interface, or in heights of the view for what the hands hold.</param>
public readonly record struct CoveredArea(Vector2 Anchor, Rect Area, bool IsInterface)
{
    /// <summary>In pixels, on a screen of that size.</summary>
    public Rect On(Vector2 screen)
    {
        var unit = IsInterface ? Canvas.ScaleFor(screen) : screen.Y;
        return new Rect(Anchor * screen + Area.Position * unit, Area.Size * unit);
    }
}

/// <summary>Refuses places that the player, looking as now, would have behind the weapon or the HUD.</summary>
public sealed class ScreenPositionValidator : PositionValidator
{
    [Authored] internal CoveredArea[] _covered = [];

    /// <summary>So much round the place must be free too, in metres.</summary>
    [field: Authored] public float Radius { get; set; }

    public void Add(CoveredArea area) => _covered = [.. _covered, area];

    public override bool IsPositionValid(Vector3 position)
    {
        if (Camera.Main is not { } eye) return true;
        var (screen, seen) = (eye.PixelSize, eye.WorldToScreen(position));
        var point = new Vector2(seen.X, seen.Y);
        if (seen.Z <= 0) return true;
        var radius = MathF.Max(eye.WorldToScreen(position + eye.Transform.Up * Radius).Y - seen.Y, 0);
        if (new Rect(Vector2.Zero, screen).DistanceTo(point) > radius) return true;
        foreach (var covered in _covered)
            if (covered.On(screen).DistanceTo(point) <= radius) return false;
        return true;
    }

    protected override void OnDrawGizmosSelected()
    {
        if (Camera.Main is not { } eye) return;
        Gizmos.Color = Color.Red.WithAlpha(0.7f);
        foreach (var covered in _covered)
        {
            var area = covered.On(eye.PixelSize);
            ViewGizmos.DrawFrame(eye, new Rect(area.Position / eye.PixelSize, area.Size / eye.PixelSize));
        }
    }
}

/// <summary>A HUD that is laid over a finished level: the level's samplers keep clear of it too.</summary>
public sealed class AddedCover : Component
{
    [Authored] internal CoveredArea _covered;

    protected override void OnStarted()
    {
        foreach (var sight in Scenes.FindAll<ScreenPositionValidator>()) sight.Add(_covered);
    }
}
