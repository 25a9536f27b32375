using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The user interface (UI) of a run: lays out, hit-tests and draws the widgets of pages, popups and the HUD.</summary>
public sealed class Interface : Module
{
    private readonly List<Canvas> _canvases = [];
    private readonly PageCache _pageCache = new();
    private Painter? _painter;
    private readonly List<Selectable> _fading = [];
    private long _walk;
    private bool _isKeptShown;

    public static Interface Current => Run.Current.Interface;

    /// <summary>The drawing area in pixels.</summary>
    public Vector2 Size => new(Screen.Width, Screen.Height);

    /// <summary>What controls sound like.</summary>
    public InterfaceSounds Sounds { get; } = new();

    /// <summary>Whether a page covers the whole window, so that the world behind it needs no drawing.</summary>
    public bool CoversWorld => Shown.IsCovered;

    internal DisplayList Shown { get; } = new();
    internal PointerInput Pointers { get; } = new();
    internal FocusInput Focus { get; } = new();

    /// <summary>Brings every canvas up to date at once.</summary>
    public static void UpdateLayout()
    {
        foreach (var canvas in Current._canvases) canvas.UpdateLayout();
    }

    /// <summary>The visible element that the player could use and that shows this text or has this name, or none.</summary>
    public SceneObject? FindByText(string text) => ElementSearch.Find(this, text);

    /// <summary>Where to point at that element, in pixels from the bottom left.</summary>
    public Vector2? FindPlace(string text) => FindByText(text) is { } item ? LayoutRect.Of(item)!.ScreenRect.Center : null;

    /// <summary>
    /// Draws everything onto a canvas of the size of the drawing area. Answers false, and draws nothing, when it would
    /// be the same frame as last time and that will do.
    /// </summary>
    public bool Draw(SKCanvas canvas, GRRecordingContext? context = null, bool canStay = false)
    {
        if (Shown.IsCovered)
        {
            canStay &= _isKeptShown;
            _isKeptShown = true;
            return _pageCache.Draw(canvas, context, this, canStay);
        }
        _isKeptShown = false;
        DrawShown(canvas, new Rect(Vector2.Zero, Size));
        return true;
    }

    internal void Add(Canvas canvas)
    {
        _canvases.Add(canvas);
        SortCanvases();
    }

    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);

    internal void StartFade(Selectable control)
    {
        if (!_fading.Contains(control)) _fading.Add(control);
    }

    /// <summary>Puts higher orders later and leaves equal ones as they came; what hangs in the world comes first.</summary>
    internal void SortCanvases()
    {
        for (var i = 1; i < _canvases.Count; i++)
            for (var j = i; j > 0 && IsAbove(_canvases[j - 1], _canvases[j]); j--)
                (_canvases[j - 1], _canvases[j]) = (_canvases[j], _canvases[j - 1]);

        static bool IsAbove(Canvas a, Canvas b) => a.IsInWorld == b.IsInWorld ? a.Order > b.Order : b.IsInWorld;
    }

    /// <summary>Draws what touches the given part of the window.</summary>
    internal void DrawShown(SKCanvas canvas, Rect part)
    {
        var painter = _painter ??= new Painter();
        painter.Begin(canvas);
        var before = canvas.Save();
        var clip = new Rect(Vector2.Zero, Size);
        for (var i = Shown.FirstVisible; i < Shown.Count; i++)
        {
            ref readonly var item = ref Shown[i];
            if (!item.Canvas.IsInWorld && !item.Area(Graphic.Reach).Overlaps(part)) continue;
            if (item.Clip != clip)
            {
                canvas.RestoreToCount(before);
                canvas.Save();
                clip = item.Clip;
                canvas.ResetMatrix();
                canvas.ClipRect(new SKRect(clip.X, clip.Y, clip.Right, clip.Top));
            }
            painter.Place(item.Place, item.Canvas.Projection, item.Canvas.Scale, item.Opacity);
            item.Graphic.Draw(painter, item.Size);
        }
        canvas.RestoreToCount(before);
        Focus.DrawRing(painter);
    }

    protected override void OnInput()
    {
        Pointers.Update(this);
        Focus.Update(this);
    }

    protected override void OnAnimate()
    {
        for (var i = _fading.Count - 1; i >= 0; i--)
            if (!_fading[i].IsActiveAndEnabled || _fading[i].Fade(Run.Clock.UnscaledDelta)) _fading.RemoveAt(i);
    }

    protected override void OnLayout()
    {
        foreach (var canvas in _canvases) canvas.UpdateLayout();
        Shown.Fill(_canvases, Size, ++_walk);
        Focus.PlaceRing(this);
    }

    protected override void OnDispose()
    {
        _pageCache.Dispose();
        _painter?.Dispose();
    }
}
