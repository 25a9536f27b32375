/*
 * Checks how armed agents fight an encounter: when it triggers, how they aim, reload and change
 * weapons, how it is scored, and how a reversal reads from the player's side. Most tests open a
 * level through EmptyRange, which switches off the agents found there, and place their own with
 * Meet, which hands back the encounter around the new defender. They then let simulated time pass
 * and read statuses, health and components between the steps. Each test owns its run through a
 * using declaration, so the run is disposed when the test ends.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Weapons;

namespace Vantor.Content.Agents.Tests;

public sealed class DefenderTests
{
    /// <summary>
    /// With a range of 2 to 9, an ambusher at (0, 0, 8.5) is close enough to the origin, while one
    /// at (-3, 0, 12) is about 12.4 away and must stay dormant.
    /// </summary>
    private static readonly Asset<Humanoid> _ambusher = DefenderTemplates.Make<BackwardSpawnCondition>("Ambusher", WeaponRecords.Pistol,
        static (condition, _) => (condition._minActivationDistance, condition._maxActivationDistance) = (2, 9));

    [Fact]
    public void A_defender_waits_behind_cover_then_points_its_weapon_at_the_player_and_hits()
    {
        using var play = EmptyRange();
        // The box spans x from -6.5 to 6.5 and y from 0 to 4, so it blocks the line from the
        // origin to a defender at (3, 0, 8).
        var cover = AgentYard.AddBox(new(0, 2, 4), new(13, 4, 0.2f));
        var encounter = Meet(DefenderTemplates.Rifleman, new(3, 0, 8), seconds: 10);
        var health = Scenes.Find<PlayerController>()!.Get<Health>()!;
        // Health has to be finite and full here, or a hit would not show as a value below
        // MaxHealth.
        health.InfiniteHP = false;
        health.CurrentHealth = health.MaxHealth;
        play.Seconds(1);
        Assert.Equal((EncounterStatus.NotTriggered, health.MaxHealth), (encounter.Status, health.CurrentHealth));

        cover.SetActive(false);
        // One second is enough because Meet caps the reaction time at 0.3 s, which leaves about
        // 0.7 s to fire and hit.
        play.Seconds(1);
        Assert.Equal(EncounterStatus.Triggered, encounter.Status);
        Assert.True(health.CurrentHealth < health.MaxHealth);
        var weapon = encounter.Agent.Get<GunSelection>()!.ActiveWeapon!.Transform;
        Assert.InRange(Maths.Angle(weapon.Forward, health.Get<Walker>()!.Bounds.Center - weapon.Position), 0, 3);
    }

    [Fact]
    public void A_defender_lowers_its_weapon_to_reload()
    {
        using var play = EmptyRange();
        SingletonParameters.Level.withAmmo = true;
        var defender = Meet(DefenderTemplates.Rifleman, new(0, 0, 8), seconds: 10).Agent;
        play.Frames(2);
        // With one round left, the next shot empties the weapon, so the reload comes within the 2
        // s allowed below.
        defender.Get<GunSelection>()!.ActiveWeapon!.CurrentAmmo = 1;
        var arms = defender.GetInChildren<ArmAiming>()!;
        play.Until(() => !arms.IsRaised, atMost: 2);
        play.Until(() => arms.IsRaised, atMost: 3);
    }

    [Fact]
    public void A_defender_that_cannot_move_changes_weapons_and_aims_the_new_one()
    {
        using var play = EmptyRange();
        var template = DefenderTemplates.Make<ForwardSpawnCondition>("Two guns", WeaponRecords.Rifle,
            static (condition, _) => condition.Get<AuthoredGunLoader>()!._weapons = [WeaponRecords.Rifle(), WeaponRecords.Pistol()]);
        var defender = Meet(template, new(0, 0, 8), seconds: 10).Agent;
        // A speed of zero pins the defender, which is why the animator's "Horizontal" value must
        // still be 0 after the change of weapons.
        defender.Motor.Speed = 0;
        play.Frames(2);
        var (inventory, arms, animator) = (defender.Get<GunSelection>()!, defender.GetInChildren<ArmAiming>()!, defender.View!.Animator!);

        inventory.SwitchToNextWeapon();
        // No frame runs between the switch and this check, so the arms must be disabled by the
        // call itself.
        Assert.False(arms.Enabled);
        play.Until(() => arms.Enabled, atMost: 1);
        Assert.Same(inventory.Weapons[1].Transform, arms.Held);
        // The animator's value is 600 divided by the weapon's rate: a rate of 300 would give 2,
        // and 600 would give 1.
        play.Until(() => animator.GetFloat("RateOfFire") == 600 / WeaponRecords.Pistol().rateOfFire, atMost: 2);
        Assert.Equal(0, animator.GetFloat("Horizontal"));

        // Dividing by a zero rate would give infinity in floating point, so this case has to reach
        // the animator as 0.
        inventory.ActiveWeapon!.Parameters.rateOfFire = 0;
        play.Until(() => animator.GetFloat("RateOfFire") == 0, atMost: 2);
    }

    /// <summary>
    /// The expected scores fit 1000 points for each second left of the 5: (5 - 2) * 1000 = 3000,
    /// and nothing after 6 s. The middle case lasts 6 s as well but still earns 3000, because its 4
    /// hidden seconds don't count. The tolerance of 60 points matches 0.06 s of timing error.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 3000)]
    [InlineData(2, 4, 3000)]
    [InlineData(6, 0, 0)]
    public void An_encounter_scores_once_by_the_time_in_which_the_two_saw_each_other(float seen, float hidden, float score)
    {
        using var play = EmptyRange();
        var encounter = Meet(DefenderTemplates.Rifleman, new(0, 0, 8), seconds: 5);
        var (scores, killTime) = (new List<float>(), 0f);
        encounter.OnScore += (_, data) => scores.Add(data.Score);
        encounter.OnAgentDeath += (_, data) => killTime = data.KillTime;

        play.Seconds(seen);
        AgentYard.AddBox(new(0, 2, 4), new(13, 4, 0.2f));
        play.Seconds(hidden);
        encounter.Agent.Kill();

        Assert.Equal(score, Assert.Single(scores), 60f);
        Assert.Equal(seen, killTime, 0.06f);
        Assert.Equal(EncounterStatus.Ended, encounter.Status);
    }

    [Fact]
    public void An_ambush_is_unseen_and_untouchable_until_the_other_fight_is_over()
    {
        using var play = EmptyRange();
        var manager = new SceneObject().Add<EncounterManager>();
        var fight = Meet(DefenderTemplates.Rifleman, new(4, 0, 8), seconds: 10);
        manager.AddEncounter(fight);
        play.Frames(3);
        var (ambush, tooFar) = (Meet(_ambusher, new(0, 0, 8.5f), seconds: 10), Meet(_ambusher, new(-3, 0, 12), seconds: 10));
        manager.AddEncounters([ambush, tooFar]);
        play.Seconds(1);
        Assert.DoesNotContain(ambush.Agent.GetAllInChildren<Renderer>(), static renderer => renderer.Enabled);
        Assert.False(CanBeHit());

        fight.Agent.Kill();
        // The ambush must still wait 0.2 s after the kill and be triggered by 0.8 s, which
        // brackets the pause between the two fights.
        play.Seconds(0.2);
        Assert.Equal(EncounterStatus.NotTriggered, ambush.Status);
        play.Seconds(0.6);
        Assert.Equal((EncounterStatus.Triggered, EncounterStatus.NotTriggered), (ambush.Status, tooFar.Status));
        Assert.True(CanBeHit());

        // The ray runs along x = 0, where only the near ambusher stands; the others are at x = 4
        // and x = -3.
        static bool CanBeHit() => Physics.Raycast(new(0, 1.2f, 1), Vector3.UnitZ, out _, mask: Layers.Mask(GameLayers.Target));
    }

    /// <summary>
    /// Each case supplies one thing more than the last (nothing, the tag, then the component), so
    /// the check gets one step further before it fails. The camera is missing throughout.
    /// </summary>
    [Theory]
    [InlineData(0, "Couldn't find player!")]
    [InlineData(1, "Couldn't get player component!")]
    [InlineData(2, "Camera cannot be null!")]
    public void A_condition_that_lacks_something_complains_once_and_keeps_its_agent_frozen(int given, string complaint)
    {
        using var yard = new AgentYard();
        var player = new SceneObject("Somebody");
        if (given > 0) player.Tag = Tags.Player;
        if (given > 1) player.Add<RaycastRectangle>();
        var condition = DefenderTemplates.Rifleman.Value.Copy().Get<ForwardSpawnCondition>()!;
        condition._camera = null;
        yard.Frames(5);
        yard.ExpectError(complaint);
        Assert.False(condition.Enabled || condition.Get<GraphOwner>()!.IsRunning);
    }

    [Fact]
    public void Seen_from_the_player_a_reversal_lasts_while_the_agent_brakes()
    {
        using var play = EmptyRange();
        var person = PersonTemplates.Strafing.Value.Copy(new(0, PersonTemplates.Height + 0.01f, 6), Quaternion.Identity);
        person.BehaviourTreeOwner.Enabled = false;
        person.Init(new() { targetMoveSpeed = 2, targetGroundAcceleration = 8 });
        var (detector, indicator) = (person.Get<AgentMotionDetector>()!, person.Get<AgentVelocityIndicator>()!);
        (detector.DetectionMethod, detector._relativeTolerance) = (DetectionMethod.RelativeToPlayer, -0.1f);
        (indicator.Enabled, indicator._checkAbsoluteVelocity, indicator._checkPlayerRelativeVelocity) = (true, false, true);

        // Speeding up from rest is no reversal, so it must count no frames. The 30 frames also
        // bring the person to full speed for the next step.
        Assert.Equal(0, FramesOfChange(Vector3.UnitX, 30));
        Assert.False(indicator._billboardVisual.ActiveSelf);
        // Shedding a speed of 2 at 8 per second takes 0.25 s, or 15 frames at 60 per second, hence
        // 13 to 16 of the 20.
        Assert.InRange(FramesOfChange(-Vector3.UnitX, 20), 13, 16);
        Assert.True(indicator._billboardVisual.ActiveSelf);

        // Count pulls the lazy range, so each element runs one frame: the move is given first,
        // then the frame passes, then the detector is read.
        int FramesOfChange(Vector3 way, int frames) => Enumerable.Range(0, frames).Count(_ =>
        {
            person.Motor!.Move(way);
            play.Frame();
            return detector.VelocityChanged;
        });
    }

    private static Play EmptyRange()
    {
        var play = new Play("Gallery people");
        play.Frames(3);
        foreach (var agent in Scenes.FindAll<IAgent>()) agent.AgentTransform.Object.SetActive(false);
        return play;
    }

    /// <summary>
    /// The half turn about y makes the defender face back along z towards the origin. The narrow
    /// reaction times are set after Init and keep the time limits in the tests predictable.
    /// </summary>
    private static AgentEncounter Meet(Humanoid template, Vector3 place, float seconds)
    {
        var defender = template.Copy(place, Rotation.Euler(0, 180, 0));
        defender.Init(new());
        defender.BlackBoard!.Set("MinReactionTime", 0.2f);
        defender.BlackBoard.Set("MaxReactionTime", 0.3f);
        return new AgentEncounter(defender, seconds);
    }
}
