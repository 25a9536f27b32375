namespace Vantor.Foundation;

/// <summary>Moves one edge of a widget to a distance inside its anchor; the other edges stay.</summary>
public static class RectTransformExtensions
{
    public static void SetLeft(this LayoutRect rectangle, float left) => rectangle.OffsetMin = rectangle.OffsetMin with { X = left };

    public static void SetRight(this LayoutRect rectangle, float right) => rectangle.OffsetMax = rectangle.OffsetMax with { X = -right };

    public static void SetTop(this LayoutRect rectangle, float top) => rectangle.OffsetMax = rectangle.OffsetMax with { Y = -top };

    public static void SetBottom(this LayoutRect rectangle, float bottom) => rectangle.OffsetMin = rectangle.OffsetMin with { Y = bottom };
}
