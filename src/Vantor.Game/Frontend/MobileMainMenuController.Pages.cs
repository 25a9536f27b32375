/*
 * Switches between the full-screen pages of the main menu and works out where back leads. The
 * string and int overloads and ButtonBack all end in SwitchCanvas(MainMenuCanvas), which shows the
 * page's element and records the current and the previous page. Back is refused while the lock
 * count is above zero; the count is static and shared, so each push needs its own pop.
 */
namespace Vantor.Frontend;

// The pages of the main menu and the way back from each.
public sealed partial class MobileMainMenuController
{
    private static readonly PerRun<int> _backButtonLocks = new(() => 0);

    private MainMenuCanvas _previousMainMenuCanvas = MainMenuCanvas.None;
    private MainMenuCanvas _currentMainMenuCanvas = MainMenuCanvas.None;

    /// <summary>The pages. The numbers are fixed.</summary>
    public enum MainMenuCanvas
    {
        Home = 0,
        Training = 1,
        Modes = 2,
        Settings = 3,

        /// <summary>The results of a session.</summary>
        EndPlay = 4,

        Loading = 5,
        EditController = 6,
        CustomPlay = 7,
        None = 8,
        BattleModeMenu = 9,
        BattleModeEndPlay = 10,
        BattleWeapons = 11,

        /// <summary>Has no page.</summary>
        Shop = 12,
        StartUpLoading = 13,
        LeaderBoard = 14,
    }

    /// <summary>How many of those who want to keep the player on a page are at it.</summary>
    public static int BackButtonLocks
    {
        get => _backButtonLocks.Value;
        // Clamped, so that a pop too many leaves 0 and doesn't cancel the next push.
        set => _backButtonLocks.Value = Math.Max(0, value);
    }

    public static bool ShouldBackBeLocked => BackButtonLocks > 0;

    public MainMenuCanvas CurrentMainMenuCanvas => _currentMainMenuCanvas;

    public static int PushBackButtonLock() => ++BackButtonLocks;

    public static int PopBackButtonLock()
    {
        BackButtonLocks--; // as an expression, this would be -1 at 0
        return BackButtonLocks;
    }

    public static void DisableAllCanvases() => MenuController.Instance.OrNone()?.DisableAllFullscreenElements();

    public void SwitchCanvas(MainMenuCanvas canvas)
    {
        // Choosing the open page again changes nothing, so _previousMainMenuCanvas can't become
        // the page itself.
        if (canvas == _currentMainMenuCanvas) return;
        // Looked up before anything is hidden: for a page without an element this throws while the
        // old page is still showing.
        var element = ElementOf(canvas);
        DisableAllCanvases();
        _menuController.PushFullscreenElement(element);
        // The battle menu sets the flag and the battle results clear it; other pages leave it as
        // it was.
        if (canvas is MainMenuCanvas.BattleModeMenu or MainMenuCanvas.BattleModeEndPlay)
            _mobileRunTimeData.BattleMode = canvas == MainMenuCanvas.BattleModeMenu;
        // Settings and the layout editor don't count as a page to return to. From Modes to
        // Settings, to EditController and back to Settings, the previous page is still Modes, and
        // back leads there. Otherwise the two would lead to each other.
        if (_currentMainMenuCanvas is not (MainMenuCanvas.Settings or MainMenuCanvas.EditController))
            _previousMainMenuCanvas = _currentMainMenuCanvas;
        _currentMainMenuCanvas = canvas;
    }

    public void SwitchCanvas(string canvas)
    {
        // TryParse also accepts numbers, even undefined ones, so "42" parses and only IsDefined
        // turns it down. Names must match in case.
        if (Enum.TryParse<MainMenuCanvas>(canvas, out var page) && Enum.IsDefined(page)) SwitchCanvas(page);
        else Log.Error($"MobileMainMenuController.SwitchCanvas(string) >> Failed to parse enum name: {canvas}");
    }

    public void SwitchCanvas(int canvas)
    {
        // A cast to an enum never fails, so the number has to be checked first.
        if (Enum.IsDefined((MainMenuCanvas)canvas)) SwitchCanvas((MainMenuCanvas)canvas);
        else Log.Error($"MobileMainMenuController.SwitchCanvas(int) >> Failed to cast enum ID: {canvas}");
    }

    /// <summary>One page back; false while that is locked.</summary>
    public bool ButtonBack()
    {
        if (ShouldBackBeLocked) return false;
        // Pages not listed lead home. On Home itself the switch does nothing, yet the answer is
        // still true.
        SwitchCanvas(_currentMainMenuCanvas switch
        {
            MainMenuCanvas.Modes => MainMenuCanvas.Training,
            MainMenuCanvas.Settings => _previousMainMenuCanvas,
            MainMenuCanvas.EndPlay or MainMenuCanvas.CustomPlay => MainMenuCanvas.Modes,
            MainMenuCanvas.EditController => MainMenuCanvas.Settings,
            _ => MainMenuCanvas.Home,
        });
        return true;
    }

    /// <summary>Leads to where players meet.</summary>
    public void ButtonDiscord() => Browser.Open(Constants.CommunityInviteLink);

    public void ButtonQuit() => Run.Current.Quit();

    /// <summary>
    /// None shares the home element, because _previousMainMenuCanvas starts as None and back from
    /// Settings may pass it on.
    /// </summary>
    internal static UIElementID ElementOf(MainMenuCanvas canvas) => canvas switch
    {
        MainMenuCanvas.Home or MainMenuCanvas.None => UIElementID.MobileMenuHome,
        MainMenuCanvas.Training => UIElementID.MobileMenuTraining,
        MainMenuCanvas.Modes => UIElementID.MobileMenuModes,
        MainMenuCanvas.Settings => UIElementID.MobileMenuSettings,
        MainMenuCanvas.EndPlay => UIElementID.MobileMenuEndGame,
        MainMenuCanvas.Loading => UIElementID.MobileMenuLoading,
        MainMenuCanvas.EditController => UIElementID.MobileMenuControllerEditor,
        MainMenuCanvas.CustomPlay => UIElementID.MobileMenuCustomPlay,
        MainMenuCanvas.BattleModeMenu => UIElementID.MobileBattleModeMenu,
        MainMenuCanvas.BattleModeEndPlay => UIElementID.MobileBattleModeEndGame,
        MainMenuCanvas.BattleWeapons => UIElementID.MobileBattleWeapons,
        MainMenuCanvas.StartUpLoading => UIElementID.MobileStartUpLoading,
        MainMenuCanvas.LeaderBoard => UIElementID.MobileLeaderBoard,
        _ => throw new ArgumentOutOfRangeException(nameof(canvas), canvas, null),
    };
}
