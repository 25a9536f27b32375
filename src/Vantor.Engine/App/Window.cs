using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>How a window is opened.</summary>
/// <param name="Width">Width of the drawing area.</param>
/// <param name="Height">Height of the drawing area.</param>
/// <param name="IsOffscreen">Draw without a display; the picture exists only in memory.</param>
/// <param name="Title">What the title bar says.</param>
public readonly record struct WindowOptions(int Width = 1280, int Height = 720, bool IsOffscreen = false, string Title = "Korvex");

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
    private nint _frameInFlight;

    private Window(SDL_Window* window, SDL_GLContextState* context, bool isOffscreen)
    {
        _window = window;
        _context = context;
        IsOffscreen = isOffscreen;
        _fenceSync = (delegate* unmanaged<uint, uint, nint>)GetProcAddress("glFenceSync");
        _clientWaitSync = (delegate* unmanaged<nint, uint, ulong, uint>)GetProcAddress("glClientWaitSync");
        _deleteSync = (delegate* unmanaged<nint, void>)GetProcAddress("glDeleteSync");
        Measure();
    }

    /// <summary>Opens the window and makes its OpenGL context the thread's current one.</summary>
    /// <exception cref="StartException">There is no display, or no OpenGL 3.3.</exception>
    public static Window Open(WindowOptions options)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        if (options.IsOffscreen)
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new StartException(options.IsOffscreen
                ? $"Korvex cannot draw off-screen: {SDL_GetError()}. It needs EGL (on Debian and Ubuntu: libegl1)."
                : $"Korvex found no display to open its window on: {SDL_GetError()}. (--offscreen runs without one.)");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        var window = SDL_CreateWindow(options.Title, options.Width, options.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        var context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            var reason = SDL_GetError();
            SDL_Quit();
            throw new StartException($"Korvex needs OpenGL 3.3 and found none: {reason}. "
                + "Install a graphics driver (on Debian and Ubuntu: libgl1-mesa-dri and libegl1).");
        }
        return new Window(window, context, options.IsOffscreen);
    }

    /// <summary>Width of the drawing area in pixels.</summary>
    public int Width { get; private set; }

    /// <summary>Height of the drawing area in pixels.</summary>
    public int Height { get; private set; }

    /// <summary>Pixels of the drawing area in one unit of the window system's coordinates.</summary>
    public float PixelDensity { get; private set; }

    public bool IsOffscreen { get; }

    /// <summary>Refresh rate of the display the window is on, in hertz; 60 when the system does not tell.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
            return mode == null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        }
    }

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(_window, value);
    }

    /// <summary>Whether swapping waits for the display. Some drivers refuse, then it stays off.</summary>
    public bool IsSynchronised
    {
        get
        {
            int interval;
            return SDL_GL_GetSwapInterval(&interval) && interval != 0;
        }
        set => SDL_GL_SetSwapInterval(value ? 1 : 0);
    }

    /// <summary>Address of an OpenGL function, 0 when the driver lacks it.</summary>
    public nint GetProcAddress(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>
    /// Shows the finished picture. Waits until the picture before it has been drawn, so that no queue of frames
    /// can build up between the hand and the eye.
    /// </summary>
    public void Swap()
    {
        SDL_GL_SwapWindow(_window);
        if (_fenceSync == null || _clientWaitSync == null || _deleteSync == null)
            return;
        const uint gpuCommandsComplete = 0x9117, flush = 1;
        var fence = _fenceSync(gpuCommandsComplete, 0);
        if (_frameInFlight != 0)
        {
            _clientWaitSync(_frameInFlight, flush, 1_000_000_000);
            _deleteSync(_frameInFlight);
        }
        _frameInFlight = fence;
    }

    /// <summary>Reads the size of the drawing area anew; the device events call it after a resize.</summary>
    internal void Measure()
    {
        int width, height, units;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        SDL_GetWindowSize(_window, &units, null);
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        PixelDensity = units > 0 ? (float)width / units : 1;
    }

    /// <summary>
    /// Captures the pointer (hidden, endless motion) or frees it. Capturing also moves the pointer to the middle:
    /// motion arrives only while the pointer is inside the window.
    /// </summary>
    internal void CapturePointer(bool isCaptured)
    {
        if (isCaptured)
            SDL_WarpMouseInWindow(_window, Width / PixelDensity / 2, Height / PixelDensity / 2);
        SDL_SetWindowRelativeMouseMode(_window, isCaptured);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }
}
