namespace Vantor.UI;

/// <summary>On the control that stands for an area of a colour picker: while that is being edited, stick and arrow keys move its marker.</summary>
public sealed class ControllerUIColorpicker : Component, IFocusTarget
{
    /// <summary>Units in a sixtieth of a second, at full deflection.</summary>
    [Authored] internal float _speed = 10;

    [Authored] internal ColorPicker _colorPickerWidget = null!;
    [Authored] internal PickerType _pickerType;

    /// <summary>The control; the images right below it show that it is being edited.</summary>
    [Authored] internal Transform _marker = null!;

    [Authored] internal Color _selectedColor = Color.White;

    /// <summary>How much each direction counts, 0 to 1.</summary>
    [Authored] internal Vector2 _axis = Vector2.One;

    private bool _selected;

    public bool Selected
    {
        get => _selected;
        set
        {
            _selected = value;
            foreach (var child in _marker)
                if (child.Object.Get<Image>() is { } image) image.Color = value ? _selectedColor : Color.White;
        }
    }

    public void SelectSettings() => Selected = !_selected;

    public void SumbitSettings() => Selected = false;

    bool IFocusTarget.OnFocus(in FocusEvent e)
    {
        if (!_selected || e.Kind is not (FocusEventKind.Move or FocusEventKind.Cancel)) return false;
        if (e.Kind == FocusEventKind.Cancel) SumbitSettings();
        return true;
    }

    protected override void OnUpdate()
    {
        if (!_selected) return;
        if (Focus.Selected != _marker.Object)
        {
            Selected = false;
            return;
        }
        var stick = MenuStick.Deflection * _axis;
        _axis = Vector2.Min(Vector2.Abs(_axis), Vector2.One);
        var direction = stick != Vector2.Zero ? stick : Focus.HeldDirection * _axis;
        if (direction != Vector2.Zero) _colorPickerWidget.MoveMarker(_pickerType, direction * _speed * MenuStick.FrameShare);
    }

    protected override void OnDisabled() => SumbitSettings();
}
