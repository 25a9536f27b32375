using System.Globalization;

namespace Vantor.Menus;

/// <summary>A slider, and beside it a field for those who know the number they want.</summary>
public sealed class SliderSetting : SettingWidget, ISettingsValue
{
    [Authored] internal Slider _slider = null!;

    /// <summary>The field's caption.</summary>
    [Authored] internal Label? _titleInput;

    [Authored] internal bool _allowTextInput = true;

    /// <summary>The field shows whole numbers.</summary>
    [Authored] internal bool IsInteger;

    /// <summary>The field shows a share of the slider's end, in percent.</summary>
    [Authored] internal bool IsProcentile;

    /// <summary>Raised when the player has given it another value, by hand, by stick or by <see cref="ApplyTextInput"/>.</summary>
    [field: Authored] public Signal Moved { get; } = new();

    [field: Authored] public TextField? InputField { get; set; }

    public Slider Slider => _slider;

    /// <summary>The slider goes as far as it can; the field says what was asked for. Setting it raises nothing.</summary>
    public float Value
    {
        get => _slider.Value;
        set
        {
            _slider.SetSilently(value);
            UpdateText(value);
        }
    }

    public bool AllowTextInput
    {
        get => _allowTextInput;
        set
        {
            _allowTextInput = value;
            Draw();
        }
    }

    private protected override Selectable EditedControl => _slider;

    /// <summary>Reads a number as players type it: whatever the language, keyboards have a point or a comma, and they use either.</summary>
    public static bool TryParse(string text, out float number)
    {
        text = text.TrimEnd('%', ' ').Replace(CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator, ".").Replace(',', '.');
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
    }

    public float GetValue() => Value;

    /// <summary>Sets the value as the player would.</summary>
    public void Move(float value)
    {
        var before = Value;
        Value = value;
        if (Value != before) Moved.Raise();
    }

    public void UpdateText(float value)
    {
        var culture = CultureInfo.CurrentCulture;
        InputField.OrNone()?.SetSilently(
            IsInteger ? value.ToString("0", culture)
            : IsProcentile ? MathF.Round(value / _slider.Max * 100).ToString("0", culture) + " %"
            : value.ToString("0.0#", culture));
    }

    /// <summary>The number in the field, within the slider's ends. For a text that is none, the field shows the value again.</summary>
    public bool TryReadField(out float value)
    {
        var isNumber = TryParse(InputField!.Text, out value);
        if (!isNumber) UpdateText(Value);
        value = Math.Clamp(IsProcentile ? value / 100 * _slider.Max : value, _slider.Min, _slider.Max);
        return isNumber;
    }

    /// <summary>For the field's end of editing.</summary>
    public void ApplyTextInput()
    {
        if (!TryReadField(out var value)) return;
        Move(value);
        SumbitSettings();
    }

    protected override void OnCreated() => _slider.Changed.Add(value =>
    {
        UpdateText(value);
        Moved.Raise();
    });

    protected override void OnUpdate()
    {
        if (_wasSelected && Focus.SubmitWentDown) SumbitSettings();
        base.OnUpdate();
    }

    private protected override void Draw()
    {
        base.Draw();
        if (InputField.IsAlive()) InputField.Interactable = IsUsable && _allowTextInput;
        if (_titleInput.IsAlive()) _titleInput.Object.SetActive(_allowTextInput);
    }
}
