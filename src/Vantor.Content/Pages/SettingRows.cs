using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>What a slider's number field shows.</summary>
internal enum NumberForm { Plain, Whole, Percent }

/// <summary>The rows of settings pages. Each call adds one line to a list: the entry that knows the setting, and its control.</summary>
internal static class SettingRows
{
    /// <summary>A tab's list of settings, which scrolls when it is longer than the page.</summary>
    public static Column SettingList(this Widget tab, float left, float width, float top = 84)
    {
        var view = tab.ScrollView().At(left, top, width + 16, 616 - top);
        var list = view.Column(padding: (0, 0, 16, 0));
        view.Object.Add<MobileMenuGeneralSettings>(page => (page._runTimeData, page._presetData, page._content) = (Levels.SharedRecords.RunTime, TrainingModes.All, view));
        return list;
    }

    /// <summary>The name of the settings that follow.</summary>
    public static void Heading(this Column list, string text) =>
        list.Label(text, Styles.CaptionStrong.In(Palette.Text3)).Height(40).VerticalAlign = 0.75f;

    /// <summary>A slider with a field for its number, which knows no setting yet.</summary>
    public static SliderSetting Number(this Column list, string name, float from, float to, float step, NumberForm form = NumberForm.Plain)
    {
        var row = list.SettingRow(name);
        var slider = row.Slider(from, to, from, wholeNumbers: form == NumberForm.Whole);
        (slider.Step, slider.AdjustsOnSubmit) = (step, true);
        var field = row.NumberField();
        return row.Widget<SliderSetting>(widget =>
        {
            (widget._slider, widget._inputField) = (slider, field);
            (widget.IsInteger, widget.IsProcentile) = (form == NumberForm.Whole, form == NumberForm.Percent);
        });
    }

    public static T Slider<T>(this Column list, string name, float from, float to, float step, NumberForm form = NumberForm.Plain) where T : SliderEntry, new() =>
        list.Number(name, from, to, step, form).For<T, SliderSetting, float>();

    public static T Switch<T>(this Column list, string name) where T : ToggleEntry, new()
    {
        var row = list.SettingRow(name);
        var toggle = row.Switch();
        return row.Widget<MobileToggleSetting>(widget => widget._toggle = toggle).For<T, MobileToggleSetting, bool>();
    }

    public static T Dropdown<T>(this Column list, string name, params ReadOnlySpan<string> choices) where T : DropdownEntry, new()
    {
        var row = list.SettingRow(name);
        var dropdown = row.Dropdown(choices);
        return row.Widget<MobileDropdownSetting>(widget => widget._dropdown = dropdown).For<T, MobileDropdownSetting, int>();
    }

    /// <summary>Says in place of the control why the setting can't be changed here.</summary>
    public static void ElseSays<TWidget, TValue>(this SettingEntry<TWidget, TValue> entry, string text) where TWidget : SettingWidget =>
        entry._widget._supportedCanvas = entry.Get<Row>()!.Label(text, Styles.Body.In(Palette.Text3)).Hidden().Object;

    private static T Widget<T>(this Row row, Action<T> setup) where T : SettingWidget, new()
    {
        var title = row.GetInChildren<Label>()!;
        return row.Object.Add<T>(widget =>
        {
            widget._title = title;
            setup(widget);
        });
    }

    /// <summary>Ties the widget to a setting, and that to the list it stands in.</summary>
    private static T For<T, TWidget, TValue>(this TWidget widget) where T : SettingEntry<TWidget, TValue>, new() where TWidget : SettingWidget
    {
        var entry = widget.Get<Row>()!.Action<T>();
        entry._widget = widget;
        var entries = entry.GetInParents<MobileMenuGeneralSettings>()!._mobileGameSettingsActions;
        if (entries.Count == 0) entry.GetInChildren<Selectable>()!.IsFirst = true;
        entries.Add(entry);
        return entry;
    }
}
