using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

/// <summary>Has all clients of a room load a scene, and show it only when the slowest is ready.</summary>
public sealed class AsynchronousSceneLoader : Component
{
    private readonly HashSet<RoomPlayer> _loadedPlayers = [];
    private NetworkView _photonView = null!;
    private Step? _loadStep;
    private SceneAsyncOperation? _load;
    private bool _allowLevelSwitch, _instigatingClient;

    public event Action? AllPlayersLoaded;
    public event Action? SceneLoadStarted;
    public event Action? BeforeSceneActivate;

    /// <summary>The scene's objects are created and enabled, but not started.</summary>
    public event Action? AfterSceneActivate;

    public event Action? SceneLoadFailed;

    public bool ActivateAutomatically { get; set; }

    /// <summary>What is loaded when the other client starts a load, whatever scene it names. Without one, nothing.</summary>
    public Func<string?>? AgreedScene { get; set; }

    public bool LevelLoadInProgress => _loadStep is not null;

    private bool HaveAllLoaded => _loadedPlayers.Count >= RealtimeClient.Current.CurrentRoom?.PlayerCount;

    public void LoadScene(string sceneName)
    {
        if (LevelLoadInProgress) throw new InvalidOperationException("Cannot call LoadScene while a scene is already being loaded!");
        _instigatingClient = true;
        _loadedPlayers.Clear();
        _photonView.Call(BattleCalls.StartSceneLoad, sceneName);
    }

    public void ActivateLevel()
    {
        if (!LevelLoadInProgress) throw new InvalidOperationException("Cannot activate level because no level load is in progress!");
        if (!_instigatingClient) throw new InvalidOperationException("Only the client that triggered the level load can activate the level!");
        if (!HaveAllLoaded) throw new InvalidOperationException("The level cannot be activated until all players have finished loading!");
        _photonView.Call(BattleCalls.ActivateLevelRPC);
    }

    /// <summary>On this client alone.</summary>
    public void ForceActivateLevel()
    {
        if (!LevelLoadInProgress) throw new InvalidOperationException("The level cannot be activated because there is no level currently being loaded!");
        ActivateLevelRPC();
    }

    /// <summary>Gives up the load on this client, if there is one.</summary>
    public void CancelLoad()
    {
        _load?.Cancel();
        _loadStep?.Stop();
        (_load, _loadStep, _instigatingClient) = (null, null, false);
    }

    protected override void OnCreated()
    {
        _photonView = GetInParents<NetworkView>() ?? throw new InvalidGameStateException($"{this} needs a network view.");
        _photonView.Handle(BattleCalls.StartSceneLoad, (sender, arguments) => StartSceneLoad(sender, (string)arguments[0]));
        _photonView.Handle(BattleCalls.OnPlayerFinishedLoadingLevel, (sender, _) => OnPlayerFinishedLoadingLevel(sender));
        _photonView.Handle(BattleCalls.ActivateLevelRPC, ActivateLevelRPC);
    }

    private void StartSceneLoad(RoomPlayer sender, string sceneName)
    {
        // To ignore a wrong name would make this client the one that holds up the battle.
        if (LevelLoadInProgress || (sender.IsLocal ? sceneName : AgreedScene?.Invoke()) is not { } scene) return;
        _allowLevelSwitch = false;
        _loadStep = StartStep(Load(scene));
        SceneLoadStarted?.Invoke();
    }

    private IEnumerator<Wait> Load(string sceneName)
    {
        yield return Wait.Frame;
        var key = ContentBundleUtils.StandardizeSceneName(sceneName);
        var isAddressable = SettingsUtils.UsingContentBundleScenes != 0 && LevelCatalogue.Current.Locate(key) is not null;
        var load = _load = AsyncSceneManager.LoadSceneAsync(isAddressable ? key : sceneName, isAddressable, additional: false, allowSceneActivation: false);
        load.Completed += OnLoadCompleted;

        yield return Wait.Until(() => load.Operation is { IsPrepared: true });
        _photonView.Call(BattleCalls.OnPlayerFinishedLoadingLevel);
        yield return Wait.Until(() => _allowLevelSwitch);
        BeforeSceneActivate?.Invoke();
        load.AllowSceneActivation = true;
    }

    private void OnLoadCompleted(SceneAsyncOperation load)
    {
        _load = null;
        CancelLoad();
        (load.Operation is { Error: null } ? AfterSceneActivate : SceneLoadFailed)?.Invoke();
    }

    private void OnPlayerFinishedLoadingLevel(RoomPlayer sender)
    {
        if (!_instigatingClient || HaveAllLoaded || !_loadedPlayers.Add(sender)) return;
        Log.Info("Player finished loading level.");
        if (!HaveAllLoaded) return;
        AllPlayersLoaded?.Invoke();
        if (ActivateAutomatically) ActivateLevel();
    }

    private void ActivateLevelRPC()
    {
        Log.Info("Activating level.");
        _allowLevelSwitch = true;
    }
}
