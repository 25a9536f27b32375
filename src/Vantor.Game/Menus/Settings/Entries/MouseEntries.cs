using System.Globalization;
using Vantor.Frontend;
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>How far a count of the mouse turns the view at sensitivity 1. It is typed, for players copy it from the game they train for.</summary>
public sealed class MouseCountEntry : MobileMenuAction
{
    [Authored] internal TextField _field = null!;

    private static FloatGameSetting Setting => KeyBindingManager.DegreesPerCount;

    public override void Initialize() => _field.SetSilently(Setting.GetValue().ToString("0.0####", CultureInfo.CurrentCulture));

    public override void ResetSettings()
    {
        Setting.ResetValue();
        Initialize();
    }

    public void ApplyTextInput()
    {
        if (SliderSetting.TryParse(_field.Text, out var degrees)) Setting.SetValue(Math.Clamp(MathUtility.Round(degrees, 5), Setting.Range.Min, Setting.Range.Max));
        Initialize();
    }
}

/// <summary>Whether moving the hand away looks down.</summary>
public sealed class MouseInversionEntry : ToggleEntry
{
    protected override bool Stored => SettingsUtils.InvertedMouse == 1;
    protected override bool Default => false;

    public void ToggleInversion(bool isOn)
    {
        _widget.IsToggled = isOn;
        SettingsUtils.InvertedMouse = isOn ? 1 : 0;
        Scenes.Find<CameraController>()?.SetInverted(isOn);
    }

    protected override void Set(bool value) => ToggleInversion(value);
}
