using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>Missed first shots that stopped short of their target, in percent of missed first shots.</summary>
public class FirstShotUndershootStatisticProvider : FirstShotStatisticProvider
{
    private Camera? _camera;
    private Vector3 _flickStartOffset; // from the target to the crosshair, in pixels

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
        _flickStartOffset = Flick.OffsetToCrosshair(Flick.MiddleOf(target), _camera);
        return true;
    }

    protected override void OnFirstHit(DamageInfo hit) => LastMiss = null;

    protected override bool OnFirstMiss(MissInfo miss)
    {
        if (!_camera.IsAlive() || TargetDetector!.CurrentTarget is not { } target) return false;
        var isOvershoot = Flick.IsOvershoot(target, _flickStartOffset, _camera);
        LastMiss = isOvershoot ? OverShootLatest : UnderShootLatest;
        StatsTracker.RegisterMiss(isOvershoot ? StatKeys.FirstShotOvershootPercentage : StatKeys.FirstShotUndershootPercentage);
        return true;
    }
}
