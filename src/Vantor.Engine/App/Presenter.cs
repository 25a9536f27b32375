namespace Vantor.Engine;

/// <summary>Presents finished frames at the pace the player asks for, and measures what they cost.</summary>
internal sealed class Presenter(Window window, Display display) : Module
{
    // Room for all that a session allocates, in small objects and in large ones.
    private const long SessionBytes = 48 << 20, SessionLargeBytes = 16 << 20;

    private const double BackgroundInterval = 1 / 20.0;

    private readonly FramePacer _pacer = new();
    private bool _hadVSync;
    private bool _isIdle;
    private bool _isInBackground;
    private bool _isFullScreen;
    private bool _wantsFullScreen;
    private double _began;
    private long _allocated;
    private int _collections;

    public FrameMeter Meter { get; } = new();

    /// <summary>Of the frames of sessions alone, but for those that save a screenshot.</summary>
    public FrameMeter SessionMeter { get; } = new();

    /// <summary>There is somebody before a real window.</summary>
    public bool IsSeen => !window.IsOffscreen;

    /// <summary>Sleeps until it is time to poll the input for the next frame.</summary>
    public void WaitForNextFrame()
    {
        var wanted = Run.FrameRate;
        if (wanted.VSync != _hadVSync) window.VSync = _hadVSync = wanted.VSync;

        var refresh = 1.0 / window.RefreshRate;
        var interval = wanted.IntervalAt(window.RefreshRate);
        // A page that stands still shows nothing that could set a pace.
        if (_isIdle) interval = Math.Max(interval, refresh);
        if (_isInBackground) interval = Math.Max(interval, BackgroundInterval);
        Window.SleepUntil(window.VSync && interval == refresh && !_isIdle
            ? _pacer.NextByVSync(Window.Now, window.LastPresent.Shown, refresh)
            : _pacer.NextByLimit(Window.Now, interval), isPrecise: !_isIdle);
    }

    public void BeginFrame()
    {
        FollowFullScreen();
        _began = Window.Now;
        _allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    public void EndFrame()
    {
        var (ready, shown) = _isIdle ? (Window.Now, Window.Now) : window.LastPresent;
        _pacer.Add(_began, ready);
        var reporting = Run.Report?.TakeCost() ?? default;
        var frame = TimeSpan.FromSeconds(Window.Now - _began) - reporting.Time;
        var drawing = display.LastDrawTime + TimeSpan.FromSeconds(shown - ready);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - _allocated - reporting.Bytes;
        var collections = GC.CollectionCount(0) - _collections;
        _collections += collections;
        Meter.Add(frame, drawing, bytes, collections);
        if (Run.IsInSession && Run.Script is not { DueScreenshots.Count: > 0 }) SessionMeter.Add(frame, drawing, bytes, collections);
    }

    /// <summary>The game and the player both switch it, and the window takes a moment to follow.</summary>
    private void FollowFullScreen()
    {
        if (window.IsFullScreen != _isFullScreen)
        {
            Screen.IsFullScreen = _wantsFullScreen = _isFullScreen = window.IsFullScreen;
        }
        else if (Screen.IsFullScreen != _wantsFullScreen)
        {
            window.IsFullScreen = _wantsFullScreen = Screen.IsFullScreen;
        }
    }

    /// <summary>The first collection after a load has the whole new scene to move. Now nobody feels it; in play it would be a hitch.</summary>
    private void CollectGarbage(Scene loaded)
    {
        // A full one, for the scene that has gone had grown old. This also ends the last level's respite.
        GC.Collect();
        GpuResources.FreeOrphans();
        // Otherwise the next one comes after 4 to 6 MB, and no setting in the runtime's file raises that.
        if (loaded.Name != Run.Game.Levels[0].Name) GC.TryStartNoGCRegion(SessionBytes + SessionLargeBytes, SessionLargeBytes);
    }

    protected override void OnInstalled()
    {
        Run.BackgroundChanged.Add(isInBackground => _isInBackground = isInBackground);
        Scenes.LoadCompleted.Add(CollectGarbage);
    }

    protected override void OnDraw()
    {
        if (Run.Script is { } script)
            foreach (var file in script.DueScreenshots) display.SaveScreenshot(file);
        _isIdle = _isInBackground || !display.HasNewFrame;
        if (!_isIdle) window.Swap();
    }
}
