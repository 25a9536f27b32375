using Vantor.Localization;
using Vantor.Scripts.Mobile;
using static Vantor.Player.MobileControllerConfig;

namespace Vantor.Menus;

/// <summary>A card that shows a touch layout, and whether it is the one in use.</summary>
public abstract class MobileMenuControllerOptionDisplay : Component
{
    [Authored] internal Color _defaultColor = Color.White, _selectedColor = new(1, 0, 0, 1);
    [Authored] internal string _defaultText = "Select", _selectedText = "Selected";
    [Authored] internal Button _selectButton = null!;
    [Authored] internal Label _selectButtonText = null!;
    [Authored] internal Image _darkendOverlay = null!;

    /// <summary>Shown mirrored to players who aim with the left hand.</summary>
    [Authored] internal Transform? _handednessContent;

    public bool IsSelected { get; private set; }
    public bool TsRightHandeded { get; private set; }

    /// <summary>Without a hand, it changes to the other.</summary>
    public virtual void SwitchHandedness(bool? isRightHanded = null)
    {
        TsRightHandeded = isRightHanded ?? !TsRightHandeded;
        if (_handednessContent.IsAlive()) _handednessContent.LocalScale = new Vector3(TsRightHandeded ? 1 : -1, 1, 1);
    }

    public virtual void Select(bool isSelected)
    {
        IsSelected = isSelected;
        if (_selectButton.Get<MobileSelectableButton>() is { FillImage: { } fill }) fill.Color = isSelected ? _selectedColor : _defaultColor;
        PageTexts.Show(_selectButtonText, isSelected ? _selectedText : _defaultText);
        _darkendOverlay.Enabled = !isSelected;
    }

    public abstract ContollerConfigs GetContollerConfigType();

    /// <summary>Gives the side that walks and the side that aims their texts.</summary>
    private protected void Name(LocalizeMultiLangStringEvent left, LocalizeMultiLangStringEvent right, LocalizedString walking, LocalizedString aiming)
    {
        left.Show(TsRightHandeded ? walking : aiming);
        right.Show(TsRightHandeded ? aiming : walking);
    }
}

/// <summary>The card of the layout in which a tap shoots.</summary>
public sealed class MobileMenuFullScreenControllerOptionDisplay : MobileMenuControllerOptionDisplay
{
    [Authored] internal LocalizeMultiLangStringEvent _leftHandleTextField = null!, _rightHandleTextField = null!;
    [Authored] internal LocalizedString _moveRef = PageTexts.Of("Move"), _shootRef = PageTexts.Of("Shoot");

    public ContollerConfigs ContollerConfig => ContollerConfigs.TapToShoot;

    public override ContollerConfigs GetContollerConfigType() => ContollerConfig;

    public override void SwitchHandedness(bool? isRightHanded = null)
    {
        base.SwitchHandedness(isRightHanded);
        Name(_leftHandleTextField, _rightHandleTextField, _moveRef, _shootRef);
    }
}

/// <summary>The card of the layout in which each thumb has a half of the screen.</summary>
public sealed class MobileMenuSplitScreenControllerOptionDisplay : MobileMenuControllerOptionDisplay
{
    [Authored] internal LocalizeMultiLangStringEvent _leftFieldTextField = null!, _rightFieldTextField = null!;
    [Authored] internal LocalizeMultiLangStringEvent _leftHandleTextField = null!, _rightHandleTextField = null!;
    [Authored] internal LocalizedString _moveRef = PageTexts.Of("Move"), _aimRef = PageTexts.Of("Aim"), _noneRef = new(), _shootRef = PageTexts.Of("Shoot");

    public override ContollerConfigs GetContollerConfigType() => ContollerConfigs.SplitScreen;

    public override void SwitchHandedness(bool? isRightHanded = null)
    {
        base.SwitchHandedness(isRightHanded);
        Name(_leftFieldTextField, _rightFieldTextField, _moveRef, _aimRef);
        Name(_leftHandleTextField, _rightHandleTextField, _noneRef, _shootRef);
    }
}
