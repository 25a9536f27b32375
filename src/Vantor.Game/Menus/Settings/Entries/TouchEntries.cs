using Vantor.Player;

namespace Vantor.Menus;

/// <summary>How much further a quick finger turns the view.</summary>
public sealed class MobileMenuActionAimAcceleration : SliderEntry
{
    protected override float Stored => Settings.AimAcceleration;
    protected override float Default => Initial.InitAimAcceleration;

    public void SetAimAcceleration(float value)
    {
        value = Round(value, 2);
        _widget.Value = Settings.AimAcceleration = MobileInputManager.Instance.DirectionAcceleration = value;
    }

    public void UpdateAimAcceleration() => SetAimAcceleration(_widget.Value);

    protected override void Set(float value) => SetAimAcceleration(value);
}

/// <summary>Whether a finger can turn the view further than it goes.</summary>
public sealed class MobileMenuActionAimAccelerationInput : ToggleEntry
{
    protected override bool Stored => Settings.UseAcceleration;
    protected override bool Default => Initial.InitUseAimAcceleration;

    public void ToggleAimAccelerationInput(bool isOn)
    {
        _widget.IsToggled = Settings.UseAcceleration = isOn;
        MobileInputManager.Instance.AimAccelType = isOn ? Settings.AccelerationType : MobileInput.AccelerationType.None;
    }

    protected override void Set(bool value) => ToggleAimAccelerationInput(value);
}

/// <summary>Whether it is the finger's speed that counts, or its way from where it landed.</summary>
public sealed class MobileMenuActionAimAccelerationType : ToggleEntry
{
    // A level's page switches acceleration off by the type, and remembers the one that was.
    protected override bool Stored =>
        (Settings.AccelerationType == MobileInput.AccelerationType.None ? Settings.PrevAccelerationType : Settings.AccelerationType) == MobileInput.AccelerationType.Speed;

    protected override bool Default => Initial.InitAccelerationType == MobileInput.AccelerationType.Speed;

    public void ToggleAimAccelerationInput(bool isOn)
    {
        _widget.IsToggled = isOn;
        if (Settings.AccelerationType != MobileInput.AccelerationType.None) Settings.PrevAccelerationType = Settings.AccelerationType;
        Settings.AccelerationType = isOn ? MobileInput.AccelerationType.Speed : MobileInput.AccelerationType.Distance;
        MobileInputManager.Instance.AimAccelType = Settings.UseAcceleration ? Settings.AccelerationType : MobileInput.AccelerationType.None;
    }

    protected override void Set(bool value) => ToggleAimAccelerationInput(value);
}
