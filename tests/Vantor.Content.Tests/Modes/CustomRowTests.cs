using Vantor.Content.Modes;
using Vantor.Damage;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

/// <summary>What holds for the rows that each mode offers in custom play.</summary>
public sealed class CustomRowTests
{
    /// <summary>What must hold for a field to matter.</summary>
    private static readonly Dictionary<string, Action<RequestParameters>> _conditions = new()
    {
        [nameof(WeaponInfo.currentAmmo)] = static request => request.levelInfo.withAmmo = true,
        [nameof(TargetInfo.jumpEnabled)] = static request => request.levelInfo.targets[0].targetHP = 1200,
        [nameof(TargetInfo.targetCrouchEnabled)] = static request => request.levelInfo.targets[0].targetHP = 1200,
    };

    public static TheoryData<string> Modes => [.. TrainingModes.Definitions.Where(static mode => mode.Difficulties.Length > 1).Select(static mode => mode.Code)];

    [Theory]
    [MemberData(nameof(Modes))]
    public void A_mode_with_difficulties_has_rows_that_explain_themselves_and_can_be_set_to_each_difficulty(string code)
    {
        var mode = Find(code);
        var medium = mode.Difficulties[1]();
        Assert.NotEmpty(mode.CustomRows);
        Assert.Distinct(mode.CustomRows.Select(static row => row.Label));
        Assert.All(mode.CustomRows, row =>
        {
            Assert.All([row.Label, row.Meaning], static text => Assert.Matches(@"\p{IsArabic}", text.Arabic));
            var value = CustomPlayUtility.ReadField(row.RecordIn(medium), row.Field);
            Assert.True(row.Range is null ? value is bool : value is int or float, $"{row.Field} is no such field.");
            if (row.Range is not var (least, most, step)) return;
            var presets = mode.Difficulties.Select(make => Convert.ToSingle(CustomPlayUtility.ReadField(row.RecordIn(make()), row.Field), null));
            Assert.All([least, most, .. presets], number => Assert.True(
                number >= least && number <= most && MathF.Abs(MathF.IEEERemainder(number, step)) < step / 1000,
                $"{row.Field}: {number} is no step of {step} from {least} to {most}."));
        });
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void Every_row_changes_the_play_and_leaves_it_playable_at_both_its_ends(string code)
    {
        var mode = Find(code);
        var usual = Record(null);
        Assert.All(mode.CustomRows.Select(static row => row.Field), field =>
        {
            var row = mode.CustomRows.Single(row => row.Field == field);
            var condition = _conditions.GetValueOrDefault(field);
            var walks = row.Place == CustomPlace.Player;
            var unchanged = condition is null && !walks ? usual : Record(condition, walks, moments: 60);
            var hasChanged = false;
            foreach (var isHigh in (bool[])[false, true])
            {
                using var play = new CustomSession(mode, walks, request =>
                {
                    condition?.Invoke(request);
                    Set(request, row, isHigh);
                });
                // An end that is Medium's own value plays as Medium does.
                if (play.IsMedium) continue;
                for (var moment = 0; !hasChanged && moment < unchanged.Count && play.Next() is { } state; moment++) hasChanged = state != unchanged[moment];
                play.PlayUntil(() => play.HasScored);
                Assert.True(play.HasScored, $"Nothing is scored at the {(isHigh ? "high" : "low")} end.");
            }
            Assert.True(hasChanged, "The level doesn't read it.");
        });

        List<int> Record(Action<RequestParameters>? change, bool walks = false, int moments = 120)
        {
            using var play = new CustomSession(mode, walks, change);
            List<int> states = [];
            while (states.Count < moments && play.Next() is { } state) states.Add(state);
            return states;
        }
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void With_all_rows_at_one_end_a_session_is_played_to_its_end(string code)
    {
        var mode = Find(code);
        foreach (var isHigh in (bool[])[false, true])
        {
            using var play = new CustomSession(mode, walks: false, request => Array.ForEach(mode.CustomRows, row => Set(request, row, isHigh)));
            play.PlayUntil(static () => false);
            Assert.True(play.HasScored, $"Nothing is scored with all rows at their {(isHigh ? "high" : "low")} end.");
        }
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void The_slowest_weapon_earns_points_from_the_toughest_targets(string code)
    {
        var mode = Find(code);
        var (slow, tough) = (Row(nameof(WeaponInfo.rateOfFire)), Row(nameof(TargetInfo.targetHP)) ?? Row(nameof(LevelInfo.amountOfTargetsInOneDraw)));
        if (slow is null || tough is null) return;
        using var play = new CustomSession(mode, walks: false, request =>
        {
            Set(request, slow, isHigh: false);
            Set(request, tough, isHigh: true);
        });
        play.PlayUntil(static () => false);
        Assert.True(play.Score > 0);

        CustomRow? Row(string field) => mode.CustomRows.FirstOrDefault(row => row.Field == field);
    }

    private static ModeDefinition Find(string code) => TrainingModes.Definitions.Single(mode => mode.Code == code);

    private static void Set(RequestParameters request, CustomRow row, bool isHigh)
    {
        object value = isHigh;
        if (row.Range is var (least, most, step)) value = float.IsInteger(step) ? (int)(isHigh ? most : least) : (object)(isHigh ? most : least);
        CustomPlayUtility.WriteField(row.RecordIn(request), row.Field, value);
    }

    /// <summary>A mode's Custom level in the usual hand. Equal requests give equal plays.</summary>
    private sealed class CustomSession : GameRun
    {
        private const int FramesPerSecond = 20, LongestSeconds = 900;

        private readonly Autoplayer _player;
        private GameController? _session;
        private float? _firstScore;
        private bool _hasHit;
        private int _frames, _framesToWalk;

        /// <param name="walks">The player takes a step aside at the start.</param>
        public CustomSession(ModeDefinition mode, bool walks, Action<RequestParameters>? change)
            : base(new RunOptions { Game = GalleryCatalogue.Korvex, FixedFrameTime = 1f / FramesPerSecond })
        {
            var preset = mode.Presets[^1];
            var before = preset.GetJSON();
            change?.Invoke(preset.Parameters);
            IsMedium = preset.GetJSON() == before;
            Load(mode.CodeOf(Utils.Difficulties.Custom));
            Bus.Listen<DamageInfo>(EventNames.ON_HIT, _ => _hasHit = true);
            var hand = mode == GoFigure.Mode ? Hand.Strong : Hand.Usual; // one triangle with Hard's corners is luck for the usual hand
            (_player, _framesToWalk) = (new(hand), walks ? 4 : 0);
        }

        public bool IsMedium { get; }

        /// <summary>Whether the hand has earned points. Where they are given at the start and only ever fall, a hit counts as that.</summary>
        public bool HasScored { get; private set; }

        public float Score => _session!.Score;

        private bool IsOver => _session is { Status: GameStatus.ENDED };

        /// <summary>Plays a quarter of a second and sums up what can be seen then; none when the session is over.</summary>
        public int? Next()
        {
            var end = _frames + FramesPerSecond / 4;
            PlayUntil(() => _frames == end);
            if (IsOver) return null;
            var state = new HashCode();
            foreach (var solid in Scenes.FindAll<Collider>()) state.Add(solid.Bounds);
            foreach (var label in Scenes.FindAll<Label>()) state.Add(label.Text);
            state.Add(Scenes.FindAll<Renderer>().Count);
            foreach (var image in Scenes.FindAll<Image>()) state.Add(image.FillAmount);
            return state.ToHashCode();
        }

        public void PlayUntil(Func<bool> isEnough)
        {
            while (!IsOver && !isEnough()) Advance();
        }

        private void Advance()
        {
            Assert.True(++_frames < LongestSeconds * FramesPerSecond, "The session doesn't end.");
            _player.Play();
            if (_firstScore is not null && _framesToWalk > 0) Input.SetKey(Key.D, --_framesToWalk > 0);
            Frame();
            _session ??= Scenes.Find<GameController>();
            if (_session is not { Status: not GameStatus.NOT_STARTED }) return;
            _firstScore ??= _session.Score;
            HasScored |= _session.Score > _firstScore || (_firstScore > 0 && _hasHit);
        }
    }
}
