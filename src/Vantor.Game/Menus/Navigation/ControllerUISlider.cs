namespace Vantor.UI;

/// <summary>Adjusts a plain slider for as long as it has the focus.</summary>
public sealed class ControllerUISlider : SliderStepper
{
    [Authored] internal Slider? _slider;

    /// <summary>Raised when the player is done with the slider.</summary>
    [field: Authored] public Signal SumbitEvent { get; } = new();

    public bool IsSliderSelected => _slider.IsAlive() && Focus.Selected == _slider.Object;

    public bool GetSubmitInput() => _wasSelected && IsLeft(_slider!);

    protected override void OnCreated()
    {
        _slider = _slider.OrNone() ?? Get<Slider>();
        if (!_slider.IsAlive()) Log.Error("ControllerUISlider >> Failed to get SliderSetting!");
    }

    protected override void OnUpdate()
    {
        Selected = IsSliderSelected;
        if (Selected && !_wasSelected)
        {
            // The mouse, a reset or the slider's owner may have changed value and range since the last time.
            (_tempVal, _stepSize) = (_slider!.Value, (_slider.Max - _slider.Min) / _speed);
        }
        else if (Selected && GetSubmitInput()) SumbitEvent.Raise();
        else if (Selected && Step()) _slider!.Value = _tempVal;
        _wasSelected = Selected;
    }

    protected override void OnDisabled() => Selected = _wasSelected = false;
}
