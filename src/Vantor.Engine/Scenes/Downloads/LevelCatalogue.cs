namespace Vantor.Engine;

/// <summary>The scenes that count as downloadable content: which there are, what is left to fetch of each, and their loading.</summary>
public sealed class LevelCatalogue : Module
{
    private readonly Dictionary<string, LevelPackage> _packages = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<LevelDownload> _running = [];

    public static LevelCatalogue Current => Run.Current.LevelCatalogue;

    /// <summary>The downloads it holds on to; one that has ended is let go in the same frame.</summary>
    public IReadOnlyList<LevelDownload> Downloads => _running;

    public void Add(LevelPackage package) => _packages[package.Scene] = package;

    /// <summary>None for a scene that is no downloadable content.</summary>
    public LevelPackage? Locate(string key) => _packages.GetValueOrDefault(key);

    /// <summary>Bytes left to fetch.</summary>
    public long GetDownloadSize(string key) => Locate(key)?.Size ?? 0;

    /// <exception cref="KeyNotFoundException">The catalogue has no such scene.</exception>
    public LevelDownload Download(string key)
    {
        var download = new LevelDownload(_packages[key]);
        if (!download.IsDone) _running.Add(download);
        return download;
    }

    /// <summary>Fetches what is missing of a scene and loads it. A download that fails is the load's error.</summary>
    /// <exception cref="KeyNotFoundException">The catalogue has no such scene.</exception>
    public SceneLoad LoadScene(string key, bool additional = false)
    {
        var download = Download(key);
        var load = Scenes.Load(_packages[key].Scene, additional);
        load.Download = download;
        return load;
    }

    /// <summary>Lets go of a download. One that is still on its way fails, and so does a load that waits for it.</summary>
    public void Release(LevelDownload download)
    {
        if (_running.Remove(download)) download.Cancel();
    }

    protected override void OnBeforeUpdate()
    {
        foreach (var download in _running) download.Advance(Run.Clock.UnscaledDelta, Run.Web.IsOffline);
        _running.RemoveAll(static download => download.IsDone);
    }
}
