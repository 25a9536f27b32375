/*
 * Checks two rules that depend on time: a shield that rises after steady aiming, and a clock that
 * kills a target when its life is over. Both tests take a Damageable from Body, move the stage's
 * clock forward in chosen portions and compare the moments at which state changes.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Game;
using Vantor.Game.Runtime.Components;
using Vantor.Game.Runtime.Data;

namespace Vantor.Targets.Tests;

/// <summary>The rules that shield a target or end its life without a shot.</summary>
public sealed class TargetRuleTests : IDisposable
{
    private readonly Stage _stage = new(framesPerSecond: 100);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_shield_against_aimed_shots_rises_late_and_not_for_a_short_look()
    {
        var shown = new List<bool>();
        var body = Body(item =>
        {
            item.Child("Shield").Add<AdsInvincibilityView>().InvincibilityToggled.Add(shown.Add);
            item.Add<AdsInvincibility>(shield => shield._inDelay = 0.5f);
        });
        _stage.Frame();

        var immune = new List<bool>();
        // The delay is 0.5 s and looking away resets it: 0.4 s is too short, the next 0.4 s starts
        // from zero, and 0.2 s more makes 0.6 s and raises the shield. Releasing the aim drops it
        // within two frames.
        foreach (var (isAimed, seconds) in ((bool, double)[])[(true, 0.4), (false, 0.4), (true, 0.4), (true, 0.2), (false, 0.02)])
        {
            PlayerState.ADSActive = isAimed;
            _stage.Seconds(seconds);
            immune.Add(body.IsInvincible);
        }
        Assert.Equal([false, false, false, true, false], immune);
        // The view is told of the lowered state first, then once of the rise and once of the fall,
        // with no repeats.
        Assert.Equal([false, true, false], shown);
    }

    [Theory]
    [InlineData(AutoKillAfterSeconds.StartMode.OnStart, false, 3)]
    [InlineData(AutoKillAfterSeconds.StartMode.OnHit, false, 3.5)]
    [InlineData(AutoKillAfterSeconds.StartMode.OnHit, true, 3.5)]
    public void A_life_time_counts_from_the_last_spawn_or_from_its_first_hit(AutoKillAfterSeconds.StartMode mode, bool isShielded, double end)
    {
        var body = Body(static item => item.Add<AutoKillAfterSeconds>());
        body.IsInvincible = isShielded;
        var clock = body.Get<AutoKillAfterSeconds>()!;
        clock.Initialize(2, AutoKillAfterSeconds.StartMode.OnStart, delay: 0);
        _stage.Seconds(1.5);

        var spawn = Time.Now;
        // Null keeps the life of 2 s. The earlier clock, with 0.5 s left, must be dropped.
        clock.Initialize(null, mode, delay: 1);
        for (var hit = 0; hit < 3; hit++)
        {
            _stage.Seconds(0.5);
            body.Damage(new DamageInfo(1, null, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        }
        _stage.Until(() => !body.IsAlive);
        // OnStart gives 1 + 2 = 3. OnHit gives 0.5 + 1 + 2 = 3.5, so the later hits don't restart
        // the clock, and a shield neither hides the hit nor prevents the end.
        Assert.Equal(end, Time.Now - spawn, 0.035);
    }

    private static Damageable Body(Action<SceneObject> build) => new SceneObject("Root").Child("Target", item =>
    {
        item.Add<Damageable>();
        build(item);
    }).Get<Damageable>()!;
}
