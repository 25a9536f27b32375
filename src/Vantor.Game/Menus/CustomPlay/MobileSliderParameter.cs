using System.Globalization;
using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Menus;

/// <summary>A number of custom play: a slider between two limits, and a field with its unit.</summary>
public sealed class MobileSliderParameter : ParameterSetting
{
    [Authored] internal Slider _slider = null!;

    /// <summary>The field's caption, which names the unit.</summary>
    [Authored] internal Label _titleInput = null!;

    [Authored] internal LocalizeMultiLangStringEvent? _unitStringEvent;
    [Authored] internal Label _minValue = null!, _maxValue = null!;
    [Authored] internal bool _interactable = true, _useInputField = true;

    public Slider Slider => _slider;

    [field: Authored] public TextField InputField { get; set; } = null!;

    /// <summary>Numbers are shown whole.</summary>
    [field: Authored] public bool IsInteger { get; set; }

    /// <summary>Numbers that aren't shown whole are shown as a share of the slider's end.</summary>
    [field: Authored] public bool IsProcentile { get; set; }

    /// <summary>Setting another raises the slider's change event. The field shows what the slider then has.</summary>
    public float Value
    {
        get => _slider.Value;
        set
        {
            _slider.Value = value;
            InputField.SetSilently(Format(_slider.Value));
        }
    }

    /// <summary>What the label at the slider's start says.</summary>
    public float MinValue
    {
        get => Read(_minValue);
        set => _minValue.Text = Format(value);
    }

    public float MaxValue
    {
        get => Read(_maxValue);
        set => _maxValue.Text = Format(value);
    }

    public bool UseInputField
    {
        get => _useInputField;
        set => _titleInput.Enabled = InputField.Enabled = _useInputField = value;
    }

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _slider.Interactable = InputField.Interactable = _interactable = value;
            _title.Color = value ? _titleColor : _disabledColor;
            _titleInput.Color = _titleInput.Color.WithAlpha(value ? 1 : 0.25f);
        }
    }

    public override void SetVariableData(
        string var_name, string var_group, string var_type, string var_default, float increment, string tooltip, string array, int arrayIndex)
    {
        base.SetVariableData(var_name, var_group, var_type, var_default, increment, tooltip, array, arrayIndex);
        _slider.Step = increment;
    }

    public override void ResetDefault() => Value = CustomPlayUtility.ParseNumber(Variable_default);

    /// <summary>The value that the field's text stands for.</summary>
    public bool TryReadField(out float value)
    {
        var isNumber = SliderSetting.TryParse(InputField.Text, out value);
        if (IsProcentile && !IsInteger) value = value / 100 * _slider.Max;
        return isNumber;
    }

    protected override void Validate()
    {
        base.Validate();
        (UseInputField, Interactable) = (_useInputField, _interactable);
    }

    private static float Read(Label limit) => SliderSetting.TryParse(limit.Text, out var value) ? value : 0;

    private string Format(float value) =>
        IsInteger ? value.ToString("#0", CultureInfo.CurrentCulture)
        : IsProcentile ? MathF.Round(value / _slider.Max * 100).ToString("#", CultureInfo.CurrentCulture) + " %"
        : value.ToString("#0.00#", CultureInfo.CurrentCulture);
}
