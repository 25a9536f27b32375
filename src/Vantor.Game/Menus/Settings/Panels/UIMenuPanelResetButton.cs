/*
 * Swaps a reset button for a confirming question and raises OnResetConfirmed only once the player
 * agrees. It resets nothing itself; listeners to the signal do that. Show keeps the question and
 * the ordinary objects opposite to each other.
 */
namespace Vantor.Menus;

/// <summary>Asks, in the button's own place, before a reset.</summary>
public sealed class UIMenuPanelResetButton : Component
{
    [Authored] internal SceneObject _resetObject = null!, _confirmResetObject = null!;

    /// <summary>Make room for the question.</summary>
    [Authored] internal List<SceneObject> _toggleObjects = [];

    [field: Authored] public Signal OnResetConfirmed { get; } = new();

    public void RequestReset() => Show(isAsking: true);

    public void DeclineReset() => Show(isAsking: false);

    public void ConfirmReset()
    {
        // The question is closed before listeners run, so they find the panel in its ordinary
        // state.
        Show(isAsking: false);
        OnResetConfirmed.Raise();
    }

    /// <summary>
    /// A question left open when the panel was disabled is dropped.
    /// </summary>
    protected override void OnEnabled() => Show(isAsking: false);

    private void Show(bool isAsking)
    {
        _resetObject.SetActive(!isAsking);
        foreach (var item in _toggleObjects) item.SetActive(!isAsking);
        _confirmResetObject.SetActive(isAsking);
    }
}
