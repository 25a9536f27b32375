namespace Vantor.Battle;

/// <summary>A button that leads into a battle. It is grey while its owner is busy or the backend out of reach.</summary>
public sealed class BattleModeButtonView : Component
{
    [Authored] internal Button _battleButton = null!;
    [Authored] internal Image? _borderImage;
    [Authored] internal Image? _fillImage;
    [Authored] internal Image? _gradientImage;
    [Authored] internal Label? _offlineText;
    [Authored] internal Label? _text;

    /// <summary>Gives its place to the text about the missing connection.</summary>
    [Authored] internal Label? _onlineText;

    private bool _isAllowed, _connectionEstablished;

    [field: Authored] public Color BorderColorActive { get; set; } = new(0.94f, 0.19f, 0.33f);
    [field: Authored] public Color BorderColorInActive { get; set; } = new(0.25f, 0.25f, 0.26f, 0.7f);
    [field: Authored] public Color FillColorActive { get; set; } = new(0.94f, 0.19f, 0.33f);
    [field: Authored] public Color FillColorInActive { get; set; } = new(0.44f, 0.44f, 0.44f, 0.7f);
    [field: Authored] public Color GradientColorActive { get; set; } = new(0.43f, 0.03f, 0.1f);
    [field: Authored] public Color GradientColorInActive { get; set; } = new(1, 1, 1, 0);
    [field: Authored] public Color TextColorActive { get; set; } = Color.White;
    [field: Authored] public Color TextColorInActive { get; set; } = Color.White;

    /// <summary>The owner allows a press now.</summary>
    public new bool Enabled
    {
        get => _isAllowed;
        set
        {
            _isAllowed = value;
            UpdateView();
        }
    }

    public bool ConnectionEstablished
    {
        get => _connectionEstablished;
        set
        {
            _connectionEstablished = value;
            UpdateView();
            _offlineText.OrNone()?.Object.SetActive(!value);
            _onlineText.OrNone()?.Object.SetActive(value);
        }
    }

    public void UpdateView()
    {
        var isActive = _battleButton.Interactable = _battleButton.Enabled = _isAllowed && _connectionEstablished;
        _borderImage.OrNone()?.Color = isActive ? BorderColorActive : BorderColorInActive;
        _fillImage.OrNone()?.Color = isActive ? FillColorActive : FillColorInActive;
        _gradientImage.OrNone()?.Color = isActive ? GradientColorActive : GradientColorInActive;
        _text.OrNone()?.Color = isActive ? TextColorActive : TextColorInActive;
    }
}
