namespace Vantor.Menus;

/// <summary>
/// One row of a settings page: a name and a control. It shows a value and says when the player changes it; storing and
/// applying are up to the page's entries.
/// </summary>
public abstract class SettingWidget : Component
{
    private const float Faint = 0.4f;

    [Authored] internal Label _title = null!;

    /// <summary>Shown in place of the control where the setting can't be changed.</summary>
    [Authored] internal SceneObject? _supportedCanvas;

    private bool _interactable = true;
    private bool _isSupported = true;

    /// <summary>Whether the player can use it at the moment.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            Show();
        }
    }

    /// <summary>Whether the setting can be changed in this scene and on this device.</summary>
    public bool IsSupported
    {
        get => _isSupported;
        set
        {
            if (_isSupported == value) return;
            _isSupported = value;
            Show();
        }
    }

    protected abstract Selectable?[] Controls { get; }

    private void Show()
    {
        _title.Rect.Opacity = _interactable ? 1 : Faint;
        var isHidden = !_isSupported && _supportedCanvas.IsAlive();
        if (_supportedCanvas.IsAlive()) _supportedCanvas.SetActive(isHidden);
        foreach (var control in Controls)
        {
            if (!control.IsAlive()) continue;
            control.Interactable = _interactable && _isSupported;
            control.Object.SetActive(!isHidden);
        }
    }
}

/// <summary>A value as a number, whatever control shows it.</summary>
public interface ISettingsValue
{
    float GetValue();
}
