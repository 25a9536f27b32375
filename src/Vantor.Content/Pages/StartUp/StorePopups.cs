/*
 * Builds two popups, one that asks for a rating and one that tells of an update. Each has a
 * controller on the popup's object, and the buttons call that controller, which decides what
 * happens next. The popup for updates leaves its texts to its controller, while the other has
 * fixed ones.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;

namespace Vantor.Content.Pages;

/// <summary>The popups that lead to the game's store.</summary>
internal static class StorePopups
{
    /// <summary>Nobody is asked for a rating where there is no store to give it in.</summary>
    public static void RatePopup(this Canvas canvas)
    {
        // Without a link the popup is not even made, so nothing stands under its ID and code that
        // opens it must allow for that.
        if (!MobileUtils.HasStoreLink) return;
        var popup = canvas.MenuPopup(UIElementID.MobileRateUsPopUp, timeScale: 1);
        var rating = popup.Object.Add<MobileRateUsController>(made => made._mobileRunTimeData = SharedRecords.RunTime);
        popup.Emblem(Icons.Star, Palette.Control, lit: 0);
        popup.Says("Do you like Korvex?", "A rating takes a minute\nand helps others find the game.");
        var answers = popup.Answers();
        answers.Button("Later").Grow().Calls(rating, static rating => rating.ButtonClosePopUp());
        answers.MainButton("Rate", size: ButtonSize.Normal).Grow().Calls(rating, static rating => rating.ButtonRateUs());
    }

    public static void UpdatePopup(this Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileUpdatePopUp, timeScale: 1, closes: false);
        var background = popup.Background();
        popup.Emblem(Icons.Download, Palette.Control, lit: 0);
        // Both labels begin empty and are handed to the controller to fill.
        var (title, message) = popup.Says("", "");
        var answers = popup.Answers();
        popup.Object.Add<MobileUpdateController>(update =>
        {
            (update._gameRunTime, update._title, update._message) = (SharedRecords.RunTime, title, message);
            // The buttons are made inside the initialiser, because they need the controller and
            // the controller needs them. The background, Later and Close do the same thing; Now
            // alone opens the store. All are kept in fields, so that the controller can choose
            // which to offer.
            update._backgroundButton = background.Calls(update, static update => update.ButtonClosePopUp());
            update._laterButton = answers.Button("Later").Grow().Calls(update, static update => update.ButtonClosePopUp());
            update._nowButton = answers.MainButton("Now", size: ButtonSize.Normal).Grow().Calls(update, static update => update.ButtonOpenStore());
            update._closeButton = answers.MainButton("Close", size: ButtonSize.Normal).Grow().Calls(update, static update => update.ButtonClosePopUp());
        });
    }
}
