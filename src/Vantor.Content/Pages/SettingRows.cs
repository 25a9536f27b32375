using Vantor.Engine;
using Vantor.Frontend;
using Vantor.Look;
using Vantor.Menus;

namespace Vantor.Pages;

/// <summary>What a slider's number field shows.</summary>
enum NumberForm { Plain, Whole, Percent }

/// <summary>The rows of settings pages. Each call adds one line to a list: the entry that knows the setting, and its control.</summary>
static class SettingRows
{
    /// <summary>A tab's list of settings, which scrolls when it is longer than the page.</summary>
    public static Column SettingList(this Piece tab, float left, float width)
    {
        var view = tab.ScrollView().At(left, 84, width + 16, 524);
        var list = view.Column(padding: (0, 0, 16, 0));
        view.Object.Add<MobileMenuGeneralSettings>(page => (page._runTimeData, page._presetData, page._content) = (Levels.Records.RunTime, Levels.TrainingModes.All, view));
        return list;
    }

    /// <summary>The name of the settings that follow.</summary>
    public static void Heading(this Column list, string text) =>
        list.Label(text, Styles.CaptionStrong.In(Palette.Text3)).Height(28).AlignUp = 0.2f;

    public static T Slider<T>(this Column list, string name, float from, float to, float step, NumberForm form = NumberForm.Plain) where T : SliderEntry, new()
    {
        var row = list.SettingRow(name);
        var slider = row.Slider(from, to, from, wholeNumbers: form == NumberForm.Whole);
        slider.KeyStep = step;
        var field = row.NumberField();
        return row.Entry<T, SliderSetting, float>(list, widget =>
        {
            (widget._slider, widget._inputField) = (slider, field);
            (widget.IsInteger, widget.IsProcentile) = (form == NumberForm.Whole, form == NumberForm.Percent);
        });
    }

    public static T Switch<T>(this Column list, string name) where T : ToggleEntry, new()
    {
        var row = list.SettingRow(name);
        var toggle = row.Switch();
        return row.Entry<T, MobileToggleSetting, bool>(list, widget => widget._toggle = toggle);
    }

    public static T Dropdown<T>(this Column list, string name, params ReadOnlySpan<string> choices) where T : DropdownEntry, new()
    {
        var row = list.SettingRow(name);
        var dropdown = row.Dropdown(choices);
        return row.Entry<T, MobileDropdownSetting, int>(list, widget => widget._dropdown = dropdown);
    }

    /// <summary>Says in place of the control why the setting can't be changed here.</summary>
    public static void ElseSays<TWidget, TValue>(this SettingEntry<TWidget, TValue> entry, string text) where TWidget : SettingWidget =>
        entry._widget._supportedCanvas = entry.Get<Row>()!.Label(text, Styles.Body.In(Palette.Text3)).Hidden().Object;

    static T Entry<T, TWidget, TValue>(this Row row, Column list, Action<TWidget> setup)
        where T : SettingEntry<TWidget, TValue>, new() where TWidget : SettingWidget, new()
    {
        var title = row.GetInChildren<Label>()!;
        var widget = row.Object.Add<TWidget>(made =>
        {
            made._title = title;
            setup(made);
        });
        var entry = row.Action<T>();
        entry._widget = widget;
        list.GetInParents<MobileMenuGeneralSettings>()!._mobileGameSettingsActions.Add(entry);
        return entry;
    }
}
