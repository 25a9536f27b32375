using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Session;
using static Vantor.Records.MobileGameRunTimeScriptableObject;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

/// <summary>What holds for each mode that the menu lists.</summary>
public sealed class EveryModeTests
{
    public static TheoryData<string> Modes => [.. TrainingModes.Definitions.Select(static mode => mode.Code)];

    public static TheoryData<string> Codes => [.. TrainingModes.Definitions.SelectMany(static mode => mode.Codes.Take(3))];

    [Theory]
    [MemberData(nameof(Codes))]
    public void It_is_played_to_its_end_with_its_targets_in_sight_and_measures_what_its_results_show(string code)
    {
        var mode = Find(code[..^2]);
        // The hardest difficulty in the narrowest view, the easiest in the widest.
        SightWatcher sight = code == mode.Codes.Take(3).Last() ? new(40, 960, 720) : code.EndsWith('2') ? new(60, 1280, 720) : new(90, 1680, 720);
        sight.TargetsTakeCover = mode == BombSite.Mode;

        var trial = Trial.Play(code, Hand.Usual, watcher: sight);

        Assert.True(sight.Appeared >= Math.Max(trial.Kills, 1), "Some of its targets went unwatched.");
        Assert.Empty(sight.Faults);
        Assert.False(sight.HasReloaded && mode.Skill is Utils.TrainingSkills.Clicking or Utils.TrainingSkills.Flicking, "A reload interrupts it.");
        Assert.True(trial.Stats.score > 0, "It gave no score.");
        Assert.True(trial.AllocatingShare < 0.5f, $"A steady frame must allocate nothing, but {trial.AllocatingShare:P0} of all frames do.");
        Assert.InRange(mode.Statistics.Length, 0, 7);
        // The results page shows the service's answer, and the end statistics when there is none: both must say the same.
        var posted = trial.Posted.Select(Read).ToList();
        foreach (var key in mode.Statistics)
        {
            var (own, served) = (trial.Stats.ValueOf(key), posted.Average(session => session.ValueOf(key)));
            if (key == StatKeys.AvgCorrectionTime && (own, served) is ( < 0, < 0) && code.EndsWith('1')) continue; // an easy target may never be lost
            Assert.True(own >= 0 && float.IsFinite(own), $"It shows \"{key}\" without measuring it.");
            Assert.True(MathF.Abs(own - served) <= own / 100, $"\"{key}\" is {own} in its end statistics and {served} in its post.");
        }
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void It_has_its_texts_in_every_language_and_a_preview(string code)
    {
        var mode = Find(code);
        Assert.All([mode.Name, mode.Targets, mode.Scoring], static text =>
        {
            Assert.Matches("[A-Za-z]", text.English);
            Assert.Matches(@"\p{IsArabic}", text.Arabic);
        });
        Assert.Single(TrainingModes.Definitions, other => other.Preview.Name == mode.Preview.Name);

        using var play = new Play(mode.Preview.Name);
        Assert.NotNull(Scenes.Find<Camera>());
        Assert.All(mode.MakeData().StatTypePresets.Where(static shown => shown.UseStats), static shown => Assert.NotNull(shown.TitleReference));
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void It_stands_still_while_paused_and_can_be_started_anew(string code)
    {
        using var play = new Play(Find(code).Codes.Take(2).Last());
        play.Until(static () => Scenes.Find<GameController>() is { Player: not null });
        var scoreAtStart = play.Session.Score;
        var first = PlayForAWhile();
        var playedAs = SingletonParameters.Level.game_mode;

        Pause();
        var paused = State();
        play.Seconds(3);
        Assert.Equal(paused, State());
        play.Click("Continue");
        play.Until(static () => Time.Scale > 0 && Pointer.IsCaptured, atMost: 1);

        Pause();
        play.Click("Restart");
        play.Until(() => Scenes.Find<GameController>() is { Player: not null } session && session != first);
        Assert.Equal((GameStatus.NOT_STARTED, scoreAtStart, playedAs), (play.Session.Status, play.Session.Score, SingletonParameters.Level.game_mode));
        PlayForAWhile();

        GameController PlayForAWhile()
        {
            play.Autoplay(Hand.Usual, static () => Scenes.Find<GameController>() is { Status: GameStatus.STARTED }, atMost: 20);
            var end = Time.Now + 6;
            play.Autoplay(Hand.Usual, () => Time.Now >= end);
            Assert.Equal(GameStatus.STARTED, play.Session.Status);
            return play.Session;
        }

        void Pause()
        {
            play.Press(Key.Escape);
            play.Seconds(0.3);
        }

        string State() => play.Session.GetStatsAsJSONObject() + string.Concat(
            Scenes.FindAll<Collider>().Where(static solid => solid.Object.Layer == GameLayers.Target).Select(static target => target.Transform.Position));
    }

    private static ModeDefinition Find(string code) => TrainingModes.Definitions.Single(mode => mode.Code == code);

    /// <summary>As the service does, which knows one statistic by two names.</summary>
    private static MobileUserStats Read(JsonNode posted)
    {
        if (posted.Has(StatKeys.AvgCorrectionTime)) posted["avgCorrectingTime"] = posted[StatKeys.AvgCorrectionTime];
        Assert.True(Json.TryRead<MobileUserStats>(posted.Write(), out var stats), $"The service can't read {posted.Write()}.");
        return stats;
    }
}
