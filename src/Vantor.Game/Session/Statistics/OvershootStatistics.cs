using Vantor.Damage;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>
/// Judges misses: a flick from one point to another that leaves the target between them went too far, any other stopped short.
/// </summary>
internal static class Flick
{
    public static bool IsOvershoot(ActiveTargetDetector.TargetInfo target, Vector3 start, Vector3 end, Camera camera) =>
        Utils.CollidersBetweenPointsInScreenspace(target.GetColliders(), start, end, camera);

    public static Camera? PlayerCamera() => Scenes.Find<PlayerController>()?.View.CameraController.Camera;
}

/// <summary>Misses that stopped short of their target, in percent of all shots.</summary>
public class UnderShootStatisticProvider : StatisticProvider
{
    [Authored] internal bool _useContinuousAimTracker; // a flick begins at the last shot, not at the last change of target
    private readonly StatsTracker _statsTracker = new();
    private AimPositionTracker _aimPositionTracker = null!;
    private ActiveTargetDetector? _activeTargetDetector;
    private Camera? _camera;
    private Vector3 _flickStartPoint;

    public override string Name => StatKeys.UndershootPercentage;
    public virtual int OverShootLatest => 0;
    public virtual int UnderShootLatest => 100;

    /// <summary>100 when the last miss was of this kind, 0 when of the other, none when it was not judged.</summary>
    public int? LastMiss { get; private set; }

    protected override float Statistic => _statsTracker.GetMissPercentageWithTag(Name);

    public override void Initialize(bool addToStatsUI)
    {
        _camera = Flick.PlayerCamera();
        _activeTargetDetector = Scenes.Find<ActiveTargetDetector>();
        _aimPositionTracker = new SceneObject($"AimPositionTracker - {Name}").Add<AimPositionTracker>();
        _aimPositionTracker.IntervalMode = AimPositionTracker.IntervalType.Manual;
        _aimPositionTracker.TrackCurrentPosition();
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_SPAWNED, OnSpawn);
        Subscriptions.Listen<int>(EventNames.ON_OBJECT_RELEASED, OnDeSpawn);
        Subscriptions.Listen<MissInfo>(EventNames.ON_MISS, OnMiss);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        Subscriptions.AtEnd(() => _activeTargetDetector.OrNone()?.OnTargetChanged.Remove(RegisterFlickStartPoint));
        AddToStatsUI(StatsUiSettings.StatistickType.Procentile);
    }

    // The next change of target begins a flick; several spawns in a row still wait for one change.
    private void OnSpawn(int _)
    {
        if (_useContinuousAimTracker || !_activeTargetDetector.IsAlive()) return;
        _activeTargetDetector.OnTargetChanged.Remove(RegisterFlickStartPoint);
        _activeTargetDetector.OnTargetChanged.Add(RegisterFlickStartPoint);
    }

    private void RegisterFlickStartPoint(ActiveTargetDetector.TargetInfo? target)
    {
        _activeTargetDetector!.OnTargetChanged.Remove(RegisterFlickStartPoint);
        if (target is not null && _camera.IsAlive()) _flickStartPoint = AimAt(target, _camera);
    }

    private void OnDeSpawn(int _)
    {
        LastMiss = null;
        UpdateHUD();
    }

    private void OnHit(DamageInfo hit)
    {
        _statsTracker.RegisterHit(hit.HitType == DamageInfo.DamageHitType.HEADSHOT);
        _aimPositionTracker.TrackCurrentPosition();
        UpdateHUD();
    }

    private void OnMiss(MissInfo miss)
    {
        LastMiss = null;
        if (_camera.IsAlive() && _activeTargetDetector.OrNone()?.CurrentTarget is { } target)
        {
            var end = AimAt(target, _camera);
            if (_useContinuousAimTracker)
            {
                var points = _aimPositionTracker.TrackedPositions;
                if (points.Count < 2)
                {
                    _statsTracker.RegisterMiss();
                    return;
                }
                (_flickStartPoint, end) = (points[^2], points[^1]);
            }
            var isOvershoot = Flick.IsOvershoot(target, _flickStartPoint, end, _camera);
            LastMiss = isOvershoot ? OverShootLatest : UnderShootLatest;
            _statsTracker.RegisterMiss(isOvershoot ? StatKeys.OvershootPercentage : StatKeys.UndershootPercentage);
            _aimPositionTracker.TrackCurrentPosition();
        }
        else
        {
            _statsTracker.RegisterMiss();
        }
        UpdateHUD();
    }

    /// <summary>Where the view points, as far away as the target.</summary>
    private static Vector3 AimAt(ActiveTargetDetector.TargetInfo target, Camera camera)
    {
        var view = camera.Transform;
        return view.Position + view.Forward * Vector3.Distance(view.Position, target.Owner.Transform.Position);
    }
}

/// <summary>Misses that went past their target, in percent of all shots.</summary>
public sealed class OverShootStatisticProvider : UnderShootStatisticProvider
{
    public override string Name => StatKeys.OvershootPercentage;
    public override int OverShootLatest => 100;
    public override int UnderShootLatest => 0;
}

/// <summary>Missed first shots that stopped short of their target, in percent of missed first shots.</summary>
public class FirstShotUndershootStatisticProvider : FirstShotStatisticProvider
{
    private Camera? _camera;
    private Vector2 _flickStartOffset; // from the target to the crosshair, in pixels

    public override string Name => StatKeys.FirstShotUndershootPercentage;
    public virtual string MissType => StatKeys.FirstShotUndershootPercentage;
    public virtual int OverShootLatest => 0;
    public virtual int UnderShootLatest => 100;

    /// <summary>100 when the last judged miss was of this kind, 0 when of the other.</summary>
    public int? LastMiss { get; private set; }

    protected override float Statistic => StatsTracker.GetMissPercentageWithTag(MissType);

    public override void Initialize(bool addToStatsUI)
    {
        _camera = Flick.PlayerCamera();
        base.Initialize(addToStatsUI);
    }

    protected override bool OnTargetChanged(ActiveTargetDetector.TargetInfo? target)
    {
        if (target is null || !_camera.IsAlive()) return false;
        var onScreen = OnScreen(target, _camera);
        _flickStartOffset = _camera.PixelSize / 2 - new Vector2(onScreen.X, onScreen.Y);
        return true;
    }

    protected override void OnFirstHit(DamageInfo hit) => LastMiss = null;

    protected override bool OnFirstMiss(MissInfo miss)
    {
        if (!_camera.IsAlive() || TargetDetector!.CurrentTarget is not { } target) return false;
        // The target may have moved since: the flick is laid where the target is now.
        var onScreen = OnScreen(target, _camera);
        var start = _camera.ScreenToWorld(onScreen + new Vector3(_flickStartOffset, 0));
        var end = _camera.Transform.Position + _camera.Transform.Forward * onScreen.Z;
        var isOvershoot = Flick.IsOvershoot(target, start, end, _camera);
        LastMiss = isOvershoot ? OverShootLatest : UnderShootLatest;
        StatsTracker.RegisterMiss(isOvershoot ? StatKeys.FirstShotOvershootPercentage : StatKeys.FirstShotUndershootPercentage);
        return true;
    }

    private static Vector3 OnScreen(ActiveTargetDetector.TargetInfo target, Camera camera) =>
        camera.WorldToScreen(Utils.GetAveragePosition(target.Components));
}

/// <summary>Missed first shots that went past their target, in percent of missed first shots.</summary>
public sealed class FirstShotOvershootStatisticProvider : FirstShotUndershootStatisticProvider
{
    public override string Name => StatKeys.FirstShotOvershootPercentage;
    public override string MissType => StatKeys.FirstShotOvershootPercentage;
    public override int OverShootLatest => 100;
    public override int UnderShootLatest => 0;
}
