using System.Numerics;

namespace Vantor.Engine;

/// <summary>Stands beside whichever control of its parent has the focus, and flicks over when that changes.</summary>
public sealed class FocusMark : Widget
{
    private const float FlickTime = 0.14f;

    [Authored] private float _distance = 16;
    private Selectable? _beside;
    private Vector2 _from;
    private float _time = FlickTime;

    /// <summary>From the control's left edge to the mark's right one.</summary>
    public float Distance
    {
        get => _distance;
        set => _distance = value;
    }

    protected override void OnLateUpdate()
    {
        if (FindControl() is { } control && control != _beside)
        {
            _time = _beside.IsAlive() ? 0 : FlickTime;
            _from = Rect.Offset;
            _beside = control;
        }
        if (!_beside.IsAlive() || Rect.Parent is not { } parent) return;

        // Beside the control's first line, which is its first widget.
        var line = _beside.Transform.ChildCount > 0 ? LayoutRect.Of(_beside.Transform[0].Object) ?? _beside.Rect : _beside.Rect;
        var scale = Canvas.ScaleFor(Interface.Current.Size);
        var area = line.ScreenRect;
        var frame = parent.ScreenRect;
        var goal = new Vector2((area.X - frame.X) / scale - _distance, (area.Center.Y - frame.Y) / scale);
        _time += Time.UnscaledDelta;
        var share = 1 - MathF.Pow(1 - MathF.Min(_time / FlickTime, 1), 4);
        Rect.AnchorMin = Rect.AnchorMax = Vector2.Zero;
        Rect.Pivot = new Vector2(1, 0.5f);
        Rect.Offset = Vector2.Lerp(_from, goal, share);
    }

    private Selectable? FindControl() =>
        Focus.Selected is { } selected && selected.Parent == Object.Parent ? selected.Get<Selectable>() : _beside.OrNone() ?? Object.Parent!.GetInChildren<Selectable>();
}
