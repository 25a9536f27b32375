using Vantor.Frontend;

namespace Vantor.Menus;

/// <summary>Ties a choice to a setting that is an asset of its own; whoever applies it listens to the asset.</summary>
public sealed class SettingAssetEntry : DropdownEntry
{
    [Authored] internal IntGameSetting _setting = null!;

    protected override int Stored => _setting.GetValue();
    protected override int Default => _setting.DefaultValue;

    protected override void Set(int value)
    {
        _widget.Value = value;
        if (value != _setting.GetValue()) _setting.SetValue(value);
    }
}
