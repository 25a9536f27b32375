namespace Vantor.Engine;

/// <summary>Something that is on or off: a checkbox, a switch, a segment or a tab.</summary>
public class Toggle : Selectable
{
    [Authored] private bool _isOn;
    [Authored] private Signal<bool> _changed = new();
    [Authored] private List<SceneObject> _shownWhenOn = [];
    [Authored] private List<SceneObject> _shownWhenOff = [];
    [Authored] private ToggleGroup? _group;
    [Authored] private List<ToggleTint> _looks = [];

    /// <summary>Raised with the new state, whoever changed it.</summary>
    public Signal<bool> Changed => _changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            SetSilently(value);
            if (value && _group.IsAlive()) _group.SwitchOffOthers(this);
            _changed.Raise(value);
        }
    }

    /// <summary>Of the toggles in a group only one is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group = value;
            if (value.IsAlive()) value.Add(this);
        }
    }

    /// <summary>Changes the state without telling anyone.</summary>
    public void SetSilently(bool isOn)
    {
        _isOn = isOn;
        ShowState();
    }

    /// <summary>Gives a graphic other colours while the toggle is on than while it is off.</summary>
    public void SetColors(Graphic graphic, StateColors whenOff, StateColors whenOn)
    {
        _looks.Add(new ToggleTint(graphic, whenOff, whenOn));
        ShowState();
    }

    /// <summary>Shows the object only while the toggle is on, or only while it is off.</summary>
    public void ShowWhen(bool isOn, SceneObject item)
    {
        (isOn ? _shownWhenOn : _shownWhenOff).Add(item);
        ShowState();
    }

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Click) Flip();
        return base.OnPointer(e);
    }

    protected override bool OnFocus(in FocusEvent e)
    {
        if (e.Kind != FocusEventKind.Submit) return false;
        Flip();
        return true;
    }

    private void Flip()
    {
        if (_isOn && _group.IsAlive() && !_group.AllowsNone) return;
        MakeSound();
        IsOn = !_isOn;
    }

    private void ShowState()
    {
        foreach (var item in _shownWhenOn) item.SetActive(_isOn);
        foreach (var item in _shownWhenOff) item.SetActive(!_isOn);
        foreach (var look in _looks)
        {
            var colors = _isOn ? look.WhenOn : look.WhenOff;
            if (look.Graphic == Target) Colors = colors;
            else AlsoTint(look.Graphic, colors);
        }
    }
}

internal sealed record ToggleTint(Graphic Graphic, StateColors WhenOff, StateColors WhenOn);
