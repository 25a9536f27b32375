namespace Vantor.Foundation;

/// <summary>A page, popup or HUD widget that the <see cref="MenuController"/> knows by its identifier.</summary>
public class UIElement : Component
{
    [Authored] internal bool _autoRegister = true;
    [Authored] internal UIElementID _registerID;
    [Authored] internal MenuController.ElementType _elementType = MenuController.ElementType.Fullscreen;
    [Authored] internal bool _disableAfterRegister = true;
    [Authored] internal Signal _onAutoRegister = new();

    /// <summary>Switched in place of the element's own object, when there are any.</summary>
    [Authored] internal SceneObject[] _objectsToDisable = [];

    /// <summary>The higher one of a stack is shown.</summary>
    [Authored] internal int _priority;

    /// <summary>How fast the game's time passes while this is shown; pages of the main menu need 1.</summary>
    [Authored] internal float _timeScale;

    private bool _active = true;
    private bool _hidden;

    public bool AutoRegister
    {
        get => _autoRegister;
        set => _autoRegister = value;
    }

    public UIElementID ID => _registerID;
    public MenuController.ElementType Type => _elementType;
    public int Priority => _priority;
    public float TimeScale => _timeScale;

    /// <summary>Raised whenever the element is disabled.</summary>
    [field: Authored] public Signal IsDisabled { get; } = new();

    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            ApplyState();
        }
    }

    /// <summary>Hidden elements don't show, whether they are active or not.</summary>
    public bool Hidden
    {
        get => _hidden;
        set
        {
            _hidden = value;
            ApplyState();
        }
    }

    public bool IsVisible => _active && !_hidden;

    public void Enable()
    {
        Active = true;
        Hidden = false;
    }

    public void Disable()
    {
        Active = false;
        Hidden = false;
        IsDisabled.Raise();
    }

    /// <summary>Takes a page or popup off its stack.</summary>
    public void PopElement()
    {
        var menu = MenuController.Instance;
        if (!menu.IsAlive())
            return;

        if (_elementType == MenuController.ElementType.Fullscreen)
            menu.PopFullscreenElement(_registerID);
        else if (_elementType == MenuController.ElementType.Popup)
            menu.PopPopupElement(_registerID);
    }

    protected override void OnCreated()
    {
        if (!_autoRegister || Run.Current.HasQuit)
            return;
        var menu = MenuController.Instance;
        if (!menu.IsAlive())
            return;

        menu.RegisterElement(this);
        _onAutoRegister.Raise();
        if (_disableAfterRegister)
            Active = false;
    }

    protected override void OnDestroyed()
    {
        if (!Run.Current.HasQuit && MenuController.IsExistInstance)
            MenuController.Instance.RemoveElement(this);
    }

    private void ApplyState()
    {
        if (_objectsToDisable.Length == 0)
        {
            Object.SetActive(IsVisible);
            return;
        }

        foreach (var item in _objectsToDisable)
        {
            if (item.IsAlive())
                item.SetActive(IsVisible);
        }
    }
}
