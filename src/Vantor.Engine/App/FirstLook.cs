namespace Vantor.Engine;

/// <summary>Draws levels and thumbnails once, which fills the cache of baked light and thumbnails.</summary>
/// <param name="Levels">Names as for <see cref="Scenes.Load(string, bool)"/>.</param>
/// <param name="Thumbnails">Asked inside the run, for thumbnails are assets.</param>
public sealed record FirstLook(IReadOnlyList<string> Levels, Func<IEnumerable<LevelThumbnail>> Thumbnails)
{
    /// <summary>Enough for what a level makes in its first frames, such as the held weapon.</summary>
    private const int FramesOfLevel = 3;

    /// <param name="run">One that is drawn, with a fixed frame time: its frames wait for the light.</param>
    internal void Take(Run run)
    {
        foreach (var name in Levels)
        {
            var load = Scenes.Load(name);
            while (!load.IsDone) run.Frame();
            for (var i = 0; i < FramesOfLevel; i++) run.Frame();
        }
        LevelThumbnail.Wanted.AddRange(Thumbnails());
        while (LevelThumbnail.Wanted.Count > 0) run.Frame();
    }
}
