namespace Vantor.Player;

/// <summary>One control of a touch layout, as its author or the player arranged it.</summary>
public sealed class MobileInputConfig : Component
{
    [Authored] internal string _name = "MobileInput";
    [Authored] internal LayoutRect _zone = null!;
    [Authored] internal LayoutRect _initPosition = null!;
    [Authored] internal MobileInput.InputType _type;
    [Authored] internal MobileInput.InputAnchor _anchored;
    [Authored] internal KeyAction _action;
    [Authored] internal float _inputFrameSize = 256; // units of the layout
    [Authored] internal float _inputHandleSize = 128;
    [Authored] internal Sprite? _inputFrameSprite;
    [Authored] internal Sprite? _inputHandleSprite;
    [Authored] internal bool _showZones;
    [Authored] internal bool _showController = true;
    [Authored] internal bool _isLocked;
    private (Vector2 Corner, Vector2 Offset, float Size, float HandleSize, bool IsLocked)? _delivered;

    public string Name => _name;
    public LayoutRect Zone => _zone;
    public LayoutRect InitPosition => _initPosition;
    public MobileInput.InputType Type => _type;
    public MobileInput.InputAnchor Anchored => _anchored;
    public KeyAction Action => _action;
    public float InputFrameSize { get => _inputFrameSize; set => _inputFrameSize = value; }
    public float InputHandleSize { get => _inputHandleSize; set => _inputHandleSize = value; }
    public Sprite? InputFrameSprite => _inputFrameSprite;
    public Sprite? InputHandleSprite => _inputHandleSprite;
    public bool IsLocked { get => _isLocked; set => _isLocked = value; }

    /// <summary>What the player sees of it since the layout was last built.</summary>
    public MobileInputObject? Controller { get; set; }

    public bool ShowZones
    {
        get => _showZones;
        set
        {
            _showZones = value;
            if (TryGet<Image>(out var image)) image.Enabled = value;
        }
    }

    public bool ShowController
    {
        get => _showController;
        set
        {
            _showController = value;
            if (Controller is not null) Controller.ShowController = value;
        }
    }

    /// <summary>
    /// Where the control rests, in pixels from the bottom left. It is tied to the nearest corner, so that it keeps its
    /// distance in wider windows. A control with a resting place of its own leaves its zone where it is.
    /// </summary>
    internal Vector2 RestPosition
    {
        get
        {
            var area = new Vector2(Screen.Width, Screen.Height);
            var position = _initPosition.AnchorMin * area + _initPosition.Offset * Scale;
            return IsMirrored ? position with { X = area.X - position.X } : position;
        }
        set
        {
            Remember();
            var area = new Vector2(Screen.Width, Screen.Height);
            if (IsMirrored) value.X = area.X - value.X;
            var corner = new Vector2(value.X < area.X / 2 ? 0 : 1, value.Y < area.Y / 2 ? 0 : 1);
            _initPosition.AnchorMin = _initPosition.AnchorMax = corner;
            _initPosition.Offset = (value - corner * area) / Scale;
        }
    }

    /// <summary>Becomes the other control, in its own place and size. It shows when the layout is next built.</summary>
    public void SwapConfig(MobileInputConfig other)
    {
        (_inputFrameSprite, _inputHandleSprite, _showController) = (other._inputFrameSprite, other._inputHandleSprite, other._showController);
        (_type, _action, _name) = (other._type, other._action, other._name);
    }

    /// <summary>Gives control and zone another size.</summary>
    internal void Resize(float size, float innerSize)
    {
        Remember();
        (_inputFrameSize, _inputHandleSize) = (size, innerSize);
        if (_zone == _initPosition) _zone.ExtraSize = new Vector2(size);
    }

    /// <summary>Undoes everything that the player changed.</summary>
    internal void Restore()
    {
        if (_delivered is not { } delivered) return;
        _initPosition.AnchorMin = _initPosition.AnchorMax = delivered.Corner;
        _initPosition.Offset = delivered.Offset;
        Resize(delivered.Size, delivered.HandleSize);
        _isLocked = delivered.IsLocked;
    }

    private void Remember() =>
        _delivered ??= (_initPosition.AnchorMin, _initPosition.Offset, _inputFrameSize, _inputHandleSize, _isLocked);

    private bool IsMirrored => _initPosition.Transform.Scale.X < 0;
    private float Scale => MathF.Abs(_initPosition.Transform.Scale.X);

    protected override void OnCreated() => ShowZones = _showZones;
}
