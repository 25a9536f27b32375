/*
 * Plays real game modes for ten simulated minutes each and checks where their agents go. Start
 * opens a level whose clock and rounds are stretched and plays until the session has started.
 * Follow then looks at the living agents ten times a second, keeps one Track for each life and can
 * kill agents after a set age or let a hand play against them. The tests judge the returned lives,
 * except the one for defenders, which visits each post in turn and times the shots.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Weapons;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

/// <summary>Ten minutes of each graph in the levels that it is played in, with their hardest records.</summary>
public sealed class GraphsInModesTests
{
    /// <summary>
    /// Because a life gets one place per look, its number of places times BetweenLooks is its age
    /// in seconds.
    /// </summary>
    private const double TenMinutes = 600, BetweenLooks = 0.1;

    [Theory]
    [InlineData("qp-track-strafe-3", 20)]
    [InlineData("mob-track-eagle-h-3", 60)]
    [InlineData("a-ts-rings-3", 200)]
    public void Strafing_people_stay_on_their_decks_and_rings(string code, double secondsOfLife)
    {
        using var play = Start(code);
        // Two lives fewer than fit into the time are enough: 600 / 20 - 2 = 28 in the first case
        // and 600 / 200 - 2 = 1 in the last.
        KeepTheirGround(Follow(play, secondsOfLife), leastLives: (int)(TenMinutes / secondsOfLife) - 2);
    }

    [Theory]
    [InlineData("a-flick-single-3", 200)]
    [InlineData("mob-sa-sky-mom-3", 25)]
    public void Runners_keep_their_ground_round_after_round(string code, int leastLives)
    {
        using var play = Start(code);
        KeepTheirGround(Follow(play, hand: Hand.Strong), leastLives);
    }

    [Theory]
    [InlineData("a-click-tiles-3")]
    [InlineData("a-track-wall-3")]
    public void Wall_targets_roam_their_wall_and_never_leave_it(string code)
    {
        using var play = Start(code);
        var (middle, reach) = (WallHall.Middle, WallHall.Field / 2 - new Vector2(0.3f));
        var lives = Follow(play);

        // Assert.All passes on an empty list, so this makes sure that there was something to
        // check.
        Assert.NotEmpty(lives);
        Assert.All(lives, life =>
        {
            Assert.InRange(life.LongestRest, 0, 1);
            life.Spans(place => place.X, middle.X - reach.X, middle.X + reach.X, 0.3f);
            life.Spans(place => place.Y, middle.Y - reach.Y, middle.Y + reach.Y, 0.3f);
        });
    }

    [Fact]
    public void Zombies_get_to_the_player_anywhere_in_the_graveyard()
    {
        using var play = Start("mob-zombie-waves-1");
        var (player, arrivals, nextMove) = (play.Session.Player!, 0, Time.Now);
        player.Health.Invincible = true;

        var lives = Follow(play, afterLook: zombie =>
        {
            // The player jumps to a new free place every 20 s, so the zombies have to find ways
            // through the whole graveyard.
            if (Time.Now >= nextMove) (player.Transform.Position, nextMove) = (FreePlace(), Time.Now + 20);
            var feet = zombie.Transform.Position;
            Assert.False(IsScenery(feet, radius: 0.25f), $"One is in the scenery at {feet}.");
            Assert.Equal(EveningField.OnGround(feet.X, feet.Z).Y, feet.Y, 0.15f);
            // A zombie within 2.5 m has arrived. Killing it at once makes it count only once,
            // which is why arrivals can't exceed the number of lives.
            if (Vector3.Distance(feet, player.Transform.Position) > 2.5f) return;
            arrivals++;
            zombie.Kill();
        });

        Assert.InRange(arrivals, 500, lives.Count);
        Assert.All(lives, life => Assert.InRange(life.LongestRest, 0, 4)); // it rises from its grave first
        Assert.All(lives, life => Assert.InRange(life.Places.Count * BetweenLooks, 0, 90));

        static bool IsScenery(Vector3 feet, float radius) => Physics.CheckSphere(feet + Vector3.UnitY * 0.7f, radius, Layers.Mask(GameLayers.Scenery));

        // Draws places until one is clear of scenery, calling itself again after a miss. The
        // player is set 0.1 above the ground.
        static Vector3 FreePlace()
        {
            var spot = GameRandom.InsideUnitCircle * (Graveyard.Radius - 0.6f);
            var place = EveningField.OnGround(spot.X, spot.Y);
            return IsScenery(place, radius: 0.45f) ? FreePlace() : place + Vector3.UnitY * 0.1f;
        }
    }

    [Fact]
    public void Defenders_hold_their_posts_and_stop_firing_only_to_reload()
    {
        using var play = Start("mob-sa-site-3");
        var player = play.Session.Player!;
        player.Health.Invincible = true;
        var defenders = Scenes.FindAll<Humanoid>();

        foreach (var defender in defenders)
        {
            var (post, weapon) = (defender.Transform.Position, defender.Get<GunOwner>()!.Inventory.ActiveWeapon!);
            // The subtraction binds more tightly than ??, so a defender without this condition
            // gives null and falls back to 4, while a maximum of 9 would give 8.5. That keeps the
            // player just inside the range.
            var distance = defender.Get<BackwardSpawnCondition>()?._maxActivationDistance - 0.5f ?? 4;
            player.Transform.Position = post + defender.Transform.Forward * distance + Vector3.UnitY * 0.1f;
            // The start and end times go into the list as well, so silence before the first shot
            // or after the last one counts too. A defender that never fired would show one gap as
            // long as its whole turn.
            List<double> shots = [Time.Now];
            weapon.OnFire.Add(_ => shots.Add(Time.Now));
            play.Seconds(TenMinutes / defenders.Count);
            shots.Add(Time.Now);

            var silence = shots.Zip(shots.Skip(1), static (last, next) => next - last).Max();
            Assert.True(silence < weapon.Parameters.reloadTime + 1.5, $"{defender} held its fire for {silence} s.");
            Assert.InRange(Vector3.Distance(post, defender.Transform.Position), 0, 0.05f);
            // A dead defender can't fire at the player during the turns of those that follow.
            defender.Kill();
        }
    }

    private static void KeepTheirGround(List<Track> lives, int leastLives)
    {
        Assert.InRange(lives.Count, leastLives, int.MaxValue);
        Assert.All(lives, life => Assert.InRange(life.LongestRest, 0, 1));
        // Only falling is limited: a life may drop at most 0.3 below the height it began at, while
        // jumps are free to go higher.
        Assert.All(lives, life => Assert.InRange(life.Places[0].Y - life.Places.Min(place => place.Y), 0, 0.3f));
    }

    /// <summary>A session that has begun, and that neither its clock nor its rounds will end.</summary>
    private static Play Start(string code)
    {
        var play = new Play(code, setup: static request =>
        {
            var level = request.levelInfo;
            // The clock gets 1200 s, twice what Follow needs. Values of 1 or less are left as they
            // are.
            if (level.trainingTime > 1) level.trainingTime = 2 * (float)TenMinutes;
            if (!level.game_mode.Contains("rings", StringComparison.Ordinal)) level.numberOfDraws = 1000; // there it is the number of groups
        });
        play.Autoplay(Hand.Usual, static () => Scenes.Find<GameController>() is { Status: GameStatus.STARTED });
        return play;
    }

    /// <summary>Follows every agent whose graph runs, and answers with a track for each life.</summary>
    /// <param name="secondsOfLife">After which it is shot dead.</param>
    /// <param name="hand">Plays meanwhile.</param>
    private static List<Track> Follow(Play play, double secondsOfLife = double.PositiveInfinity, Hand? hand = null, Action<Agent>? afterLook = null)
    {
        // The dictionary holds only agents alive now, while the list keeps all lives. An agent
        // leaves the dictionary when it dies, so the same object coming back to life starts a new
        // track.
        var (lives, present) = (new List<Track>(), new Dictionary<Agent, Track>());
        var (session, nextLook, end) = (play.Session, Time.Now, Time.Now + TenMinutes);
        if (hand is { } playing) play.Autoplay(playing, Look, atMost: TenMinutes + 1);
        else play.Until(Look, atMost: TenMinutes + 1);
        // Had the session ended early, the tracks would cover less than the ten minutes that the
        // tests rely on.
        Assert.Equal(GameStatus.STARTED, session.Status);
        return lives;

        // Serves as the stop condition of the run: it does its work only when a look is due, and
        // answers true once the time is up.
        bool Look()
        {
            if (Time.Now < nextLook) return false;
            // Adding to the planned time, not to the current one, keeps late frames from
            // stretching the average interval.
            nextLook += BetweenLooks;
            foreach (var agent in Scenes.FindAll<Agent>().Where(static agent => agent.IsAlive && agent.BehaviourTreeOwner.IsRunning))
            {
                if (!present.TryGetValue(agent, out var life))
                {
                    lives.Add(present[agent] = life = new Track(agent.Object.Name, () => agent.Object));
                    agent.OnAgentDeath.AddOnce(() => present.Remove(agent));
                }
                life.Note();
                afterLook?.Invoke(agent);
                // After 200 looks of 0.1 s a life limited to 20 s ends, through damage equal to
                // full health. The default of infinity is never reached.
                if (life.Places.Count * BetweenLooks >= secondsOfLife)
                    agent.Damage(new DamageInfo(agent.Health.MaxHealth, agent.Transform, null, default, Vector3.UnitY, null, DamageInfo.DamageEffectType.PIERCING));
            }
            return Time.Now >= end;
        }
    }
}
