/*
 * Compares the dropdown's open state with the one last seen and acts only when it changes,
 * swapping the container's image and colouring a label.
 */
namespace Vantor.Menus;

/// <summary>Gives a dropdown another image while its list is open, and colours the chosen entry there.</summary>
public sealed class UIPanelDropdownOptionController : Component
{
    [Authored] internal Dropdown _dropdown = null!;
    [Authored] internal Color _highLightColor = Color.White;
    [Authored] internal Label _title = null!;
    [Authored] internal Image _containerImage = null!;
    [Authored] internal Sprite? _containerDefaultSprite, _containerActiveSprite;
    private bool _wasOpen;

    protected override void OnEnabled() => _containerImage.Sprite = _containerDefaultSprite;

    protected override void OnUpdate()
    {
        if (_dropdown.IsOpen == _wasOpen) return;
        // The two states differ here, so flipping the flag makes it equal to IsOpen.
        _wasOpen = !_wasOpen;
        _containerImage.Sprite = _wasOpen ? _containerActiveSprite : _containerDefaultSprite;
        // The chosen number is used as an index into the list's labels, so they must come one per
        // entry and in order: choice 2 colours the third label.
        if (_wasOpen) _dropdown.Transform.Find(Dropdown.ListName)!.Object.GetAllInChildren<Label>()[_dropdown.Value].Color = _highLightColor;
        else _title.Color = Color.White;
    }
}
