using System.Diagnostics.CodeAnalysis;
using Vantor.Damage;
using Vantor.Game.Runtime.Components;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>Every hit that is worth something adds to the score.</summary>
public abstract class HitScoreProvider : ScoreProvider
{
    protected virtual int ShownPrecision => 0;

    public override void Initialize(bool addToStatsUI)
    {
        base.Initialize(addToStatsUI);
        Subscriptions.Listen<DamageInfo>(EventNames.ON_HIT, OnHit);
        AddToStatsUI("Score", 0, ShownPrecision);
    }

    /// <summary>Before the multiplier; none for a hit that doesn't count.</summary>
    protected abstract float? GetWorth(DamageInfo hit);

    private void OnHit(DamageInfo hit)
    {
        if (GetWorth(hit) is not { } worth) return;
        Score += worth * _multiplier;
        UpdateScore();
    }
}

/// <summary>Every kill is worth the multiplier.</summary>
public sealed class KillBasedScoreProvider : HitScoreProvider
{
    /// <summary>A kill by somebody else than the target itself, and not of the player.</summary>
    internal static bool IsKill(DamageInfo hit) =>
        hit.IsLethal && hit.Damage >= 0 && hit.Source != hit.Target && !hit.Target.IsPlayer();

    protected override float? GetWorth(DamageInfo hit) => IsKill(hit) ? 1 : null;
}

/// <summary>Every kill is worth what the target's <see cref="ScoreHolder"/> holds.</summary>
public sealed class TargetBasedScoreProvider : HitScoreProvider
{
    protected override float? GetWorth(DamageInfo hit)
    {
        if (!KillBasedScoreProvider.IsKill(hit)) return null;
        return hit.Target.IsAlive() && hit.Target.Object.TryGet<ScoreHolder>(out var holder) ? holder.Score : 0;
    }
}

/// <summary>Every kill is worth the seconds the target had left.</summary>
public sealed class TimeToKillBasedScoreProvider : HitScoreProvider
{
    protected override int ShownPrecision => _precision;

    protected override float? GetWorth(DamageInfo hit)
    {
        if (hit.EffectType == DamageInfo.DamageEffectType.ENVIRONMENT || !hit.IsLethal || hit.Target.IsPlayer()) return null;
        return hit.TryGetLifeTimer(out var life) ? MathF.Max(0, life.MaxTime - life.TimeAlive) : null;
    }
}

internal static class LifeTimers
{
    public static bool TryGetLifeTimer(this DamageInfo hit, [NotNullWhen(true)] out LifeTimer? life)
    {
        life = hit.Target.IsAlive() ? hit.Target.Object.GetInParents<LifeTimer>(includeInactive: true) : null;
        return life.IsAlive();
    }
}
