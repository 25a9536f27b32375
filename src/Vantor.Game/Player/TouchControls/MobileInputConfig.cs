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
            if (TryGet<Picture>(out var picture)) picture.Enabled = value;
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

    protected override void OnCreated() => ShowZones = _showZones;
}
