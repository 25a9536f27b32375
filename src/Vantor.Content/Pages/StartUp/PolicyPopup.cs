/*
 * Builds the popup that tells the player what is stored and asks for agreement. Add opens a popup
 * that cannot be closed and passes it to AsPolicy, which fills any column with the text, a tick
 * box and the accept button, and attaches the form of type T. The box reports its changes to a
 * CheckBoxInput, the form holds that input, and the button calls the form.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>Says what is stored and where. It has no way out but to accept.</summary>
internal static class PolicyPopup
{
    public const float Width = 560;
    /// <summary>
    /// 560 less 64 is 496, the common width of the folder's box and the row of answers, so that
    /// their edges line up.
    /// </summary>
    private const float Inside = Width - 64;

    public static void Add(Canvas canvas) =>
        canvas.MenuPopup(UIElementID.MobilePolicyPopUp, timeScale: 1, Width, closes: false).AsPolicy<MobilePolicyController>();

    /// <summary>Fills a popup with the text, the box and the button.</summary>
    public static T AsPolicy<T>(this Column popup) where T : PolicyForm, new()
    {
        // Returns the form as T, so that a caller with a form of its own can go on to set what
        // that form has beyond PolicyForm.
        popup.Emblem(Icons.Lock, Palette.Control, lit: 0);
        popup.Says("Your data",
            "Korvex keeps your settings, your results, your name, gold and rank, a random player ID, your system, hardware and region, "
            + "and a log of what you play and buy. All of it is in this folder on your computer:");
        popup.Space(12);
        var folder = popup.Image(Palette.Tint, radius: 8).Width(Inside).AsColumn(padding: (16, 10)).Label(DataFolder.Path, Styles.Caption);
        (folder.Align, folder.ShowsTags) = (TextAlign.Center, true);
        popup.Space(12);
        popup.Label("Nothing leaves it unless you join a server. That server then keeps your account, results and that log, "
            + "and its players see your name, country and scores.", Styles.Body.In(Palette.Text2)).Align = TextAlign.Center;

        var answers = popup.Answers(Inside);
        var agreed = answers.TickBox("I agree").Grow();
        var accept = answers.MainButton("Accept", size: ButtonSize.Normal).Width(200);
        // The focus begins on what must be done first.
        agreed.FocusedFirst();
        // Made before the form, which needs it in its initialiser.
        var box = agreed.Object.Add<CheckBoxInput>(input => (input._toggle, input._text) = (agreed, agreed.GetInChildren<Label>()));
        agreed.Changed.Bind(box, static box => box.UpdateToggle());
        var policy = popup.Object.Add<T>(form =>
        {
            (form._gameRunTime, form._checkBoxInput) = (SharedRecords.RunTime, box);
            form._buttonDisplayComponent = accept.Object.Add<ButtonDisplayComponent>(look =>
                (look._useBotton, look._button, look._activeColor, look._inactiveColor) = (true, accept, Palette.Go, Palette.Tint));
        });
        // The same colour as the inactive one given to the button's display, so that the button
        // looks alike whichever of the two paints it.
        accept.Colors = accept.Colors with { Disabled = Palette.Tint };
        accept.Calls(policy, static policy => policy.AcceptPolicy());
        return policy;
    }
}
