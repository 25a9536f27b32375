namespace Vantor.Battle;

/// <summary>A scene that is being loaded, whether it is built in or downloadable content.</summary>
public sealed class SceneAsyncOperation
{
    private readonly SceneLoad _asyncOperation;

    internal SceneAsyncOperation(SceneLoad load, bool allowSceneActivation)
    {
        _asyncOperation = load;
        load.AllowActivation = allowSceneActivation;
        load.Completed.Add(_ => Completed?.Invoke(this));
    }

    public enum LoadStatus
    {
        None,
        Succeeded,
        Failed,
    }

    /// <summary>Also when the load has failed.</summary>
    public event Action<SceneAsyncOperation>? Completed;

    public bool IsAddressable => AAOperationHandle is not null;
    public LevelDownload? AAOperationHandle => _asyncOperation.Download;

    /// <summary>Of the download; a built-in scene needs none.</summary>
    public LoadStatus Status => AAOperationHandle switch
    {
        { Error: not null } => LoadStatus.Failed,
        { IsDone: false } => LoadStatus.None,
        _ => LoadStatus.Succeeded,
    };

    public bool IsDone => _asyncOperation.IsDone;
    public float Progress => _asyncOperation.Progress;

    /// <summary>What activates the scene; none until its download has succeeded.</summary>
    public SceneLoad? Operation => Status == LoadStatus.Succeeded ? _asyncOperation : null;

    public bool AllowSceneActivation
    {
        get => _asyncOperation.AllowActivation;
        set => _asyncOperation.AllowActivation = value;
    }

    /// <summary>Gives up the load, unless the scene is there already.</summary>
    public void Cancel() => _asyncOperation.Cancel();
}

public static class AsyncSceneManager
{
    public static SceneAsyncOperation LoadSceneAsync(string sceneName, bool isAddressable, bool additional, bool allowSceneActivation) =>
        new(isAddressable ? LevelCatalogue.Current.LoadScene(sceneName, additional) : Scenes.Load(sceneName, additional), allowSceneActivation);
}
