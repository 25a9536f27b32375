using Vantor.Frontend;
using static Vantor.Frontend.MobileGameRunTimeScriptableObject;

namespace Vantor.Menus;

/// <summary>
/// An entry of a settings page: ties one widget to one setting. What the player chooses is stored and holds at once;
/// showing the stored value applies it again.
/// </summary>
public abstract class SettingEntry<TWidget, TValue> : MobileMenuAction where TWidget : SettingWidget
{
    [Authored] internal TWidget _widget = null!;

    protected MobileSettingsData Settings => _runTimeData.RunTimeSettingsData;
    protected MobileInitalSettings Initial => _presetData.InitalSettings;

    protected abstract TValue Stored { get; }
    protected abstract TValue Default { get; }

    public sealed override void Initialize() => Set(Stored);

    public sealed override void ResetSettings() => Set(Default);

    protected abstract void Set(TValue value);
}

public abstract class SliderEntry : SettingEntry<SliderSetting, float>
{
    /// <summary>Look speeds move in steps that a hand can find again.</summary>
    protected static float Snap(float value) => MathF.Round(Round(value, 2) * 20) / 20;

    /// <summary>What the slider stands at, as it is to be stored.</summary>
    protected virtual float Read(float value) => value;

    protected override void OnCreated()
    {
        _widget.Moved.Add(() => Set(Read(_widget.Value)));
        _widget.Typed.Add(Set);
    }
}

public abstract class ToggleEntry : SettingEntry<MobileToggleSetting, bool>
{
    protected override void OnCreated() => _widget.Switched.Add(Set);
}

public abstract class DropdownEntry : SettingEntry<MobileDropdownSetting, int>
{
    protected override void OnCreated() => _widget.Chosen.Add(Set);
}
