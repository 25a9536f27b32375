using Vantor.Frontend;
using Vantor.Records;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Menus;

/// <summary>
/// An entry of a settings page: ties one widget to one setting. The page binds the widget to the entry; what the player
/// chooses is stored and holds at once, and showing the stored value applies it again.
/// </summary>
public abstract class SettingEntry<TWidget, TValue> : MobileMenuAction where TWidget : SettingWidget
{
    [Authored] internal TWidget _widget = null!;

    protected MobileSettingsData Settings => _runTimeData.RunTimeSettingsData;
    protected MobileInitalSettings Initial => _presetData.InitalSettings;

    protected abstract TValue Stored { get; }
    protected abstract TValue Default { get; }

    public override void Initialize() => Set(Stored);

    public override void ResetSettings() => Set(Default);

    protected abstract void Set(TValue value);
}

public abstract class SliderEntry : SettingEntry<SliderSetting, float>
{
    protected const float Grid = 0.05f;

    /// <summary>To the nearest multiple of <see cref="Grid"/>.</summary>
    public static float SnapToGrid(float value) => MathF.Round(Round(value, 2) * 20) / 20;
}

public abstract class ToggleEntry : SettingEntry<MobileToggleSetting, bool>;

public abstract class DropdownEntry : SettingEntry<MobileDropdownSetting, int>;
