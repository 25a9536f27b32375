/*
 * Switches the pause page between its main panel and the option tabs, and times its opening and
 * closing. All panel changes go through SwitchUiPanel, which also remembers the panel before, so
 * that OpenPreviousMenu can return to it. OpenMenu and CloseMenu only set animator triggers and
 * start a timer; taking the page off the screen is left to PauseMenu, which Exit calls.
 */
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Frontend;

/// <summary>The pause page of levels made for keyboard and mouse: a main panel, options with tabs, and the animation of both.</summary>
public sealed partial class UIManager : Component
{
    /// <summary>
    /// Real seconds. Exit also passes it to the pause page as the delay before play goes on, so a
    /// change to the closing animation's length has to be made here too.
    /// </summary>
    private const float ANIMATION_LENGTH = 0.7f;

    [Authored] internal UIMenuPanel _mainMenuPanel = null!;
    [Authored] internal UIMenuPanel _optionsMenuPanel = null!;
    [Authored] internal UIMenuPanel _graphicsSoundsMenuPanel = null!;
    [Authored] internal UIMenuPanel _hudMenuPanel = null!;
    [Authored] internal UIMenuPanel _controlsMenuPanel = null!;
    [Authored] internal UIMenuPanel _crosshairMenuPanel = null!;
    [Authored] internal UIMenuPanelButton _graphicsSoundsMenuPanelButton = null!;
    [Authored] internal UIMenuPanelButton _hudMenuPanelButton = null!;
    [Authored] internal UIMenuPanelButton _controlsMenuPanelButton = null!;
    [Authored] internal Label _gameModeTitleText = null!;

    /// <summary>Has the triggers "Opening" and "Closing".</summary>
    [Authored] internal Animator _animator = null!;

    private PauseMenuPanel _currentMenuPanel, _previousMenuPanel;

    /// <summary>Runs while the page opens or closes.</summary>
    private Step? _toggleAnimationRoutine;

    public enum PauseMenuPanel
    {
        MainMenu,
        Options,
        GraphicsAndSounds,
        HUD,
        Controls,
        Crosshair,
    }

    public void OpenMenu()
    {
        Animate("Opening");
        OpenMainMenu();
    }

    public void CloseMenu() => Animate("Closing");

    /// <summary>Lets the game go on when the page has closed.</summary>
    public void Exit()
    {
        // Without a pause page nothing happens. The closing animation is started from there, as
        // ClickContinueButtonWithDelay calls CloseMenu on the manager it holds.
        if (Hud.Find<PauseMenu>(UIElementID.PauseMenu) is not { } pause) return;
        pause.ClickContinueButtonWithDelay(ANIMATION_LENGTH);
        this.InvokeDelayed(pause.ClickContinueButton, ANIMATION_LENGTH, realtime: true);
    }

    public void ExitOrGoBack()
    {
        if (_currentMenuPanel == PauseMenuPanel.MainMenu) Exit();
        else OpenMainMenu();
    }

    public void OpenMainMenu() => SwitchUiPanel(PauseMenuPanel.MainMenu);

    public void OpenOptionsMenu() => SwitchUiPanel(PauseMenuPanel.Options);

    public void OpenGraphicsSoundMenu() => SwitchUiPanel(PauseMenuPanel.GraphicsAndSounds);

    public void OpenHUDMenu() => SwitchUiPanel(PauseMenuPanel.HUD);

    public void OpenControlsMenu() => SwitchUiPanel(PauseMenuPanel.Controls);

    public void OpenCrosshairMenu() => SwitchUiPanel(PauseMenuPanel.Crosshair);

    public void OpenPreviousMenu()
    {
        // Going back is itself a switch, so the two panels trade places: after Options and then
        // HUD, the first call shows Options and the second HUD again.
        if (_currentMenuPanel != PauseMenuPanel.MainMenu) SwitchUiPanel(_previousMenuPanel);
    }

    public void SwitchUiPanel(PauseMenuPanel panel)
    {
        // Checked before anything is switched, so a bad value leaves the panels as they were.
        if (!Enum.IsDefined(panel)) throw new ArgumentOutOfRangeException(nameof(panel), panel, null);
        _mainMenuPanel.IsActive = panel == PauseMenuPanel.MainMenu;
        // The options panel stays on under each of its tabs, not just for Options itself.
        _optionsMenuPanel.IsActive = panel != PauseMenuPanel.MainMenu;
        _graphicsSoundsMenuPanel.IsActive = panel == PauseMenuPanel.GraphicsAndSounds;
        _hudMenuPanel.IsActive = panel == PauseMenuPanel.HUD;
        _controlsMenuPanel.IsActive = panel == PauseMenuPanel.Controls;
        _crosshairMenuPanel.IsActive = panel == PauseMenuPanel.Crosshair;
        (_previousMenuPanel, _currentMenuPanel) = (_currentMenuPanel, panel);

        // Neither of these two has a tab, so the tab colours aren't touched. The panel history
        // above is already updated by then.
        if (panel is PauseMenuPanel.MainMenu or PauseMenuPanel.Options) return;
        _graphicsSoundsMenuPanelButton.IsActive = panel == PauseMenuPanel.GraphicsAndSounds;
        // Crosshair has no tab of its own and lights the HUD one.
        _hudMenuPanelButton.IsActive = panel is PauseMenuPanel.HUD or PauseMenuPanel.Crosshair;
        _controlsMenuPanelButton.IsActive = panel == PauseMenuPanel.Controls;
    }

    /// <summary>Does nothing: a level is left through the pause page's own exit.</summary>
    public void QuitButton()
    {
    }

    protected override void OnStarted() => PageTexts.Show(_gameModeTitleText, SingletonParameters.Level.name);

    protected override void OnUpdate()
    {
        // P is ignored while the page is still moving, and while a key is being reassigned, when P
        // may be the key chosen.
        if (_toggleAnimationRoutine is { IsDone: false } || !Keyboard.WentDown(Key.P) || KeyBindingManager.IsReAssigning) return;
        // P closes the page from any panel, unlike ExitOrGoBack, and only while the pause page is
        // the active element.
        if (MenuController.Instance.OrNone()?.ActiveElement is { ID: UIElementID.PauseMenu }) Exit();
    }

    protected override void OnDisabled() => _toggleAnimationRoutine?.Stop();

    private void Animate(string trigger)
    {
        _animator.SetTrigger(trigger);
        _toggleAnimationRoutine?.Stop();
        // Has no action to run: the step is just a timer whose IsDone tells OnUpdate that the
        // animation is over. The earlier one is stopped first, so that only the latest animation
        // counts.
        _toggleAnimationRoutine = this.InvokeDelayed(null, ANIMATION_LENGTH, realtime: true);
    }
}
