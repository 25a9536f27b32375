namespace Vantor.UI;

/// <summary>Brings a scroll view to its top and its right end: once at the start, or whenever it is scaled up from nothing.</summary>
public sealed class ScrollbarFixer : Component
{
    private const float Shown = 0.1f;

    [Authored] internal ScrollView? _scrollRect;
    [Authored] internal bool _checkForScaling = true;
    private float _lastScale;

    protected override void OnCreated() => _scrollRect = _scrollRect.OrNone() ?? Get<ScrollView>();

    protected override void OnStarted()
    {
        if (!_checkForScaling) this.InvokeNextFrame(ResetView);
    }

    protected override void OnUpdate()
    {
        if (!_checkForScaling || !_scrollRect.IsAlive()) return;
        var scale = _scrollRect.Transform.Scale.Length();
        if (scale > Shown && _lastScale < Shown) ResetView();
        _lastScale = scale;
    }

    private void ResetView()
    {
        if (_scrollRect.OrNone() is { } view)
            view.Position = new Vector2(view.HorizontalBar.IsAlive() ? 1 : view.Position.X, view.VerticalBar.IsAlive() ? 1 : view.Position.Y);
    }
}
