using Vantor.Game.Runtime;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

/// <summary>The pause page of a level: go on, start again, or leave for the menu.</summary>
public class PauseMenu : Component
{
    private const float BackDelay = 0.1f;

    [Authored] internal MobilePauseMenuController? _mobilePauseMenu;
    [Authored] internal UIManager? _uiManager;
    private SceneLoad? _load;
    private bool _isBackHeld;

    /// <summary>The settings opened from here are in use, and the back button is theirs.</summary>
    public bool InOptions { get; set; }

    /// <summary>The next frame leaves the back button alone.</summary>
    public bool Wait { get; set; }

    public bool Active { get; set; }
    public bool GamePaused { get; set; }

    private bool IsLeaving => _load is { IsDone: false };

    public void ClickContinueButton() => MenuController.Instance.OrNone()?.PopFullscreenElement(UIElementID.PauseMenu);

    /// <summary>Goes on after real seconds, so that what closed the page does not act in the game.</summary>
    public void ClickContinueButtonWithDelay(float seconds)
    {
        if (_mobilePauseMenu.IsAlive()) _mobilePauseMenu.CloseMenu();
        if (_uiManager.IsAlive()) _uiManager.CloseMenu();
        StartStep(ContinueAfter(seconds));
    }

    public virtual void RestartLevel()
    {
        if (IsLeaving) return;
        var scene = Scenes.Active.Name;
        // A level of two scenes has only the name of the first; the request knows both.
        var requested = SingletonParameters.Level.scene;
        var isMerged = requested.StartsWith(scene + LandingSceneLoader.SEPARATOR, StringComparison.OrdinalIgnoreCase);
        if (Scenes.Find<IAssessmentRun>() is { } assessment) Leave(assessment.Restart());
        else Leave(isMerged ? LevelLoading.LoadMerged(scene, requested[(scene.Length + 1)..]) : LevelLoading.Load(scene));
        Time.Scale = 1;
    }

    /// <summary>Leaves for the menu, which then opens on the modes.</summary>
    public virtual void Exit()
    {
        if (IsLeaving) return;
        var holder = MobileScriptableObjectHolder.Instance;
        if (holder.IsAlive())
        {
            holder.SaveRunTimeData();
            holder.ExitFromPlay = true;
        }
        Leave(Scenes.Load(MobileScriptableObjectHolder.MenuScene));
    }

    // The button that opened the page is still being released in this frame.
    protected override void OnEnabled() => (Wait, _isBackHeld) = (true, false);

    protected override void OnUpdate()
    {
        // A popup over the page has the button to itself, to the end of the press that closes it.
        var isCovered = MenuController.Instance.OrNone() is { PopupVisible: true };
        if (Wait || isCovered)
        {
            Wait = isCovered;
            return;
        }
        if (!InOptions && IsBackAsked()) ClickContinueButtonWithDelay(BackDelay);
    }

    /// <summary>Of a press that closed another page only the end is seen here, which doesn't count.</summary>
    private bool IsBackAsked()
    {
        var (input, gamepad) = (InputMaster.Instance, Gamepads.Current);
        _isBackHeld |= input.GetInputPressed(KeyAction.options) || gamepad?.WentDown(GamepadButton.East) == true;
        var isReleased = input.GetInputReleased(KeyAction.options) || gamepad?.WentUp(GamepadButton.East) == true;
        // A panel manager answers to P itself.
        return (Keyboard.WentDown(Key.P) && !_uiManager.IsAlive()) || (isReleased && _isBackHeld);
    }

    private IEnumerator<Wait> ContinueAfter(float seconds)
    {
        yield return Engine.Wait.RealSeconds(seconds);
        ClickContinueButton();
    }

    /// <summary>The page stays until the other scene takes its place; when that can't be loaded, the message pauses the game again.</summary>
    private void Leave(SceneLoad load) => (_load = load).Completed.Add(static load =>
    {
        if (load.Error is null) return;
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) holder.ExitFromPlay = false;
        var reason = load.Download?.Error is null ? "Something in it is broken. The game goes on where you paused it." : LevelLoading.DownloadFailed;
        ErrorMessage.Show("This can't be loaded", reason, null, new ButtonData("Okay", IsImportant: true));
    });
}
