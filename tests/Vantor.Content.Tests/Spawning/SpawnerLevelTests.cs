/*
 * Plays levels with a scripted hand and checks what their spawners do over a whole script, after a
 * death and on a change of weapon. A test opens a Play on a named level, finds the live components
 * through Scenes and moves time on itself, so a value is read after the frames that should have
 * changed it. The whole-script tests end back in the menu scene with the spawn counters at zero.
 * The alias Earlier separates a second set of types that share names such as Spawner and
 * SpawnActionManager.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Spawner;
using Vantor.Levels.Tests;
using Vantor.Records;
using Vantor.Weapons;
using Earlier = Vantor.Game.SpawnSystem;

namespace Vantor.Spawning.Tests;

public sealed class SpawnerLevelTests
{
    [Fact]
    public void A_player_gets_through_the_whole_script_and_the_session_leaves_nothing_behind()
    {
        using var play = new Play("Gallery spawner");
        var scripts = Scenes.FindAll<SpawnActionManager>();
        var last = (ScriptedAction)scripts[^1]._spawnActions[^1];
        var sidesSpawned = false;
        // The side spawners are empty again by the end of the run, so the listener gathers with |=
        // whether one of them ever had something active.
        Bus.Listen<int>(EventNames.ON_OBJECT_SPAWNED, _ => sidesSpawned |= scripts[..^1].Any(side => side.Get<Spawner>()!.TotalActiveSpawns > 0));

        // Stops as soon as the last action runs, while that can still be seen; the next Autoplay
        // carries on from there.
        play.Autoplay(Hand.Usual, until: () => last.IsRunning, atMost: 40);
        Assert.True(last.IsRunning && sidesSpawned);
        play.Autoplay(Hand.Usual);

        Assert.Equal(0, Spawner.AllTotalActiveSpawns);
        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);
        Assert.True(MobileScriptableObjectHolder.Instance!.EndStats.score > 0);
    }

    [Fact]
    public void A_player_gets_through_the_earlier_script_too()
    {
        using var play = new Play("Gallery earlier spawner");
        Scenes.Find<SimpleTargetSpawner>()!.Object.Destroy(); // it would keep the scripted hand to itself
        var last = Scenes.Find<Earlier.SpawnActionManager>()!._spawnActions[^1];

        play.Autoplay(Hand.Usual, until: () => last.IsRunning, atMost: 40);
        play.Autoplay(Hand.Usual);

        Assert.True(last.IsRunning);
        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);
        Assert.Equal(0, Earlier.Spawner.TotalActiveSpawns);
    }

    [Fact]
    public void A_person_comes_back_from_the_pool_alive_at_its_place_and_with_its_mind_running()
    {
        using var play = new Play("Gallery spawner");
        var spawner = Scenes.Find<Spawner>()!;
        spawner.SpawnInstanceData._spawnInstance = new SpawnInstanceHumanoid { _source = CapsulePeople.Spawned };
        // Has to follow the change of spawn instance and come before the first Spawn.
        spawner.SpawnInstanceData.Initialize();
        var people = new HashSet<Humanoid>();

        for (var life = 0; life < 2; life++)
        {
            Assert.True(spawner.Spawn());
            var person = spawner.SpawnedObjects[0].Get<Humanoid>()!;
            people.Add(person);
            play.Frames(2);
            // The first life lasts over a second, so a second life below 0.1 shows that TimeAlive
            // starts again.
            Assert.True(person is { IsAlive: true, BehaviourTreeOwner.IsRunning: true, TimeAlive: < 0.1f });
            Assert.InRange(Vector3.Distance(person.Transform.Position, spawner.Transform[0].Position), 0, 0.3f);
            play.Seconds(1);
            person.Kill();
            Assert.Empty(spawner.SpawnedObjects);
        }

        // Two lives but one entry: the second Spawn returned the same Humanoid.
        Assert.Single(people);
    }

    [Theory]
    [InlineData("Gallery spawner", 5, 7)]
    [InlineData("Gallery earlier spawner", 6, 9)]
    public void The_weapon_in_hand_opens_and_closes_a_row(string level, int withPistol, int withRifle)
    {
        using var play = new Play(level);
        var spawner = Scenes.FindAll<SpawnerBase>()[^1];
        // Going back to the pistol shows that the row closes too, as in 5, 7, 5.
        foreach (var limit in (int[])[withPistol, withRifle, withPistol])
        {
            play.Seconds(2);
            Assert.Equal(limit, spawner.TotalAllowedActiveSpawns);
            Scenes.Find<GunSelection>()!.SwitchToNextWeapon();
        }
    }
}
