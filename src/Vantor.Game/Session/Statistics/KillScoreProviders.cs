/*
 * Turns lethal hits into score in three ways: a fixed worth, a worth held by the target, or the
 * time the target had left. Each provider runs the base Initialize, listens for hits, adds to the
 * inherited Score and then calls UpdateScore. The first two share IsKill; the third has a test of
 * its own and needs the target's LifeTimer.
 */
using System.Diagnostics.CodeAnalysis;
using Vantor.Game.Runtime.Components;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>Every kill is worth the multiplier.</summary>
public sealed class KillBasedScoreProvider : ScoreProvider
{
    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI("Score", 0, 0);
    }

    /// <summary>A kill by somebody else than the target itself, and not of the player.</summary>
    internal static bool IsKill(DamageInfo hit) =>
        hit.IsLethal && hit.Damage >= 0 && hit.Source != hit.Target && !hit.Target.IsPlayer();

    private void OnHit(DamageInfo hit)
    {
        if (!IsKill(hit)) return;
        Score += _multiplier;
        UpdateScore();
    }
}

/// <summary>Every kill is worth what the target's <see cref="ScoreHolder"/> holds.</summary>
public sealed class TargetBasedScoreProvider : ScoreProvider
{
    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI("Score", 0, 0);
    }

    private void OnHit(DamageInfo hit)
    {
        if (!KillBasedScoreProvider.IsKill(hit)) return;
        // A target that is gone or has no ScoreHolder adds nothing, but the score is still updated
        // below.
        if (hit.Target.IsAlive() && hit.Target.Object.TryGet<ScoreHolder>(out var worth)) Score += worth.Score * _multiplier;
        UpdateScore();
    }
}

/// <summary>Every kill is worth the seconds the target had left.</summary>
public sealed class TimeToKillBasedScoreProvider : ScoreProvider
{
    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI("Score", 0, _precision);
    }

    private void OnHit(DamageInfo hit)
    {
        // Environment damage is ruled out by its effect type here, where IsKill compares source
        // and target.
        if (hit.EffectType == DamageInfo.DamageEffectType.ENVIRONMENT || !hit.IsLethal || hit.Target.IsPlayer()) return;
        if (!hit.TryGetLifeTimer(out var life)) return;
        // With 5 seconds at most, 2 spent and a multiplier of 10, the kill adds 30. A target past
        // its time adds 0, not a negative score.
        Score += MathF.Max(0, life.MaxTime - life.TimeAlive) * _multiplier;
        UpdateScore();
    }
}

internal static class LifeTimers
{
    public static bool TryGetLifeTimer(this DamageInfo hit, [NotNullWhen(true)] out LifeTimer? life)
    {
        // The search climbs from the target's object through its parents and takes inactive ones
        // too, so a target already switched off still yields its timer.
        life = hit.Target.IsAlive() ? hit.Target.Object.GetInParents<LifeTimer>(includeInactive: true) : null;
        return life.IsAlive();
    }
}
