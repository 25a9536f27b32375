/*
 * Drives the settings page with simulated gamepad presses and stick movements, and checks both the
 * stored setting and where the focus ends up. The constructor opens the page with the mouse and
 * only then connects the gamepad, so each test starts on Settings. South enters or confirms and
 * East backs out by one step, which is why the tests also check that the page is still shown. The
 * last two tests build small scenes of their own to check slider speed and grouped navigation.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Records;
using Vantor.UI;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Engine.GamepadButton;

namespace Vantor.Content.Tests;

/// <summary>What a player who has only a gamepad does on a settings page.</summary>
public sealed class GamepadRowsTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly MenuVisit _menu;

    public GamepadRowsTests()
    {
        _menu = new MenuVisit(_folder);
        _menu.Click("Settings");
        _menu.Input.ConnectGamepad(1, "Pad", hasGyroscope: false);
        _menu.Frames();
    }

    public void Dispose()
    {
        // The visit is closed before its folder is removed, because it still uses the files in it.
        _menu.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_slider_is_entered_moved_and_left_without_leaving_the_page()
    {
        // Down reaches the first row and South enters its slider. Until then, sideways movement
        // would not change the value.
        Press(DpadDown, South);
        Push(GamepadAxis.LeftX, 1, seconds: 1);
        Assert.Equal(1.9f, MobileScriptableObjectHolder.Settings.RawSensitivity);
        // A stick that rests a little off its middle moves nothing.
        Push(GamepadAxis.LeftX, -0.1f, seconds: 1);
        // While the slider is entered, Down must not move to another row, and East leaves the
        // slider but not the page. The three values below would show either mistake.
        Press(DpadDown, East);
        Assert.Equal((1.9f, "Sensitivity", UIElementID.MobileMenuSettings), (MobileScriptableObjectHolder.Settings.RawSensitivity, Focus.Selected!.Name, Shown));

        Press(DpadDown, DpadDown, South, South);
        Assert.Equal((1, "Invert Y axis"), (SettingsUtils.InvertedMouse, Focus.Selected.Name));
        // South enters the row, Left picks the other choice, and South confirms it, which turns 1
        // back into 0.
        Press(South, DpadLeft, South);
        Assert.Equal(0, SettingsUtils.InvertedMouse);
    }

    [Fact]
    public void A_list_opens_at_once_and_gives_the_focus_back_to_its_row()
    {
        Press(DpadRight, South);
        Focus.Select(Row<MobileDropdownSetting>("Target effects"));
        // Opens the list, goes one option down and takes it, so the state becomes 1.
        Press(South, DpadDown, South);
        Assert.Equal((1, "Target effects"), (SettingsUtils.HitMissDisplayState, Focus.Selected!.Name));
        // The same way in, but East closes the list without taking the option: the state stays 1
        // and the focus returns to the row.
        Press(South, DpadDown, East);
        Assert.Equal((1, "Target effects", UIElementID.MobileMenuSettings), (SettingsUtils.HitMissDisplayState, Focus.Selected.Name, Shown));
    }

    [Fact]
    public void A_colour_is_mixed_by_stick()
    {
        _menu.Click("Crosshair");
        Focus.Selected = _menu.Interface.FindByText("More colours");
        Press(South, South);
        Push(GamepadAxis.LeftX, 1, seconds: 3);
        // Two steps back, one for each South above, end on the button that opened the picker.
        Press(East, East);
        Assert.Equal((new Color(1, 0, 0), "More colours"), (Scenes.Find<ColorPicker>()!.Color, Focus.Selected!.Name));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void A_plain_slider_moves_as_fast_at_any_frame_rate(int framesPerSecond)
    {
        // A run with a fixed frame time, so that one second is exactly 30 or 240 frames.
        using var run = new TestRun(new RunOptions { FixedFrameTime = 1f / framesPerSecond });
        var slider = new SceneObject().Add<Canvas>().Slider(0, 1, 0);
        slider.Object.Add<ControllerUISlider>();
        Focus.Select(slider);
        run.Frames(2);
        run.Input.SetKey(Key.RightArrow, true);
        run.Seconds(1);
        // Holding the key for a second moves the slider by 0.6 at either rate. A step per frame
        // instead of per second would differ eightfold.
        Assert.Equal(0.6f, slider.Value, 0.001f);
    }

    [Fact]
    public void A_group_leads_where_its_marker_last_did()
    {
        var canvas = new SceneObject().Add<Canvas>();
        var (above, other, marker) = (canvas.Button("Above"), canvas.Button("Other"), canvas.Button("Group"));
        var member = marker.Button("Member");
        member.Navigation = new(NavigationMode.Explicit, Up: marker, Left: other);
        var group = marker.Object.Add<SelectableGroupNavigation>();
        group.Reset();
        // After this call the member's Up and Left both lead to the same button. The group must
        // therefore remember which link stood for its marker, and not recognise it by its target.
        group.SetNavigation(new(NavigationMode.Explicit, Up: other, Left: above));
        group.SetNavigation(new(NavigationMode.Explicit, Up: above));
        // Up follows the marker's latest navigation, while Left, which never pointed to the
        // marker, is untouched.
        Assert.Equal(new(NavigationMode.Explicit, Up: above, Left: other), member.Navigation);
    }

    private void Press(params GamepadButton[] buttons)
    {
        foreach (var button in buttons) _menu.Press(button);
    }

    private void Push(GamepadAxis axis, float deflection, float seconds)
    {
        _menu.Input.SetGamepadAxis(1, axis, deflection);
        _menu.Seconds(seconds);
        // The stick goes back to its middle and a frame passes, so the next press isn't mixed with
        // a movement still going on.
        _menu.Input.SetGamepadAxis(1, axis, 0);
        _menu.Frame();
    }
}
