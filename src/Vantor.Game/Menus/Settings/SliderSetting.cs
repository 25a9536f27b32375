using System.Globalization;

namespace Vantor.Menus;

/// <summary>A slider, and beside it a field for those who know the number they want.</summary>
public sealed class SliderSetting : SettingWidget, ISettingsValue
{
    [Authored] internal Slider _slider = null!;
    [Authored] internal TextField? _inputField;

    /// <summary>The field shows whole numbers.</summary>
    [Authored] internal bool IsInteger;

    /// <summary>The field shows a share of the slider's end, in percent.</summary>
    [Authored] internal bool IsProcentile;

    /// <summary>Raised when the player moves the slider.</summary>
    [field: Authored] public Signal Moved { get; } = new();

    /// <summary>Raised with the number that the player typed, within the slider's ends.</summary>
    [field: Authored] public Signal<float> Typed { get; } = new();

    public Slider Slider => _slider;
    public TextField? InputField => _inputField;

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

    protected override Selectable?[] Controls => [_slider, _inputField];

    public float GetValue() => Value;

    public void UpdateText(float value)
    {
        if (!_inputField.IsAlive()) return;
        var culture = CultureInfo.CurrentCulture;
        _inputField.SetSilently(
            IsProcentile ? MathF.Round(value / _slider.Max * 100).ToString("0", culture) + " %"
            : value.ToString(IsInteger ? "0" : "0.0#", culture));
    }

    /// <summary>Takes the field's text. One that is no number changes nothing.</summary>
    public void ApplyTextInput(string text)
    {
        // Whatever the language, keyboards have a point or a comma, and players use either.
        var number = text.TrimEnd('%', ' ').Replace(CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator, ".").Replace(',', '.');
        if (float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value))
            Typed.Raise(Math.Clamp(IsProcentile ? value / 100 * _slider.Max : value, _slider.Min, _slider.Max));
        else UpdateText(Value);
    }

    protected override void OnCreated()
    {
        _slider.Changed.Add(_ => Moved.Raise());
        if (_inputField.IsAlive()) _inputField.Ended.Add(ApplyTextInput);
    }
}
