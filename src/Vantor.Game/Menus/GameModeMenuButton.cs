using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>One mode or one difficulty of the modes page: chosen or not, open or for sale.</summary>
public sealed class GameModeMenuButton : Component
{
    [Authored] internal bool _isLockable = true;
    [Authored] internal Toggle _button = null!;
    [Authored] internal LocalizeMultiLangStringEvent _buttonText = null!;
    [Authored] internal Image? _image;
    [Authored] internal SceneObject? _lock;
    [Authored] internal Label? _price;
    [Authored] internal SceneObject? _priceTag;

    /// <summary>What the player has reached, in place of a price.</summary>
    [Authored] internal LocalizeMultiLangStringEvent? _record;

    private const float LockedOpacity = 0.36f;

    private bool _isLocked;
    private bool _isForSale;
    private GameModeMenuButtonState _state;

    public enum GameModeMenuButtonState
    {
        Default,
        Selected,
    }

    public Toggle Button => _button;

    public bool IsLocked
    {
        get => _isLocked;
        set => SetLocked(value);
    }

    public GameModeMenuButtonState State
    {
        get => _state;
        set => SetState(value);
    }

    public void SetLocked(bool isLocked)
    {
        _isLocked = isLocked && _isLockable;
        if (_lock.IsAlive()) _lock.SetActive(_isLocked);
        if (_priceTag.IsAlive()) _priceTag.SetActive(_isLocked && _isForSale);
        if (_image.IsAlive()) _image.Rect.Opacity = _isLocked ? LockedOpacity : 1;
        if (_record.IsAlive()) _record.Object.SetActive(!_isLocked && !_record.StringReference.IsEmpty);
    }

    public void SetState(GameModeMenuButtonState state)
    {
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, null);
        _state = state;
        _button.SetSilently(state == GameModeMenuButtonState.Selected);
    }

    internal void Show(LocalizedString name, Sprite? image, LocalizedString record)
    {
        _buttonText.StringReference = name;
        if (_image.IsAlive()) _image.Sprite = image;
        if (_record.IsAlive()) _record.StringReference = record;
    }

    /// <param name="price">None when it is not for sale.</param>
    internal void SetPrice(int? price)
    {
        _isForSale = price is not null;
        if (_price.IsAlive()) _price.Text = Utils.ToFigure(price ?? 0);
    }
}
