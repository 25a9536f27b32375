namespace Vantor.Engine;

/// <summary>The drawing area of the current run, and how finely it is drawn. There without any display, too.</summary>
public static class Screen
{
    private static readonly PerRun<State> _state = new(() => new State());

    /// <summary>Width of the drawing area in pixels.</summary>
    public static int Width => _state.Value.Width;

    /// <summary>Height of the drawing area in pixels.</summary>
    public static int Height => _state.Value.Height;

    public static float Aspect => Width / (float)Height;

    /// <summary>Whether the game fills the display. Setting it takes effect with the next frame.</summary>
    public static bool IsFullScreen
    {
        get => _state.Value.IsFullScreen;
        set => _state.Value.IsFullScreen = value;
    }

    /// <summary>Pixels of the display that the window is on; without one, those of the drawing area.</summary>
    public static (int Width, int Height) DisplaySize => _state.Value.DisplaySize ?? (Width, Height);

    /// <summary>Refresh rate of the display in hertz.</summary>
    public static float RefreshRate
    {
        get => _state.Value.RefreshRate;
        internal set => _state.Value.RefreshRate = value;
    }

    /// <summary>Pixels in an inch of the display.</summary>
    public static float DotsPerInch
    {
        get => _state.Value.DotsPerInch;
        internal set => _state.Value.DotsPerInch = value;
    }

    /// <summary>
    /// The render scale: share of the screen's width and height in pixels in which the world is drawn; pages always have all of
    /// them. A software driver draws all pixels whatever this says: upscaling the frame takes it longer.
    /// </summary>
    public static float ResolutionFactor
    {
        get => _state.Value.ResolutionFactor;
        set => _state.Value.ResolutionFactor = Math.Clamp(value, 0.25f, 1);
    }

    /// <summary>Whether a graphics card does the drawing; it can afford the finest level.</summary>
    public static bool HasGraphicsCard => Run.Current.Options.HasGraphicsCard;

    /// <summary>Place of the present level in <see cref="Quality.Levels"/>.</summary>
    public static int QualityLevel
    {
        get => _state.Value.QualityLevel;
        set
        {
            var state = _state.Value;
            (state.QualityLevel, state.Quality, state.Smoothing) = (Math.Clamp(value, 0, Quality.Levels.Count - 1), null, null);
        }
    }

    /// <summary>What the present level draws. Developers may set another; it holds until a level is chosen.</summary>
    public static Quality Quality
    {
        get => _state.Value.Quality ?? Quality.Levels[QualityLevel];
        set => _state.Value.Quality = value;
    }

    /// <summary>Whether the antialiasing pass runs over the finished world. Set, it holds on any driver until a level is chosen.</summary>
    public static bool IsSmoothed
    {
        get => SmoothingOverride ?? (Quality.PostAntialiasing && HasGraphicsCard);
        set => _state.Value.Smoothing = value;
    }

    internal static bool? SmoothingOverride => _state.Value.Smoothing;

    internal static void Follow(Window window)
    {
        Resize(window.Width, window.Height);
        RefreshRate = window.RefreshRate;
        _state.Value.DisplaySize = window.DisplaySize;
        DotsPerInch = 96 * window.PixelDensity;
    }

    internal static void Resize(int width, int height)
    {
        _state.Value.Width = Math.Max(width, 1);
        _state.Value.Height = Math.Max(height, 1);
    }

    private sealed class State
    {
        public int Width = 1280;
        public int Height = 720;
        public float RefreshRate = 60;
        public float DotsPerInch = 96;
        public float ResolutionFactor = 1;
        public int QualityLevel = 2;
        public Quality? Quality;
        public bool? Smoothing;
        public bool IsFullScreen;
        public (int Width, int Height)? DisplaySize;
    }
}
