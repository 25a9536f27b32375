namespace Vantor.Foundation;

/// <summary>
/// A component of which one instance serves the running app: found in the loaded scenes or made on
/// first access. The first instance wins; a later one removes its whole object.
/// </summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new()
{
    private static readonly PerRun<T?> _instance = new(() => null);

    [Authored] internal bool _dontDestroyOnLoad;
    [Authored] internal bool _deactivateOnLoad;
    [Authored] internal bool _enableLogging;
    private bool _isInitialized;

    public static string DefaultName => $"{typeof(T).FullName} (Singleton)";

    public static bool Exists => _instance.Value.IsAlive();

    public static T Instance
    {
        get
        {
            if (_instance.Value is { IsDestroyed: false } existing)
                return existing;

            var instance = Scenes.Find<T>() ?? new SceneObject().Add<T>(static made => made.Object.Name = made.Name);
            _instance.Value = instance;
            instance.Initialize();
            return instance;
        }
    }

    /// <summary>The name of the object that is made when no scene holds the singleton.</summary>
    protected virtual string Name => DefaultName;

    protected virtual bool DontDestroyOnLoadSetting => _dontDestroyOnLoad;
    protected virtual bool DeactivateOnLoadSetting => _deactivateOnLoad;
    protected virtual bool EnableLoggingSetting => _enableLogging;

    public static void DestroySingleton()
    {
        if (!Exists)
            return;

        var instance = _instance.Value!;
        _instance.Value = null;
        instance.Object.Destroy();
    }

    /// <summary>Sets the instance up, once.</summary>
    public void Initialize()
    {
        if (_isInitialized)
            return;

        if (DontDestroyOnLoadSetting)
            Object.KeepAcrossLoads();
        if (DeactivateOnLoadSetting)
            Object.SetActive(false);
        Scenes.ActiveChanged.Add(OnActiveSceneChanged);
        Run.Current.Quitting.Add(OnApplicationQuit);
        InternalInitialize();
        _isInitialized = true;
    }

    /// <summary>Called once for the instance that won, when it has been set up.</summary>
    protected virtual void OnAwake()
    {
    }

    protected virtual void OnApplicationQuit() => InternalOnApplicationQuit();

    protected virtual void InternalInitialize()
    {
    }

    protected virtual void InternalOnDestroy()
    {
    }

    protected virtual void InternalOnApplicationQuit()
    {
    }

    protected override void OnCreated()
    {
        if (Exists && _instance.Value != this)
        {
            if (EnableLoggingSetting)
                Log.Info($"[SINGLETON]: {Object.Path} is a second {typeof(T).Name} and goes.");
            Object.Destroy();
            return;
        }

        _instance.Value = (T)this;
        Initialize();
        OnAwake();
    }

    protected override void OnDestroyed()
    {
        Scenes.ActiveChanged.Remove(OnActiveSceneChanged);
        Run.Current.Quitting.Remove(OnApplicationQuit);
        if (_instance.Value != this)
            return;

        StopSteps();
        InternalOnDestroy();
        _instance.Value = null;
    }

    private void OnActiveSceneChanged(Scene former, Scene active)
    {
        if (DontDestroyOnLoadSetting && Exists)
            return;

        // The instance belongs to the former scene and goes with it.
        Scenes.ActiveChanged.Remove(OnActiveSceneChanged);
        if (_instance.Value == this)
            _instance.Value = null;
    }
}
