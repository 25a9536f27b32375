using Vantor.Damage;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Modes;

// What is counted, shown and posted.
public sealed partial class AcademyStrafeSkyfallGameController
{
    private float _totalBonus;
    private int _bonusCount;

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.Key(StatKeys.Accuracy).Value(_statsTracker.OverallAccuracy);
        json.Key(StatKeys.AvgKillTime).Value(_statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime));
        json.Key(StatKeys.AvgReactionTime).Value(_statsTracker.GetAverageTimeFor(StatKeys.AvgReactionTime));
        json.Key("avgCorrectingTime").Value(_statsTracker.GetAverageTimeFor(StatKeys.AvgCorrectionTime));
        json.Key(StatKeys.AvgMovementReactionTime).Value(_statsTracker.GetAverageTimeFor(StatKeys.AvgMovementReactionTime));
    }

    private void InitializeStats()
    {
        StatsUI.AddNumber("Targets remaning", StatKeys.TargetsRemaining, _targetsRemaining, StatsUI.StatLocation.MainCenter);
        StatsUI.AddScore();
        StatsUI.OrNone()?.AddStat(
            new StatsUiSettings("Move Reaction Bonus", StatKeys.MoveReactionBonus, 0, 0, StatistickType.Procentile, ProcentileType.Add),
            StatsUI.StatLocation.RightCenter);
    }

    private static void EnableGameHUD() => Bus.Send(EventNames.ON_BEFORE_GAME_START, 0);

    private void OnShotHit(DamageInfo hit)
    {
        if (hit.Source is { Object.Layer: GameLayers.Player }) _statsTracker.RegisterHit(hit.HitType == DamageInfo.DamageHitType.HEADSHOT);
    }

    private void OnShotMiss(MissInfo miss) => _statsTracker.RegisterMiss();

    private void OnReactToTrackingLost(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgReactionTime, seconds);

    private void OnTrackingResumed(float seconds) => _statsTracker.RegisterTime(StatKeys.AvgCorrectionTime, seconds);

    private void CountCorrection(BridgeAgent target)
    {
        var lateness = Maths.InverseLerp(_minCorrectionTime, _maxCorrectionTime, target.CurrentCorrectionTime);
        if (_showDirectionIndicator) _directionIndicator.ToggleScoreDisplay((int)MathF.Round((1 - lateness) * 100));
        _totalBonus += target.GetCurrentBonus * 100;
        StatsUI.Show(StatKeys.MoveReactionBonus, _totalBonus / ++_bonusCount);
    }

    private void CountRound(BridgeAgent target)
    {
        Score += target.Score;
        _statsTracker.RegisterTime(StatKeys.AvgMovementReactionTime, target.AvgCorrectionTime);
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, target.KillTimer.CurrentTime);
        StatsUI.Show(StatKeys.MoveReactionBonus, (1 - target.CalculateBonus(_statsTracker.GetAverageTimeFor(StatKeys.AvgMovementReactionTime))) * 100);
    }
}
