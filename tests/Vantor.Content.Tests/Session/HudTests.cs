/*
 * Checks what the player reads on the screen during a session: the statistics cells, the marks
 * that show where a hit came from, and the count of kills in a row. Hits and misses are sent over
 * the bus without firing, while statistics are given straight to the panel. Frames or seconds then
 * pass where the display needs them, and the tests read labels and images rather than inner state.
 * Text finds a label by the name of its object, and Values lists what the visible cells show.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Records;
using static Vantor.Records.StatsUiSettings;
using static Vantor.Session.HitIndicatorUI;

namespace Vantor.Session.Tests;

public sealed class HudTests : IDisposable
{
    private readonly Play _play = new("S_Practice");

    public HudTests() => _play.Frames(2);

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_statistic_keeps_its_cell_and_shows_the_newest_value()
    {
        Hud.SetActive(UIElementID.StatsUI, true);
        _play.Frames(1);
        var panel = Scenes.Find<StatsUI>()!;
        // Clears what the level itself put on the panel, so that the cells hold this test's
        // statistics alone.
        panel.ClearAllStats();
        panel.AddStat(Statistic("score"), StatsUI.StatLocation.LeftCenter);
        // The score already has the left cell, so this second request changes nothing and the main
        // cell stays free for the targets.
        panel.AddStat(Statistic("score"), StatsUI.StatLocation.MainCenter);
        panel.AddStat(Statistic("targets"), StatsUI.StatLocation.MainCenter);
        panel.AddStat(Statistic("killTime"), StatsUI.StatLocation.LeftSide);
        panel.UpdateStat("score", 10, instantUpdate: false);
        panel.UpdateStat("score", 1200, instantUpdate: false);
        panel.UpdateStat("targets", 3, instantUpdate: false);
        // No cell has this key, and the update must pass without an effect.
        panel.UpdateStat("unheard", 4, instantUpdate: false);

        // What was gained stands beside the crosshair for a moment; the score follows.
        _play.Frames(1);
        Assert.Equal("+1 200", Text("Gain"));
        // The targets show their value at once, while the score still stands at 0 until its gain
        // has been shown.
        Assert.Equal(["0", "3", "0"], Values(panel));
        _play.Seconds(0.5);
        Assert.Equal(["1 200", "3", "0"], Values(panel));

        // The player may want less on the screen, and cells without a statistic never show.
        SettingsUtils.HUDVisibilityState = 1;
        _play.Frames(2);
        // In this state the main cell stays and those beside it go.
        Assert.Equal(["3"], Values(panel));
        SettingsUtils.HUDVisibilityState = 0;
        _play.Frames(2);
        panel.RemoveStat("killTime");
        // Back in state 0 the score returns with its value, and the cell of the removed statistic
        // is gone.
        Assert.Equal(["1 200", "3"], Values(panel));

        panel.ClearAllStats();
        // In this game mode the side cell stays hidden even when it is given a statistic.
        SingletonParameters.Level.game_mode = "AS-Clicking";
        panel.AddStat(Statistic("killTime"), StatsUI.StatLocation.LeftSide);
        Assert.Empty(Values(panel));
    }

    [Theory]
    [InlineData(0, HitDirection.Top)]
    [InlineData(90, HitDirection.Right)]
    [InlineData(180, HitDirection.Bottom)]
    [InlineData(-90, HitDirection.Left)]
    [InlineData(45, HitDirection.TopRight)]
    [InlineData(-140, HitDirection.BottomLeft)]
    public void The_player_sees_from_where_a_hit_came(float degreesToTheRight, HitDirection expected)
    {
        var player = Scenes.FindByTag(Tags.Player)!.Transform;
        // The view is turned away from its starting direction first, so the marks have to go by
        // the view and not by the axes of the world.
        _play.Run.Input.MoveMouse(new(700, 250));
        _play.Frames(2);
        var view = Camera.Main!.Transform;
        var source = new SceneObject("Enemy").Transform;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, degreesToTheRight * Maths.DegreesToRadians);
        // The forward direction is flattened, so looking up or down does not lift the enemy off
        // the player's level.
        source.Position = player.Position + Vector3.Transform(view.Forward.Flattened(), turn) * 8;
        Bus.Send(EventNames.ON_HIT, new DamageInfo(10, player, source, default, default, null, DamageInfo.DamageEffectType.PIERCING));

        var indicators = Scenes.Find<HitIndicatorUI>()!.hitIndicators;
        // A lazy query that reads the images again whenever it is enumerated. That is why the same
        // variable can show one mark now and none 2.1 seconds later.
        var shown = Enum.GetValues<HitDirection>().Where(direction => indicators[(int)direction].Img.Enabled);
        Assert.Equal([expected], shown);
        _play.Seconds(2.1);
        Assert.Empty(shown);
    }

    [Fact]
    public void Kills_in_a_row_are_counted_until_a_miss_or_a_pause()
    {
        var player = Scenes.FindByTag(Tags.Player)!.Transform;
        Kill(2);
        // Two kills are not yet a row. The count appears with the third, and then includes the
        // first two.
        Assert.Equal("x0", Text("Count"));
        Kill(1);
        Assert.Equal("x3", Text("Count"));
        // The pause allowed is about five seconds: 4.9 keeps the row going to x4, and 5.1 further
        // down ends it.
        _play.Seconds(4.9);
        Kill(1);
        Assert.Equal("x4", Text("Count"));
        Bus.Send(EventNames.ON_MISS, new MissInfo(player, null));
        _play.Frames(1);
        Assert.Equal("ZERO", Text("Count"));
        Kill(3);
        _play.Seconds(5.1);
        Assert.Equal("ZERO", Text("Count"));

        void Kill(int count)
        {
            // One frame passes after each kill, so they arrive one by one and the label is up to
            // date on return.
            for (; count > 0; count--)
            {
                Bus.Send(EventNames.ON_HIT, new DamageInfo(10, null, player, default, default, null, DamageInfo.DamageEffectType.PIERCING) { IsLethal = true });
                _play.Frames(1);
            }
        }
    }

    /// <summary>
    /// The key also serves as the second argument, since these tests tell statistics apart by key
    /// alone.
    /// </summary>
    private static StatsUiSettings Statistic(string key) => new(key, key, 0, 0, StatistickType.Default, ProcentileType.None);

    /// <summary>
    /// Hidden labels are searched too. Single throws when no label or more than one has the name,
    /// so a doubled object would fail the test.
    /// </summary>
    private static string Text(string name) => Scenes.FindAll<Label>(includeInactive: true).Single(label => label.Object.Name == name).Text;

    /// <summary>
    /// The order is fixed as left, main, right and side, whatever the order of adding. Hidden cells
    /// are left out, so the length of the result tells how many are visible.
    /// </summary>
    private static string[] Values(StatsUI panel) => [.. new[] { panel.LeftCenterStat, panel.MainCenterStat, panel.RightCenterStat, panel.LeftSideStat }
        .Where(static cell => cell.Object.ActiveInHierarchy).Select(static cell => cell._statsSettings._valueText!.Text)];
}
