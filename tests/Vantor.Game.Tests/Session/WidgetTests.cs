/*
 * Drives the widgets of menus and play on one canvas and checks what their labels show. A test
 * adds a widget to the shared canvas object, wires its fields to fresh labels from the Label
 * helper, lets simulated time pass where the widget moves or counts, and reads text, colour,
 * offset or active state back. The labels have a font size of 20, on which the expected size tags
 * depend.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Game.Tests.Session;

public sealed class WidgetTests : IDisposable
{
    private readonly Stage _stage = new();
    /// <summary>
    /// Field initializers run in the order they are written, so the stage above already exists when
    /// this scene object is made.
    /// </summary>
    private readonly Canvas _canvas = new SceneObject("Canvas").Add<Canvas>();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Unlike rounded text, the decimals here are cut: 1.999 gives 1.99. The size tag is the
    /// label's 20 times the suffix scale, so 0.7 gives 14 and 0.666 gives 13.32. The x of Multiply
    /// is set at 13.32 although its row has the scale 0.7, so it does not follow that scale.
    /// </summary>
    [Theory]
    [InlineData("1<size=14>.99</size>|S", 1.999f, 2, StatistickType.Time)]
    [InlineData("45<size=14>.1</size>|%", 45.1f, 1, StatistickType.Procentile)]
    [InlineData("45<size=13.32> 50</size>|%", 45.5f, 2, StatistickType.Procentile, ProcentileType.None, TimeUnitType.None, 0.666f)]
    [InlineData("422|MS", 0.422f, 0, StatistickType.Time, ProcentileType.None, TimeUnitType.Millieseconds)]
    [InlineData("<size=13.32>x</size> 3|%", 3f, 0, StatistickType.Procentile, ProcentileType.Multiply)]
    [InlineData("88|%", 12f, 0, StatistickType.Procentile, ProcentileType.Inverted)]
    [InlineData("14 200|", 14200f, 0, StatistickType.Default)]
    [InlineData("7|m", 7f, 0, StatistickType.Custom)]
    [InlineData("–|", null, 0, StatistickType.Time)]
    public void A_menu_cell_cuts_its_decimals_and_sets_them_smaller(string text, float? value, int precision, StatistickType type,
        ProcentileType percentile = ProcentileType.None, TimeUnitType unit = TimeUnitType.Seconds, float scale = 0.7f)
    {
        var (figure, suffix) = (Label(), Label());
        var cell = _canvas.Object.Add<StatsHolder>(holder => (holder._valueText, holder._suffixText, holder._suffixScale) = (figure, suffix, scale));
        (cell.StatType, cell.ProcentileType, cell.TimeType, cell.Precision) = (type, percentile, unit, precision);
        if (type == StatistickType.Custom) (cell.UseSuffix, cell.SuffixString) = (true, "m");
        // The value goes in last, once kind, unit, precision and suffix stand. The text is read
        // with no frame in between, so the setter itself has to write it.
        cell.Value = value;
        // A suffix label that is switched off counts as empty, which is what the rows for plain
        // and missing values expect after the bar.
        Assert.Equal(text, $"{figure.Text}|{(suffix.Object.ActiveSelf ? suffix.Text : "")}");
    }

    [Fact]
    public void An_inverted_figure_is_compared_as_it_is_shown()
    {
        var difference = Label();
        var cell = _canvas.Object.Add<StatsHolder>(holder => holder._differenceText = difference);
        // 12 is shown as 88 and 15 would be shown as 85, so the difference reads +3. Taken from
        // the raw values it would be -3.
        cell.Settings = new StatsUiSettings("", "key", 12, 0, StatistickType.Procentile, ProcentileType.Inverted);
        cell.Compare(15);
        Assert.Equal("+3", difference.Text);
    }

    [Fact]
    public void A_counter_that_jumps_goes_on_counting_what_was_left()
    {
        var text = Label();
        var counter = _canvas.Object.Add<NumberCounter>(c => (c._numberText, c._stringFormat) = (text, "0"));
        counter.SetNumber(100, count: true);
        _stage.Seconds(0.5);
        // Half a second has brought the count from 0 to 50. The jump adds 10 to what is shown,
        // giving 60, and the 50 still to come are counted afterwards up to 110.
        counter.AddToNumber(10, count: false);
        Assert.Equal("60", text.Text);
        _stage.Seconds(1);
        Assert.Equal(("110", false), (text.Text, counter.IsCounting));
    }

    [Fact]
    public void The_frame_counter_s_average_is_right_from_its_first_second()
    {
        var (rate, time) = (Label(), Label());
        var element = _canvas.Object.Add<UIElement>(e => e._autoRegister = false);
        _canvas.Object.Add<FPSCounter>(counter => (counter._self, counter._fpsText, counter._msText) = (element, rate, time));
        // Just past one second, so the average is read after its first full second. An average
        // that started out with empty samples would fall below 60.
        _stage.Seconds(1.1);
        Assert.Equal(("60 FPS - [AVG: 60 FPS]", $"{16.67:F2}"), (rate.Text, time.Text));
    }

    [Fact]
    public void A_notice_fades_unless_it_is_told_not_to()
    {
        var (title, score) = (Label(), Label());
        var indicator = _canvas.Object.Add<UIDirectionIndicator>(i =>
            (i._leftCanvas, i._rightCanvas, i._titleCanvas, i._scoreCanvas, i._modeCanvas) = (Label(), Label(), title, score, Label()));
        indicator.ToggleTitleDisplay("GO!");
        indicator.ToggleScoreDisplay(80);
        // With its fading off the title is gone by 1.2 seconds, while the score is still active
        // then and partly transparent. The score goes too within the next two seconds.
        indicator.TitleFadeOut = false;
        _stage.Seconds(1.2);
        Assert.Equal((false, true), (title.Object.ActiveSelf, score.Object.ActiveSelf));
        Assert.InRange(score.Color.A, 0.5f, 0.9f);
        _stage.Seconds(2);
        Assert.False(score.Object.ActiveSelf);
    }

    [Fact]
    public void A_widget_slides_against_a_turn_and_comes_home()
    {
        // The swivel is given a plate and a delay but no camera, so this tagged one is what it has
        // to find.
        var camera = new SceneObject { Tag = Camera.MainTag }.Add<Camera>();
        var plate = Label().Rect;
        plate.Object.Add<UiCameraSwivel>(swivel => (swivel._canvas, swivel._lerpDelay) = (plate, 0.1f));
        for (var i = 0; i < 30; i++)
        {
            camera.Transform.Rotate(Vector3.UnitY, 1);
            _stage.Frame();
        }
        // The range is loose because the offset lags behind the turn and is still moving. The sign
        // is what matters first: a turn by a positive angle pushes the plate to negative X.
        Assert.InRange(plate.Offset.X, -35, -20);
        _stage.Seconds(1);
        Assert.Equal(0, plate.Offset.X, 0.01f);
    }

    [Fact]
    public void A_combo_shows_from_its_third_kill_until_it_runs_out()
    {
        var (text, player) = (Label(), new SceneObject { Layer = GameLayers.Player }.Transform);
        var tracker = _canvas.Object.Add<ComboTracker>();
        var animator = _canvas.Object.Add<Animator>(a => a.Graph = new AnimationGraph().Triggers("Start", "Add", "Stop").Add("Rest"));
        _canvas.Object.Add<ComboDisplay>(display => (display._comboTracker, display._countText, display._animator) = (tracker, text, animator));
        _stage.Frame();
        var seen = new List<string>();
        // The third hit comes from an object that is not on the player's layer and must not count,
        // so the text stays at x0 until the fourth hit, the player's third. That one comes 4
        // seconds after the player's second and still continues the combo.
        foreach (var source in new[] { player, player, text.Transform, player, player })
        {
            Bus.Send(EventNames.ON_HIT, new DamageInfo(1, null, source, default, default, null, default) { IsLethal = true });
            _stage.Seconds(2);
            seen.Add(text.Text);
        }
        // Together with the 2 seconds already waited, this makes 5.1 seconds since the last kill,
        // by which time the combo has run out.
        _stage.Seconds(3.1);
        Assert.Equal(["x0", "x0", "x0", "x3", "x4", "ZERO"], [.. seen, text.Text]);
    }

    [Fact]
    public void Lines_of_the_game_over_canvas_count_from_one()
    {
        var (title, content) = (Label(), Label());
        var menu = new SceneObject().Add<GameOverMenu>(m => (m._gameOverCanvas, m._lines) = (_canvas.Object, [new(title, content), new(title, null)]));
        for (var line = 0; line <= 3; line++) menu.SetLine(line, $"Title {line}", $"{line}");
        Assert.Equal(("Title 1", "1", false), (title.Text, content.Text, _canvas.Object.ActiveSelf));
    }

    private Label Label() => _canvas.Label("", TextStyle.Default with { Size = 20 });
}
