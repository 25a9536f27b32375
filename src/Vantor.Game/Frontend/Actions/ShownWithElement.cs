namespace Vantor.Frontend;

/// <summary>Switches a menu entry off in a scene that lacks the page or popup it leads to.</summary>
public sealed class ShownWithElement : Component
{
    [Authored] internal UIElementID _element;

    protected override void OnStarted()
    {
        if (!Hud.Element(_element).IsAlive()) Object.SetActive(false);
    }
}
