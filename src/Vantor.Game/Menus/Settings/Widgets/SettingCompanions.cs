using System.Globalization;

namespace Vantor.Menus;

/// <summary>Passes on the changes of the slider on its object, but only while it is enabled itself.</summary>
public sealed class SliderListenerWorkaround : Component
{
    [Authored] internal Signal<float> _onValueChanged = new();

    protected override void OnEnabled() => Get<Slider>()!.Changed.Add(_onValueChanged.Raise);

    protected override void OnDisabled() => Get<Slider>()!.Changed.Remove(_onValueChanged.Raise);
}

/// <summary>Shows a value as a whole number with its unit.</summary>
public sealed class SliderValueLogger : Component
{
    [Authored] internal string _suffix = "";
    [Authored] internal Label? _text;

    public void UpdateValue(float value)
    {
        if (_text.IsAlive()) _text.Text = value.ToString("#0", CultureInfo.CurrentCulture) + _suffix;
    }
}

/// <summary>Stores a typed whole number in a setting.</summary>
public sealed class TextToIntGameSetting : Component
{
    [Authored] internal IntGameSettingReference _IntGameSettingReference = null!;

    public void OnTextUpdate(string text)
    {
        if (int.TryParse(text, out var value)) _IntGameSettingReference.SetValue(value);
        else Log.Error($"TextToIntGameSetting >> Failed to Parse: {text} to int!");
    }
}

/// <summary>Switches objects by the value of a setting.</summary>
public sealed class IntGameSettingToSetActive : IntToSetActive
{
    [Authored] internal IntGameSetting _setting = null!;

    /// <summary>For the setting's change notice.</summary>
    public void OnValueUpdate() => OnValueUpdate(_setting.GetValue());
}
