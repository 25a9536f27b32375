using Vantor.Player;

namespace Vantor.Menus;

/// <summary>The tab of keys and mouse buttons.</summary>
public sealed class KeySettings : GameSettingsController
{
    [Authored] internal KeyBindingsAggregator _bindings = null!;

    public override void ResetSettings() => _bindings.ResetKeyBindings();
}
