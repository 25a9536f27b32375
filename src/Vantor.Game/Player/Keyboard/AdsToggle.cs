namespace Vantor.Player;

/// <summary>Whether aiming lasts until the next press or as long as the key is held.</summary>
public sealed class AdsToggle : TwoWayRow
{
    private protected override int Stored { get => SettingsUtils.AdsToggle; set => SettingsUtils.AdsToggle = value; }
    private protected override (string, string) Texts => ("Toggle", "Hold");

    public void SetAdsToggle(bool toggle) => Scenes.Find<PlayerController>()?.ToggleAds = toggle;

    private protected override void Apply(bool isOn) => SetAdsToggle(isOn);
}
