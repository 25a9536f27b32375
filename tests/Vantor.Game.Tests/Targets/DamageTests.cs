/*
 * Plays blows, healing and kill volumes against a body with 100 health and checks what its
 * components report. AddBody makes that body and lets a test add further components to it, and
 * Blow makes damage that differs in amount alone. Time passes only when a test steps its stage, so
 * the steps between blows decide what a check sees.
 */
using System.Globalization;
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Game.Runtime.Components;

namespace Vantor.Targets.Tests;

public sealed class DamageTests
{
    [Fact]
    public void A_body_dies_once_however_many_pellets_follow()
    {
        using var stage = new Stage();
        var (body, health) = AddBody();
        var received = new List<DamageInfo>();
        var deaths = 0;
        body.OnDamageReceived.Add(received.Add);
        body.Death.Add(_ => deaths++);

        for (var i = 0; i < 3; i++) body.Damage(Blow(60));
        // Three blows of 60 meet 100 health: the first takes 60, the second is cut to the
        // remaining 40 and is lethal, and the third is not reported at all.
        Assert.Equal([(60, false), (40, true)], received.Select(static damage => (damage.EffectiveDamage, damage.IsLethal)));
        Assert.Equal(1, deaths);

        body.Kill();
        Assert.Equal(1, deaths);

        // Resetting brings the body back to life, so the next Kill counts as a second death.
        body.ResetValues();
        body.Kill();
        Assert.Equal((2, 0), (deaths, health.CurrentHealth));
    }

    [Fact]
    public void Health_comes_back_after_a_pause_and_not_to_the_dead()
    {
        using var stage = new Stage();
        var (body, health) = AddBody(static item => item.Add<HealthRegenerator>(r => (r._regenerationRate, r._regenerationDelay) = (50, 1)));
        stage.Seconds(0.1);

        body.Damage(Blow(50));
        // Still inside the one second delay, so nothing has healed yet.
        stage.Seconds(0.9);
        Assert.Equal(50, health.CurrentHealth);
        // Now 1.5 seconds after the blow, half a second past the delay: 50 + 0.5 * 50 is about 75.
        stage.Seconds(0.6);
        Assert.InRange(health.CurrentHealth, 70, 76);
        // Another second would add 50 points, but healing stops at the maximum.
        stage.Seconds(1);
        Assert.Equal(100, health.CurrentHealth);

        body.Damage(Blow(100));
        stage.Seconds(3);
        Assert.Equal(0, health.CurrentHealth);
    }

    /// <summary>
    /// Four pips stand for 25 points each, and a burnt one ends at 0.75. With 60 left the first is
    /// gone and the second has lost 15 of its 25 points, so it shows 0.6 * 0.75 = 0.45.
    /// </summary>
    [Theory]
    [InlineData(100, "0 0 0 0")]
    [InlineData(60, "0.75 0.45 0 0")]
    [InlineData(50, "0.75 0.75 0 0")]
    [InlineData(0, "0.75 0.75 0.75 0.75")]
    public void Pips_burn_away_one_after_the_other(float left, string dissolved)
    {
        using var stage = new Stage();
        var pips = new Renderer[4];
        var (body, _) = AddBody(item =>
        {
            for (var i = 0; i < pips.Length; i++) pips[i] = item.Child("Pip").Add<MeshRenderer>(r => r.Material = new Material(ShadingModel.Target));
            item.Add<HealthPointIndicator>(indicator => (indicator._autoFetchHealthComponent, indicator._renderers) = (true, pips));
        });
        stage.Frames(2);
        body.Damage(Blow(100 - left));
        Assert.Equal(dissolved, string.Join(' ', pips.Select(static pip => MathF.Round(pip.Material.GetFloat("_Dissolve"), 3).ToString(CultureInfo.InvariantCulture))));
    }

    /// <summary>
    /// A body is spared when it has layers of its own and the volume's layers cover them all: Alpha
    /// within Alpha and Bravo lives, the reverse dies. Inverting swaps the outcome.
    /// </summary>
    [Theory]
    [InlineData(KillTriggerLayer.None, KillTriggerLayer.None, false, true)]
    [InlineData(KillTriggerLayer.Alpha, KillTriggerLayer.None, false, true)]
    [InlineData(KillTriggerLayer.Alpha | KillTriggerLayer.Bravo, KillTriggerLayer.Alpha, false, false)]
    [InlineData(KillTriggerLayer.Alpha, KillTriggerLayer.Alpha | KillTriggerLayer.Bravo, false, true)]
    [InlineData(KillTriggerLayer.Alpha, KillTriggerLayer.Alpha, true, true)]
    [InlineData(KillTriggerLayer.Alpha, KillTriggerLayer.Bravo, true, false)]
    public void A_kill_volume_spares_what_its_layers_cover(KillTriggerLayer spared, KillTriggerLayer own, bool isInverted, bool dies)
    {
        using var stage = new Stage();
        new SceneObject("Root").Child("Volume", volume =>
        {
            volume.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(4), true));
            volume.Add<KillTrigger>(trigger => (trigger._killProtectionLayer, trigger._invert) = (spared, isInverted));
        });
        var (body, _) = AddBody(item =>
        {
            item.Add<SphereCollider>();
            // Without gravity the body stays at the origin, inside the volume.
            item.Add<Body>(b => b.UsesGravity = false);
            item.Add<KillTriggerMarker>(marker => marker._killTriggerLayer = own);
        });
        stage.Frames(5);
        Assert.Equal(dies, !body.IsAlive);
    }

    private static (Damageable Body, Health Health) AddBody(Action<SceneObject>? build = null)
    {
        var item = new SceneObject("Root").Child("Body", item =>
        {
            item.Add<Health>(health => health._maxHealth = 100);
            item.Add<Damageable>();
            // Runs last, so added components find Health and Damageable already on the body.
            build?.Invoke(item);
        });
        return (item.Get<Damageable>()!, item.Get<Health>()!);
    }

    private static DamageInfo Blow(float damage) =>
        new(damage, null, null, default, Vector3.UnitY, null, DamageInfo.DamageEffectType.PIERCING);
}
