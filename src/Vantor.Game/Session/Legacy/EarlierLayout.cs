namespace Vantor.Session;

internal static class EarlierLayout
{
    /// <summary>Destroys the listed objects of the HUD's earlier layout and empties the list.</summary>
    public static void Remove(List<Transform> objects)
    {
        foreach (var item in objects)
            if (item.IsAlive()) item.Object.Destroy();
        objects.Clear();
    }
}

/// <summary>Takes what belongs to the HUD's earlier layout out of a scene while it is built.</summary>
public class HUDv2DependentComponents : Component
{
    public const bool USE_HUD_V2 = StatsUI.USE_HUD_V2;

    [Authored] internal List<Transform> _deprecatedComponents = [];

    public void RemoveHudComponents() => EarlierLayout.Remove(_deprecatedComponents);

    protected override void OnPostProcessScene() => RemoveHudComponents();
}

/// <summary>The same for the page that asks for the pointer, which may also be made while the game runs.</summary>
public sealed class PointerLockUI : HUDv2DependentComponents
{
    protected override void OnCreated() => RemoveHudComponents();
}
