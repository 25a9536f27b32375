/*
 * Plays an assessment, a run of several levels under one code, and checks what it posts, which
 * scene it ends in and what the shared holder then says. StartALevel waits for a fresh session and
 * gets it going; PlayALevel builds on it, scores some points and ends the session, after which the
 * assessment moves on by itself while the test waits. Begin shortens or alters the level list
 * before the play starts. Much of what is asserted is read from static state such as the active
 * scene, the holder and the current level parameters, so it has to be read after the matching
 * wait.
 */
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class AssessmentTests
{
    private const string Code = "as-mix-clicking-1";

    private static MobileScriptableObjectHolder Holder => MobileScriptableObjectHolder.Instance!;
    private static bool IsInMenu => Scenes.Active.Name == MobileScriptableObjectHolder.MainMenuScene;

    [Fact]
    public void All_levels_are_posted_at_once_under_the_play_that_was_verified()
    {
        using var play = new Play(Code);
        // Counted before a level is loaded. The same number after each level shows that a level
        // leaves no root objects behind in this scene.
        var ownObjects = Scenes.Active.Roots.Count;

        var scores = new List<int>();
        for (var level = 0; level < 3; level++)
        {
            scores.Add(PlayALevel(play));
            // A single loaded scene means that the level's own scene has been unloaded again.
            play.Until(static () => Scenes.Loaded.Count == 1);
            play.Frame();
            Assert.Equal(ownObjects, Scenes.Active.Roots.Count);
        }
        Assert.Equal(scores, Scenes.FindAll<AssessmentSubLevelHUD>().Select(static card => card.Score!.Value));
        play.Until(static () => IsInMenu);

        // Three levels make only two posts: the verification at the beginning and one with all the
        // results, tied together by the same playID.
        Assert.Equal(2, play.Posts.Count);
        var (verified, posted) = (play.Posts[0]["playParams"], play.Posts[1]["playParams"]);
        Assert.Equal(verified["gameInfo"]["playID"].AsText, posted["gameInfo"]["playID"].AsText);
        Assert.Equal(Code, posted["levelInfo"]["game_mode"].AsText);

        var levels = play.Posts[1]["playData"]["statistics"].Items;
        Assert.Equal([$"{Code}-1", $"{Code}-2", $"{Code}-3"], levels.Select(static level => level["sub_skill"].AsText));
        // The key list is compared whole and in order, so an extra statistic such as
        // criticalAccuracy would fail here. The override test below expects that very key.
        Assert.All(levels, static level => Assert.Equal(["sub_skill", "score", "accuracy", "overshootPercentage", "undershootPercentage"], level.Keys));
        Assert.Equal((scores.Sum(), true, false), (Holder.EndStats.score, Holder.EndScene, Holder.PlayWasOffline));
        Assert.Equal(Code, SingletonParameters.Level.game_mode);
    }

    [Fact]
    public void Nobody_pauses_a_level_that_has_ended()
    {
        using var play = new Play(Code);
        PlayALevel(play);

        // PlayALevel returns straight after EndGame, so the key arrives when the session has ended
        // but the assessment has not yet moved on.
        play.Press(Key.Escape);
        play.Frames(3);

        Assert.False(MenuController.Instance!.FullscreenElementVisible);
    }

    [Fact]
    public void A_restart_in_a_later_level_begins_with_the_first()
    {
        using var play = new Play(Code);
        PlayALevel(play);
        // The session is kept so that the wait after the restart can tell when it has been
        // destroyed.
        var second = StartALevel(play);

        play.Press(Key.Escape);
        play.Seconds(0.3);
        play.Click("Restart");
        play.Until(() => !second.IsAlive());
        StartALevel(play);

        // A counter of 0 and the first level's mode show that the run began anew. Two loaded
        // scenes are the assessment and one level, so the abandoned level is not still there.
        Assert.Equal((0, "as-click-wall-2"), (Scenes.Find<AssessmentController>()!.PlayedAssessmentCounter, SingletonParameters.Level.game_mode));
        Assert.Equal(2, Scenes.Loaded.Count);
    }

    [Fact]
    public void A_post_that_fails_still_leads_to_the_results()
    {
        // Removing two of the three levels leaves the first, so one played level completes the
        // assessment.
        using var play = Begin(static levels => levels.RemoveRange(1, 2));
        var score = PlayALevel(play);
        // The service is replaced only after the level, when the verification has already been
        // answered, so it is the final post that gets status 500.
        play.Web.Origin(APIConstants.EndPoints.BackOffice).Service = static _ => Task.FromResult(new WebResponse(500));

        play.Until(static () => IsInMenu);

        play.ExpectError("EndGame request error>> ");
        Assert.Equal((score, true, true), (Holder.EndStats.score, Holder.EndScene, Holder.PlayWasOffline));
    }

    [Fact]
    public void An_override_names_the_levels_and_without_a_list_of_its_name_plays_the_first_unfiltered()
    {
        using var play = Begin(static levels => levels.RemoveRange(1, 2));
        var run = Scenes.Find<AssessmentController>()!;
        // The flag is set before the first level is played. The title then reads Default and the
        // level is reported as as-Clicking-1 with its critical accuracy, yet the post still goes
        // out under the code that was started.
        run._overrideAssessmentMode = true;

        PlayALevel(play);
        Assert.Equal("Default", run._assessmentTitle.Text);
        play.Until(static () => IsInMenu);

        var level = Assert.Single(play.Posts[1]["playData"]["statistics"].Items);
        Assert.Equal(("as-Clicking-1", true), (level["sub_skill"].AsText, level.Has("criticalAccuracy")));
        Assert.Equal(Code, play.Posts[1]["playParams"]["levelInfo"]["game_mode"].AsText);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("../S_Flicking")]
    public void Without_a_level_to_play_it_goes_back_to_the_modes_and_posts_nothing(string? scene)
    {
        using var play = Begin(levels =>
        {
            // Null stands for an assessment without levels. Otherwise the first level names a
            // scene that the catalogue lacks, and only that case is expected to log an error.
            if (scene is null) levels.Clear();
            else levels[0].Parameters.levelInfo.scene = scene;
        });

        play.Until(static () => IsInMenu);

        if (scene is not null) play.ExpectError("is no level of the catalogue");
        // Not even the verification is posted, and the holder reports an exit from play, not an
        // end with results.
        Assert.Equal((0, true, false), (play.Posts.Count, Holder.ExitFromPlay, Holder.EndScene));
    }

    /// <summary>
    /// The setup callback ignores the request and edits the preset's level list in place, before
    /// the assessment reads it.
    /// </summary>
    private static Play Begin(Action<List<RequestParametersPreset>> change) =>
        new(Code, setup: _ => change(Assessment.Presets.Value.AssessmentLevelPresets[0].Object));

    private static GameController StartALevel(Play play)
    {
        // Between levels there may be no controller, or one whose session is over. Asking for
        // NOT_STARTED together with a player picks out the next level once it is ready.
        play.Until(static () => Scenes.Find<GameController>() is { Status: GameStatus.NOT_STARTED, Player: not null });
        var session = play.Session;
        play.Autoplay(Hand.Strong, () => session.Status == GameStatus.STARTED);
        return session;
    }

    /// <summary>Up to its first points.</summary>
    private static int PlayALevel(Play play)
    {
        // The session is ended by hand as soon as it has points, with 20 as the limit for getting
        // them, so a test need not wait for the level's clock. The score is cut to an integer to
        // compare with the cards and the holder.
        var session = StartALevel(play);
        play.Autoplay(Hand.Strong, () => session.Score > 0, atMost: 20);
        session.EndGame(postScore: true);
        return (int)session.Score;
    }
}
