using Vantor.Menus;

namespace Vantor.UI;

/// <summary>Takes a row's slider over while the row is being edited. Leaving keeps the value that was reached.</summary>
public sealed class ControllerUISettingSlider : SliderStepper
{
    [Authored] internal SliderSetting? _sliderSetting;
    [Authored] internal Button? _labelButton;
    private Navigation _orignalLabelNavigation, _orignalSliderNavigation;

    private Slider Slider => _sliderSetting!.Slider;

    public bool GetSubmitInput() => IsLeft(Slider);

    public void SelectSlider()
    {
        (_orignalLabelNavigation, _orignalSliderNavigation) = (_labelButton!.Navigation, Slider.Navigation);
        _labelButton.Navigation = Slider.Navigation = Navigation.None;
        _sliderSetting!.Enabled = false;
        (Slider.Interactable, _tempVal) = (false, Slider.Value);
    }

    public void DeselectSlider()
    {
        (_labelButton!.Navigation, Slider.Navigation) = (_orignalLabelNavigation, _orignalSliderNavigation);
        (Slider.PosedState, Slider.Interactable, _tempVal) = (null, true, Slider.Value);
        _sliderSetting!.Enabled = true;
    }

    protected override void OnCreated()
    {
        _sliderSetting = _sliderSetting.OrNone() ?? Get<SliderSetting>();
        _labelButton = _labelButton.OrNone() ?? Get<Button>();
        if (!_sliderSetting.IsAlive() || !_labelButton.IsAlive())
        {
            Log.Error($"ControllerUISlider >> Failed to get {(_sliderSetting.IsAlive() ? "Button" : "SliderSetting")}!");
            Enabled = false;
            return;
        }
        _stepSize = (Slider.Max - Slider.Min) / _speed;
    }

    protected override void OnUpdate()
    {
        if (!Selected)
        {
            // It keeps the look of the focus, though the pointer can't move it meanwhile.
            if (Selected = _sliderSetting!.Selected) Slider.PosedState = ControlState.Selected;
            return;
        }
        if (_wasSelected && GetSubmitInput())
        {
            Leave();
            return;
        }
        if (!_wasSelected) SelectSlider();
        _sliderSetting!.Selected = _wasSelected = true;
        Focus.Select(Slider);
        if (Step()) _sliderSetting.Move(Math.Clamp(Slider.Snap(_tempVal), Slider.Min, Slider.Max));
    }

    protected override void OnDisabled()
    {
        if (Selected) Leave();
    }

    private void Leave()
    {
        if (_wasSelected) DeselectSlider();
        Slider.PosedState = null;
        Selected = _wasSelected = false;
        _sliderSetting!.SumbitSettings();
    }
}
