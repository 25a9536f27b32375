namespace Vantor.Frontend;

/// <summary>Keeps the pointer from a page for a moment after it has opened.</summary>
public sealed class ClickGuard : Component
{
    /// <summary>Lies over the whole page.</summary>
    [Authored] internal Graphic _cover = null!;

    [Authored] internal float _seconds = 0.5f;

    protected override void OnEnabled()
    {
        _cover.Enabled = true;
        this.InvokeDelayed(() => _cover.Enabled = false, _seconds, realtime: true);
    }
}
