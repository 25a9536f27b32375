using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.UI;

namespace Vantor.Content.Pages;

/// <summary>What a slider's number field shows.</summary>
internal enum NumberForm { Plain, Whole, Percent }

/// <summary>The rows of settings pages. Each call adds one line to a list; what it shows and changes is bound to it afterwards.</summary>
internal static class SettingRows
{
    /// <summary>The left one of a tab's two lists. It scrolls when it is longer than the page.</summary>
    public static Column LeftList(this Widget tab, float top = 84) => tab.SettingList(40, 616, top, bottom: 688);

    /// <summary>The right one, which leaves room for the page's buttons.</summary>
    public static Column RightList(this Widget tab) => tab.SettingList(696, 544, top: 84, bottom: 616);

    /// <summary>The name of the settings that follow.</summary>
    public static void Heading(this Column list, string text) =>
        list.Label(text, Styles.CaptionStrong.In(Palette.Text3)).Height(40).VerticalAlign = 0.75f;

    /// <summary>A slider with a field for its number.</summary>
    public static SliderSetting Number(this Column list, string name, float from, float to, float step, NumberForm form = NumberForm.Plain)
    {
        var row = list.SettingRow(name);
        var slider = row.Slider(from, to, from, wholeNumbers: form == NumberForm.Whole);
        (slider.Step, slider.Navigation) = (step, Navigation.None);
        var field = row.NumberField();
        var number = row.Widget<SliderSetting>(widget =>
        {
            (widget._slider, widget.InputField, widget._toggleCanvases) = (slider, field, [slider.Object, field.Object]);
            (widget.IsInteger, widget.IsProcentile) = (form == NumberForm.Whole, form == NumberForm.Percent);
        });
        // A tap on a key, about a tenth of a second, is one step.
        row.Object.Add<ControllerUISettingSlider>(stick => stick._speed = Math.Clamp((int)((to - from) / step / 10), 2, 10));
        return number;
    }

    public static MobileToggleSetting Switch(this Column list, string name)
    {
        var row = list.SettingRow(name);
        var (pill, off, on) = row.SwitchButtons();
        off.Navigation = on.Navigation = Navigation.None;
        var toggle = row.Widget<MobileToggleSetting>(widget =>
        {
            (widget._enableButton, widget._disableButton, widget._toggleCanvases) = (on, off, [pill.Object]);
            (widget._highlightColor, widget._defaultColor, widget._backgroundColor) = (Palette.Go, Palette.Hover, Palette.Hover.WithAlpha(0));
            (widget._textDefaultColor, widget._textIdleColor) = (Palette.Ink, Palette.Text3);
        });
        return toggle.Sets(toggle, static (toggle, _) => toggle.SumbitSettings());
    }

    /// <summary>A switch that keeps its own state, and that a press on the row flips.</summary>
    public static Toggle PlainSwitch(this Column list, string name)
    {
        var row = list.SettingRow(name);
        var toggle = row.Switch();
        toggle.Navigation = Navigation.None;
        row.AsStop().Calls(toggle, static toggle => toggle.IsOn = !toggle.IsOn);
        return toggle;
    }

    public static MobileDropdownSetting Choice(this Column list, string name, params string[] choices)
    {
        var row = list.DropdownRow<MobileDropdownSetting>(name, choices);
        row._dropdownOptions = [.. choices.Select(static text => new MobileDropdownSetting.DropdownOptions(new(text), PageTexts.Of(text)))];
        (row.labelLocalizer, row.Dropdown.Caption) = (row.Dropdown.Caption!.Live(), null);
        row.Object.Add<DropDownEvent>().OnClose.Bind(row, static row => row.SumbitSettings());
        return row;
    }

    /// <summary>A row whose list opens as soon as keys or gamepad go into it.</summary>
    public static T DropdownRow<T>(this Column list, string name, params string[] choices) where T : DropdownWidget, new()
    {
        var row = list.SettingRow(name);
        var dropdown = row.Dropdown(choices);
        dropdown.Navigation = Navigation.None;
        var widget = row.Widget<T>(made => (made.Dropdown, made._toggleCanvases) = (dropdown, [dropdown.Object]));
        row.Get<Button>()!.Calls(dropdown, static dropdown => dropdown.Open());
        return widget;
    }

    /// <summary>What stands in place of the control where the setting can't be changed.</summary>
    public static T ElseSays<T>(this T widget, string text) where T : SettingWidget
    {
        widget._supportedCanvas = widget.Get<Row>()!.Label(text, Styles.Body.In(Palette.Text3)).Hidden().Object;
        return widget;
    }

    /// <summary>Binds the two buttons of a switch.</summary>
    public static MobileToggleSetting Sets<T>(this MobileToggleSetting row, T target, Action<T, bool> set) where T : class
    {
        row.EnableButton.Calls(target, target => set(target, true));
        row.DisableButton.Calls(target, target => set(target, false));
        return row;
    }

    /// <param name="typed">For the field's end of editing; unless named, a typed number counts as a move of the slider.</param>
    public static SliderSetting Sets<T>(this SliderSetting row, T target, Action<T> moved, Action<T>? typed = null) where T : class
    {
        row.Moved.Bind(target, moved);
        if (typed is null) return row.TakesText();
        row.InputField!.Ended.Bind(target, typed);
        return row;
    }

    public static MobileDropdownSetting Sets<T>(this MobileDropdownSetting row, T target, Action<T> chosen) where T : class
    {
        row.Dropdown.Changed.Bind(target, chosen);
        return row;
    }

    /// <summary>Lets a typed number move the slider.</summary>
    public static SliderSetting TakesText(this SliderSetting row)
    {
        row.InputField!.Ended.Bind(row, static row => row.ApplyTextInput());
        return row;
    }

    /// <summary>Ties a row to the entry that knows its setting.</summary>
    public static T For<T>(this MobileToggleSetting row, Action<T, bool> toggle) where T : ToggleEntry, new()
    {
        var entry = row.Entry<T>();
        entry._widget = row.Sets(entry, toggle);
        return entry;
    }

    /// <inheritdoc cref="For{T}(MobileToggleSetting, Action{T, bool})"/>
    public static T For<T>(this SliderSetting row, Action<T> update) where T : SliderEntry, new()
    {
        var entry = row.Entry<T>();
        entry._widget = row.Sets(entry, update);
        return entry;
    }

    /// <inheritdoc cref="For{T}(MobileToggleSetting, Action{T, bool})"/>
    public static T For<T>(this MobileDropdownSetting row, Action<T> update) where T : DropdownEntry, new()
    {
        var entry = row.Entry<T>();
        entry._widget = row.Sets(entry, update);
        return entry;
    }

    /// <summary>An entry on a row, which the row's list applies and resets.</summary>
    public static T Entry<T>(this Component row) where T : Frontend.MobileMenuAction, new()
    {
        var entry = row.Get<Row>()!.Action<T>();
        row.GetInParents<MobileMenuGeneralSettings>(includeInactive: true)!._mobileGameSettingsActions.Add(entry);
        return entry;
    }

    /// <summary>A page of the settings on a tab or a list.</summary>
    public static T TabPage<T>(this Widget tab) where T : GameSettingsController, new() => tab.Object.Add<T>(page =>
    {
        (page._runTimeData, page._presetData) = (SharedRecords.RunTime, TrainingModes.All);
        (page._activeColor, page._inactiveColor, page._defaultColor, page._highlightColor) = (Palette.Text, Palette.Disabled, Palette.Hover, Palette.Go);
    });

    public static Column SettingList(this Widget tab, float left, float width, float top, float bottom)
    {
        var view = tab.ScrollView().At(left, top, width + 24, bottom - top);
        view.TabPage<MobileMenuGeneralSettings>()._scrollbar = view.VerticalBar!;
        return view.Column(padding: (0, 0, 24, 0));
    }

    private static T Widget<T>(this Row row, Action<T> setup) where T : SettingWidget, new()
    {
        var widget = row.Object.Add<T>(made =>
        {
            (made._title, made._activeColor, made._inactiveColor) = (row.GetInChildren<Label>(includeInactive: true)!, Palette.Text, Palette.Disabled);
            setup(made);
        });
        row.AsStop().Calls(widget, static widget => widget.SelectSettings());
        return widget;
    }
}
