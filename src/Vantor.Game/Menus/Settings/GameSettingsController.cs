using Vantor.Frontend;
using Vantor.Records;

namespace Vantor.Menus;

/// <summary>One tab of the settings.</summary>
public abstract class GameSettingsController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _presetData = null!;

    /// <summary>Shows what is stored.</summary>
    public virtual void Initialize()
    {
    }

    public virtual void ResetSettings()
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
    [Authored] internal ScrollView? _content;

    /// <summary>The entries from top to bottom.</summary>
    [Authored] internal List<MobileMenuAction> _mobileGameSettingsActions = [];

    public override void Initialize()
    {
        if (_content.IsAlive()) _content.Position = Vector2.UnitY;
    }

    public override void ResetSettings()
    {
        foreach (var entry in _mobileGameSettingsActions) entry.ResetSettings();
        Initialize();
    }

    public override void ApplySettings()
    {
        foreach (var entry in _mobileGameSettingsActions) entry.Initialize();
    }
}
