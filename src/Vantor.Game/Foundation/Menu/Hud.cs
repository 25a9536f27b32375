namespace Vantor.Foundation;

/// <summary>Finds the widgets of the HUD by the identifier their menu element is registered under.</summary>
internal static class Hud
{
    public static T? Find<T>(UIElementID id) where T : class
    {
        var element = Element(id);
        return element.IsAlive() ? element.GetInChildren<T>(includeInactive: true) : null;
    }

    public static UIElement? Element(UIElementID id) => MenuController.IsExistInstance ? MenuController.Instance.GetElement(id) : null;

    public static void SetActive(UIElementID id, bool isActive)
    {
        var element = Element(id);
        if (element.IsAlive()) element.Active = isActive;
    }
}
