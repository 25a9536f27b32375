namespace Vantor.UI;

/// <summary>On a page or popup: names what gets the focus when it opens, when a gamepad comes, and whenever nothing has it.</summary>
[ExecutionOrder(-20)] // before all that ask what has the focus
public sealed class ControllerUIEventManager : Component
{
    [Authored] private SceneObject? _defaultFocus;
    private readonly List<Selectable> _controls = [];
    private bool _hadConnectedController;

    public int SortingOrder { get; private set; }
    public bool HasConnectedController { get; set; }

    /// <summary>A control, or a part of the page, whose first control is meant. While that can't be used, the page's first stands in.</summary>
    public SceneObject? DefaultFocus
    {
        get => _defaultFocus;
        set => _defaultFocus = value;
    }

    /// <summary>Goes to the default of the page on top, which need not be this one.</summary>
    public void SetDefault() => ControllerUIManager.Instance.OrNone()?.SetDefault();

    public void SetEventSystemToDefault()
    {
        Focus.Selected = null;
        if (_defaultFocus.IsAlive()) Focus.Selected = FindControl(_defaultFocus) ?? FindControl(Object);
    }

    protected override void OnCreated() => SortingOrder = GetInParents<Canvas>(includeInactive: true)?.Order ?? 0;

    protected override void OnEnabled()
    {
        _hadConnectedController = HasConnectedController = Gamepads.Current is not null;
        ControllerUIManager.Instance.OrNone()?.SubscribeControllerUIEventManager(this);
        SetDefault();
    }

    protected override void OnStarted() => SetDefault();

    protected override void OnUpdate()
    {
        if (!Focus.Selected.IsAlive()) SetDefault();
        HasConnectedController = Gamepads.Current is not null;
        if (HasConnectedController == _hadConnectedController) return;
        _hadConnectedController = HasConnectedController;
        if (HasConnectedController) SetDefault();
        else Focus.Selected = null;
    }

    protected override void OnDisabled()
    {
        if (Run.Current.HasQuit) return;
        if (ControllerUIManager.IsExistInstance) ControllerUIManager.Instance!.UnSubscribeControllerUIEventManager(this);
        Focus.Selected = null;
    }

    private SceneObject? FindControl(SceneObject part)
    {
        _controls.Clear();
        part.GetAllInChildren(_controls);
        foreach (var control in _controls)
            if (control is { CanBeSelected: true, Navigation.Mode: not NavigationMode.None } && control.Transform.Scale.X != 0) return control.Object;
        return null;
    }
}
