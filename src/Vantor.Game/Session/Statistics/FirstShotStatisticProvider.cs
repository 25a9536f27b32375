using Vantor.Damage;
using Vantor.Records;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>
/// Base of the statistics on first shots. Every change of the active target opens a window that the player's next shot
/// closes; further changes before that shot leave the one window open.
/// </summary>
public abstract class FirstShotStatisticProvider : StatisticProvider
{
    private readonly Subscriptions _window = new();

    /// <summary>The next shot is the first at its target.</summary>
    public bool IsFirstShot { get; private set; } = true;

    protected StatsTracker StatsTracker { get; } = new();
    protected ActiveTargetDetector? TargetDetector { get; private set; }

    public override void Initialize(bool addToStatsUI)
    {
        var detector = TargetDetector = Scenes.Find<ActiveTargetDetector>();
        if (!detector.IsAlive())
        {
            Log.Error($"{GetType().Name} couldn't find ActiveTargetDetector!");
            return;
        }

        detector.OnTargetChanged.Add(DetectorOnTargetChanged);
        Subscriptions.AtEnd(() => detector.OnTargetChanged.Remove(DetectorOnTargetChanged));
        Subscriptions.AtEnd(_window.End);
        AddToStatsUI(StatsUiSettings.StatistickType.Procentile);
    }

    /// <summary>A new target is the nearest to the view; false keeps the window shut.</summary>
    protected virtual bool OnTargetChanged(ActiveTargetDetector.TargetInfo? target) => true;

    protected abstract void OnFirstHit(DamageInfo hit);

    /// <summary>False when the miss can't be judged: the window then stays open.</summary>
    protected abstract bool OnFirstMiss(MissInfo miss);

    private void DetectorOnTargetChanged(ActiveTargetDetector.TargetInfo? target)
    {
        IsFirstShot = true;
        if (!OnTargetChanged(target) || !_window.IsEmpty) return;
        _window.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        _window.Listen<MissInfo>(EventNames.ON_MISS, OnMiss);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer() || hit.ShotInfo is null) return;
        OnFirstHit(hit);
        EndFirstShot();
    }

    private void OnMiss(MissInfo miss)
    {
        if (!miss.Source.IsPlayer() || miss.ShotInfo is null || !OnFirstMiss(miss)) return;
        EndFirstShot();
    }

    private void EndFirstShot()
    {
        IsFirstShot = false;
        _window.End();
        UpdateHUD();
    }
}
