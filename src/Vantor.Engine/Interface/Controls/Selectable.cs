namespace Vantor.Engine;

/// <summary>Base of the controls: shows whether it is hovered, can have the focus, can be disabled.</summary>
public abstract class Selectable : Widget, IPointerTarget, IFocusTarget
{
    /// <summary>Letting go is seen a little longer than the touch.</summary>
    private const float ReleaseFade = 0.12f;

    [Authored] private bool _interactable = true;
    [Authored] private bool _takesTouches = true;
    [Authored] private Navigation _navigation = Navigation.Automatic;
    [Authored] private Transition _transition = Transition.Tint;
    [Authored] private StateColors _colors = StateColors.Default;
    [Authored] private Graphic? _target;
    [Authored] private List<StateTint> _tints = [];
    [Authored] private Edges _ringMargin = 3;
    [Authored] private float _ringThickness = 2;
    [Authored] private ControlState? _posedState;
    [Authored] private AudioClip? _sound;
    private ControlState _state;
    private bool _isUnderPointer;
    private bool _isPressed;
    private bool _hasFocus;
    private float _fadeLeft;

    /// <summary>Whether the player can use it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (!value) _isPressed = false;
            UpdateState();
        }
    }

    /// <summary>
    /// Whether a finger works it. Switched off for controls that read the touches themselves, so that one touch
    /// never counts twice; the mouse works them all the same.
    /// </summary>
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }

    public Navigation Navigation
    {
        get => _navigation;
        set => _navigation = value;
    }

    public Transition Transition
    {
        get => _transition;
        set
        {
            _transition = value;
            ShowAtOnce();
        }
    }

    /// <summary>What is laid over the target in each state.</summary>
    public StateColors Colors
    {
        get => _colors;
        set
        {
            if (_colors == value) return;
            _colors = value;
            ShowAtOnce();
        }
    }

    /// <summary>The graphic that shows the state, usually the background.</summary>
    public Graphic? Target
    {
        get => _target;
        set
        {
            _target = value;
            ShowAtOnce();
        }
    }

    public ControlState CurrentState => _state;

    /// <summary>Whether the focus may come here.</summary>
    public bool CanBeSelected => _interactable && IsActiveAndEnabled;

    /// <summary>Free room between the control and the ring that marks the focus.</summary>
    public Edges RingMargin
    {
        get => _ringMargin;
        set => _ringMargin = value;
    }

    /// <summary>0 for a control that marks the focus by itself.</summary>
    public float RingThickness
    {
        get => _ringThickness;
        set => _ringThickness = value;
    }

    /// <summary>Heard when the control is used; the interface's usual sound unless set.</summary>
    public AudioClip? Sound
    {
        get => _sound;
        set => _sound = value;
    }

    /// <summary>Keeps the control in one state whatever the player does, for showing that state.</summary>
    public ControlState? PosedState
    {
        get => _posedState;
        set
        {
            _posedState = value;
            ShowAtOnce();
        }
    }

    internal float CornerRadius => _target is Image image ? image.Radius : 8;

    /// <summary>Shows the state on a further graphic too.</summary>
    public void AlsoTint(Graphic graphic, StateColors colors)
    {
        _tints.RemoveAll(tint => tint.Graphic == graphic);
        _tints.Add(new StateTint(graphic, colors));
        ShowAtOnce();
    }

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.IsTouch && !_takesTouches) return e.Kind == PointerEventKind.Press;
        switch (e.Kind)
        {
            case PointerEventKind.Enter:
                _isUnderPointer = true;
                break;
            case PointerEventKind.Exit:
                _isUnderPointer = false;
                break;
            case PointerEventKind.Press:
                _isPressed = _interactable;
                break;
            case PointerEventKind.Release:
                _isPressed = false;
                break;
        }
        UpdateState();
        return _interactable ? OnPointer(e) : e.Kind is PointerEventKind.Press or PointerEventKind.Click;
    }

    bool IFocusTarget.OnFocus(in FocusEvent e)
    {
        if (e.Kind is FocusEventKind.Gained or FocusEventKind.Lost)
        {
            _hasFocus = e.Kind == FocusEventKind.Gained;
            UpdateState();
        }
        return (_interactable || e.Kind == FocusEventKind.Lost) && OnFocus(e);
    }

    /// <summary>What the pointer does to a control that is on; answers whether that was its business.</summary>
    protected virtual bool OnPointer(in PointerEvent e) => e.Kind is PointerEventKind.Press or PointerEventKind.Click;

    /// <inheritdoc cref="IFocusTarget.OnFocus"/>
    protected virtual bool OnFocus(in FocusEvent e) => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!_target.IsAlive()) _target = Get<Graphic>();
    }

    protected override void OnEnabled()
    {
        Interface.Current.Focus.Add(this);
        ShowAtOnce();
    }

    protected override void OnDisabled()
    {
        Interface.Current.Focus.Remove(this);
        _isUnderPointer = _isPressed = _hasFocus = false;
        ShowAtOnce();
    }

    /// <summary>Goes on with a change of colours; answers whether it is done.</summary>
    internal bool Fade(float seconds)
    {
        var share = _fadeLeft <= seconds ? 1 : seconds / _fadeLeft;
        _fadeLeft -= seconds;
        Tint(share);
        return share >= 1;
    }

    private protected void MakeSound() => Interface.Current.Sounds.Play(_sound);

    private void UpdateState()
    {
        var state = _posedState ?? (!_interactable ? ControlState.Disabled
            : _isPressed ? ControlState.Pressed
            : _isUnderPointer ? ControlState.Highlighted
            : _hasFocus ? ControlState.Selected
            : ControlState.Normal);
        if (state == _state) return;
        var before = _state;
        _state = state;
        _fadeLeft = state == ControlState.Pressed ? 0 : before == ControlState.Pressed ? ReleaseFade : _colors.Fade;
        if (_fadeLeft <= 0 || !IsActiveAndEnabled) Tint(1);
        else Interface.Current.StartFade(this);
    }

    private void ShowAtOnce()
    {
        UpdateState();
        _fadeLeft = 0;
        Tint(1);
    }

    private void Tint(float share)
    {
        if (_transition == Transition.None) return;
        if (_target.IsAlive()) _target.Tint = Color.Lerp(_target.Tint, _colors.Of(_state), share);
        foreach (var tint in _tints)
            tint.Graphic.Tint = Color.Lerp(tint.Graphic.Tint, tint.Colors.Of(_state), share);
    }
}
