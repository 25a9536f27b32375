namespace Vantor.Player;

/// <summary>A row of the keyboard settings whose button switches between two ways of play.</summary>
public abstract class TwoWayRow : Component
{
    [Authored] internal Label Toggle = null!;

    /// <summary>Presses, counted from the stored state: odd is on.</summary>
    public int Counter { get; private set; }

    private protected abstract int Stored { get; set; }
    private protected abstract (string On, string Off) Texts { get; }

    public void Initialize()
    {
        Counter = Stored == 1 ? 1 : 0;
        Show();
    }

    /// <summary>Does what a press on the row does.</summary>
    public void ChangeText()
    {
        Counter++;
        Stored = Counter % 2;
        Show();
    }

    public void ResetSetting()
    {
        Stored = 0;
        Initialize();
    }

    protected override void OnCreated() => Initialize();

    private protected abstract void Apply(bool isOn);

    private void Show()
    {
        var isOn = Counter % 2 == 1;
        Toggle.Text = isOn ? Texts.On : Texts.Off;
        Apply(isOn);
    }
}

/// <summary>Whether moving the hand away looks down.</summary>
public sealed class InvertedMouse : TwoWayRow
{
    private protected override int Stored { get => SettingsUtils.InvertedMouse; set => SettingsUtils.InvertedMouse = value; }
    private protected override (string, string) Texts => ("On", "Off");

    private protected override void Apply(bool isOn) => Scenes.Find<CameraController>()?.SetInverted(isOn);
}

/// <summary>Whether aiming lasts until the next press or as long as the key is held.</summary>
public sealed class AdsToggle : TwoWayRow
{
    private protected override int Stored { get => SettingsUtils.AdsToggle; set => SettingsUtils.AdsToggle = value; }
    private protected override (string, string) Texts => ("Toggle", "Hold");

    private protected override void Apply(bool isOn)
    {
        if (Scenes.Find<PlayerController>() is { } player) player.ToggleAds = isOn;
    }
}
