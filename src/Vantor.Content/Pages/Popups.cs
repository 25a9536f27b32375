using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Scripts.UI;

namespace Vantor.Content.Pages;

/// <summary>The popups that any scene may need. They show above all pages.</summary>
internal static class Popups
{
    /// <summary>A popup that the menu opens and closes by its identifier.</summary>
    /// <param name="timeScale">How fast time passes behind it: 1 in the menu, 0 over a level, which waits.</param>
    public static Column MenuPopup(this Canvas canvas, UIElementID id, float timeScale, int priority = 0)
    {
        var popup = canvas.Popup(id.ToString());
        popup.Object.Add<UIElement>(element =>
        {
            (element._registerID, element._elementType) = (id, MenuController.ElementType.Popup);
            (element._timeScale, element._priority) = (timeScale, priority);
        });
        return popup;
    }

    /// <summary>Opened by whatever needs the services while they can't be reached.</summary>
    public static void NoConnectionPopup(this Canvas canvas, MobileMainMenuController menu)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileNoInternetPopUp, timeScale: 1);
        popup.Emblem(Icons.Offline, Palette.Loss, lit: 1);
        popup.Space(24);
        popup.Label("No connection", Styles.Title);
        popup.Space(12);
        popup.Label("Battles and the leaderboard need the internet.\nTraining works without it, and your scores are kept.",
            Styles.Body.In(Palette.Text2)).Align = TextAlign.Center;
        var answers = popup.Row(gap: 12, padding: (0, 28, 0, 0)).Width(376);
        answers.Button("Close").Grow().Clicked.Bind(popup, static answered => answered.Close());
        var again = answers.MainButton("Try again", Icons.Restart, ButtonSize.Normal).Grow();
        again.Clicked.Bind(popup, static answered => answered.Close());
        again.Clicked.Bind(menu, static menu => menu.GetConnectionRequest());
    }

    /// <summary>Messages, warnings and questions, with the answers that the caller names.</summary>
    public static void MessagePopup(this Canvas canvas, float timeScale)
    {
        // Whatever else is open, this is what the player must answer first.
        var popup = canvas.MenuPopup(UIElementID.ErrorMessage, timeScale, priority: 100);
        var ring = popup.Emblem(Icons.Warning, Palette.Loss, lit: 1);
        popup.Space(24);
        var title = popup.Label("", Styles.Title);
        popup.Space(12);
        var message = popup.Label("", Styles.Body.In(Palette.Text2));
        title.Align = message.Align = TextAlign.Center;
        var answers = popup.Row(gap: 12, padding: (0, 28, 0, 0)).Width(376);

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
