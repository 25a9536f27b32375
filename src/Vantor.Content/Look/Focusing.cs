using Vantor.Engine;
using Vantor.Scripts.Mobile;
using Vantor.UI;

namespace Vantor.Content.Look;

/// <summary>Where the focus of keys and gamepad begins on a page, and how it shows.</summary>
public static class Focusing
{
    /// <summary>Lets the focus come to a page, popup or window when it opens: to its main button, else to its first control.</summary>
    public static T TakesFocus<T>(this T page) where T : Widget
    {
        if (page.Get<ControllerUIEventManager>() is null) page.Object.Add<ControllerUIEventManager>(focus => focus.DefaultFocus = page.Object);
        return page;
    }

    /// <summary>The focus begins here: at this control, or at the first one in this part of the page that can be used.</summary>
    public static T FocusedFirst<T>(this T widget) where T : Widget
    {
        widget.GetInParents<ControllerUIEventManager>(includeInactive: true)!.DefaultFocus = widget.Object;
        return widget;
    }

    /// <summary>For controls whose mark is seen with the mouse too: what is marked is then what Enter works.</summary>
    public static T FocusedOnHover<T>(this T control) where T : Selectable
    {
        control.Object.Add<HoverTrigger>().Entered.Bind(control.Object.Add<EventSystemSelectionHelper>(), static helper => helper.SelectSelf());
        return control;
    }

    /// <summary>Lets a button mark the focus by a ring of its own, in place of the usual one.</summary>
    public static Button WithOwnRing(this Button button, float radius = 8)
    {
        const float thickness = 2, reach = 3 + thickness;
        button.RingThickness = 0;
        var ring = button.Image(Color.Clear, radius + reach).Floating().Fill((-reach, -reach)).Named("Focus");
        (ring.Frame, ring.FrameColor, ring.TakesPointer, ring.Enabled) = (thickness, Color.White, false, false);
        button.Object.Add<MobileSelectableButton>(marker => marker._selectableMarker = ring);
        return button;
    }
}
