using System.Globalization;
using Vantor.Localization;

namespace Vantor.Battle;

public enum BattleWeaponState
{
    Locked,
    Unlocked,
    MaxedOut,
}

/// <summary>A weapon in the locker's list.</summary>
public sealed class MobileSelectWeaponButton : Component
{
    [Authored] internal Button _button = null!;
    [Authored] internal SceneObject _loadingTransform = null!, _lockedMarker = null!, _maxedMarker = null!;
    [Authored] internal SceneObject? _selectedMarker;
    [Authored] internal Image _border = null!, _fillingImage = null!;
    [Authored] internal Label _title = null!, _mode = null!, _valueText = null!;
    [Authored] internal Color _maxedBorderColor = new(0.97f, 0.67f, 0.09f);
    [Authored] internal Color _selectedBorderColor = new(0.9373f, 0.1882f, 0.3294f);
    [Authored] internal Color _selectedTextColor = new(0.9373f, 0.1882f, 0.3294f);
    [Authored] internal Color _defaultFillColor = new(0, 0, 0, 0.15f);
    [Authored] internal Color _lockedFillColor = new(0.87f, 0.84f, 0.84f, 0.5f);
    [Authored] internal Color _defaultBorderColor = new(0.1373f, 0.1725f, 0.2824f);
    [Authored] internal Color _lockedBorderColor = new(0.86f, 0.87f, 0.89f);
    [Authored] internal Color _defaultTextColor = Color.White;

    private bool _isSelected;

    public BattleWeaponState CurrentState { get; private set; }
    public string Title { get => _title.Text; set => PageTexts.Show(_title, value); }
    public string Mode { get => _mode.Text; set => PageTexts.Show(_mode, value); }
    public bool IsLoading { get => _loadingTransform.ActiveInHierarchy; set => SetLoading(value); }

    public LocalizedString ModeStringRef
    {
        set => (_mode.Get<LocalizeMultiLangStringEvent>() ?? LocalizeMultiLangStringEvent.Add(_mode, value)).Show(value);
    }

    public bool IsSelected
    {
        get => _isSelected;
        set
        {
            _isSelected = value;
            UpdateView();
        }
    }

    public void SetState(BattleWeaponState state)
    {
        if (state == CurrentState) return;
        CurrentState = state;
        UpdateView();
    }

    public void SetSelected(bool isSelected)
    {
        if (isSelected != _isSelected) IsSelected = isSelected;
    }

    public void ToggleSelected() => IsSelected = !_isSelected;

    public void SetLoading(bool isLoading)
    {
        _loadingTransform.SetActive(isLoading);
        _button.Interactable = !isLoading;
    }

    public void SetValue(float value) => _valueText.Text = value.ToString("### ##0.##", CultureInfo.CurrentCulture).TrimStart();

    public void UpdateView()
    {
        var border = CurrentState switch
        {
            BattleWeaponState.Locked => _lockedBorderColor,
            BattleWeaponState.Unlocked => _defaultBorderColor,
            BattleWeaponState.MaxedOut => _maxedBorderColor,
            _ => throw new ArgumentOutOfRangeException(nameof(CurrentState), CurrentState, null),
        };
        var (isLocked, text) = (CurrentState == BattleWeaponState.Locked, _isSelected ? _selectedTextColor : _defaultTextColor);
        _lockedMarker.SetActive(isLocked);
        _maxedMarker.SetActive(CurrentState == BattleWeaponState.MaxedOut);
        _selectedMarker.OrNone()?.SetActive(_isSelected);
        _border.Color = _isSelected ? _selectedBorderColor : border;
        _title.Color = isLocked ? text.WithAlpha(0.5f) : text;
        _fillingImage.Color = isLocked ? _lockedFillColor : _defaultFillColor;
    }

    protected override void OnCreated() => UpdateView();
}
