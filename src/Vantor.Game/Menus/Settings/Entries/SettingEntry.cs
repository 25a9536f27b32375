using Vantor.Frontend;
using Vantor.Records;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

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
    protected override void OnCreated()
    {
        _widget.Moved.Add(() => Set(_widget.Value));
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
