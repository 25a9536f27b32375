using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where widgets stand across the direction they are lined up in.</summary>
public enum Alignment
{
    Start, Center, End, Stretch,
    /// <summary>In rows only: texts of all sizes stand on one line.</summary>
    Baseline,
}

/// <summary>Lays out the widgets directly below its own, but for the floating ones.</summary>
public abstract class LayoutGroup : Widget
{
    [Authored] private float _gap;
    [Authored] private Edges _padding;
    private protected readonly List<LayoutRect> Items = [];

    /// <summary>Room between one widget and the next.</summary>
    public float Gap
    {
        get => _gap;
        set
        {
            if (_gap == value) return;
            _gap = value;
            Rect.Invalidate();
        }
    }

    /// <summary>Room kept free along the edges.</summary>
    public Edges Padding
    {
        get => _padding;
        set
        {
            if (_padding == value) return;
            _padding = value;
            Rect.Invalidate();
        }
    }

    internal abstract float ContentWidth { get; }

    internal abstract float ContentHeight(float width);

    internal abstract void Arrange(Vector2 size);

    private protected void FindItems()
    {
        Items.Clear();
        foreach (var child in Transform)
            if (child.Object.ActiveSelf && LayoutRect.Of(child.Object) is { IsFloating: false } rect) Items.Add(rect);
    }
}
