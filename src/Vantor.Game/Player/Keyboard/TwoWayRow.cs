using Vantor.Localization;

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
        PageTexts.Show(Toggle, isOn ? Texts.On : Texts.Off);
        Apply(isOn);
    }
}
