using Vantor.Menus;

namespace Vantor.UI;

/// <summary>Tells when the list of a dropdown row opens and closes, while the row is being edited.</summary>
public sealed class DropDownEvent : Component
{
    private MobileDropdownSetting? _mobileDropdownSetting;
    private bool _wasOpen;

    [field: Authored] public Signal OnOpen { get; } = new();
    [field: Authored] public Signal OnClose { get; } = new();

    /// <summary>The open list, or none.</summary>
    public Transform? DropdownList => _mobileDropdownSetting.OrNone()?.Dropdown.Transform.Find(Dropdown.ListName);

    protected override void OnCreated() =>
        _mobileDropdownSetting = Get<MobileDropdownSetting>() ?? throw new InvalidOperationException("DropDownEvent >> No DropDown Settings found!");

    protected override void OnUpdate()
    {
        // A list that was seen to open is seen to close, also by the click that ends the editing.
        if (_mobileDropdownSetting is not { } row || !(row.Selected || _wasOpen) || row.Dropdown.IsOpen == _wasOpen) return;
        _wasOpen = !_wasOpen;
        (_wasOpen ? OnOpen : OnClose).Raise();
    }
}
