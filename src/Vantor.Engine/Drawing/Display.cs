using System.Diagnostics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Draws a run onto the process's window: first the world as its cameras see it, then the 2D interface through Skia.
/// The simulation never asks it anything.
/// </summary>
public sealed class Display : IDisposable
{
    /// <summary>So that the menu goes on smoothly meanwhile.</summary>
    private const int FramesBetweenWarmUps = 6;

    /// <summary>By then the first page or level is shown, and no session can have begun.</summary>
    private const int FramesBeforePainterWarmUp = 9;

    /// <summary>An image is drawn from its texture, so the decoded pixels need not stay beside that.</summary>
    private const long DecodedImageBytes = 4 << 20;

    /// <summary>A software rasterizer's textures lie in the process's own memory. This holds the thumbnails of two pages.</summary>
    private const long SoftwareTextureBytes = 96 << 20;

    private readonly Window _window;
    private readonly GL _gl;
    private readonly GRGlInterface _skiaInterface;
    private readonly GRContext _skia;
    private readonly RenderPipeline _world;
    private readonly BlitPass _blit;
    private readonly ThumbnailRenderer _thumbnails;
    private readonly BakeCache _cache;
    private GuiPass? _gui;
    private bool _showsGui;
    private bool _isPainterWarm;
    private SKSurface? _surface;
    private RenderTarget? _frame;
    private (int Width, int Height) _size;

    /// <param name="cacheFolder">Where baked light and thumbnails are kept for the next start; none means nowhere.</param>
    /// <param name="builtFolder">Those that came with the program.</param>
    public Display(Window window, string? cacheFolder = null, string? builtFolder = null)
    {
        _window = window;
        _gl = GL.GetApi(window.GetProcAddress);
        IsSoftware = Renderer.Contains("llvmpipe");
        // Asked for EGL's functions, a driver answers with addresses that do not work here.
        _skiaInterface = GRGlInterface.CreateOpenGl(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : window.GetProcAddress(name));
        _skia = GRContext.CreateGl(_skiaInterface);
        SKGraphics.SetResourceCacheTotalByteLimit(DecodedImageBytes);
        if (IsSoftware) _skia.SetResourceCacheLimit(SoftwareTextureBytes);
        _cache = new BakeCache(cacheFolder, builtFolder);
        _world = new RenderPipeline(_gl, _cache);
        _blit = new BlitPass(_gl);
        _thumbnails = new ThumbnailRenderer(_gl, _world, _cache);
    }

    /// <summary>Whether the driver is a software rasterizer, for want of a GPU.</summary>
    public bool IsSoftware { get; internal set; }

    /// <summary>What the driver calls the device that draws.</summary>
    public string Renderer => _window.Renderer;

    /// <summary>Whether the last frame looks different from the one before; if not, nothing was drawn.</summary>
    public bool HasNewFrame { get; private set; }

    /// <summary>Time spent in here for the last frame; the driver may go on working after it.</summary>
    public TimeSpan LastDrawTime { get; private set; }

    /// <summary>Tells the current run what its window is like now.</summary>
    internal void Measure() => Screen.Follow(_window);

    /// <summary>Draws the run's present state. The frame shows when the window is swapped.</summary>
    public void Draw(Run run)
    {
        var start = Stopwatch.GetTimestamp();
        using var _ = run.Enter();
        _thumbnails.Work(run);
        DrawTargets(run.Clock.Frame);
        if (!run.Interface.CoversWorld) DrawWorld();
        else if (run.Clock.Frame % FramesBetweenWarmUps == 0) WarmUpWorld();
        DrawFlat(run);
        if (_cache.Trouble is { } trouble) Log.Once("bake cache", trouble);
        LastDrawTime = Stopwatch.GetElapsedTime(start);
    }

    /// <summary>Saves a screenshot of the frame just drawn as a PNG file. Call it before the window is swapped.</summary>
    public void SaveScreenshot(string path)
    {
        using var screenshot = Screenshot.Read(_gl, new FrameBuffer(0, _window.Width, _window.Height));
        Screenshot.Save(screenshot, path);
    }

    internal bool IsDisposed { get; private set; }

    public void Dispose()
    {
        IsDisposed = true;
        _surface?.Dispose();
        _frame?.Dispose();
        _skia.Dispose();
        _skiaInterface.Dispose();
        _gl.Dispose();
    }

    internal Task<BakedLight> LightOf(SceneryModel place) => _cache.LightOf(place);

    private void WarmUpWorld()
    {
        var window = new FrameBuffer(0, _window.Width, _window.Height);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        // What it draws fetches the window's next buffer, in the size of now. Shown at once, that can't be the wrong one later.
        _window.IsStale |= _world.WarmUpNext(Screen.Quality, window);
    }

    private void DrawWorld()
    {
        var quality = Screen.Quality;
        var window = new FrameBuffer(0, _window.Width, _window.Height);
        var factor = IsSoftware ? 1 : Screen.ResolutionFactor;
        var smooths = (Screen.SmoothingOverride ?? (quality.PostAntialiasing && !IsSoftware)) && factor == 1;
        if (!smooths && factor == 1 && quality.MsaaSamples == 1)
        {
            _world.DrawCameras(null, window, quality);
            return;
        }
        var frame = FrameFor((int)MathF.Round(window.Width * factor), (int)MathF.Round(window.Height * factor), quality.MsaaSamples);
        _world.DrawCameras(null, frame.Buffer, quality);
        if (smooths) _blit.Smooth(frame);
        else frame.CopyTo(window);
    }

    private void DrawTargets(long frame)
    {
        foreach (var camera in EnabledComponents<Camera>.All)
        {
            if (camera.Target is not { } target || !target.TakeTurn(frame)) continue;
            target.Uploaded ??= GpuResources.Keep(target, new RenderTarget(_gl, target.Width, target.Height, Quality.Levels[^1].MsaaSamples));
            _world.DrawCameras(target, target.Uploaded.Buffer, Quality.Levels[^1]);
            target.Uploaded.Resolve();
            target.Image?.Dispose();
            const uint texture2D = 0x0DE1, rgba8 = 0x8058;
            using var texture = new GRBackendTexture(target.Width, target.Height, false, new GRGlTextureInfo(texture2D, target.Uploaded.Texture, rgba8));
            _skia.ResetContext();
            target.Image = SKImage.FromTexture(_skia, texture, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
    }

    private void DrawFlat(Run run)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _skia.ResetContext();
        if (_surface is null || _size != (_window.Width, _window.Height)) MakeSurface();
        if (!_isPainterWarm && run.Clock.Frame >= FramesBeforePainterWarmUp) WarmUpPainter();
        var gui = run.Gui?.Drawn;
        var canStay = !_window.IsStale && run.Script is not { DueScreenshots.Count: > 0 } && gui is null && !_showsGui;
        _showsGui = gui is not null;
        HasNewFrame = run.Interface.Draw(_surface!.Canvas, _skia, canStay);
        if (!HasNewFrame) return;
        _surface!.Flush();
        _skia.Flush();
        if (gui is not null) (_gui ??= new GuiPass(_gl)).Draw(gui);
    }

    private void MakeSurface()
    {
        _surface?.Dispose();
        _size = (_window.Width, _window.Height);
        const uint rgba8 = 0x8058;
        using var target = new GRBackendRenderTarget(_size.Width, _size.Height, 0, 8, new GRGlFramebufferInfo(0, rgba8));
        _surface = SKSurface.Create(_skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    private void WarmUpPainter()
    {
        _isPainterWarm = true;
        using var painter = new Painter();
        painter.WarmUp(_surface!.Canvas);
        _surface.Canvas.ResetMatrix();
        _surface.Flush();
    }

    private RenderTarget FrameFor(int width, int height, int samples)
    {
        if (_frame is not null && _frame.Fits(width, height, samples)) return _frame;
        _frame?.Dispose();
        return _frame = new RenderTarget(_gl, width, height, samples);
    }
}
