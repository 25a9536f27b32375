using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Scripts.UI;

namespace Vantor.Content.Pages;

/// <summary>The popups that any scene may need. They show above all pages.</summary>
internal static class Popups
{
    /// <summary>Of two that are open, the later one here shows, and the other waits beneath it.</summary>
    private static readonly UIElementID[] _byPriority =
    [
        UIElementID.FpsLowWarning, UIElementID.FrameRateHelp,
        UIElementID.MobilePolicyPopUp, UIElementID.MobileUpdatePopUp, UIElementID.MobileRateUsPopUp, UIElementID.MobileAccountPopUp,
        UIElementID.ModeRanking, UIElementID.MobileAdvertPopUp, UIElementID.MobileDailyRewardPopUp, UIElementID.MobileAdvertFallbackPopUp,
        UIElementID.MobileInternetRequiredPopUp, UIElementID.MobileNoInternetPopUp, UIElementID.ErrorMessage,
    ];

    /// <summary>A popup that the menu opens and closes by its identifier.</summary>
    /// <param name="timeScale">How fast time passes behind it: 1 in the menu, 0 over a level, which waits.</param>
    /// <param name="closes">Whether it has a cross and can be cancelled.</param>
    public static Column MenuPopup(this Canvas canvas, UIElementID id, float timeScale, float width = 440, bool closes = true)
    {
        var popup = canvas.Popup(id.ToString(), width, closes);
        popup.Object.Add<UIElement>(element =>
        {
            (element._registerID, element._elementType) = (id, MenuController.ElementType.Popup);
            (element._timeScale, element._priority) = (timeScale, Array.IndexOf(_byPriority, id) + 1);
        });
        return popup;
    }

    /// <summary>What stands below a popup's emblem.</summary>
    public static (Label Title, Label Message) Says(this Column popup, string title, string message)
    {
        popup.Space(24);
        var head = popup.Label(title, Styles.Title);
        popup.Space(12);
        var body = popup.Label(message, Styles.Body.In(Palette.Text2));
        head.Align = body.Align = TextAlign.Center;
        return (head, body);
    }

    /// <summary>For a popup without a cross: takes a click beside it, and a cancel.</summary>
    public static Button Background(this Column popup)
    {
        var background = popup.Object.FindChild("Veil")!.Add<Button>(veil => (veil.Transition, veil.Navigation) = (Transition.None, Navigation.None));
        popup.Object.Add<CancelClick>(cancel => cancel.Button = background);
        return background;
    }

    /// <summary>The row of buttons that a popup ends with. The main one comes last.</summary>
    public static Row Answers(this Column popup, float width = 376) => popup.Row(gap: 12, padding: (0, 28, 0, 0)).Width(width);

    /// <summary>Opened by whatever needs the services while they can't be reached.</summary>
    public static void NoConnectionPopup(this Canvas canvas) => canvas.OfflinePopup(UIElementID.MobileNoInternetPopUp,
        "No connection", "Battles, gold and the leaderboard need a connection.\nTraining works without one, and your scores are kept.");

    /// <summary>Opened at the start, when levels are missing and can't be fetched.</summary>
    public static void ContentNeedsInternetPopup(this Canvas canvas) => canvas.OfflinePopup(UIElementID.MobileInternetRequiredPopUp,
        "Levels are missing", "They have to be downloaded once.\nConnect to the internet and try again.");

    /// <summary>Messages, warnings and questions, with the answers that the caller names.</summary>
    public static void MessagePopup(this Canvas canvas, float timeScale)
    {
        var popup = canvas.MenuPopup(UIElementID.ErrorMessage, timeScale);
        var ring = popup.Emblem(Icons.Warning, Palette.Loss, lit: 1);
        var (title, message) = popup.Says("", "");
        var answers = popup.Answers();

        var view = popup.Object.Add<MessageErrorPopUpView>(view =>
        {
            (view._ring, view._icon) = (ring, ring.GetInChildren<Image>());
            (view._infoSprite, view._errorSprite) = (Icons.Info, Icons.Warning);
            (view._title, view._message) = (title, message);
            (view._buttonLayoutGroup, view._buttonTemplate) = (answers, Answer(answers, popup));
            view._animator = popup.Get<Animator>();
        });
        var self = popup.Get<UIElement>()!;
        var controller = popup.Object.Add<MessageErrorPopUpController>(made => (made._view, made._self) = (view, self));
        self._onAutoRegister.Bind(controller, static listener => listener.OnRegister());
        // Not on the popup, which sleeps.
        canvas.Object.Add<SetAsideNotice>(notice => notice._popup = self);
    }

    private static void OfflinePopup(this Canvas canvas, UIElementID id, string title, string message)
    {
        var popup = canvas.MenuPopup(id, timeScale: 1);
        popup.Emblem(Icons.Offline, Palette.Loss, lit: 1);
        popup.Says(title, message);
        popup.Answers().MainButton("OK", size: ButtonSize.Normal).Grow()
            .Calls(popup.Action<MobileMenuActionCloseCurrentPopup>(), static action => action.ClosePopup());
    }

    private static Button Answer(Row answers, Column popup)
    {
        var button = answers.Button("Answer").Grow().Hidden();
        // The popup goes first, so that an answer may lead to the next message.
        button.Clicked.Bind(popup, static answered => answered.Close());
        button.Object.Add<ErrorMessagePopUpButtonState>(look =>
        {
            look._button = button;
            look._defaultState = new() { TargetGraphic = button.Target, Colors = Look.Buttons.Plain };
            look._importantState = new() { TargetGraphic = button.Target, Colors = Look.Buttons.Main, TextColor = Palette.Ink };
        });
        return button;
    }
}
