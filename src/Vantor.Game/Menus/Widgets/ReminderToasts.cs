using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>Shows reminders that have fallen due, one after the other, and dismisses each when it has had its time. It takes no input.</summary>
public sealed class ReminderToasts : Component
{
    /// <summary>Switched off, and not this component's own object.</summary>
    [Authored] internal SceneObject _toast = null!;

    [Authored] internal Label _title = null!, _text = null!;
    [Authored] internal Image _icon = null!;

    /// <summary>Shown with one that fell due while the game was not running.</summary>
    [Authored] internal SceneObject _missedNote = null!;

    [Authored] internal GameNotificationItems _items = null!;
    [Authored] internal float _seconds = 6;
    private Step? _end;

    protected override void OnUpdate()
    {
        // The settings have their tabs there; afterwards it comes anew.
        if (Hud.Element(UIElementID.MobileMenuSettings) is { IsVisible: true })
        {
            _end?.Stop();
            _toast.SetActive(false);
        }
        else if (!_toast.ActiveSelf && NotificationService.Instance.Displayed is [var record, ..]) Show(record);
    }

    private void Show(NotificationRecord record)
    {
        _toast.SetActive(true);
        PageTexts.Show(_title, record.Title);
        PageTexts.Show(_text, record.Text);
        _missedNote.SetActive(record.WasMissed);
        if (_items.KindOf(record.Title) is { } kind) _icon.Sprite = _items.NotificationItems[kind].HudIcon;
        Report.Tell("REMINDER", ("title", record.Title));
        _end = this.InvokeDelayed(() =>
        {
            _toast.SetActive(false);
            NotificationService.Instance.Dismiss(record.Id);
        }, _seconds, realtime: true);
    }
}
