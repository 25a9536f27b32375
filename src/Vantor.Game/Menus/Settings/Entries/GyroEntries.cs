/*
 * Ties the gyroscope's rows to the stored settings. Each setter writes the setting and its widget
 * in one assignment, and showing or resetting a switch or a dropdown goes through the same setter.
 * On each update the rows ask GyroManager whether a gyroscope is supported, and all but the switch
 * itself can be used only while UseGyro is on.
 */
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>Whether turning the gamepad turns the view.</summary>
public sealed class MobileMenuActionGyroInput : ToggleEntry
{
    protected override bool Stored => Settings.UseGyro;
    protected override bool Default => Initial.InitUseGyro;

    public void ToggleGyroInput(bool isOn)
    {
        _widget.IsToggled = Settings.UseGyro = isOn;
        // Initialize comes through here too, so showing the stored value also switches the
        // gyroscope. Without a manager the choice is only stored.
        GyroManager.Instance.OrNone()?.EnableGyro(isOn);
    }

    protected override void Set(bool value) => ToggleGyroInput(value);

    /// <summary>
    /// Always true, for this is the switch: if it followed UseGyro like the others, it could not be
    /// turned on again.
    /// </summary>
    protected override void OnUpdate() => _widget.FollowGyroscope(isUsed: true);
}

/// <summary>0 always, 1 from the hip only, 2 while aiming down the sights only.</summary>
public sealed class MobileMenuActionGyroUse : DropdownEntry
{
    protected override int Stored => Settings.GyroUse;
    protected override int Default => Initial.InitGyroUse;

    public void SetGyroUse(int use) => _widget.Value = Settings.GyroUse = use;

    public void UpdateGyroUse() => SetGyroUse(_widget.Value);

    protected override void Set(int value) => SetGyroUse(value);

    protected override void OnUpdate() => _widget.FollowGyroscope(Settings.UseGyro);
}

public sealed class MobileMenuActionGyroSensitivity : SliderEntry
{
    protected override float Stored => Settings.GyroSensitivity;
    protected override float Default => Initial.GyroSensitivity;

    /// <summary>A speed that was typed in a level stays, also off the grid.</summary>
    public override void Initialize() => _widget.Value = Stored;

    /// <summary>
    /// Goes to steps of 0.05: 0.33 times 20 is 6.6, which rounds to 7 and gives 0.35. In the same
    /// way 0.02 becomes 0.
    /// </summary>
    public void SetGyroSensitivity(float value) => _widget.Value = Settings.GyroSensitivity = SnapToGrid(value);

    public void UpdateGyroSensitivity() => SetGyroSensitivity(_widget.Value);

    protected override void Set(float value) => SetGyroSensitivity(value);

    protected override void OnUpdate() => _widget.FollowGyroscope(Settings.UseGyro);
}

public sealed class MobileMenuActionGyroAdsSensitivity : SliderEntry
{
    protected override float Stored => Settings.GyroAdsSensitivity;
    protected override float Default => Initial.GyroAdsSensitivity;

    /// <summary>
    /// Keeps two decimals and leaves out the 0.05 grid, so 0.33 stays 0.33.
    /// </summary>
    public void SetGyroAdsSensitivity(float value) => _widget.Value = Settings.GyroAdsSensitivity = Round(value, 2);

    public void UpdateGyroAdsSensitivity() => SetGyroAdsSensitivity(_widget.Value);

    protected override void Set(float value) => SetGyroAdsSensitivity(value);

    protected override void OnUpdate() => _widget.FollowGyroscope(Settings.UseGyro);
}

/// <summary>
/// Shared by the rows above and visible to them alone; it sets support and use together, as two
/// separate states of the row.
/// </summary>
file static class GyroRows
{
    /// <summary>A gamepad may come and go while the page is open.</summary>
    public static void FollowGyroscope(this SettingWidget row, bool isUsed) => (row.IsSupported, row.Interactable) = (GyroManager.Instance.IsGyroSupported, isUsed);
}
