namespace Vantor.Player;

/// <summary>What a finger does with one control on the screen. Places are pixels from the bottom left.</summary>
public sealed class MobileInput
{
    public const int Free = -1;

    private readonly LayoutRect _zone;
    private readonly LayoutRect _initPosition;
    private readonly float _frameSize;
    private readonly float _handleSize;
    private bool _isDisabled;

    /// <param name="frameSize">In units of the zone's layout, like the handle's.</param>
    /// <param name="zone">Where a new touch takes the control.</param>
    /// <param name="initPosition">Where the control rests.</param>
    public MobileInput(
        float frameSize, float handleSize, LayoutRect zone, LayoutRect initPosition,
        InputType type, InputAnchor anchor, int zindex, AccelerationType accelerationType)
    {
        _frameSize = frameSize;
        _handleSize = handleSize;
        _zone = zone;
        _initPosition = initPosition;
        Type = type;
        Anchor = anchor;
        Zindex = zindex;
        AccelType = accelerationType;
        UpdateInitPosition();
    }

    public enum InputType { Button, Joystick, Delta }

    /// <summary>A fixed control returns to its place when it is let go; a floating one stays where it was touched.</summary>
    public enum InputAnchor { Fixed, Floating }

    /// <summary>What makes a drag turn the view further than the finger went.</summary>
    public enum AccelerationType { Speed, Distance, None }

    public InputType Type { get; }
    public InputAnchor Anchor { get; }
    public AccelerationType AccelType { get; }
    public int Zindex { get; }
    public LayoutRect Zone => _zone;
    public LayoutRect InitPosition => _initPosition;

    /// <summary>The zone on the screen, as it stands now: windows change their size, and the editor moves zones.</summary>
    public Rect Rect => _zone.ScreenRect;

    /// <summary>Pixels in a unit of the layout.</summary>
    public float Scale => MathF.Abs(_zone.Transform.Scale.X);

    internal float FrameUnits => _frameSize;
    internal float HandleUnits => _handleSize;
    public float FrameSize => _frameSize * Scale;
    public float HandleSize => _handleSize * Scale;

    /// <summary>The finger that has the control, or <see cref="Free"/>.</summary>
    public int TouchId { get; internal set; } = Free;

    /// <summary>A finger took it in this frame.</summary>
    public bool IsClicked { get; internal set; }

    /// <summary>Its finger is still on the screen.</summary>
    public bool IsDown { get; internal set; }

    /// <summary>Its finger left in this frame.</summary>
    public bool IsReleased { get; internal set; }

    public bool IsStationary { get; internal set; } = true;
    public bool PreviousWasTouching { get; internal set; }

    /// <summary>Where the touch began: the middle of a joystick.</summary>
    public Vector2 ClickPosition { get; internal set; }

    public Vector2 HoldPosition { get; internal set; }

    /// <summary>How far the finger is from where it began.</summary>
    public Vector2 Distance { get; internal set; }

    public Vector2 PreviousDistance { get; internal set; }
    public Vector2 HandleOffset { get; internal set; }

    /// <summary>How far this frame's drag turns the view.</summary>
    public Vector2 DeltaPosition { get; internal set; }

    public Vector2 DeltaPositionRaw { get; internal set; }

    /// <summary>The finger has moved at all, so that a tap does not shake the view.</summary>
    public bool HasLeftStartPosition { get; internal set; }

    /// <summary>The control takes part at all.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>It can be pressed but turns nothing.</summary>
    public bool IsLocked { get; set; }

    /// <summary>Switched off by the level or the mode.</summary>
    public bool IsDisabled
    {
        get => _isDisabled;
        set
        {
            _isDisabled = value;
            IsActive = !value;
        }
    }

    public Vector2 Direction => Type switch
    {
        InputType.Delta => DeltaPosition,
        InputType.Joystick => Maths.ClampLength(HandleOffset, FrameSize / 2) / (FrameSize / 2),
        _ => default,
    };

    public Vector2 UpdateInitPosition() => ClickPosition = HoldPosition = _initPosition.ScreenPosition;

    internal void BeginFrame()
    {
        IsClicked = IsDown = IsReleased = false;
        IsStationary = true;
        Distance = default;
    }

    internal void EndFrame()
    {
        var isTouching = IsClicked || IsDown;
        if (PreviousWasTouching && !isTouching) IsReleased = true;
        PreviousWasTouching = isTouching;
        if (!IsDown) HoldPosition = ClickPosition;
        if (Type != InputType.Button) HandleOffset = HoldPosition - ClickPosition;
        PreviousDistance = Distance;
        if (TouchId == Free && Anchor == InputAnchor.Fixed) UpdateInitPosition();
    }

    /// <summary>Lets go without a finger having lifted.</summary>
    internal void Rest()
    {
        BeginFrame();
        PreviousWasTouching = HasLeftStartPosition = false;
        TouchId = Free;
        HandleOffset = DeltaPosition = PreviousDistance = default;
        UpdateInitPosition();
    }

    internal void Release()
    {
        IsReleased = true;
        TouchId = Free;
        if (Type != InputType.Delta) return;
        DeltaPosition = HandleOffset = default;
        HasLeftStartPosition = false;
        HoldPosition = ClickPosition;
    }
}
