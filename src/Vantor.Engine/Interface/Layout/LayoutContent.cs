namespace Vantor.Engine;

/// <summary>A component that needs room of its own, such as a text or an image.</summary>
public interface ILayoutContent
{
    float ContentWidth { get; }

    float ContentHeight(float width);
}

/// <summary>How large a widget must be for what it holds.</summary>
internal static class LayoutContent
{
    public static float WidthOf(LayoutRect rect)
    {
        var width = 0f;
        foreach (var component in rect.Object.ComponentList)
        {
            if (component is LayoutGroup { Enabled: true } group) return group.ContentWidth;
            if (component is ILayoutContent content) width = MathF.Max(width, content.ContentWidth);
        }
        foreach (var child in rect.Transform)
            if (child.Object.ActiveSelf && LayoutRect.Of(child.Object) is { IsFloating: false } inner)
                width = MathF.Max(width, inner.WidthAround);
        return width;
    }

    public static float HeightOf(LayoutRect rect, float width)
    {
        var height = 0f;
        foreach (var component in rect.Object.ComponentList)
        {
            if (component is LayoutGroup { Enabled: true } group) return group.ContentHeight(width);
            if (component is ILayoutContent content) height = MathF.Max(height, content.ContentHeight(width));
        }
        foreach (var child in rect.Transform)
            if (child.Object.ActiveSelf && LayoutRect.Of(child.Object) is { IsFloating: false } inner)
                height = MathF.Max(height, inner.HeightAround(width));
        return height;
    }

    /// <summary>Where the first line of text stands; things without text stand on the line themselves.</summary>
    public static float BaselineOf(LayoutRect rect, float width, float height) =>
        rect.Get<Label>()?.BaselineFor(width) ?? height;
}
