using Vantor.Player;
using Vantor.Spawning;
using Vantor.Weapons;

namespace Vantor.Session;

/// <summary>
/// Something that moves with the view, so that any turn can bring it before a target. It fades as a target comes near, and is
/// see-through by the frame in which they touch. It comes back late and slowly, or it would flicker with every flick.
/// </summary>
public abstract class SeeThroughCover : Component
{
    /// <summary>When cameras and poses are final.</summary>
    protected const int Order = 1010;

    /// <summary>How near a target begins to fade it, in heights of the view.</summary>
    private const float Approach = 0.015f;

    private const float ReturnTime = 1;

    private float _fade, _holdLeft;

    /// <summary>Seconds for which it stays see-through after a target has left.</summary>
    protected abstract float HoldTime { get; }

    /// <summary>How far it has to fade now, 0 to 1.</summary>
    protected abstract float FindNeed();

    /// <param name="fade">0 as it usually is, 1 see-through.</param>
    protected abstract void Show(float fade);

    /// <summary>How far a part of the screen, in pixels, has to fade now.</summary>
    protected static float NeedOf(Rect area)
    {
        var reach = Approach * Screen.Height;
        return area.Width > 0 ? 1 - TargetsInView.Current.DistanceFrom(area, reach) / reach : 0;
    }

    protected override void OnLateUpdate()
    {
        var need = FindNeed();
        _holdLeft = need > 0 ? HoldTime : _holdLeft - Time.UnscaledDelta;
        var fade = _holdLeft > 0 ? MathF.Max(_fade, need) : Maths.MoveTowards(_fade, 0, Time.UnscaledDelta / ReturnTime);
        if (fade != _fade) Show(_fade = fade);
    }
}

/// <summary>A plate of the HUD. Its ground all but goes, while what stands on it can still be read.</summary>
[ExecutionOrder(Order)]
public sealed class SeeThroughPlate : SeeThroughCover
{
    private const float Opacity = 0.65f, GroundShare = 0.35f;

    [Authored] internal Image _plate = null!;

    protected override float HoldTime => 1;

    protected override float FindNeed() => NeedOf(_plate.Rect.ScreenRect);

    protected override void Show(float fade)
    {
        _plate.Rect.Opacity = Maths.Lerp(1, Opacity, fade);
        _plate.Tint = Color.White.WithAlpha(Maths.Lerp(1, GroundShare, fade));
    }
}

/// <summary>What players see of themselves.</summary>
public abstract class SeeThroughPlayer<TView> : SeeThroughCover where TView : PlayerView
{
    private const float Opacity = 0.3f;

    [Authored] internal TView _view = null!;

    /// <summary>Long: it is large and near the aim, and among many targets it is calmer to stay see-through.</summary>
    protected override float HoldTime => 4;

    protected override void Show(float fade) => _view.MostOpacity = Maths.Lerp(1, Opacity, fade);
}

/// <summary>The weapon at the hip.</summary>
[ExecutionOrder(Order)]
public sealed class SeeThroughWeapon : SeeThroughPlayer<FirstPersonPlayerView>
{
    [Authored] internal GunSelection _inventory = null!;
    [Authored] internal CoveredArea[] _bare = [], _withSight = [];

    protected override float FindNeed()
    {
        var need = 0f;
        var hasSight = _inventory.ActiveWeapon is { Parameters.attachment.modelID: > 0 };
        foreach (var covered in hasSight ? _withSight : _bare) need = MathF.Max(need, NeedOf(covered.On(_view._weaponCamera.PixelSize)));
        return need;
    }
}

/// <summary>The character over whose shoulder one looks, from its head down.</summary>
[ExecutionOrder(Order)]
public sealed class SeeThroughCharacter : SeeThroughPlayer<ThirdPersonPlayerView>
{
    private const float HalfWidth = 0.3f, HeadHeight = 0.26f;

    [Authored] internal Transform _neck = null!;

    protected override float FindNeed()
    {
        var camera = _view.CameraController.Camera;
        var (top, aside) = (_neck.Position + camera.Transform.Up * HeadHeight, camera.Transform.Right * HalfWidth);
        var (left, right) = (camera.WorldToScreen(top - aside), camera.WorldToScreen(top + aside));
        return left.Z > camera.Near && left.Y > 0 ? NeedOf(Rect.FromEdges(left.X, bottom: 0, right.X, left.Y)) : 0;
    }
}
