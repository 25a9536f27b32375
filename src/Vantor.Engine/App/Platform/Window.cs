using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>How a window is opened.</summary>
/// <param name="Width">Width of the drawing area.</param>
/// <param name="Height">Height of the drawing area.</param>
/// <param name="IsOffscreen">Draw without a display; the frame exists only in memory.</param>
/// <param name="Title">What the title bar says.</param>
/// <param name="IsScaled">Make it larger on a display whose scale is above 100 %, as far as it fits.</param>
public readonly record struct WindowOptions(int Width = 1280, int Height = 720, bool IsOffscreen = false, string Title = "Korvex", bool IsScaled = false)
{
    /// <param name="free">What panels leave of the display.</param>
    internal (int Width, int Height) SizeAt(float scale, (int Width, int Height) free)
    {
        // The window's own frame takes room, too.
        const float share = 0.9f;
        var largest = share * Math.Min((float)free.Width / Width, (float)free.Height / Height);
        var factor = Math.Max(Math.Min(scale, largest), 1);
        return ((int)MathF.Round(Width * factor), (int)MathF.Round(Height * factor));
    }
}

/// <summary>
/// The process's one window with its OpenGL 3.3 core context (8 stencil bits). It belongs to the thread that opened it.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly delegate* unmanaged<uint, uint, nint> _fenceSync;
    private readonly delegate* unmanaged<nint, uint, ulong, uint> _clientWaitSync;
    private readonly delegate* unmanaged<nint, void> _deleteSync;
    private readonly delegate* unmanaged<uint, uint, void> _bindFramebuffer;
    private readonly delegate* unmanaged<uint, void> _clear;
    private readonly bool _isWayland;
    private nint _inFlight;
    private bool _vSync;
    private (int Width, int Height) _shownSize, _sizeBeforeFullScreen;

    private Window(SDL_Window* window, SDL_GLContextState* context, bool isOffscreen)
    {
        _window = window;
        _context = context;
        IsOffscreen = isOffscreen;
        _fenceSync = (delegate* unmanaged<uint, uint, nint>)GetProcAddress("glFenceSync");
        _clientWaitSync = (delegate* unmanaged<nint, uint, ulong, uint>)GetProcAddress("glClientWaitSync");
        _deleteSync = (delegate* unmanaged<nint, void>)GetProcAddress("glDeleteSync");
        _bindFramebuffer = (delegate* unmanaged<uint, uint, void>)GetProcAddress("glBindFramebuffer");
        _clear = (delegate* unmanaged<uint, void>)GetProcAddress("glClear");
        _isWayland = SDL_GetCurrentVideoDriver() == "wayland";
        var getString = (delegate* unmanaged<uint, byte*>)GetProcAddress("glGetString");
        const uint renderer = 0x1F01, version = 0x1F02;
        Renderer = Marshal.PtrToStringUTF8((nint)getString(renderer)) ?? "";
        DriverVersion = Marshal.PtrToStringUTF8((nint)getString(version)) ?? "";
        _sizeBeforeFullScreen = WindowedSize;
        Measure();
    }

    /// <summary>Opens the window and makes its OpenGL context the thread's current one.</summary>
    /// <exception cref="StartException">There is no display, or no OpenGL 3.3.</exception>
    public static Window Open(WindowOptions options)
    {
        string trouble;
        if (!options.IsOffscreen)
        {
            if (!Start(driver: null, out trouble))
                throw new StartException($"Korvex found no display to open its window on: {trouble}. (--offscreen runs without one.)");
            return Create(options, SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY, out trouble) ?? throw NoOpenGl(trouble);
        }
        if (Start("offscreen", out trouble) && Create(options, default, out trouble) is { } unseen) return unseen;
        // Drawing without a display takes EGL. Where there is none, as on Windows, a window that is never shown will do.
        if (Start(driver: null, out _) && Create(options, SDL_WindowFlags.SDL_WINDOW_HIDDEN, out trouble) is { } hidden) return hidden;
        throw NoOpenGl(trouble);
    }

    /// <summary>What the driver calls the device that draws.</summary>
    public string Renderer { get; }

    /// <summary>The version of OpenGL, followed by the driver's own.</summary>
    public string DriverVersion { get; }

    /// <summary>Width of the drawing area in pixels.</summary>
    public int Width { get; private set; }

    /// <summary>Height of the drawing area in pixels.</summary>
    public int Height { get; private set; }

    /// <summary>Pixels of the drawing area in one unit of the window system's coordinates.</summary>
    public float PixelDensity { get; private set; }

    public bool IsOffscreen { get; }

    /// <summary>Refresh rate of the display the window is on, in hertz; 60 when the system does not tell.</summary>
    public float RefreshRate { get; private set; }

    /// <summary>Pixels of that display, if the system tells.</summary>
    public (int Width, int Height)? DisplaySize { get; private set; }

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            _sizeBeforeFullScreen = WindowedSize;
            SDL_SetWindowFullscreen(_window, value);
        }
    }

    /// <summary>In the window system's coordinates; in full screen, the size that it will go back to.</summary>
    internal (int Width, int Height) WindowedSize
    {
        get
        {
            int width, height;
            return !IsFullScreen && SDL_GetWindowSize(_window, &width, &height) ? (width, height) : _sizeBeforeFullScreen;
        }
    }

    /// <summary>Whether the last frame must be shown again: the system may have lost it, or it didn't fit the window.</summary>
    internal bool IsStale { get; set; } = true;

    /// <summary>Whether vsync is on (a swap interval of 1). Some drivers refuse, then it stays off.</summary>
    public bool VSync
    {
        get => _vSync;
        set
        {
            int interval;
            SDL_GL_SetSwapInterval(value ? 1 : 0);
            _vSync = SDL_GL_GetSwapInterval(&interval) && interval != 0;
        }
    }

    /// <summary>Seconds, by <see cref="Now"/>, at which the last frame was ready and at which it was shown.</summary>
    internal (double Ready, double Shown) LastPresent { get; private set; }

    /// <summary>Seconds by the window system's clock.</summary>
    internal static double Now => SDL_GetTicksNS() / 1e9;

    /// <summary>Address of an OpenGL function, 0 when the driver lacks it.</summary>
    public nint GetProcAddress(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>
    /// Presents the finished frame. Frames never queue up in the driver: each would add input latency.
    /// </summary>
    public void Swap()
    {
        // Without vsync, the next frame may begin while this one is still being drawn.
        if (_vSync) WaitFor(Mark());
        var ready = Now;
        SDL_GL_SwapWindow(_window);
        // The driver may have fetched this frame's buffer before the window changed its size. Then only the next one fits.
        IsStale = _shownSize != (Width, Height);
        _shownSize = (Width, Height);
        if (_vSync && !_isWayland) TouchNextFrame();
        var drawn = Mark();
        // Off screen nothing makes a software driver finish, as showing a frame does. Its threads would run on into the next
        // frame and push the game's off its core.
        var finishes = _vSync || IsOffscreen;
        WaitFor(finishes ? drawn : _inFlight);
        _inFlight = finishes ? 0 : drawn;
        LastPresent = (ready, Now);
    }

    /// <summary>Reads size and refresh rate anew; the device events call it when the window has changed.</summary>
    internal void Measure()
    {
        int width, height, units;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        SDL_GetWindowSize(_window, &units, null);
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        PixelDensity = units > 0 ? (float)width / units : 1;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        RefreshRate = mode == null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        DisplaySize = mode == null ? null : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density));
    }

    /// <summary>
    /// Captures the pointer (hidden, endless motion) or frees it. Capturing also moves the pointer to the middle:
    /// motion arrives only while the pointer is inside the window.
    /// </summary>
    internal void CapturePointer(bool isCaptured)
    {
        // The pointer of whoever works beside a hidden window is not ours.
        if (IsOffscreen) return;
        if (isCaptured) CentrePointer();
        SDL_SetWindowRelativeMouseMode(_window, isCaptured);
    }

    internal void CentrePointer()
    {
        if (!IsOffscreen) SDL_WarpMouseInWindow(_window, Width / PixelDensity / 2, Height / PixelDensity / 2);
    }

    /// <summary>While text is taken, the system's input method (IME) works and characters arrive.</summary>
    internal void TakeText(bool isTaken)
    {
        if (isTaken) SDL_StartTextInput(_window);
        else SDL_StopTextInput(_window);
    }

    /// <summary>Lets the thread sleep until a moment.</summary>
    /// <param name="isPrecise">To the microsecond, for which it wakes every millisecond.</param>
    internal static void SleepUntil(double moment, bool isPrecise)
    {
        var left = (ulong)(Math.Max(moment - Now, 0) * 1e9);
        if (isPrecise) SDL_DelayPrecise(left);
        else SDL_DelayNS(left);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);   // not all of SDL: a sound server that hangs would keep it
    }

    /// <param name="driver">None for the system's usual one.</param>
    private static bool Start(string? driver, out string trouble)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        if (driver is null) SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        else SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        bool hasStarted = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        trouble = SDL_GetError() ?? "";
        return hasStarted;
    }

    private static Window? Create(WindowOptions options, SDL_WindowFlags flags, out string trouble)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        var (width, height) = options.IsScaled ? ScaledSize(options) : (options.Width, options.Height);
        var window = SDL_CreateWindow(options.Title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | flags);
        var context = window == null ? null : SDL_GL_CreateContext(window);
        trouble = SDL_GetError() ?? "";
        if (context == null)
        {
            SDL_Quit();
            return null;
        }
        var opened = new Window(window, context, options.IsOffscreen);
        if (HasOpenGl33()) return opened;
        // Windows has an OpenGL 1.1 of its own, for want of a driver.
        trouble = $"there is only {opened.DriverVersion} ({opened.Renderer})";
        opened.Dispose();
        return null;
    }

    private static (int Width, int Height) ScaledSize(WindowOptions options)
    {
        SDL_Rect free;
        var display = SDL_GetPrimaryDisplay();
        SDL_GetDisplayUsableBounds(display, &free);
        return options.SizeAt(SDL_GetDisplayContentScale(display), (free.w, free.h));
    }

    /// <summary>Before 3.0 OpenGL can't tell its version in numbers, and leaves them at 0.</summary>
    private static bool HasOpenGl33()
    {
        const uint majorVersion = 0x821B, minorVersion = 0x821C;
        int major = 0, minor = 0;
        var getInteger = (delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv");
        getInteger(majorVersion, &major);
        getInteger(minorVersion, &minor);
        return (major, minor).CompareTo((3, 3)) >= 0;
    }

    private static StartException NoOpenGl(string reason) => new($"Korvex needs OpenGL 3.3 and found none: {reason}. "
        + $"Install a graphics driver{(OperatingSystem.IsLinux() ? " (on Debian and Ubuntu: libgl1-mesa-dri and libegl1)" : "")}.");

    /// <summary>
    /// Mesa queues swaps and waits only when something is drawn into the next back buffer. That must not be the next frame,
    /// which has read its input by then. Under Wayland SDL waits by itself, and a buffer fetched this early would keep its
    /// size when the window changes.
    /// </summary>
    private void TouchNextFrame()
    {
        const uint framebuffer = 0x8D40, color = 0x4000;
        _bindFramebuffer(framebuffer, 0);
        _clear(color);
    }

    /// <summary>Puts a fence into the driver's command queue.</summary>
    private nint Mark()
    {
        const uint gpuCommandsComplete = 0x9117;
        return _fenceSync(gpuCommandsComplete, 0);
    }

    private void WaitFor(nint mark)
    {
        const uint flush = 1;
        const ulong second = 1_000_000_000;
        if (mark == 0) return;
        _clientWaitSync(mark, flush, second);
        _deleteSync(mark);
    }
}
