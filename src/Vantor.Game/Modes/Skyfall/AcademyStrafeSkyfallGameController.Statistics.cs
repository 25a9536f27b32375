/*
 * Turns the events of a session into its figures. Shots count towards the accuracy, each corrected
 * move adds a time and a bonus, and each round adds the target's score and kill time. Times are
 * only registered in _statsTracker as they come; GameStatsToJSONObject writes their means.
 */
using Vantor.Damage;
using Vantor.Session;

namespace Vantor.Modes;

// What is counted, shown and posted.
public sealed partial class AcademyStrafeSkyfallGameController
{
    /// <summary>
    /// Sum and number behind the mean bonus that CountCorrection shows.
    /// </summary>
    private float _totalBonus;
    private int _bonusCount;

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteAccuracy(_statsTracker);
        WriteMean(json, StatKeys.AvgKillTime);
        WriteMean(json, StatKeys.AvgReactionTime);
        WriteMean(json, StatKeys.AvgCorrectingTime, StatKeys.AvgCorrectionTime);
        WriteMean(json, StatKeys.AvgMovementReactionTime);
    }

    private void InitializeStats()
    {
        StatsUI.AddNumber("Targets remaning", StatKeys.TargetsRemaining, _targetsRemaining, StatsUI.StatLocation.MainCenter);
        StatsUI.AddScore();
        StatsUI.AddBonus("Move Reaction Bonus", StatKeys.MoveReactionBonus);
    }

    private void OnShotHit(DamageInfo hit)
    {
        // Hits from any other source are dropped here and never reach RegisterHit.
        if (hit.Source.IsPlayer()) RegisterHit(hit);
    }

    private void OnShotMiss(MissInfo miss) => _statsTracker.RegisterMiss();

    private void CountCorrection(BridgeAgent target)
    {
        // Runs from 0 at _minCorrectionTime to 1 at _maxCorrectionTime: with 0.2 and 1 s, a
        // correction at 0.4 s gives 0.25 and shows 75.
        var lateness = Maths.InverseLerp(_minCorrectionTime, _maxCorrectionTime, target.CurrentCorrectionTime);
        if (_showDirectionIndicator) _directionIndicator.ToggleScoreDisplay((int)MathF.Round((1 - lateness) * 100));
        _statsTracker.RegisterTime(StatKeys.AvgMovementReactionTime, target.LastAnswerTime);
        _totalBonus += target.GetCurrentBonus * 100;
        // The count goes up before the division, so it is at least 1: bonuses of 80 and 40 show 80
        // and then 60.
        StatsUI.Show(StatKeys.MoveReactionBonus, _totalBonus / ++_bonusCount);
    }

    private void CountRound(BridgeAgent target)
    {
        Score += target.Score;
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, target.KillTimer.CurrentTime);
        StatsUI.Show(StatKeys.MoveReactionBonus, (1 - target.AvgCorrectionBonus) * 100);
    }
}
