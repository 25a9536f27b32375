using Vantor.Frontend;
using Vantor.Session;

namespace Vantor.Modes;

/// <summary>
/// A short tracking test that ends on a page of its own, from which the sensitivity can be changed and the test repeated.
/// The session never ends, and nothing is posted.
/// </summary>
public sealed class MouseSensitivityGameController : TrackingGameController
{
    /// <summary>None: the one on the parent of the end page.</summary>
    [Authored] internal StatsContainer? _statsContainer;

    public bool IsTestOver { get; private set; }

    private static PauseMenu Pause => MenuController.Instance!.GetElement(UIElementID.PauseMenu)!.Require<PauseMenu>();

    public void ButtonBackToMouseSens() => Pause.Require<MobilePauseMenuController>().OpenSettingsFrom(UIElementID.MouseSensEndGame);

    public void ButtonImproveAim() => Pause.RestartLevel();

    public void ButtonBackToMenu() => Pause.Exit();

    protected override IEnumerator<Wait> EndGameAfterSeconds(float time)
    {
        yield return Wait.Seconds(time);
        IsTestOver = true;
        var menu = MenuController.Instance!;
        menu.ToggleFullscreenElement(UIElementID.MouseSensEndGame);
        ScreenStateController.Instance.AllowPause = false;

        var cells = _statsContainer.OrNone() ?? menu.GetElement(UIElementID.MouseSensEndGame)!.Transform.Parent!.Object.Get<StatsContainer>()!;
        cells.SetStat(Score, StatKeys.Score, contains: false);
        cells.SetStat(_statsTracker.OverallAccuracy, StatKeys.Accuracy, contains: false);
        cells.SetStat(_statsTracker.CriticalHitAccuracy, StatKeys.CriticalAccuracy, contains: true);
        cells.SetStat(_statsTracker.GetAverageTimeFor(StatKeys.AvgKillTime), StatKeys.KillTime, contains: true);
    }
}
