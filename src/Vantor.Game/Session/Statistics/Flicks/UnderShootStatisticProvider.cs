using Vantor.Damage;
using Vantor.Records;
using Vantor.Targets;

namespace Vantor.Session;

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

    /// <summary>A flick towards the present target begins where the player aims now.</summary>
    public void RegisterFlickStartPoint() => BeginFlick(_activeTargetDetector.OrNone()?.CurrentTarget);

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
        BeginFlick(target);
    }

    private void BeginFlick(ActiveTargetDetector.TargetInfo? target)
    {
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
