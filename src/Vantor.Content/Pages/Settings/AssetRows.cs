using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>Ties rows to settings that are assets: a row shows its setting whoever changes that, and is reset with its list.</summary>
internal static class AssetRows
{
    public static GameSettingReference<bool> For(this MobileToggleSetting row, BoolGameSetting setting)
    {
        var reference = row.Reference<BoolGameSettingReference, bool>(setting);
        row.Sets(reference, static (reference, isOn) => reference.SetValue(isOn));
        return reference.Tells(row, static (row, isOn) => row.IsToggled = isOn);
    }

    public static GameSettingReference<float> For(this SliderSetting row, FloatGameSetting setting) =>
        row.Sets(row, static row => row.Get<FloatGameSettingReference>()!.SetValue(row.Value))
            .Reference<FloatGameSettingReference, float>(setting).Tells(row, static (row, value) => row.Value = value);

    public static GameSettingReference<int> For(this SliderSetting row, IntGameSetting setting) =>
        row.Sets(row, static row => row.Get<IntGameSettingReference>()!.SetValue((int)row.Value))
            .Reference<IntGameSettingReference, int>(setting).Tells(row, static (row, value) => row.Value = value);

    public static GameSettingReference<int> For(this MobileDropdownSetting row, IntGameSetting setting) =>
        row.Sets(row, static row => row.Get<IntGameSettingReference>()!.SetValue(row.Value))
            .Reference<IntGameSettingReference, int>(setting).Tells(row, static (row, value) => row.Value = value);

    /// <summary>Hands the value over when the row is shown, and then each new one.</summary>
    public static GameSettingReference<TValue> Tells<T, TValue>(this GameSettingReference<TValue> reference, T target, Action<T, TValue> take) where T : class
    {
        reference.SettingLoaded.Bind(target, take);
        reference.SettingChanged.Bind(target, take);
        return reference;
    }

    /// <summary>A reference on a row. Its list resets it, unless something above gathers the references.</summary>
    public static T Reference<T, TValue>(this Component row, GameSetting<TValue> setting) where T : SingleGameSettingReference<TValue>, new()
    {
        if (row.GetInParents<UIMenuPanelGameSettingsAggregator>(includeInactive: true) is null && row.GetInParents<MobileMenuGeneralSettings>(includeInactive: true) is { } list)
            list._assets = list.Object.Add<UIMenuPanelGameSettingsAggregator>();
        return row.Object.Add<T>(reference => reference._setting = setting);
    }
}
