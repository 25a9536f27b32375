using System.Numerics;
using Vantor.Battle;
using Vantor.Damage;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Gallery;

/// <summary>Measures more of a <see cref="Trial"/> than its results. What it allocates is not counted.</summary>
public interface ITrialWatcher
{
    /// <summary>Before the level is loaded.</summary>
    void Prepare();

    /// <summary>After each frame of a running session.</summary>
    void Look(GameController session);
}

/// <summary>One play of a mode by the scripted player, from its start to its end and without drawing: for tests and tuning.</summary>
public sealed class Trial : IEventWatcher
{
    private readonly List<string> _errors = [];
    private readonly List<JsonNode> _posted = [];
    private int _frames, _allocatingFrames, _hits;

    private Trial()
    {
    }

    /// <summary>The end statistics. Where a mode has an end of its own they are read from <see cref="Posted"/>, with the scores added up.</summary>
    public MobileUserStats Stats { get; private set; } = new();

    /// <summary>The statistics of each session as the service gets them: one, but for an assessment.</summary>
    public IReadOnlyList<JsonNode> Posted => _posted;

    /// <summary>How long the sessions ran.</summary>
    public double Seconds { get; private set; }

    /// <summary>The score in the first frame of play.</summary>
    public float InitialScore { get; private set; }

    /// <summary>The largest number that every change of the score was a multiple of.</summary>
    public int ScoreStep { get; private set; }

    /// <summary>How long it stayed at that.</summary>
    public double SecondsToScore { get; private set; }

    public int Kills { get; private set; }

    /// <summary>What the score was earned with: the kills; where nothing is killed the hits, and without those the rounds.</summary>
    public int Targets { get; private set; }

    /// <summary>The share of the sessions' frames in which memory was allocated.</summary>
    public float AllocatingShare => (float)_allocatingFrames / Math.Max(_frames, 1);

    /// <summary>A large figure gives away a mesh, a sound or a pool that is made in the middle of play.</summary>
    public long MostBytesInAFrame { get; private set; }

    /// <param name="level">A full code such as "qp-flick-spheres-2", or any level's name.</param>
    /// <param name="asBattle">With a battle's rules and its weapon at the first level, but no opponent.</param>
    /// <param name="watcher">Sets the run up, and looks at every frame of play.</param>
    /// <exception cref="InvalidOperationException">An error was logged, or the play did not end.</exception>
    public static Trial Play(string level, Hand hand, uint seed = 1, int framesPerSecond = 60, bool asBattle = false, ITrialWatcher? watcher = null)
    {
        var trial = new Trial();
        using (var run = new Run(new RunOptions
        {
            Game = GalleryCatalogue.Korvex,
            Seed = seed,
            FixedFrameTime = 1f / framesPerSecond,
            Language = "en",
            Script = Script.Autoplay(hand),
            LogListener = trial.Record,
        }))
        {
            run.EventWatcher = trial;
            watcher?.Prepare();
            if (asBattle) LoadAsBattle(level);
            else Scenes.Load(level);
            trial.Watch(run, watcher);
        }
        if (trial._errors.Count == 0) return trial;
        throw new InvalidOperationException($"{level}, {hand}, seed {seed}, {framesPerSecond} frames a second: {trial._errors[0]}");
    }

    void IEventWatcher.Sent<T>(string name, T payload)
    {
        if (name != EventNames.ON_HIT || payload is not DamageInfo { EffectType: not DamageInfo.DamageEffectType.ENVIRONMENT } hit) return;
        _hits++;
        if (hit.IsLethal) Kills++;
    }

    private static void LoadAsBattle(string code)
    {
        var holder = MobileScriptableObjectHolder.Instance!;
        var (skill, mode, difficulty) = holder.MobilePresets.FindPreset(code)!.Value;
        SingletonParameters.Instance.SetParameters(holder.MobileBattleWeapons!.GetBattleReadyGameModeParameters(new(mode, skill), (int)difficulty));
        Scenes.Load(SingletonParameters.Level.scene).Completed.Add(static _ => BattleModeController.ApplyRules(Scenes.Find<GameController>()!));
    }

    private void Watch(Run run, ITrialWatcher? watcher)
    {
        var holder = MobileScriptableObjectHolder.Instance!;
        var before = holder.EndStats;
        var script = run.Script!;
        Func<string>? post = null; // of the session that ran in the last frame
        while (!script.IsOver && _errors.Count == 0)
        {
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            run.Frame();
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            var session = (script.Autoplayer as Autoplayer)?.Session;
            if (session is { Status: GameController.GameStatus.STARTED } && !script.IsOver)
            {
                (Seconds, _frames) = (Seconds + run.Clock.ScaledDelta, _frames + 1);
                if (_frames == 1) InitialScore = session.Score;
                if (session.Score == InitialScore) SecondsToScore = Seconds;
                ScoreStep = (int)BigInteger.GreatestCommonDivisor(ScoreStep, (int)session.Score - (int)InitialScore);
                if (allocated > 0) _allocatingFrames++;
                MostBytesInAFrame = Math.Max(MostBytesInAFrame, allocated);
                post ??= session.GetStatsAsJSONObject;
                watcher?.Look(session);
            }
            else if (post is not null)
            {
                _posted.Add(JsonNode.Parse(post()));
                post = null;
            }
        }
        Targets = Kills > 0 ? Kills : _hits > 0 ? _hits : SingletonParameters.Level.numberOfDraws;
        if (script.Trouble is { } trouble) _errors.Add(trouble);
        Stats = holder.EndStats != before ? holder.EndStats : ReadPosted();
    }

    private MobileUserStats ReadPosted()
    {
        if (_posted.Count == 0 || !Json.TryRead<MobileUserStats>(_posted[^1].Write(), out var stats)) return new();
        stats.score = (int)_posted.Sum(static session => session[StatKeys.Score].AsFloat);
        return stats;
    }

    private void Record(LogLevel level, string text)
    {
        if (level == LogLevel.Error) _errors.Add(text);
    }
}
