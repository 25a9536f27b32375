namespace Vantor.Frontend;

/// <summary>Keeps from a page what was meant for the one before it, for a moment after it has opened.</summary>
public sealed class ClickGuard : Component
{
    /// <summary>Lies over all that takes no click.</summary>
    [Authored] internal Graphic _cover = null!;

    [Authored] internal float _seconds = 0.5f;

    /// <summary>Only the place of the last click takes none, and keys submit: whoever moves on means what they press.</summary>
    [Authored] internal bool _isForDoubleClicks;

    public bool IsUp => _cover.Enabled;

    protected override void OnEnabled()
    {
        _cover.Enabled = true;
        if (_isForDoubleClicks) CoverLastClick();
        else Focus.IgnoresSubmit = true;
        this.InvokeDelayed(End, _seconds, realtime: true);
    }

    protected override void OnDisabled() => End();

    private void CoverLastClick()
    {
        _cover.Rect.UpdateNow();
        _cover.Rect.ScreenPosition = Touches.AreUsedLast && Touches.All is [.., var touch] ? touch.Position : Mouse.Position;
    }

    private void End() => _cover.Enabled = Focus.IgnoresSubmit = false;
}
