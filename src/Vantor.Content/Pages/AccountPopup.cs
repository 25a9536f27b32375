/*
 * Builds the popup in which players change their name and read their player ID. Add lays out the
 * widgets, hands them to a MobileAccountMenuView, and then binds the field and the button to that
 * view, which does the checking and saving.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

internal static class AccountPopup
{
    public static void Add(Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileAccountPopUp, timeScale: 1);
        popup.Emblem(Icons.Account, Palette.Control, lit: 0);
        popup.Says("Your name", "Shown to opponents and on leaderboards.\n3 to 25 characters: A to Z and digits.");
        var entry = popup.Answers();
        var field = entry.TextField().Size(252, 48).Named("Name").FocusedFirst();
        // This matches the upper bound in the text above. The lower bound of 3 is not enforced by
        // the field's limit.
        field.Limit = 25;
        var submit = entry.MainButton("Submit", size: ButtonSize.Normal).Grow();
        submit.Colors = submit.Colors with { Disabled = Palette.Tint };
        // Both messages are centred in this one slot of fixed size, so the popup keeps its height
        // whichever is shown.
        var outcome = popup.Child("Outcome").Size(376, 48);
        var success = outcome.Label("Your name is changed.", Styles.Lead.In(Palette.Go)).Centre();
        var error = outcome.Label("", Styles.Lead.In(Palette.Loss)).Centre();
        var id = popup.Row(gap: 8);
        id.Label("Player ID", Styles.Caption.In(Palette.Text3));

        var account = popup.Object.Add<MobileAccountMenuView>(made =>
        {
            (made._userRecordData, made._inputField, made._submit) = (SharedRecords.Player, field, submit);
            (made._successMessage, made._errorMessage, made._playfabID) = (success, error, id.Label("", Styles.Caption));
        });
        // Typing checks the characters, the field's submit goes through SaveIfValid, and the
        // button calls SaveUuid. A change to what saving requires has to consider both routes.
        field.Changed.Bind(account, static (account, text) => account.CheckForValidCharacters(text));
        field.Submitted.Bind(account, static account => account.SaveIfValid());
        submit.Calls(account, static account => account.SaveUuid());
    }
}
