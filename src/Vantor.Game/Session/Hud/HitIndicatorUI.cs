using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Shows from where the player was hit, by the one of its images round the crosshair that points there.</summary>
public sealed class HitIndicatorUI : Component
{
    private const float FlashTime = 2;

    [Authored] internal List<ImageFlasher> hitIndicators = []; // in the order of the directions
    [Authored] internal string _playerTag = Tags.Player;
    [Authored] internal Camera? _displayCamera;

    public enum HitDirection
    {
        Left,
        Right,
        Top,
        Bottom,
        TopLeft,
        BottomLeft,
        BottomRight,
        TopRight,
    }

    public Camera? DisplayCamera => _displayCamera.IsAlive() ? _displayCamera : _displayCamera = Camera.Main;

    public void DisplayHit(DamageInfo damage)
    {
        if (!damage.Target.IsAlive() || !damage.Source.IsAlive() || !DisplayCamera.IsAlive() || hitIndicators.Count == 0) return;

        // The camera's right is level however steeply it looks, and what is ahead of it points up on the screen.
        var right = new Vector2(DisplayCamera.Transform.Right.X, DisplayCamera.Transform.Right.Z);
        var ahead = new Vector2(-right.Y, right.X);
        var way = damage.Source.Position - damage.Target.Position;
        var levelWay = new Vector2(way.X, way.Z);
        var direction = new Vector2(Vector2.Dot(levelWay, right), Vector2.Dot(levelWay, ahead));

        // Asked anew each time, for the window may have changed.
        var center = Vector2.Zero;
        foreach (var indicator in hitIndicators) center += indicator.Img.Rect.ScreenPosition / hitIndicators.Count;
        var best = hitIndicators[0];
        var bestMatch = float.NegativeInfinity;
        foreach (var indicator in hitIndicators)
        {
            var match = Vector2.Dot(direction, Maths.Normalize(indicator.Img.Rect.ScreenPosition - center));
            if (match <= bestMatch) continue;
            (best, bestMatch) = (indicator, match);
        }
        best.Flash(1, FlashTime);
    }

    /// <summary>Shows all directions.</summary>
    public void DisplayHit()
    {
        foreach (var indicator in hitIndicators) indicator.Flash(1, FlashTime);
    }

    public void DisplayHit(List<HitDirection> directions)
    {
        foreach (var direction in directions) DisplayHit(direction);
    }

    public void DisplayHit(HitDirection direction) => hitIndicators[(int)direction].Flash(1, FlashTime);

    protected override void OnCreated()
    {
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        Bus.Listen<int>(EventNames.DISPLAY_FULLSCREEN_DAMAGE, this, _ => DisplayHit());
    }

    private void OnHit(DamageInfo damage)
    {
        if (damage.Target.IsAlive() && damage.Target.Object.Tag == _playerTag) DisplayHit(damage);
    }
}
