using Vantor.Menus;
using Vantor.Player;

namespace Vantor.Scripts.Mobile;

/// <summary>A control that shows by itself that it has the focus.</summary>
public interface ISelectableMarker
{
    bool IsSelected { get; }
    Image? SelectableMarker { get; }

    void UpdateMarkerView();
}

/// <summary>Shows a marker or another fill colour while its button has the focus of keys or a gamepad.</summary>
public sealed class MobileSelectableButton : Component, ISelectableMarker
{
    [Authored] internal bool _useFillColorInstead;
    [Authored] internal Image? _selectableMarker;

    [field: Authored] public Color FillColorDefault { get; set; } = new(0, 0, 0, 0.25f);
    [field: Authored] public Color FillColorSelected { get; set; } = new(0.94f, 0.19f, 0.33f, 1);

    /// <summary>The image of the button's first child, unless set.</summary>
    [field: Authored] public Image? FillImage { get; set; }

    public Image? SelectableMarker => _selectableMarker;
    public bool IsSelected { get; private set; }

    public void UpdateMarkerView()
    {
        if (_selectableMarker.IsAlive()) _selectableMarker.Enabled = IsSelected && !_useFillColorInstead;
        if (!_useFillColorInstead) return;
        FillImage = FillImage.OrNone() ?? Transform[0].Object.Get<Image>()!;
        FillImage.Color = IsSelected ? FillColorSelected : FillColorDefault;
    }

    protected override void OnCreated() => UpdateMarkerView();

    protected override void OnUpdate()
    {
        // A gamepad that has only just been plugged in has not been used yet.
        IsSelected = Focus.Selected == Object && (InputMaster.Instance.UseEventNavigation || Focus.IsShown);
        UpdateMarkerView();
    }
}

/// <summary>Shows a marker while its <see cref="TrainingCard"/> has the focus, whatever gave it that.</summary>
public sealed class MobileSelectableTrainingCard : Component, ISelectableMarker
{
    [Authored] internal Image _selectableMarker = null!;

    public Image SelectableMarker => _selectableMarker;
    public bool IsSelected { get; private set; }

    public void UpdateMarkerView() => _selectableMarker.Enabled = IsSelected;

    protected override void OnUpdate()
    {
        IsSelected = Focus.Selected == Object;
        UpdateMarkerView();
    }
}
