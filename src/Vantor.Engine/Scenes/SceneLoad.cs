namespace Vantor.Engine;

/// <summary>A scene that is being loaded or unloaded asynchronously.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    internal bool IsAdditional { get; init; }

    /// <summary>The scene on its way out, if it is one.</summary>
    internal Scene? Unloads { get; init; }

    /// <summary>What it waits for first, if the scene is downloadable content.</summary>
    public LevelDownload? Download { get; internal set; }

    /// <summary>0 to 0.9 while it is prepared, 1 when it is done.</summary>
    public float Progress { get; internal set; }

    /// <summary>Nothing is left to wait for but <see cref="AllowActivation"/>.</summary>
    public bool IsPrepared { get; internal set; }

    /// <summary>Unset, the load waits at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>Whether it has ended, one way or the other.</summary>
    public bool IsDone { get; internal set; }

    public bool IsCancelled { get; private set; }

    /// <summary>Why the scene could not be loaded; the scenes before it are still there.</summary>
    public Exception? Error { get; internal set; }

    /// <summary>The loaded scene.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>Raised once, also when the load failed, but not when it was given up.</summary>
    public Signal<SceneLoad> Completed { get; } = new();

    /// <summary>Gives up a load that has not been activated yet.</summary>
    public void Cancel() => IsCancelled = true;
}
