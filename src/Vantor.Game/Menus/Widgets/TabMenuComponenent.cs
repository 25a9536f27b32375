namespace Vantor.UI;

/// <summary>A folding section: a head with a title, and rows that show while it is open.</summary>
public class TabMenuComponenent : Component
{
    [Authored] internal bool _toggled;

    /// <summary>The head's colour tells whether the section is open.</summary>
    [Authored] internal bool _useSelectedColor;

    [Authored] internal Button _toggleButton = null!;
    [Authored] internal Color _fillColorDefault = new(20 / 255f, 24 / 255f, 41 / 255f, 1);
    [Authored] internal Color _fillColorSelected = new(0.94f, 0.19f, 0.33f, 1);

    [field: Authored] public Label Title { get; set; } = null!;

    /// <summary>The parent of the rows.</summary>
    [field: Authored] public Transform TabHolder { get; set; } = null!;

    [field: Authored] public List<Transform> ContentList { get; set; } = [];

    public Button ToggleButton => _toggleButton;

    /// <summary>Whether it is open. Setting it shows nothing before <see cref="SwapTab"/>.</summary>
    public virtual bool Toggled
    {
        get => _toggled;
        set => _toggled = value;
    }

    public virtual void ToggleTab()
    {
        _toggled = !_toggled;
        var fill = _toggled ? _fillColorSelected : _fillColorDefault;
        if (_useSelectedColor) _toggleButton.Colors = _toggleButton.Colors with { Normal = fill, Selected = fill };
        SwapTab();
    }

    /// <summary>Shows or hides the rows.</summary>
    public virtual void SwapTab()
    {
        foreach (var row in TabHolder) row.Object.SetActive(_toggled);
        TabHolder.Object.SetActive(_toggled);
    }

    /// <summary>For sections that make their own rows.</summary>
    public virtual void InitTabContent()
    {
    }

    /// <summary>For sections whose rows have defaults.</summary>
    public virtual void ResetContent()
    {
    }

    protected override void Validate()
    {
        if (TabHolder.IsAlive()) SwapTab();
    }
}
