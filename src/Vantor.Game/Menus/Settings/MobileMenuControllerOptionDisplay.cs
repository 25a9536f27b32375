using Vantor.Localization;
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>A preview of a touch layout, with whether it is the one in use.</summary>
public sealed class MobileMenuControllerOptionDisplay : Component
{
    [Authored] internal MobileControllerConfig.ContollerConfigs _layout;
    [Authored] internal string _defaultText = "Select", _selectedText = "Selected";
    [Authored] internal Button _selectButton = null!;
    [Authored] internal Graphic _darkendOverlay = null!;

    /// <summary>Shown mirrored to players who aim with the left hand.</summary>
    [Authored] internal LayoutRect _handednessContent = null!;

    /// <summary>What must read the right way round all the same.</summary>
    [Authored] internal List<LayoutRect> _texts = [];

    public MobileControllerConfig.ContollerConfigs ContollerConfig => _layout;
    public bool IsSelected { get; private set; }
    public bool TsRightHandeded { get; private set; } = true;

    public void Select(bool isSelected)
    {
        IsSelected = isSelected;
        PageTexts.Show(_selectButton.GetInChildren<Label>()!, isSelected ? _selectedText : _defaultText);
        _selectButton.Interactable = !isSelected;
        _darkendOverlay.Enabled = !isSelected;
    }

    public void SwitchHandedness(bool isRightHanded)
    {
        TsRightHandeded = isRightHanded;
        var side = new Vector3(isRightHanded ? 1 : -1, 1, 1);
        _handednessContent.Transform.LocalScale = side;
        foreach (var text in _texts) text.Transform.LocalScale = side;
    }
}
