using Vantor.Frontend;
using Vantor.Records;

namespace Vantor.Menus;

/// <summary>One tab of the settings.</summary>
public abstract class GameSettingsController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _presetData = null!;

    /// <summary>For the page's switches.</summary>
    [Authored] internal Color _activeColor, _inactiveColor, _defaultColor, _highlightColor;

    /// <summary>Shows what is stored.</summary>
    public virtual void Initialize() => SetCanvas();

    public virtual void ResetSettings()
    {
    }

    /// <summary>Fills the widgets.</summary>
    public virtual void SetCanvas()
    {
    }

    /// <summary>Switches off the rows that others make pointless.</summary>
    public virtual void ToggleSliderDisplay()
    {
    }

    /// <summary>Brings what is stored into the game, also while the tab isn't seen.</summary>
    public virtual void ApplySettings()
    {
    }

    protected override void OnEnabled() => Initialize();
}

/// <summary>A tab that is a list of entries.</summary>
public sealed class MobileMenuGeneralSettings : GameSettingsController
{
    [Authored] internal ScrollBar _scrollbar = null!;

    /// <summary>The entries from top to bottom.</summary>
    [Authored] internal List<MobileMenuAction> _mobileGameSettingsActions = [];

    /// <summary>The rows that show setting assets, and need no entries.</summary>
    [Authored] internal UIMenuPanelGameSettingsAggregator? _assets;

    /// <summary>Moves the list to its top, once it has been laid out.</summary>
    public override void SetCanvas()
    {
        if (IsActiveAndEnabled) this.InvokeNextFrame(() => _scrollbar.Value = 1);
        else _scrollbar.Value = 1;
    }

    public override void ResetSettings()
    {
        foreach (var entry in _mobileGameSettingsActions) entry.ResetSettings();
        _assets.OrNone()?.ResetGameSettings();
        Initialize();
    }

    public override void ApplySettings()
    {
        foreach (var entry in _mobileGameSettingsActions) entry.Initialize();
    }
}
