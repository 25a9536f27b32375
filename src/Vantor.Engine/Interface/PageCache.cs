using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A cached image of a page that covers the window. A page stands still most of the time,
/// so only the dirty rectangle is drawn again and the rest of the frame is one copy.
/// </summary>
internal sealed class PageCache : IDisposable
{
    private SKSurface? _surface;
    private SKImage? _snapshot;
    private DisplayItem[] _drawn = [];
    private int _count;
    private FocusRing _ring;
    private Vector2 _size;

    /// <summary>Answers whether it drew: a frame that didn't change may stay where it is.</summary>
    public bool Draw(SKCanvas canvas, GRRecordingContext? context, Interface from, bool canStay)
    {
        var changed = _snapshot is null || _size != from.Size
            ? MakeSurface(context, from.Size)
            : FindChange(from.Shown, from.Focus.Ring);
        if (changed.Width > 0 && changed.Height > 0)
        {
            // The surface would copy itself if a snapshot of it were still held.
            _snapshot?.Dispose();
            var target = _surface!.Canvas;
            target.Save();
            target.ResetMatrix();
            target.ClipRect(new SKRect(changed.X, changed.Y, changed.Right, changed.Top));
            from.DrawShown(target, changed);
            target.Restore();
            _snapshot = _surface.Snapshot();
            Remember(from.Shown, from.Focus.Ring);
        }
        else if (canStay) return false;
        canvas.DrawImage(_snapshot, 0, 0, SKSamplingOptions.Default);
        return true;
    }

    public void Dispose()
    {
        _snapshot?.Dispose();
        _surface?.Dispose();
        _snapshot = null;
        _surface = null;
    }

    private Rect MakeSurface(GRRecordingContext? context, Vector2 size)
    {
        Dispose();
        _size = size;
        var form = new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        _surface = context is null ? SKSurface.Create(form) : SKSurface.Create(context, false, form);
        return new Rect(Vector2.Zero, size);
    }

    private Rect FindChange(DisplayList now, in FocusRing ring)
    {
        var area = new Area();
        if (ring != _ring)
        {
            area.Add(ring.Area);
            area.Add(_ring.Area);
        }
        var first = 0;
        var count = now.Count - now.FirstVisible;
        var (lastNow, lastBefore) = (count, _count);
        if (count != _count)
        {
            // Something came or went: whatever stands before and after it is compared no further.
            while (first < count && first < _count && now[now.FirstVisible + first].Equals(_drawn[first])) first++;
            while (lastNow > first && lastBefore > first && now[now.FirstVisible + lastNow - 1].Equals(_drawn[lastBefore - 1]))
                (lastNow, lastBefore) = (lastNow - 1, lastBefore - 1);
            for (var i = first; i < lastNow; i++) area.Add(now[now.FirstVisible + i]);
            for (var i = first; i < lastBefore; i++) area.Add(_drawn[i]);
        }
        else
        {
            for (var i = 0; i < count; i++)
            {
                ref readonly var item = ref now[now.FirstVisible + i];
                if (item.Equals(_drawn[i])) continue;
                area.Add(item);
                area.Add(_drawn[i]);
            }
        }
        return area.Within(_size);
    }

    private void Remember(DisplayList now, in FocusRing ring)
    {
        _ring = ring;
        var count = now.Count - now.FirstVisible;
        if (_drawn.Length < count) _drawn = new DisplayItem[count * 2];
        for (var i = 0; i < count; i++) _drawn[i] = now[now.FirstVisible + i];
        Array.Clear(_drawn, count, _drawn.Length - count);
        _count = count;
    }

    /// <summary>Grows round everything that changed.</summary>
    private struct Area
    {
        private Vector2 _min = new(float.MaxValue);
        private Vector2 _max = new(float.MinValue);

        public Area() { }

        public void Add(in DisplayItem item) => Add(item.Area(Graphic.Reach));

        public void Add(Rect area)
        {
            if (area.Width <= 0) return;
            _min = Vector2.Min(_min, area.Position);
            _max = Vector2.Max(_max, area.Position + area.Size);
        }

        public readonly Rect Within(Vector2 size)
        {
            if (_min.X > _max.X) return default;
            var min = Vector2.Max(new Vector2(MathF.Floor(_min.X), MathF.Floor(_min.Y)), Vector2.Zero);
            var max = Vector2.Min(new Vector2(MathF.Ceiling(_max.X), MathF.Ceiling(_max.Y)), size);
            return new Rect(min, max - min);
        }
    }
}
