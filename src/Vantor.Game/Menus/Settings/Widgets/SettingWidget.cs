namespace Vantor.Menus;

/// <summary>
/// One row of a settings page: a name and a control. It shows a value and says when the player changes it; storing and
/// applying are up to the page. Keys and gamepad stop at the row's own button, and go into its control to edit it.
/// </summary>
public abstract class SettingWidget : Component, IFocusTarget
{
    [Authored] internal Label _title = null!;

    /// <summary>Shown in place of the controls where the setting can't be changed.</summary>
    [Authored] internal SceneObject? _supportedCanvas;

    /// <summary>The controls.</summary>
    [Authored] internal SceneObject[] _toggleCanvases = [];

    /// <summary>Of the name, while the row can be used and while it can't.</summary>
    [Authored] internal Color _activeColor = Color.White, _inactiveColor = Color.White.WithAlpha(0.25f);

    /// <summary>Editing began in an earlier frame, so the press that began it is over.</summary>
    private protected bool _wasSelected;

    private bool _interactable = true, _isSupported = true, _selected;

    public Label Title
    {
        get => _title;
        set => _title = value;
    }

    /// <summary>Whether the player can use it at the moment.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Draw();
        }
    }

    /// <summary>Whether the setting can be changed in this scene and on this device.</summary>
    public bool IsSupported
    {
        get => _isSupported;
        set
        {
            if (_isSupported == value) return;
            _isSupported = value;
            if (_supportedCanvas.IsAlive())
            {
                _supportedCanvas.SetActive(!value);
                foreach (var controls in _toggleCanvases) controls.SetActive(value);
            }
            Draw();
        }
    }

    /// <summary>Whether keys and gamepad are editing it. When that ends the focus returns to the row, unless the player has put it elsewhere.</summary>
    public bool Selected
    {
        get => _selected;
        set
        {
            if (_selected != value)
            {
                (_selected, _wasSelected) = (value, false);
                Draw();
            }
            if (!value && Focus.Selected is { } focus && IsWithinControl(focus)) Focus.Selected = Object;
        }
    }

    private protected bool IsUsable => _interactable && _isSupported;

    /// <summary>What gets the focus when editing begins.</summary>
    private protected abstract Selectable EditedControl { get; }

    /// <summary>Begins to edit, or ends it.</summary>
    public void SelectSettings()
    {
        if (!IsUsable) return;
        Selected = !_selected;
        Focus.Selected = _selected ? EditedControl.Object : Object;
    }

    public void SumbitSettings() => Selected = false;

    bool IFocusTarget.OnFocus(in FocusEvent e)
    {
        if (e.Kind != FocusEventKind.Cancel || !_selected) return false;
        SumbitSettings();
        return true;
    }

    protected override void OnStarted() => Draw();

    protected override void OnUpdate()
    {
        if (_selected && (Focus.Selected is not { } focus || !IsWithinControl(focus))) SumbitSettings();
    }

    protected override void OnLateUpdate() => _wasSelected = _selected;

    protected override void OnDisabled() => SumbitSettings();

    private protected virtual bool IsWithinControl(SceneObject focus) => focus.Transform.IsChildOf(EditedControl.Transform);

    private protected virtual void Draw()
    {
        _title.Color = IsUsable ? _activeColor : _inactiveColor;
        EditedControl.Interactable = IsUsable;
        if (Get<Button>() is { } row) row.Interactable = IsUsable;
    }
}

/// <summary>A value as a number, whatever control shows it.</summary>
public interface ISettingsValue
{
    float GetValue();
}
