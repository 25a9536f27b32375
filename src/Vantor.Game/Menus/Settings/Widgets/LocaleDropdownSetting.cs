namespace Vantor.Menus;

/// <summary>The row of the language list, whose choices are filled in by another. Its name has a third colour while it is being edited.</summary>
public sealed class LocaleDropdownSetting : DropdownWidget, IMenuSettings
{
    [Authored] internal Color _selectedColor = Color.White;
    private bool _wasOpen;

    [field: Authored] public Signal OnOpen { get; } = new();
    [field: Authored] public Signal OnClose { get; } = new();

    public Label Label
    {
        get => _title;
        set => _title = value;
    }

    Label IMenuSettings.Title { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    Color IMenuSettings.AccentColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    Color IMenuSettings.BackgroundColor { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Only the first two count.</summary>
    public void OverrideColors(Color active, Color inactive, Color highlight, Color background) => (ActiveColor, InactiveColor) = (active, inactive);

    protected override void OnUpdate()
    {
        if ((Selected || _wasOpen) && Dropdown.IsOpen != _wasOpen)
        {
            _wasOpen = !_wasOpen;
            (_wasOpen ? OnOpen : OnClose).Raise();
        }
        base.OnUpdate();
    }

    private protected override void Draw()
    {
        base.Draw();
        if (Selected) _title.Color = _selectedColor;
    }
}
