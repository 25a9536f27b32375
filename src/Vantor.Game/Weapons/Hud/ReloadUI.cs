/*
 * Drives a progress bar from three reload events on the bus: start shows it at zero, update writes
 * the reload's value, end hides it. Start and update count only if their UpdateUI is set, while
 * end hides the bar regardless.
 */
namespace Vantor.Weapons;

/// <summary>Fills a bar while a weapon reloads.</summary>
public sealed class ReloadUI : Component
{
    [Authored] internal ProgressBar _progressBar = null!;

    protected override void OnStarted()
    {
        Show(false, 0);
        Bus.Listen<ReloadEventInfo>(EventNames.ON_RELOAD_START, this, reload =>
        {
            if (reload.UpdateUI) Show(true, 0);
        });
        Bus.Listen<ReloadEventInfo>(EventNames.ON_RELOAD_UPDATE, this, reload =>
        {
            if (reload.UpdateUI) _progressBar.CurrentValue = reload.Value;
        });
        Bus.Listen<ReloadEventInfo>(EventNames.ON_RELOAD_END, this, _ => Show(false, 0));
    }

    private void Show(bool isShown, float value)
    {
        _progressBar.Object.SetActive(isShown);
        _progressBar.CurrentValue = value;
    }
}
