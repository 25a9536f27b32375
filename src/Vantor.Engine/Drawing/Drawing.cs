namespace Vantor.Engine;

/// <summary>The module that renders the run. Installed only in runs that are shown.</summary>
public sealed class Drawing(Display display) : Module
{
    private bool _isHidden;

    public Display Display => display;

    /// <summary>The light of a level's place takes its time when nobody has seen the place before.</summary>
    protected internal override bool IsReadyFor(Level level)
    {
        if (level.Place is not { Uploaded: null } place) return true;
        var light = display.LightOf(place);
        // Where time is fixed, a load takes the same number of frames however long the light takes.
        return light.IsCompleted || Run.Options.FixedFrameTime is not null;
    }

    protected override void OnInstalled() => Run.BackgroundChanged.Add(isInBackground => _isHidden = isInBackground);

    // Measured only when it is drawn, a window that changes would show one frame laid out for its former size.
    protected override void OnInput()
    {
        if (!_isHidden) display.Measure();
    }

    // Nobody sees a minimised window.
    protected override void OnDraw()
    {
        if (!_isHidden) display.Draw(Run);
    }

    protected override void OnDispose()
    {
        // A display that went first took everything with it.
        if (!display.IsDisposed) GpuResources.Free();
    }
}
