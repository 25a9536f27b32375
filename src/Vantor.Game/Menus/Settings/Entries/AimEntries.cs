using Vantor.Frontend;
using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Menus;

/// <summary>How fast the view turns.</summary>
public sealed class MobileMenuActionSensitivity : SliderEntry
{
    protected override float Stored => Settings.RawSensitivity;
    protected override float Default => Initial.GameInfo.HipfireSensitivity;

    /// <summary>A speed that was typed in a level may lie off the grid, and the next session must turn as the last one did.</summary>
    public override void Initialize() => Apply(Stored);

    public void SetSensitivity(float value) => Apply(MathF.Max(SnapToGrid(value), Grid)); // at 0 the view would not turn at all

    public void UpdateSensitivity() => SetSensitivity(_widget.Value);

    protected override void Set(float value) => SetSensitivity(value);

    private void Apply(float value)
    {
        _widget.Value = Settings.RawSensitivity = value;
        Settings.Sensitivity = Math.Clamp(value, _widget.Slider.Min, _widget.Slider.Max);
        SingletonParameters.Game.HipfireSensitivity = value;
    }
}

/// <summary>How much of the sensitivity is left while aiming down the sights.</summary>
public sealed class MobileMenuActionAdsSensitivity : SliderEntry
{
    protected override float Stored => Settings.AdsSensitivity;
    protected override float Default => Initial.InitAdsSensitivity;

    public void SetAdsSensitivity(float value)
    {
        value = Round(value, 2);
        _widget.Value = Settings.AdsSensitivity = value;
        foreach (var weapon in SingletonParameters.Weapons) weapon.attachment.scopeSensitivity = value;
    }

    public void UpdateAdsSensitivity() => SetAdsSensitivity(_widget.Value);

    protected override void Set(float value) => SetAdsSensitivity(value);
}

/// <summary>Vertical field of view. A session keeps the one it began with, for its targets were placed by it.</summary>
public sealed class MobileMenuActionFieldOfView : SliderEntry
{
    protected override float Stored => Settings.VFOV;
    protected override float Default => Initial.GameInfo.fov;

    public void SetFieldOfView(float value)
    {
        _widget.IsSupported = MobileMainMenuController.Instance.IsAlive();
        if (!_widget.IsSupported) return;
        value = Round(value, 1);
        _widget.Value = Settings.VFOV = SingletonParameters.Game.fov = value;
    }

    public void UpdateFieldOfView() => SetFieldOfView(_widget.Value);

    protected override void Set(float value) => SetFieldOfView(value);
}

/// <summary>Whether a press begins to aim and the next one ends it, or aiming lasts while the control is held.</summary>
public sealed class MobileMenuActionAdsInput : ToggleEntry
{
    protected override bool Stored => !SettingsUtils.AdsToggleExists || SettingsUtils.AdsToggle == 1;
    protected override bool Default => true;

    public void ToggleAdsInput(bool isOn)
    {
        _widget.IsToggled = isOn;
        SettingsUtils.AdsToggle = isOn ? 1 : 0;
        if (Scenes.Find<PlayerController>() is { } player) player.ToggleAds = isOn;
    }

    protected override void Set(bool value) => ToggleAdsInput(value);
}

/// <summary>Whether aiming alone fires, with weapons that allow it.</summary>
public sealed class MobileMenuActionAdsQuickFire : ToggleEntry
{
    protected override bool Stored => Settings.UseAdsQuickFire;
    protected override bool Default => Initial.InitAdsQuickFire;

    public void ToggleAdsQuickFire(bool isOn) => _widget.IsToggled = Settings.UseAdsQuickFire = isOn;

    protected override void Set(bool value) => ToggleAdsQuickFire(value);

    protected override void OnUpdate() => _widget.Interactable = SettingsUtils.AdsToggle != 1;
}

public sealed class MobileMenuActionRecoil : ToggleEntry
{
    protected override bool Stored => Settings.UseRecoil;
    protected override bool Default => Initial.InitUseRecoil;

    public void ToggleRecoil(bool isOn) => _widget.IsToggled = Settings.UseRecoil = SingletonParameters.Level.enableRecoil = isOn;

    protected override void Set(bool value) => ToggleRecoil(value);
}

/// <summary>First or third person. A session keeps the one it began with.</summary>
public sealed class MobileMenuActionPointOfView : ToggleEntry
{
    protected override bool Stored => Settings.IsFirstPerson;
    protected override bool Default => IsFirstPerson(Initial.GameInfo.pov);

    public void TogglePOV(string pov) => TogglePOV(IsFirstPerson(pov));

    public void TogglePOV(bool isFirstPerson)
    {
        _widget.IsSupported = MobileMainMenuController.Instance.IsAlive();
        if (!_widget.IsSupported) return;
        _widget.IsToggled = Settings.IsFirstPerson = isFirstPerson;
        SingletonParameters.Game.pov = isFirstPerson ? "first" : "third";
    }

    protected override void Set(bool value) => TogglePOV(value);

    private static bool IsFirstPerson(string pov) => !pov.Contains("third", StringComparison.OrdinalIgnoreCase);
}
