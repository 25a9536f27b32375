/*
 * Builds one section of the editor: a row is copied for each variable of the category, its type
 * picking the template, and the row's events are passed on to the owning menu, which writes the
 * values. InitTabContent must come before SetNavigation, because linking works on the rows that it
 * collects. SetNavigation keeps the section's outer links, so that each later fold or unfold can
 * point the head's Down link anew without the menu's help.
 */
using Vantor.Localization;
using Vantor.UI;
using static Vantor.Records.CustomPlayUtility;
using static Vantor.UI.ControllerUIEventScrollFollow;

namespace Vantor.Menus;

/// <summary>A folding section of the custom-play editor, which makes a row for each variable of its category.</summary>
public sealed class CustomPlayTabElement : TabMenuComponenent
{
    [Authored] internal ControllerUIEventScrollFollowManualListUpdate _controllerUIEventScrollFollowManualListUpdate = null!;
    [Authored] internal LocalizeMultiLangStringEvent _titleStringLocalize = null!;

    /// <summary>What the rows are copied from.</summary>
    [Authored] internal MobileSubTitleParameter _subTitlePrefab = null!;

    [Authored] internal MobileSliderParameter _numberVariablePrefab = null!;
    [Authored] internal MobileToggleParameter _boolVariablePrefab = null!;
    private ControllerUIEventScrollFollow? _scrollFollow;
    private CustomPlayMenu _menuOwner = null!;
    private CustomPlayVariables _parameters = new();
    private List<SelectableGroupNavigation> _selectableGroupNavigations = []; // of the rows that have controls
    /// <summary>
    /// Null until SetNavigation runs; until then LinkHead leaves the head's links alone, as in the
    /// SwapTab call of InitTabContent.
    /// </summary>
    private Navigation? _tabsGroupNavigation;

    public IEnumerable<ParameterSetting> Rows => ContentList.Select(static row => row.Object.Get<ParameterSetting>()!);

    public void InitTabContent(CustomPlayVariables category, CustomPlayMenu owner)
    {
        InitTabContent();
        (_menuOwner, _parameters, Object.Name) = (owner, category, category.subTitle);
        Show(_titleStringLocalize, category.subTitle_ref, category.subTitle);
        CustomPlayMenu.Empty(TabHolder);
        // AddRow takes the group from _parameters, so that has to be set by now.
        ContentList = [.. category.Parameters.Select(variable => AddRow(variable).Transform)];
        // OfType drops the nulls of rows without the component, so an index into this list can
        // differ from the row's index in Rows.
        _selectableGroupNavigations = [.. Rows.Select(static row => row.Get<SelectableGroupNavigation>()).OfType<SelectableGroupNavigation>()];
        Toggled = false;
        SwapTab();
    }

    public override void SwapTab()
    {
        base.SwapTab();
        // Comes after the base call because the link depends on Toggled.
        LinkHead();
    }

    public override void ResetContent()
    {
        base.ResetContent();
        // A slider that changes here writes to the preset through its Changed handler, but a
        // switch writes nothing, so the menu's ResetData writes the defaults itself afterwards.
        foreach (var row in Rows) row.ResetDefault();
    }

    /// <summary>Links the head and the rows with one another and with the section's neighbours.</summary>
    public void SetNavigation(Navigation tabNavigation, ControllerUIEventScrollFollow scrollFollow)
    {
        // Subscribes once: while the first scroll follow is alive, a repeated call neither adds
        // the handler again nor takes another instance.
        if (!_scrollFollow.IsAlive())
        {
            _scrollFollow = scrollFollow;
            ToggleButton.Clicked.Add(scrollFollow.ListNeedUpdate);
        }
        _tabsGroupNavigation = tabNavigation;
        LinkHead();
        foreach (var (i, row) in _selectableGroupNavigations.Index())
        {
            // With three rows, row 0 goes up to the head and down to row 1, and row 2 goes down to
            // the next section. Rows are linked even while folded, so unfolding only has to relink
            // the head.
            row.SetNavigation(tabNavigation with
            {
                Mode = row.GroupNavigation.Mode,
                Up = FirstOfRow(i - 1) ?? ToggleButton,
                Down = FirstOfRow(i + 1) ?? tabNavigation.Down,
            });
        }

        var follow = _controllerUIEventScrollFollowManualListUpdate;
        var head = new SelectableGroup { ElementList = [ToggleButton] };
        // Must precede the clearing below, since AlternativeElements still names the groups of the
        // previous call, which would otherwise stay in the scroll list.
        _scrollFollow.Elements.RemoveAll(follow.AlternativeElements.Contains);
        follow.DefaultElements.Clear();
        follow.DefaultElements.Add(head);
        follow.AlternativeElements.Clear();
        follow.AlternativeElements.AddRange([head, .. _selectableGroupNavigations.Select(static row => new SelectableGroup { ElementList = [.. row.GroupSelectables] })]);
        _scrollFollow.Elements.Add(head);
        follow.UIEventScrollFollow = _scrollFollow;
        follow.UpdateFollow();
        _scrollFollow.ListNeedUpdate();
    }

    /// <summary>Each label gets a text of its own, for the description outlives the scene.</summary>
    private static void Show(LocalizeMultiLangStringEvent? label, LocalizedString? text, string plain) =>
        label.OrNone()?.Show(text is null ? null : new(text.Table, text.Entry), plain);

    /// <summary>
    /// Null for -1, for an index past the end and for a row without selectables; the row links then
    /// fall back to the head or the next section.
    /// </summary>
    private Selectable? FirstOfRow(int row) => _selectableGroupNavigations.ElementAtOrDefault(row)?.GroupSelectables.FirstOrDefault();

    private void LinkHead()
    {
        // Unfolded, Down enters the first row; folded, it skips to the section's lower neighbour.
        if (_tabsGroupNavigation is { } links)
            ToggleButton.Navigation = links with { Mode = ToggleButton.Navigation.Mode, Down = Toggled ? FirstOfRow(0) : links.Down };
    }

    /// <summary>
    /// Text kinds get an on/off switch too, and a kind not listed here becomes a slider.
    /// </summary>
    private ParameterSetting AddRow(CustomPlayVariable variable) => Normalize(variable.var_type) switch
    {
        Kinds.Heading => AddRow(_subTitlePrefab, variable),
        Kinds.Bool or Kinds.String or Kinds.Text => AddSwitch(variable),
        var kind => AddSlider(variable, kind),
    };

    private T AddRow<T>(T template, CustomPlayVariable variable) where T : ParameterSetting
    {
        var row = template.Copy(TabHolder.Object);
        row.Object.Name = variable.label;
        row.SetVariableData(variable.var_name, _parameters.title_code, variable.var_type, variable.default_value, variable.increment_value,
            variable.tooltip, variable.var_array_type, variable.var_array_index);
        Show(row.LabelStringEvent, variable.label_ref, variable.label);
        Show(row.ToolTipStringEvent, variable.tooltip_ref, variable.tooltip);
        return row;
    }

    private MobileToggleParameter AddSwitch(CustomPlayVariable variable)
    {
        var row = AddRow(_boolVariablePrefab, variable);
        row.IsSupported = row.Interactable = true;
        // A default that doesn't parse as a bool turns the switch off.
        row.ResetDefault();
        row.EnableButton.OrNone()?.Clicked.Add(() => _menuOwner.OnToggleChange(row));
        row.DisableButton.OrNone()?.Clicked.Add(() => _menuOwner.OnToggleChange(row));
        return row;
    }

    private MobileSliderParameter AddSlider(CustomPlayVariable variable, string kind)
    {
        var row = AddRow(_numberVariablePrefab, variable);
        Show(row._unitStringEvent, variable.unit_ref, "");
        // Set before the limits, whose labels are formatted by these flags: with a Max of 200, a
        // percentage of 50 reads "25 %". Other kinds keep the template's flags.
        if (kind is Kinds.Int or Kinds.Float or Kinds.Percentage)
            (row.IsInteger, row.IsProcentile, row.Slider.WholeNumbers) = (kind == Kinds.Int, kind == Kinds.Percentage, kind != Kinds.Float);
        (row.Slider.Min, row.Slider.Max) = (ParseNumber(variable.min_value), ParseNumber(variable.max_value));
        (row.MinValue, row.MaxValue) = (row.Slider.Min, row.Slider.Max);
        // Needs Max for the percentage text, and precedes the handlers so that the initial value
        // isn't written to the preset.
        row.ResetDefault();
        row.Slider.Changed.Add(_ => _menuOwner.OnSliderChange(row));
        row.InputField.Ended.Add(_ => _menuOwner.OnInputChange(row));
        return row;
    }
}
