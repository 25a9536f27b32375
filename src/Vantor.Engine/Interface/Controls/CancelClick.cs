namespace Vantor.Engine;

/// <summary>Clicks a button when the player cancels anywhere on the widget: the way out of a popup.</summary>
public sealed class CancelClick : Widget, IFocusTarget
{
    [Authored] private Button _button = null!;

    public Button Button
    {
        get => _button;
        set => _button = value;
    }

    bool IFocusTarget.OnFocus(in FocusEvent e)
    {
        if (e.Kind != FocusEventKind.Cancel) return false;
        _button.Click();
        return true;
    }
}
