namespace Vantor.UI;

/// <summary>Knows the open pages and popups, and which of them says where the focus begins. It is never made on demand.</summary>
public sealed class ControllerUIManager : Component
{
    private static readonly PerRun<ControllerUIManager?> _instance = new(() => null);

    private readonly List<ControllerUIEventManager> _activeManagers = [];

    public static ControllerUIManager? Instance
    {
        get
        {
            if (!IsExistInstance) Log.Once(nameof(ControllerUIManager), "ControllerUIManager >> There is none in the loaded scenes.");
            return _instance.Value;
        }
    }

    public static bool IsExistInstance => _instance.OrFound().IsAlive();

    /// <summary>The page on the highest canvas; of several there, the one that opened last.</summary>
    public ControllerUIEventManager? ActiveEventManager => _activeManagers.Count > 0 ? _activeManagers[^1] : null;

    /// <summary>False for a page that is known already.</summary>
    public bool SubscribeControllerUIEventManager(ControllerUIEventManager manager)
    {
        if (_activeManagers.Contains(manager)) return false;
        _activeManagers.Insert(_activeManagers.FindLastIndex(other => other.SortingOrder <= manager.SortingOrder) + 1, manager);
        return true;
    }

    public bool UnSubscribeControllerUIEventManager(ControllerUIEventManager manager) => _activeManagers.Remove(manager);

    public void SetDefault() => ActiveEventManager.OrNone()?.SetEventSystemToDefault();
}
