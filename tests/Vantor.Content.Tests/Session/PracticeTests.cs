/*
 * Plays the S_Practice level through the Play harness and checks how a session ends: by its
 * twentieth kill, by its clock, or with a result that fails to reach the service. A test fires
 * once to start the countdown, moves time on with Seconds, Frames or Until, and then reads the
 * session, the active scene and the MobileScriptableObjectHolder singleton. Ask fetches scores
 * back through the same API calls, so what the service holds is compared with what the game
 * remembers. The last test measures allocations during play.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Session.Tests;

public sealed class PracticeTests
{
    /// <summary>
    /// Seconds from the first shot until play begins, and from the end of play until the status is
    /// ENDED. With a minute of play between them the clock test expects 3 + 60 + 1 = 64.
    /// </summary>
    private const float Countdown = 3, Landing = 1;

    /// <summary>The level has none that the service would keep results of.</summary>
    private const string Code = "qp-click-wall-1";

    [Fact]
    public void Twenty_kills_end_the_session_and_the_service_knows_its_result()
    {
        // Disposed at the end of the test, as each test needs a level of its own.
        using var play = new Play("S_Practice");
        var ends = 0;
        Bus.Listen<int>(EventNames.ON_END_GAME, _ => ends++);
        var session = play.Session;
        SingletonParameters.Level.game_mode = Code;

        play.Fire();
        play.Seconds(Countdown + 0.1);
        for (var kill = 0; kill < 19; kill++) Kill();
        // The mouse moves off the target so that the next shot misses. That makes 21 shots for 20
        // kills, an accuracy of 95.24.
        play.Run.Input.MoveMouse(new(0, 900));
        play.Frames(3);
        play.Fire();
        Kill();
        // The weapon is locked: a shot counts no more and ends nothing again.
        play.Fire();
        play.Until(() => session.Status == GameController.GameStatus.ENDED, atMost: Landing);
        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);
        play.Seconds(3);

        Assert.Equal(1, ends);
        var holder = MobileScriptableObjectHolder.Instance!;
        Assert.True(holder is { EndScene: true, PlayWasOffline: false });
        var last = Ask(play, MobileAPIHelper.RequestLastScore);
        Assert.Equal(APIStatus.GotPost, holder.MobileGameRunTimeData.APIstatus);
        // One miss; the score is the geometric mean of kills and accuracy.
        Assert.Equal(100f * 20 / 21, last!.user.accuracy, 0.001f);
        // With 20 kills and an accuracy of 95.24 this is 100 * sqrt(1904.8), rounded to 4364.
        Assert.Equal((int)MathF.Round(100 * MathF.Sqrt(20 * last.user.accuracy)), last.user.score);
        Assert.Equal(last.user.score, holder.EndStats.score, 1f);
        Assert.Equal(last.user.accuracy, holder.EndStats.accuracy, 0.001f);
        Assert.InRange(last.user.avgTimeToTarget, 0.01f, 0.5f);
        Assert.InRange(last.user.firstShotAccuracy, 80, 99.9f);

        // Takes aim anew each time, since the target before is gone. Twenty calls take about 4
        // seconds, well within the minute of play.
        void Kill()
        {
            play.Aim();
            play.Fire();
            play.Seconds(0.2);
        }
    }

    /// <summary>
    /// Pauses after 1 and 2.5 seconds fall into the countdown, one after 30 into play; null plays
    /// through without any.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(1.0)]
    [InlineData(2.5)]
    [InlineData(30.0)]
    public void The_clock_runs_out_after_a_minute_of_play_whenever_the_game_was_paused(double? pausedAfter)
    {
        using var play = new Play("S_Practice");
        var begins = 0;
        Bus.Listen<int>(EventNames.ON_BEFORE_GAME_START, _ => begins++);
        var session = play.Session;
        play.Fire();
        var start = Time.Now;
        if (pausedAfter is { } seconds)
        {
            play.Seconds(seconds);
            play.Press(Key.P);
            // These seven seconds must not count: the expected total is 64 with or without them.
            play.Seconds(7);
            play.Press(Key.P);
        }
        play.Until(() => session.Status == GameController.GameStatus.ENDED, atMost: 70);

        Assert.Equal(Countdown + 60 + Landing, Time.Now - start, 0.1);
        Assert.Equal(1, begins);
    }

    /// <summary>
    /// Status 0 stands for no connection. An empty body counts as a failure even with status 200,
    /// while any text such as "ok" passes here as arrived.
    /// </summary>
    [Theory]
    [InlineData(0, "", true)]
    [InlineData(500, "<html>Sorry</html>", true)]
    [InlineData(200, "", true)]
    [InlineData(200, "ok", false)]
    public void A_result_that_did_not_arrive_makes_the_play_an_offline_one(int status, string text, bool isOffline)
    {
        using var play = new Play("S_Practice");
        // Routed before the session ends, because ending it posts the result.
        play.Run.Web.Route(APIConstants.EndPoints.BackOffice, _ => status == 0 ? WebResponse.Unreachable("No network") : new WebResponse(status, text));
        play.Session.EndGame(true);
        play.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);

        Assert.Equal(isOffline, MobileScriptableObjectHolder.Instance!.PlayWasOffline);
        Assert.Null(Ask(play, MobileAPIHelper.RequestBestScore));
    }

    [Fact]
    public void A_steady_frame_of_a_session_makes_no_garbage()
    {
        using var play = new Play("S_Practice");
        play.Fire();
        play.Seconds(Countdown + 11); // by now the clock has shown every figure once
        Assert.Equal(0, Garbage.Of(() => play.Seconds(3)));
    }

    /// <summary>
    /// Runs a score request as a step of the holder and plays on until its callback has come. A
    /// separate flag marks the answer, since null is itself a valid one: no score.
    /// </summary>
    private static MobileScoreData? Ask(Play play, Func<string, string, Action<MobileScoreData?>, IEnumerator<Wait>> request)
    {
        MobileScoreData? answer = null;
        var isAnswered = false;
        var player = AuthenticationUtility.GetUserID()!;
        MobileScriptableObjectHolder.Instance!.StartStep(request(player, Code, data => (answer, isAnswered) = (data, true)));
        // The callback must not run within the call that starts the request.
        Assert.False(isAnswered);
        play.Until(() => isAnswered);
        return answer;
    }
}
