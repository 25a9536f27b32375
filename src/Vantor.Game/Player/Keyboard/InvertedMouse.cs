/*
 * Passes the row's on or off state to the scene's CameraController; while the scene has none, the
 * call does nothing.
 */
namespace Vantor.Player;

/// <summary>Whether moving the hand away looks down.</summary>
public sealed class InvertedMouse : TwoWayRow
{
    private protected override int Stored { get => SettingsUtils.InvertedMouse; set => SettingsUtils.InvertedMouse = value; }
    private protected override (string, string) Texts => ("On", "Off");

    public void SetInverted(bool inverted) => Scenes.Find<CameraController>()?.SetInverted(inverted);

    private protected override void Apply(bool isOn) => SetInverted(isOn);
}
