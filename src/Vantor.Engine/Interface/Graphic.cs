using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something that is drawn in its widget's rectangle.</summary>
public abstract class Graphic : Widget
{
    /// <summary>How far, in units, a graphic may draw beyond its edges, such as with a shadow.</summary>
    internal const float Reach = 64;

    [Authored] private Color _color = Color.White;
    [Authored] private bool _takesPointer = true;
    private Color _tint = Color.White;

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            Changed();
        }
    }

    /// <summary>Laid over the colour by a control to show its state.</summary>
    public Color Tint
    {
        get => _tint;
        set
        {
            if (_tint == value) return;
            _tint = value;
            Changed();
        }
    }

    /// <summary>Whether the pointer meets it or passes through.</summary>
    public bool TakesPointer
    {
        get => _takesPointer;
        set => _takesPointer = value;
    }

    /// <summary>Leaves nothing to be seen behind it.</summary>
    internal virtual bool IsOpaque => false;

    /// <summary>Counts what changed, so that a still page is drawn only once.</summary>
    internal int Version { get; private set; }

    /// <summary>Counts what changed in something that the graphic shows but doesn't own.</summary>
    internal virtual int ContentVersion => 0;

    /// <summary>Draws into an area of the given size, from its top left corner, y down.</summary>
    protected internal abstract void Draw(Painter painter, Vector2 size);

    /// <summary>Has the widget drawn again.</summary>
    protected void Changed() => Version++;

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Version++;
    }

    /// <summary>Has the widget measured and drawn again.</summary>
    protected void SizeChanged()
    {
        Version++;
        Rect.Invalidate();
    }

    protected override void OnEnabled() => Rect.Show(this);

    protected override void OnDisabled() => Rect.Hide(this);
}
