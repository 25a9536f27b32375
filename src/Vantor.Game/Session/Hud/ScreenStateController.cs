using Vantor.Player;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// Opens the pause page when the player asks for it, turns to another window or leaves the full screen, and the pointer page
/// when a full-screen game has lost the pointer. It acts while the app enforces its screen state, which sessions ask for.
/// </summary>
public sealed class ScreenStateController : SingletonMono<ScreenStateController>
{
    private const float PointerPatience = 0.5f;

    private PointerLockUtility? _pointerLockUtility;
    private bool _fullscreenPreviousFrame;
    private float _pointerLockTimer;

    public bool AllowPause { get; set; } = true;

    public bool Fullscreen
    {
        get => Screen.IsFullScreen;
        set => Screen.IsFullScreen = value;
    }

    /// <summary>The player chooses; the game never insists.</summary>
    public bool ShouldBeFullscreen => false;

    public bool PointerShouldLock =>
        Fullscreen && !(MenuController.IsExistInstance && (MenuController.Instance.PopupVisible || MenuController.Instance.FullscreenElementVisible));

    public PointerLockUtility? PointerLockUtility =>
        _pointerLockUtility.IsAlive() ? _pointerLockUtility : _pointerLockUtility = Scenes.Find<PointerLockUtility>();

    /// <summary>Fills the display, with all of its pixels.</summary>
    public static void ForceNativeFullscreen()
    {
        Screen.IsFullScreen = true;
        Screen.ResolutionFactor = 1;
    }

    protected override void OnUpdate()
    {
        if (!AppData.EnforceScreenState || !MenuController.IsExistInstance) return;
        // The opponent doesn't wait.
        if (MobileScriptableObjectHolder.Instance is { MobileGameRunTimeData.BattleMode: true }) return;
        var menu = MenuController.Instance;
        var hasLeftFullscreen = _fullscreenPreviousFrame && !Fullscreen;
        var isAway = !Run.Current.Input.HasFocus && !menu.FullscreenElementVisible;
        if (hasLeftFullscreen || (AllowPause && (isAway || IsPauseAsked()))) menu.PushFullscreenElement(UIElementID.PauseMenu);

        _pointerLockTimer = PointerShouldLock && !PointerLockUtility.PointerLocked ? _pointerLockTimer + Time.UnscaledDelta : 0;
        if (_pointerLockTimer > PointerPatience) menu.PushFullscreenElement(UIElementID.PointerLock);
        _fullscreenPreviousFrame = Fullscreen;
    }

    private static bool IsPauseAsked() => Keyboard.WentDown(Key.P) || InputMaster.Instance.GetInputReleased(KeyAction.options);
}

/// <summary>Captures the pointer for play and frees it for pages and popups.</summary>
public sealed class PointerLockUtility : Component, IPointerLock
{
    public static bool PointerLocked => Pointer.IsCaptured;

    public void RequestPointerLock(bool locked) => Pointer.Capture(locked);

    /// <summary>Follows a host that tells the pointer's state as a word: all but "locked" free it.</summary>
    public void OnPointerStateChange(string state) => RequestPointerLock(state == "locked");

    // Scenes without one, such as the main menu, leave the pointer free.
    protected override void OnEnabled()
    {
        Pointer.Capture(true);
        // A double click on "Play" must not start the session.
        Pointer.IgnoreSecondClick();
    }

    protected override void OnDisabled() => Pointer.Capture(false);
}
