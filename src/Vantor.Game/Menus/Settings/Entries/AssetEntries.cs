/*
 * Ties widgets to setting assets, which hold the value and its default themselves. The inherited
 * Initialize and ResetSettings pass the stored or the default value to Set, which shows it on the
 * widget and then writes it to the asset. Set compares with the asset first, so merely showing
 * what is stored writes nothing.
 */
namespace Vantor.Menus;

// Settings that are assets of their own: whoever goes by one listens to it.

public sealed class IntSettingEntry : DropdownEntry
{
    [Authored] internal IntGameSetting _setting = null!;

    protected override int Stored => _setting.GetValue();
    protected override int Default => _setting.DefaultValue;

    protected override void Set(int value)
    {
        _widget.Value = value;
        // Stored is read from the asset anew, so an unchanged value causes no write.
        if (value != Stored) _setting.SetValue(value);
    }
}

/// <summary>The player's own limit to the frame rate; it counts only while that kind of limit is chosen.</summary>
public sealed class FrameRateEntry : SliderEntry
{
    [Authored] internal IntGameSetting _setting = null!;
    [Authored] internal IntGameSetting _lockType = null!;

    protected override float Stored => _setting.GetValue();
    protected override float Default => _setting.DefaultValue;

    protected override void Set(float value)
    {
        _widget.Value = value;
        // The cast cuts the fraction off: 59.9 is stored as 59.
        if (value != Stored) _setting.SetValue((int)value);
    }

    /// <summary>
    /// Asked on each update, so the row follows a change of the limit's kind made elsewhere.
    /// </summary>
    protected override void OnUpdate() => _widget.Interactable = _lockType.GetValue() == (int)SettingsManager.FramerateLockType.Custom;
}

public sealed class FloatSettingEntry : SliderEntry
{
    [Authored] internal FloatGameSetting _setting = null!;

    protected override float Stored => _setting.GetValue();
    protected override float Default => _setting.DefaultValue;

    protected override void Set(float value)
    {
        _widget.Value = value;
        if (value != Stored) _setting.SetValue(value);
    }
}

public sealed class BoolSettingEntry : ToggleEntry
{
    [Authored] internal BoolGameSetting _setting = null!;

    protected override bool Stored => _setting.GetValue();
    protected override bool Default => _setting.DefaultValue;

    protected override void Set(bool value)
    {
        _widget.IsToggled = value;
        if (value != Stored) _setting.SetValue(value);
    }
}
