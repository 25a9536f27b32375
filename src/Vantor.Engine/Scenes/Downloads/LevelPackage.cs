namespace Vantor.Engine;

/// <summary>
/// A scene as downloadable content. All of the game's own come with the program and have nothing left to fetch; one that is
/// given a size takes its time, and can be made to fail.
/// </summary>
public sealed class LevelPackage(string scene)
{
    public string Scene => scene;

    /// <summary>Bytes that are not in the cache yet.</summary>
    public long Size { get; set; }

    public long BytesPerSecond { get; set; } = 8 << 20;

    /// <summary>How many of the next downloads break off half way.</summary>
    public int Failures { get; set; }
}
