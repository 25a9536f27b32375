namespace Vantor.UI;

/// <summary>Adjusts a plain slider for as long as it has the focus.</summary>
public sealed class ControllerUISlider : SliderStepper
{
    /// <summary>Seconds for which a direction must be held before a slider with steps begins to run.</summary>
    private const float TapTime = 0.3f;

    [Authored] internal Slider? _slider;
    private int _heldDirection;
    private float _heldFor;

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
        else if (Selected && !Tap() && Step()) _slider!.Value = _tempVal;
        _wasSelected = Selected;
    }

    protected override void OnDisabled() => Selected = _wasSelected = false;

    /// <summary>A short push moves a slider with steps by exactly one; true for as long as the push may still be one.</summary>
    private bool Tap()
    {
        var direction = Math.Sign(GetDirectionInput());
        var isNew = direction != _heldDirection;
        (_heldDirection, _heldFor) = (direction, isNew ? 0 : _heldFor + Time.UnscaledDelta);
        if (_slider!.Step <= 0 || direction == 0) return false;
        if (isNew) _slider.Value = _tempVal = _slider.Value + direction * _slider.Step;
        return _heldFor < TapTime;
    }
}
