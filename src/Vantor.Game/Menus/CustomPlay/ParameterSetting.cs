using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>A row of the custom-play editor. It knows which variable it stands for; writing that is up to the page.</summary>
public class ParameterSetting : Component
{
    [Authored] internal Label _title = null!;
    [Authored] internal LocalizeMultiLangStringEvent _labelStringEvent = null!;
    [Authored] internal LocalizeMultiLangStringEvent? _toolTipStringEvent;

    /// <summary>Of the label, while the row can be used and while it can't.</summary>
    [Authored] internal Color _titleColor = Color.White, _disabledColor = Color.White.WithAlpha(0.25f);

    public Label Title => _title;
    public LocalizeMultiLangStringEvent LabelStringEvent => _labelStringEvent;
    public LocalizeMultiLangStringEvent? ToolTipStringEvent => _toolTipStringEvent;

    /// <summary>Says what the variable means.</summary>
    [field: Authored] public Label? ToolTip { get; set; }

    public string Variable_name { get; set; } = "";
    public string Variable_group { get; set; } = "";
    public string Variable_type { get; set; } = "";
    public string Variable_default { get; set; } = "";
    public float Variable_increment { get; set; }
    public string Variable_toolTip { get; set; } = "";
    public string Variable_array { get; set; } = "";
    public int Variable_array_index { get; set; }

    public virtual void SetVariableData(
        string var_name, string var_group, string var_type, string var_default, float increment, string tooltip, string array, int arrayIndex)
    {
        (Variable_name, Variable_group, Variable_type, Variable_default) = (var_name, var_group, var_type, var_default);
        (Variable_increment, Variable_toolTip, Variable_array, Variable_array_index) = (increment, tooltip, array, arrayIndex);
        if (ToolTip.IsAlive()) ToolTip.Text = tooltip;
    }

    public virtual void ResetDefault()
    {
    }

    protected override void Validate()
    {
        if (ToolTip.IsAlive() && !string.IsNullOrWhiteSpace(Variable_toolTip) && _toolTipStringEvent is not { Enabled: true }) ToolTip.Text = Variable_toolTip;
    }
}

/// <summary>A heading among the rows.</summary>
public sealed class MobileSubTitleParameter : ParameterSetting;
