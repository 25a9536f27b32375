using System.Diagnostics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Draws a run onto the process's window: first the world as its cameras see it, then everything flat through Skia.
/// The simulation never asks it anything.
/// </summary>
public sealed class Display : IDisposable
{
    readonly Window _window;
    readonly GL _gl;
    readonly GRGlInterface _skiaInterface;
    readonly GRContext _skia;
    readonly WorldPainter _world;
    readonly PicturePainter _pictures;
    readonly List<Camera> _cameras = [];
    SKSurface? _surface;
    readonly string? _cacheFolder;
    RenderTarget? _frame;
    (int Width, int Height) _size;

    /// <param name="cacheFolder">Where worked-out light is kept for the next start; none means nowhere.</param>
    public Display(Window window, string? cacheFolder = null)
    {
        _window = window;
        _cacheFolder = cacheFolder;
        _gl = GL.GetApi(window.GetProcAddress);
        IsSoftware = _gl.GetStringS(StringName.Renderer).Contains("llvmpipe");
        // Asked for EGL's functions, a driver answers with addresses that do not work here.
        _skiaInterface = GRGlInterface.CreateOpenGl(name => name.StartsWith("egl") ? 0 : window.GetProcAddress(name));
        _skia = GRContext.CreateGl(_skiaInterface);
        var cache = new BakeCache(cacheFolder);
        _world = new WorldPainter(_gl, cache);
        _pictures = new PicturePainter(_gl);
    }

    /// <summary>Whether the processor does the drawing, for want of a graphics card.</summary>
    public bool IsSoftware { get; }

    /// <summary>Whether the last frame looks different from the one before; if not, nothing was drawn.</summary>
    public bool HasNewPicture { get; private set; }

    /// <summary>Time spent in here for the last frame; the driver may go on working after it.</summary>
    public TimeSpan LastDrawTime { get; private set; }

    /// <summary>Draws the run's present state. The picture shows when the window is swapped.</summary>
    public void Draw(Run run)
    {
        var start = Stopwatch.GetTimestamp();
        using var _ = run.Enter();
        Screen.Resize(_window.Width, _window.Height);
        TakeStill(run);
        DrawTargets(run.Clock.Frame);
        if (!run.Interface.CoversWorld) DrawWorld();
        DrawFlat(run);
        LastDrawTime = Stopwatch.GetElapsedTime(start);
    }

    /// <summary>Saves the frame just drawn as a PNG file. Call it before the window is swapped.</summary>
    public void SavePicture(string path)
    {
        using var picture = ReadPicture(0, _window.Width, _window.Height);
        Save(picture, path);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _frame?.Dispose();
        _skia.Dispose();
        _skiaInterface.Dispose();
        _gl.Dispose();
    }

    void DrawWorld()
    {
        var quality = Screen.Quality;
        var (width, height) = (_window.Width, _window.Height);
        var smooths = quality.SmoothingPass && !IsSoftware;
        var frame = smooths || quality.Samples > 1 ? FrameFor(width, height, quality.Samples) : null;
        DrawCameras(null, frame?.Frame ?? 0, width, height, quality);
        if (frame is null) return;
        if (quality.Samples > 1) frame.CopyTo(0);
        else _pictures.Smooth(frame);
    }

    /// <summary>Draws what the cameras of one target see, or those of the screen.</summary>
    void DrawCameras(PictureTarget? target, uint frame, int width, int height, Quality quality)
    {
        _cameras.Clear();
        foreach (var camera in Seen<Camera>.All)
            if (camera.Target == target) _cameras.Add(camera);
        _cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        if (_cameras.Count == 0)
        {
            _gl.ClearColor(0, 0, 0, 1);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        foreach (var camera in _cameras) _world.Draw(camera, quality, frame);
    }

    void DrawTargets(long frame)
    {
        foreach (var camera in Seen<Camera>.All)
        {
            if (camera.Target is not { } target || !target.TakeTurn(frame)) continue;
            target.Uploaded ??= new RenderTarget(_gl, target.Width, target.Height, Quality.Levels[^1].Samples);
            DrawCameras(target, target.Uploaded.Frame, target.Width, target.Height, Quality.Levels[^1]);
            target.Uploaded.Resolve();
            target.Image?.Dispose();
            const uint texture2D = 0x0DE1, rgba8 = 0x8058;
            using var texture = new GRBackendTexture(target.Width, target.Height, false, new GRGlTextureInfo(texture2D, target.Uploaded.Texture, rgba8));
            _skia.ResetContext();
            target.Image = SKImage.FromTexture(_skia, texture, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
    }

    /// <summary>Takes one of the stills that menus wait for.</summary>
    void TakeStill(Run run)
    {
        if (LevelStill.Wanted is not [.., var still]) return;
        LevelStill.Wanted.RemoveAt(LevelStill.Wanted.Count - 1);
        var file = _cacheFolder is null ? null : Path.Combine(_cacheFolder, $"{still.Level.Replace('/', '-')} {still.Width}x{still.Height}.png");
        if (file is null || !File.Exists(file) || SKImage.FromEncodedData(file) is not { } image)
        {
            using var level = new Run(new RunOptions { Game = run.Game, Seed = 1, FixedFrameTime = 1 / 60f });
            Scenes.Load(still.Level);
            Screen.Resize(still.Width, still.Height);
            for (var i = 0; i < still.Frames; i++) level.Frame();
            using var target = new RenderTarget(_gl, still.Width, still.Height, Quality.Levels[^1].Samples);
            DrawCameras(null, target.Frame, still.Width, still.Height, Quality.Levels[^1]);
            target.Resolve();
            image = ReadPicture(target.Resolved, still.Width, still.Height);
            if (file is not null) Save(image, file);
        }
        still.Show(image);
    }

    SKImage ReadPicture(uint frame, int width, int height)
    {
        var rows = new byte[width * height * 4];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        _gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, rows);
        // OpenGL's first row is the lowest.
        var stride = width * 4;
        var turned = new byte[rows.Length];
        for (var row = 0; row < height; row++) rows.AsSpan((height - 1 - row) * stride, stride).CopyTo(turned.AsSpan(row * stride));
        return SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), turned);
    }

    static void Save(SKImage picture, string path)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    void DrawFlat(Run run)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _skia.ResetContext();
        if (_surface is null || _size != (_window.Width, _window.Height)) MakeSurface();
        var canStay = !_window.IsStale && run.Script is not { DuePictures.Count: > 0 };
        HasNewPicture = run.Interface.Draw(_surface!.Canvas, _skia, canStay);
        if (!HasNewPicture) return;
        _surface!.Flush();
        _skia.Flush();
    }

    void MakeSurface()
    {
        _surface?.Dispose();
        _size = (_window.Width, _window.Height);
        const uint rgba8 = 0x8058;
        using var target = new GRBackendRenderTarget(_size.Width, _size.Height, 0, 8, new GRGlFramebufferInfo(0, rgba8));
        _surface = SKSurface.Create(_skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    RenderTarget FrameFor(int width, int height, int samples)
    {
        if (_frame is not null && _frame.Fits(width, height, samples)) return _frame;
        _frame?.Dispose();
        return _frame = new RenderTarget(_gl, width, height, samples);
    }
}

/// <summary>The run's turn to be drawn. Installed only in runs that are shown.</summary>
public sealed class Drawing(Display display) : Module
{
    public Display Display => display;

    protected override void OnDraw() => display.Draw(Run);
}
