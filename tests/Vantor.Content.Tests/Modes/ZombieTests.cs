/*
 * Tests the zombie survival mode from the menu card to the end of a session: the make-up and pace
 * of waves, damage and scoring, the horde's size, the graveyard wall, the older enemy and the kill
 * text. Start loads the mode, swaps in the test's own rounds and only then fires the shot that
 * begins the first wave. Waves and Living search the scene anew on each use. Several tests put
 * work into the condition given to Until or Autoplay, using it as a probe that runs while the game
 * advances.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Menus;
using Vantor.Modes;
using Vantor.Parameters;
using static Vantor.Modes.ZombieGameController;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class ZombieTests
{
    private const string Code = "mob-zombie-waves-1";

    private static ZombieGameController Waves => Scenes.Find<ZombieGameController>()!;
    /// <summary>
    /// Returns a new list each time, so a caller may kill zombies while going through it.
    /// </summary>
    private static List<Zombie> Living => Scenes.FindAll<Zombie>().FindAll(static zombie => zombie.IsAlive);

    /// <summary>
    /// Wave 1 asks for two of the first kind and five of the fourth, and only the two appear. Wave
    /// 2 is empty and leaves no group, so the list goes from 1 to 3. After the last given round the
    /// endless data is added wave by wave: 13 becomes 123, then 1223.
    /// </summary>
    [Fact]
    public void Waves_grow_and_close_up_and_neither_an_empty_round_nor_a_fourth_kind_holds_them_up()
    {
        using var play = Start(static () =>
            [new() { Type1 = 2, Type4 = 5 }, new() { Type1 = 0, SpawnTimeReduction = 0 }, new() { Type1 = 1, Type3 = 1, SpawnTimeReduction = 0.5f }]);
        Waves._zombieRounds.EndlessData = new() { Type1 = 0, Type2 = 1, SpawnTimeReduction = 0.5f };
        var spawns = new List<(int Wave, char Kind, double Time)>();
        play.Until(() =>
        {
            foreach (var zombie in Living)
            {
                spawns.Add((Waves.NumberOfWaves, zombie.Object.Name[^1], Time.Now));
                zombie.KillAgent(resetScore: false); // tells of the death twice
            }
            return Waves.NumberOfWaves == 6;
        }, atMost: 20);

        var waves = spawns.GroupBy(static spawn => spawn.Wave).Take(4).ToList();
        Assert.Equal(["1: 11", "3: 13", "4: 123", "5: 1223"], waves.Select(static wave => $"{wave.Key}: {string.Concat(wave.Select(static s => s.Kind).Order())}"));
        // Compares the gap between the last two spawns of each wave. Starting from 1.5 s, wave 2
        // takes off nothing and wave 3 takes off 0.5, leaving 1. Wave 4 would come to 0.5 but is
        // held at 0.75, and so is wave 5.
        Assert.All(waves.Zip([1.5, 1, 0.75, 0.75]), static wave =>
            Assert.Equal(wave.Second, wave.First.Last().Time - wave.First.SkipLast(1).Last().Time, 0.04));
        // Although each death is told twice, the sum has one entry per zombie, so a kill that
        // scored twice would show here.
        Assert.Equal(spawns.Sum(static spawn => spawn.Kind == '3' ? 75 : 50), play.Session.Score);
        Assert.Contains(Scenes.FindAll<Label>(), static label => label.PlainText == "Get ready for wave 6");
    }

    [Fact]
    public void The_gallery_s_horde_stays_thirty_strong_and_mostly_in_view_while_it_is_fought()
    {
        using var play = new Play("Gallery horde");
        play.Seconds(7);
        var counts = new List<(int Alive, int InView, int Near)>();
        play.Autoplay(Hand.Usual, until: () =>
        {
            var view = new CameraView(Camera.Main!);
            var seen = Living.ConvertAll(static zombie => zombie.Transform.Position + Vector3.UnitY).FindAll(chest => view.Sees(new(chest, default)));
            // Near counts only zombies in view, within 10 units of the eye.
            counts.Add((Living.Count, seen.Count, seen.Count(chest => Vector3.Distance(chest, view.Eye) < 10)));
            return counts.Count == 20 * 60;
        });

        Assert.Equal(GameStatus.STARTED, Waves.Status);
        Assert.True(Waves.Score > 500);
        Assert.InRange(counts.Average(static count => count.Alive), 29.5, 30.1);
        Assert.InRange(counts.Average(static count => count.InView), 18, 30);
        Assert.InRange(counts.Average(static count => count.Near), 5, 15);
    }

    /// <summary>
    /// The tank starts with 400 health: 30 on a leg leaves 370, while 30 on the head counts as 60
    /// and leaves 340. A kill is worth 75, doubled to 150 if the head was hit, even when a body
    /// shot finishes it as in the second case. Only a killing head shot takes the head off.
    /// </summary>
    [Theory]
    [InlineData(Tags.EnemyLeftLeg, Tags.EnemyRightBody, 370, 75, true)]
    [InlineData(Tags.EnemyHead, Tags.EnemyLeftBody, 340, 150, true)]
    [InlineData(Tags.EnemyRightLeg, Tags.EnemyHead, 370, 150, false)]
    public void The_head_takes_double_and_doubles_the_kill(string first, string last, float healthLeft, float score, bool keepsHead)
    {
        using var play = Start(static () => [new() { Type1 = 0, Type3 = 1 }]);
        var tank = Assert.Single(Living);
        var parts = tank.GetAllInChildren<Collider>();
        DamageInfo Hit(string tag, float amount)
        {
            var part = parts.Find(collider => collider.Object.Tag == tag)!;
            var damage = new DamageInfo(amount, part.Transform, null, part.Bounds.Center, Vector3.UnitZ, null, DamageInfo.DamageEffectType.PIERCING);
            part.Get<IDamageable>()!.Damage(damage);
            return damage;
        }

        Assert.Equal(first == Tags.EnemyHead, Hit(first, 30).HitType == DamageInfo.DamageHitType.HEADSHOT);
        Assert.Equal(healthLeft, tank.Health.CurrentHealth);
        Hit(last, 400);
        // The tank is already dead, so this blow must add nothing to the score.
        Hit(last, 400);
        Assert.Equal((score, keepsHead), (play.Session.Score, tank._headMesh.Enabled));
        Assert.All(parts, static part => Assert.False(part.Enabled));

        var grave = tank.Transform.Position;
        play.Seconds(6);
        // The body sinks half a unit within 6 s and is removed by 8.1 s.
        Assert.Equal(0, Vector3.Distance(grave - Vector3.UnitY / 2, tank.Transform.Position), 0.05f);
        play.Seconds(2.1);
        Assert.True(tank.IsDestroyed);
    }

    [Fact]
    public void From_every_grave_they_come_and_their_blows_end_the_session_without_counting_as_shots()
    {
        using var play = Start(static () => [new() { Type1 = 0, Type3 = 30 }]);
        var health = play.Session.Player!.Health;
        health.Invincible = true;
        var arrived = new HashSet<Zombie>();
        // HashSet.Add serves as the filter and lets each zombie through once, when it first comes
        // within 3 units of the centre. The thirtieth is left alive, because its blows are needed
        // below. Until then the player is invincible, or the session could end before all have
        // arrived.
        play.Until(() =>
        {
            // Those who have come make room for the rest.
            foreach (var zombie in Living.Where(static zombie => zombie.Transform.Position.Length() < 3).Where(arrived.Add))
                if (arrived.Count < 30) zombie.Kill();
            return arrived.Count == 30;
        }, atMost: 65);

        health.Invincible = false;
        play.Until(() => health.CurrentHealth < 100, atMost: 2);
        // One blow takes 20 of the 100.
        Assert.Equal(80, health.CurrentHealth);
        play.Until(() => play.Session.Status == GameStatus.ENDED, atMost: 6);
        Assert.Equal(0, JsonNode.Parse(play.Session.GetStatsAsJSONObject())["accuracy"].AsFloat);
    }

    [Fact]
    public void Nobody_gets_over_the_wall()
    {
        using var play = new Play(Code);
        play.Input.SetKey(Key.W, true);
        for (var jump = 0; jump < 30; jump++)
        {
            play.Press(Key.Space);
            play.Seconds(0.5);
        }
        // The lower bound matters as much as the upper: it proves that the player reached the wall
        // during the 15 s of running and jumping.
        Assert.InRange(play.Session.Player!.Transform.Position.Flattened().Length(), Graveyard.Radius - 2, Graveyard.Radius);
    }

    [Fact]
    public void The_older_enemy_runs_up_strikes_at_its_pace_and_stops_when_dead()
    {
        using var play = new Play(Code);
        play.Frame();
        var health = play.Session.Player!.Object.Add<PlayerHealth>();
        var item = new SceneObject("Enemy");
        item.Transform.Position = new(0, 0, 8);
        item.Add<NavigationAgent>();
        var animator = item.Add<Animator>(static a =>
            a.Graph = new AnimationGraph().Bools("isIdle", "isWalking", "isRunning", "isAttacking").Add("Alive").Add("Dead").On("isDeadHeadHit", "Dead"));
        var enemy = item.Add<EnemyAI>();

        play.Seconds(0.5);
        Assert.True(animator.GetBool("isRunning"));
        play.Until(() => health.currentHealth == 75);
        var first = Time.Now;
        play.Until(() => health.currentHealth == 50);
        Assert.Equal(1.25, Time.Now - first, 0.06);

        enemy.EnemyDeadHeadAnim();
        // Three seconds would hold two more blows at 1.25 s apart, so unchanged health shows that
        // the dead enemy has stopped.
        play.Seconds(3);
        Assert.Equal((50, "Dead"), (health.currentHealth, animator.CurrentState));
    }

    [Fact]
    public void A_second_kill_starts_the_text_s_flash_anew()
    {
        using var play = new Play(Code);
        var label = Scenes.Find<Canvas>()!.Label("", Look.Styles.Large);
        var text = label.Object.Add<ZombieKillText>(t => t.KillText = label);
        text.KilledZombie(Type1Name);
        play.Seconds(0.3);
        text.KilledZombie(Type2Name);
        play.Seconds(0.1);

        var shown = "";
        // Samples fall 0.1, 0.3, 0.5 s and so on after the second kill, away from the moments of
        // change. Three lit phases counted from that kill show that the flash began again instead
        // of running on from the first.
        for (var phase = 0; phase < 7; phase++, play.Seconds(0.2)) shown += label.Enabled ? '#' : '.';
        Assert.Equal(("Killed a WALKER!", "#.#.#.."), (label.Text, shown));
    }

    [Fact]
    public void A_new_player_gets_there_from_the_menu_for_nothing_once_the_time_lock_has_run_out()
    {
        using var folder = new OwnFolder();
        using var menu = new MenuVisit(folder);
        menu.SignIn();
        menu.Click("Train");
        var card = Scenes.FindAll<TrainingCard>().Single(static card => card.TrainingSkill == Utils.TrainingSkills.Survival);
        Assert.Equal(TrainingCardInfo.TrainingCardState.TimeLocked, card.CardInfo.State);

        // One second more than the 15 minutes of the lock.
        menu.Seconds(15 * 60 + 1);
        menu.Click("Survival");
        menu.Click("Play");
        menu.Until(static () => Scenes.Find<ZombieGameController>() is not null);
        Assert.Equal(Code, SingletonParameters.Level.game_mode);
    }

    /// <summary>
    /// The rounds must be in place before the shot, since that starts the first wave. Endless data
    /// is not set here; a test that plays past its last round adds its own afterwards.
    /// </summary>
    private static Play Start(Func<List<ZombieRoundData>> rounds)
    {
        var play = new Play(Code);
        Waves._zombieRounds = new() { Rounds = rounds() };
        play.Seconds(0.5);
        play.Fire();
        return play;
    }
}
