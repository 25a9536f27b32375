namespace Vantor.Engine;

/// <summary>Finds elements as a player would name them: by what they say, else by their object's name.</summary>
internal static class ElementSearch
{
    public static SceneObject? Find(Interface from, string text)
    {
        // What the player can use comes before what merely says the same.
        SceneObject? plain = null;
        for (var i = from.Shown.Count - 1; i >= 0; i--)
        {
            ref readonly var item = ref from.Shown[i];
            if (item.Graphic is not Label label || !IsInReach(from, item) || !Says(label, text)) continue;
            if (label.GetInParents<Selectable>() is not { } control) plain ??= label.Object;
            else if (control.CanBeSelected) return control.Object;
        }
        return plain ?? FindNamed(from, text);
    }

    private static SceneObject? FindNamed(Interface from, string name)
    {
        for (var i = from.Shown.Count - 1; i >= 0; i--)
        {
            ref readonly var item = ref from.Shown[i];
            if (!IsInReach(from, item)) continue;
            for (var current = item.Graphic.Object; current.IsAlive(); current = current.Parent)
                if (current.Name == name && LayoutRect.Of(current) is not null && current.Get<Selectable>() is not { CanBeSelected: false }) return current;
        }
        return null;
    }

    private static bool IsInReach(Interface from, in DisplayItem item) =>
        item.Opacity > 0 && item.Graphic.IsActiveAndEnabled && from.Shown.IsReachable(item.Graphic.Rect)
        && item.Area(0).Overlaps(item.Clip);

    private static bool Says(Label label, string text) =>
        string.Equals(WithPlainSpaces(label.PlainText), WithPlainSpaces(text), StringComparison.OrdinalIgnoreCase);

    // Nobody sees whether a line may break at a space.
    private static string WithPlainSpaces(string text) => text.Replace('\u00A0', ' ');
}
