/*
 * Collects the int, float and bool setting references beneath this object when it is created, and
 * resets the setting behind each one on request. The lists are a snapshot, so references added or
 * removed later count only after AggregateGameSettings is called again.
 */
namespace Vantor.Menus;

/// <summary>All settings that the references below it show, to be reset at once.</summary>
public sealed class UIMenuPanelGameSettingsAggregator : Component
{
    private List<IntGameSettingReference> _intGameSettingsArray = [];
    private List<FloatGameSettingReference> _floatGameSettingsArray = [];
    private List<BoolGameSettingReference> _boolGameSettingsArray = [];

    public void AggregateGameSettings()
    {
        // Inactive objects are included so that settings on hidden pages are reset too.
        _intGameSettingsArray = GetAllInChildren<IntGameSettingReference>(includeInactive: true);
        _floatGameSettingsArray = GetAllInChildren<FloatGameSettingReference>(includeInactive: true);
        _boolGameSettingsArray = GetAllInChildren<BoolGameSettingReference>(includeInactive: true);
    }

    /// <summary>
    /// Does nothing before the first aggregation, as the lists start empty.
    /// </summary>
    public void ResetGameSettings()
    {
        foreach (var reference in _intGameSettingsArray) reference.Setting.ResetValue();
        foreach (var reference in _floatGameSettingsArray) reference.Setting.ResetValue();
        foreach (var reference in _boolGameSettingsArray) reference.Setting.ResetValue();
    }

    protected override void OnCreated() => AggregateGameSettings();
}
