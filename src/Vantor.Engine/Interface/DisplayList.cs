using System.Numerics;

namespace Vantor.Engine;

/// <summary>When a widget was last shown and where it stood in the drawing order.</summary>
internal record struct DisplayOrder(long Walk, int Order);

/// <summary>
/// Everything the interface shows, in drawing order. It is walked afresh in each frame, so nobody has to report
/// what moved, slept or went; drawing compares it with the frame before.
/// </summary>
internal sealed class DisplayList
{
    private static readonly Rect _everything = new(-1e6f, -1e6f, 2e6f, 2e6f);

    private DisplayItem[] _items = new DisplayItem[64];
    private readonly List<(LayoutRect Rect, Matrix3x2 Place, float Opacity)> _onTop = [];
    private long _walk;
    private int _order;

    public int Count { get; private set; }

    /// <summary>The last graphic that covers the window; what comes before needs no drawing.</summary>
    public int FirstVisible { get; private set; }

    /// <summary>Whether a graphic covers the whole window.</summary>
    public bool IsCovered { get; private set; }

    /// <summary>Widgets shown before this one are out of reach for pointer and focus.</summary>
    public int FirstReachable { get; private set; }

    /// <summary>The popup or open list that keeps everything before it out of reach, if there is one.</summary>
    public LayoutRect? Modal { get; private set; }

    public ref readonly DisplayItem this[int index] => ref _items[index];

    public void Fill(List<Canvas> canvases, Vector2 windowSize, long walk)
    {
        _walk = walk;
        Count = FirstVisible = FirstReachable = _order = 0;
        IsCovered = false;
        Modal = null;
        var window = new Rect(Vector2.Zero, windowSize);
        Matrix4x4? viewProjection = Camera.Main is { } camera ? new CameraView(camera).ViewProjection : null;
        foreach (var canvas in canvases)
        {
            if (canvas.IsInWorld && (viewProjection is null || !canvas.Project(viewProjection.Value, windowSize))) continue;
            var clip = canvas.IsInWorld ? _everything : window;
            Walk(canvas.Rect, canvas, canvas.ToScreen, clip, 1);
            // By index, for what is on top may hold something that is on top of it.
            for (var i = 0; i < _onTop.Count; i++) Walk(_onTop[i].Rect, canvas, _onTop[i].Place, clip, _onTop[i].Opacity);
            _onTop.Clear();
        }
        // Nothing that went away may be kept alive from here.
        Array.Clear(_items, Count, _items.Length - Count);
    }

    public bool IsShown(LayoutRect rect) => rect.Shown.Walk == _walk && rect.Object.ActiveInHierarchy;

    public bool IsReachable(LayoutRect rect) => IsShown(rect) && rect.Shown.Order >= FirstReachable;

    private void Walk(LayoutRect rect, Canvas canvas, in Matrix3x2 place, Rect clip, float opacity)
    {
        opacity *= rect.Opacity;
        rect.Shown = new DisplayOrder(_walk, _order++);
        if (rect.IsModal) (FirstReachable, Modal) = (rect.Shown.Order, rect);
        if (opacity > 0)
            foreach (var graphic in rect.Graphics)
            {
                if (rect.FillsWindow && graphic.IsOpaque && opacity >= 1) (FirstVisible, IsCovered) = (Count, true);
                Add(graphic, canvas, place, rect.Size, clip, opacity);
            }
        if (rect.Clips) clip = Common(clip, new DisplayItem { Place = place, Size = rect.Size }.Area(0));
        foreach (var child in rect.Transform)
        {
            if (!child.Object.ActiveSelf || LayoutRect.Of(child.Object) is not { } inner) continue;
            if (inner.FillsWindow)
            {
                // Its parent has no reason to lay it out again when only the window changes.
                inner.Arrange(canvas.Rect.Size);
                Walk(inner, canvas, canvas.ToScreen, _everything, 1);
                continue;
            }
            var innerPlace = inner.PlaceWithin(place, rect);
            // Scaled to nothing, it is neither seen nor in reach.
            if (innerPlace is { M11: 0, M12: 0 }) continue;
            if (inner.IsOnTop) _onTop.Add((inner, innerPlace, opacity));
            else Walk(inner, canvas, innerPlace, clip, opacity);
        }
    }

    private void Add(Graphic graphic, Canvas canvas, in Matrix3x2 place, Vector2 size, Rect clip, float opacity)
    {
        if (Count == _items.Length) Array.Resize(ref _items, Count * 2);
        _items[Count++] = new DisplayItem
        {
            Graphic = graphic, Canvas = canvas, Place = place, Size = size, Clip = clip, Opacity = opacity,
            Version = graphic.Version + graphic.ContentVersion,
        };
    }

    private static Rect Common(Rect a, Rect b)
    {
        var min = Vector2.Max(a.Position, b.Position);
        var max = Vector2.Min(a.Position + a.Size, b.Position + b.Size);
        return new Rect(min, Vector2.Max(max - min, Vector2.Zero));
    }
}
