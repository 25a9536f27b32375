namespace Vantor.Engine;

/// <summary>Something to click.</summary>
public class Button : Selectable
{
    [Authored] private Signal _clicked = new();

    /// <summary>Raised by mouse, finger, key and gamepad alike.</summary>
    public Signal Clicked => _clicked;

    /// <summary>Does what a click does, if the button is on.</summary>
    public void Click()
    {
        if (!CanBeSelected) return;
        MakeSound();
        _clicked.Raise();
    }

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Click) Click();
        return base.OnPointer(e);
    }

    protected override bool OnFocus(in FocusEvent e)
    {
        if (e.Kind != FocusEventKind.Submit) return false;
        Click();
        return true;
    }
}
