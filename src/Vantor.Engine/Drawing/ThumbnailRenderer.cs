using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Renders the thumbnails of levels that menus wait for: one at a time, each from a run of its own, while the menu goes on.
/// </summary>
internal sealed class ThumbnailRenderer(GL gl, RenderPipeline world, BakeCache cache)
{
    private LevelThumbnail? _still;
    private Run? _level;

    /// <summary>Does a small piece of the work; the light of places is baked in the background.</summary>
    public void Work(Run run)
    {
        if (_still is null)
        {
            if (LevelThumbnail.Wanted is not [var next, ..]) return;
            LevelThumbnail.Wanted.RemoveAt(0);
            if (cache.Find(FileOf(next)) is { } file && SKImage.FromEncodedData(file) is { } kept)
            {
                next.Show(kept);
                return;
            }
            (_still, _level) = (next, Open(next, run));
        }
        using (_level!.Enter())
        {
            // Where time is fixed, screenshots must not depend on how fast the machine is.
            if (run.Options.FixedFrameTime is null && !IsLit()) return;
            _still.Show(Take(_still));
            GpuResources.Free();
        }
        _level.Dispose();
        (_still, _level) = (null, null);
    }

    private static Run Open(LevelThumbnail thumbnail, Run menu)
    {
        // A new run becomes the current one; the menu has to go on afterwards.
        using var _ = menu.Enter();
        var level = new Run(new RunOptions { Game = menu.Game, Seed = 1, FixedFrameTime = 1 / 60f });
        Screen.Resize(thumbnail.Width, thumbnail.Height);
        Scenes.Load(thumbnail.Level);
        for (var i = 0; i < thumbnail.Frames; i++) level.Frame();
        return level;
    }

    private bool IsLit()
    {
        var isLit = true;
        foreach (var scenery in EnabledComponents<Scenery>.All) isLit &= cache.LightOf(scenery.Model).IsCompleted;
        return isLit;
    }

    private SKImage Take(LevelThumbnail thumbnail)
    {
        var finest = Quality.Levels[^1];
        using var target = new RenderTarget(gl, thumbnail.Width, thumbnail.Height, finest.MsaaSamples);
        world.DrawCameras(null, target.Buffer, finest);
        target.Resolve();
        var image = Screenshot.Read(gl, target.Resolved);
        Keep(thumbnail, image);
        return image;
    }

    private void Keep(LevelThumbnail thumbnail, SKImage image)
    {
        if (cache.Folder is not { } folder) return;
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var old in Directory.EnumerateFiles(folder, $"{NameOf(thumbnail)} *.png")) File.Delete(old);
            Screenshot.Save(image, Path.Combine(folder, FileOf(thumbnail)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once("thumbnails", $"ThumbnailRenderer >> Thumbnails can't be kept in {folder}: {error.Message}");
        }
    }

    private static string NameOf(LevelThumbnail thumbnail) => $"{thumbnail.Level.Replace('/', '-')} {thumbnail.Width}x{thumbnail.Height}";

    /// <summary>Levels are part of the program: with another build they may look different.</summary>
    private static string FileOf(LevelThumbnail thumbnail)
    {
        var build = Run.Current.Game.FindLevel(thumbnail.Level.Split('/')[0])?.GetType().Module.ModuleVersionId ?? default;
        return $"{NameOf(thumbnail)} {build.ToString()[..8]}.png";
    }
}
