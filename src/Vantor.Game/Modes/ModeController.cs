using Vantor.Agents;
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>Base of the training modes: what they all do in the same way.</summary>
public abstract class ModeController : GameController
{
    private readonly HashSet<TrackingHumanoid> _monitored = [];
    private bool _hasPreGameStartBeenAnnouced;

    protected static SingletonParameters.LevelInfo Level => SingletonParameters.Level;

    /// <summary>How many rounds, targets or groups the level asks for. With none a session could not end, so it is at least one.</summary>
    protected static int Draws => Math.Max(Level.numberOfDraws, 1);

    /// <summary>How many targets the level wants out together; at least one.</summary>
    protected static int TargetsAtOnce => Math.Max(Level.amountOfTargetsInOneDraw, 1);

    protected Camera Eye => Player!.View.CameraController.Camera;

    /// <summary>Announces, once, that play begins. A countdown does that by itself.</summary>
    public void EnableGameHUD()
    {
        if (_hasPreGameStartBeenAnnouced) return;
        _hasPreGameStartBeenAnnouced = true;
        Bus.Send(EventNames.ON_BEFORE_GAME_START, 0);
    }

    /// <summary>Where the player aims, so far from the eye.</summary>
    protected Vector3 AimAt(float distance) => Eye.Transform.Position + Eye.Transform.Forward * distance;

    protected void ShowCountdownText(LocalizedString? text)
    {
        if (text is not null) _countdownUI.OrNone()?.ShowText(text);
    }

    protected void HideCountdownText() => _countdownUI.OrNone()?.HideText();

    /// <summary>Hears all hits and misses from now on, those of opponents too. A lethal hit arrives after the death.</summary>
    protected void ListenToShots(Action<DamageInfo> onHit, Action<MissInfo> onMiss)
    {
        Bus.Listen(EventNames.ON_HIT, this, onHit);
        Bus.Listen(EventNames.ON_MISS, this, onMiss);
    }

    /// <summary>As a critical one if it struck a head.</summary>
    protected void RegisterHit(DamageInfo hit) => _statsTracker.RegisterHit(hit.HitType == DamageInfo.DamageHitType.HEADSHOT);

    /// <summary>Counts the first shot after a change of target; the shot itself is still to be registered.</summary>
    protected void RegisterFirstShotAccuracy(bool isHit)
    {
        _numberOfFirstShots++;
        _statsTracker.RegisterTime(StatKeys.FirstShotAccuracy, isHit ? 100 : 0);
    }

    /// <summary>Times how the player copes with a person's turns: once, however often a pool hands it out.</summary>
    protected void MonitorTracking(TrackingHumanoid person)
    {
        if (!_monitored.Add(person) || !person.TryGet<TargetTrackingMonitor>(out var monitor)) return;
        monitor.OnTrackingReacted.Add(OnReactToTrackingLost);
        monitor.OnTrackingResumed.Add(OnTrackingResumed);
    }

    /// <summary>Posts the mean of the samples that have the key as their tag, or the given tag.</summary>
    protected void WriteMean(JsonWriter json, string key, string? tag = null) => json.Key(key).Value(_statsTracker.GetAverageTimeFor(tag ?? key));

    protected void WriteFirstShotMisses(JsonWriter json)
    {
        json.Key(StatKeys.FirstShotOvershootPercentage).Value(FirstShotPercentage(SampleTags.FirstShotOvershoot));
        json.Key(StatKeys.FirstShotUndershootPercentage).Value(FirstShotPercentage(SampleTags.FirstShotUndershoot));
    }

    private void OnReactToTrackingLost(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgReactionTime, seconds);

    private void OnTrackingResumed(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgCorrectionTime, seconds);
}
