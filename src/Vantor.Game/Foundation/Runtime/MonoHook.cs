namespace Vantor.Foundation;

/// <summary>
/// Passes the engine's calls on to classes that are no components. One hook lives through the whole
/// run; a handler that is added or removed while its notification is raised counts from the next one.
/// </summary>
public sealed class MonoHook : SingletonMono<MonoHook>
{
    private static readonly PerRun<Notifications> _notifications = new(() => new Notifications());

    public static event Action? AwakeEvent
    {
        add => _notifications.Value.Awake += value;
        remove => _notifications.Value.Awake -= value;
    }

    public static event Action? StartEvent
    {
        add => _notifications.Value.Start += value;
        remove => _notifications.Value.Start -= value;
    }

    public static event Action? OnDestroyEvent
    {
        add => _notifications.Value.Destroy += value;
        remove => _notifications.Value.Destroy -= value;
    }

    /// <summary>Every frame, with the frame hooks.</summary>
    public static event Action? UpdateEvent
    {
        add => _notifications.Value.Update += value;
        remove => _notifications.Value.Update -= value;
    }

    public static event Action? FixedUpdateEvent
    {
        add => _notifications.Value.FixedUpdate += value;
        remove => _notifications.Value.FixedUpdate -= value;
    }

    public static event Action? LateUpdateEvent
    {
        add => _notifications.Value.LateUpdate += value;
        remove => _notifications.Value.LateUpdate -= value;
    }

    /// <summary>In each pass of the developer windows.</summary>
    public static event Action? OnGUIEvent
    {
        add => _notifications.Value.Gui += value;
        remove => _notifications.Value.Gui -= value;
    }

    /// <summary>With true when the window has the focus.</summary>
    public static event Action<bool>? OnApplicationFocusEvent
    {
        add => _notifications.Value.Focus += value;
        remove => _notifications.Value.Focus -= value;
    }

    /// <summary>With true when the app goes into the background.</summary>
    public static event Action<bool>? OnApplicationPauseEvent
    {
        add => _notifications.Value.Pause += value;
        remove => _notifications.Value.Pause -= value;
    }

    public static event Action? OnApplicationQuitEvent
    {
        add => _notifications.Value.Quit += value;
        remove => _notifications.Value.Quit -= value;
    }

    protected override string Name => "MonoHook";
    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>Makes the hook; part of the run's set-up, before the first scene's objects are made.</summary>
    public static void StaticInitialize()
    {
        if (Instance.IsAlive())
            Log.Info("[SINGLETON]: MonoHook singleton initialized.");
    }

    public static void ClearEvents() => _notifications.Value = new Notifications();

    protected override void InternalInitialize()
    {
        Run.Current.FocusChanged.Add(OnApplicationFocus);
        Run.Current.BackgroundChanged.Add(OnApplicationPause);
    }

    protected override void OnAwake() => _notifications.Value.Awake?.Invoke();

    protected override void OnStarted() => _notifications.Value.Start?.Invoke();

    protected override void OnUpdate() => _notifications.Value.Update?.Invoke();

    protected override void OnFixedUpdate() => _notifications.Value.FixedUpdate?.Invoke();

    protected override void OnLateUpdate() => _notifications.Value.LateUpdate?.Invoke();

    protected override void OnGui() => _notifications.Value.Gui?.Invoke();

    protected override void InternalOnApplicationQuit() => _notifications.Value.Quit?.Invoke();

    protected override void InternalOnDestroy()
    {
        Run.Current.FocusChanged.Remove(OnApplicationFocus);
        Run.Current.BackgroundChanged.Remove(OnApplicationPause);
        _notifications.Value.Destroy?.Invoke();
        ClearEvents();
    }

    private static void OnApplicationFocus(bool hasFocus) => _notifications.Value.Focus?.Invoke(hasFocus);

    private static void OnApplicationPause(bool isPaused) => _notifications.Value.Pause?.Invoke(isPaused);

    private sealed class Notifications
    {
        public Action? Awake, Start, Destroy, Update, FixedUpdate, LateUpdate, Gui, Quit;
        public Action<bool>? Focus, Pause;
    }
}
