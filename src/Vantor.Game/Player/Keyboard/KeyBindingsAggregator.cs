/*
 * Collects the key rows beneath it once, on creation, and resets them together with the two
 * switches, either of which may be absent.
 */
namespace Vantor.Player;

/// <summary>All rows of the keyboard settings, to be reset at once.</summary>
public sealed class KeyBindingsAggregator : Component
{
    [Authored] internal InvertedMouse? _invertedMouse;
    [Authored] internal AdsToggle? _adsToggle;

    public IReadOnlyList<KeyBinding> KeyBindings { get; private set; } = [];

    public void ResetKeyBindings()
    {
        // Each row's default goes through UpdateKey, which saves and raises KeysChanged for that
        // row alone.
        foreach (var row in KeyBindings) row.ResetKeyToDefault();
        _invertedMouse.OrNone()?.ResetSetting();
        _adsToggle.OrNone()?.ResetSetting();
    }

    protected override void OnCreated() => KeyBindings = GetAllInChildren<KeyBinding>(includeInactive: true);
}
