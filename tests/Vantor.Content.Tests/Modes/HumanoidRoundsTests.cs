/*
 * Plays the rounds in which people appear one after another to be tracked and shot, and checks
 * their statistics, their spawning, their movement and the platforms under them. Tests change the
 * level through the setup of Play or set fields on the session before the first shot, then wait
 * for Person, which is null while nobody is there. StandingTargets makes short rounds of people
 * who stand still and fall to one shot. The last test follows the sensitivity check through its
 * closing page and back to the menu.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Records;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;
using static Vantor.Parameters.SingletonParameters;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class HumanoidRoundsTests
{
    private const string Humanoid = "qp-track-strafe-1", Eagle = "mob-track-eagle-v-1", Sensitivity = "qp-track-sensitivity-1";

    private static TrackingHumanoid? Person => Scenes.Find<TrackingHumanoid>();

    [Theory]
    [InlineData(Humanoid)]
    [InlineData(Eagle)]
    public void Only_shots_at_a_person_count_the_one_that_kills_too_and_the_score_follows_the_kill_time(string code)
    {
        using var play = new Play(code, setup: static request => StandingTargets(request, rounds: 3));
        // These shots are fired without aiming and must leave no trace: with a faultless hand
        // afterwards, accuracy is still 100.
        for (var shot = 0; shot < 5; shot++)
        {
            play.Fire();
            play.Seconds(0.3);
        }

        play.Autoplay(new Hand(0.2f, Error: 0));

        var stats = MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.Equal(100, stats.accuracy);
        Assert.InRange(stats.avgKillTime, 0.2f, 1.5f);
        // Three rounds are worth 1000 points for each second under ten: a mean kill time of 0.5
        // gives 3 * 1000 * 9.5 = 28500.
        Assert.Equal(3 * 1000 * (10 - stats.avgKillTime), stats.score, 3f);
    }

    [Theory]
    [InlineData(Humanoid)]
    [InlineData(Eagle)]
    [InlineData("a-ts-rings-1")]
    public void People_whose_places_are_refused_come_as_soon_as_there_is_one(string code)
    {
        using var play = new Play(code);
        var sampler = Scenes.FindAll<SpawnPositionHelper>().Single(static sampler => sampler.PositionValidators.Count > 0);
        // One validator that refuses everything is enough to keep people away for the whole 5
        // seconds.
        sampler.PositionValidators.Add(sampler.Object.Add<NoPlace>());
        play.Fire();
        play.Seconds(5);
        Assert.Null(Person);

        sampler.PositionValidators.Clear();

        // A tenth of a second is all that is allowed, so the spawn has to be tried again and again
        // and not given up or put off for long.
        play.Until(static () => Person is not null, atMost: 0.1);
    }

    [Fact]
    public void Kinds_come_as_their_weights_say_and_a_reused_person_reports_each_reaction_once()
    {
        // The second kind leaves its weight unset and comes half as often as the first: of three
        // draws, two have 100 health and one has 200.
        using var play = new Play(Eagle, setup: static request =>
            (request.levelInfo.numberOfDraws, request.levelInfo.targets) = (3, [new() { targetHP = 100, targetWeight = 2 }, new() { targetHP = 200 }]));
        play.Fire();
        var healths = new List<float>();

        // The times differ on purpose. Their mean is 0.9 / 3 = 0.3, but if a reused person kept
        // old listeners and reported once, twice and three times, it would be 2.4 / 6 = 0.4. With
        // equal times the mean would not show it.
        foreach (var seconds in new[] { 0.1f, 0.1f, 0.7f })
        {
            play.Until(static () => Person is not null);
            healths.Add(Person!.Health.MaxHealth);
            Person.Get<TargetTrackingMonitor>()!.OnTrackingReacted.Raise(seconds);
            Person.Kill();
        }

        play.Until(() => play.Session.Status == GameStatus.ENDED, atMost: 1.1);
        Assert.Equal([100, 100, 200], healths.Order());
        Assert.Equal(0.3f, MobileScriptableObjectHolder.Instance!.EndStats.avgReactionTime, 0.001f);
    }

    [Theory]
    [InlineData("qp-track-strafe-3")]
    [InlineData("mob-track-eagle-h-3")]
    [InlineData("mob-track-eagle-v-3")]
    public void A_person_who_is_left_alone_keeps_moving_and_never_falls(string code)
    {
        using var play = new Play(code);
        play.Fire();
        play.Until(static () => Person is not null);
        var body = Person!.Transform;
        var (height, way) = (body.Position.Y, 0f);

        // 400 steps of 0.1 seconds make 40 seconds. The way adds up horizontal distance only, so
        // way / 40 is the mean speed on the ground, and standing still or running off at speed
        // both fail.
        for (var step = 0; step < 400; step++)
        {
            var before = body.Position;
            play.Seconds(0.1);
            way += (body.Position - before).Flattened().Length();
            Assert.InRange(body.Position.Y, height - 0.2f, height + 1.1f);
        }

        Assert.InRange(way / 40, 2, 4);
    }

    /// <summary>
    /// The limit is the height of an object, set below or above where the platform ends up. In both
    /// cases the platform is moved under the person and the dynamic one stays off; only whether it
    /// is shown differs.
    /// </summary>
    [Theory]
    [InlineData(-10, true)]
    [InlineData(10, false)]
    public void A_fixed_platform_goes_to_the_cell_and_shows_above_its_limit(float limit, bool isShown)
    {
        using var play = new Play(Humanoid);
        var session = (TrackingGameController)play.Session;
        (session._useDynamicPlatform, session._staticPlatform, session._platformHeightLimit) = (false, new("Platform"), new("Limit"));
        session._platformHeightLimit.Transform.Position = new(0, limit, 0);

        play.Fire();
        play.Until(static () => Person is not null);

        Assert.Equal((isShown, false), (session._staticPlatform.ActiveSelf, session._dynamicPlatform.Object.ActiveSelf));
        Assert.Equal(1.8f, Person!.Transform.Position.Y - session._staticPlatform.Transform.Position.Y, 0.06f);
    }

    /// <summary>
    /// With the floor at 0 the person needs a platform, which is active but has no enabled
    /// renderer. With the floor at 29 the person stands on that, at about 30.7, and the ring is
    /// switched off.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(29, false)]
    public void Where_rings_are_unseen_a_person_has_a_platform_unless_the_floor_is_there(float floor, bool isAloft)
    {
        using var play = new Play(Eagle);
        var (arena, ring) = (Scenes.Find<RingArena>()!, ((AcademyTrackingEagleGameController)play.Session)._dynamicPlatform);
        (arena._showsRings, arena._levelFloor.Position) = (false, new Vector3(0, floor, 0));

        play.Fire();
        play.Until(static () => Person is not null);
        // Gives the person time to come to rest before the height is measured.
        play.Seconds(1);

        Assert.Equal((isAloft, isAloft), (Person!.Get<HumanoidPlatform>()!.UsePlatform, ring.Object.ActiveSelf));
        Assert.DoesNotContain(ring.GetAllInChildren<Renderer>(), static renderer => renderer.Enabled);
        Assert.Equal((isAloft ? ring.Position.Y : floor) + 1.7f, Person.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void The_sensitivity_check_ends_on_its_own_page_from_which_every_button_leads_somewhere()
    {
        using var play = new Play(Sensitivity, setup: static request => StandingTargets(request, rounds: 2));
        var first = FinishCheck();
        var cells = Scenes.Find<StatsContainer>()!._statsHolders.Select(static cell => cell.Value!.Value).ToList();
        Assert.Equal([first.Score, 100, 0], cells[..3]);
        // The score formula for two rounds turned round: 2 * 1000 * (10 - time) gives time = 10 -
        // score / 2000, so 19000 points mean 0.5 seconds.
        Assert.Equal(10 - first.Score / 2000, cells[3], 0.002f);
        Assert.DoesNotContain(play.Posts, static post => post["playData"].Has("statistics"));
        // The pause key must not open a menu with "Continue" over this page.
        play.Press(Key.P);
        Assert.Null(play.Interface.FindPlace("Continue"));

        play.Click("Change sensitivity");
        play.Seconds(0.5);
        Assert.NotNull(play.Interface.FindPlace("Sensitivity"));
        play.Press(Key.Escape);
        play.Seconds(1.5);

        play.Click("Test again");
        // Comparing with the first session keeps the wait from ending on the old one, and the
        // player must exist before the hand can take over.
        play.Until(() => Scenes.Find<GameController>() is { Player: not null } session && session != first);
        FinishCheck();
        play.Click("Back to menu");
        play.Until(static () => Scenes.Active.Name == MobileScriptableObjectHolder.MainMenuScene);

        GameController FinishCheck()
        {
            play.Autoplay(new Hand(0.2f, Error: 0));
            // The closing page needs a moment before its cells and buttons can be used.
            play.Seconds(1.5);
            return play.Session;
        }
    }

    /// <summary>That fall to one shot.</summary>
    private static void StandingTargets(RequestParameters request, int rounds) =>
        (request.levelInfo.numberOfDraws, request.levelInfo.targets) = (rounds, [new() { targetHP = 1, targetMoveSpeed = 0 }]);

    private sealed class NoPlace : PositionValidator
    {
        public override bool IsPositionValid(Vector3 position) => false;
    }
}
