/*
 * Fills the touch tab with two cards, one for each layout of the controls, and a list of rows for
 * the aim acceleration. Add makes the tab's page first, because the cards add their displays to it
 * and their buttons call it. Card draws a small screen, attaches the display component of type T
 * and returns it with the screen, on which Add then puts the words that this layout needs. The
 * rows come from SharedRows and are bound here to their entries.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Scripts.Mobile;

namespace Vantor.Content.Pages;

/// <summary>The settings of the touch screen: which controls it shows, where they stand, and how a finger turns the view.</summary>
internal static class TouchTab
{
    /// <summary>
    /// Less the padding of 12 on both sides, 276 is left for the card's screen. A quarter of that
    /// is 69, the value of Aside, so the two must change together.
    /// </summary>
    private const float CardWidth = 300;

    /// <summary>From the middle of a card's screen to that of a half.</summary>
    private const float Aside = 69;

    public static void Add(Widget tab)
    {
        var page = tab.TabPage<MobileMenuControllerSettings>();
        var cards = tab.Row(gap: 16).At(40, 96);
        var (split, screen) = cards.Card<MobileMenuSplitScreenControllerOptionDisplay>(page, "Split screen", "One thumb moves, the other looks.", fireSize: 44);
        // The line between the halves belongs to the split layout alone. It goes on the screen, as
        // the words do, and not into the layer that is mirrored.
        screen.Image(Palette.Hover).Centre().Width(2).FillHeight(12, 12).Named("Border");
        (split._leftFieldTextField, split._rightFieldTextField) = screen.Words(down: -54);
        (split._leftHandleTextField, split._rightHandleTextField) = screen.Words(down: 56);
        (var tap, screen) = cards.Card<MobileMenuFullScreenControllerOptionDisplay>(page, "Tap to shoot", "A tap fires, a slide aims.", fireSize: 64);
        (tap._leftHandleTextField, tap._rightHandleTextField) = screen.Words(down: 56);

        var finger = tab.RightList().FingerRows();
        finger.IsOn.For<MobileMenuActionAimAccelerationInput>(static (entry, isOn) => entry.ToggleAimAccelerationInput(isOn));
        finger.Strength.For<MobileMenuActionAimAcceleration>(static entry => entry.UpdateAimAcceleration());
        finger.BySpeed.For<MobileMenuActionAimAccelerationType>(static (entry, isOn) => entry.ToggleAimAccelerationInput(isOn));
    }

    /// <summary>
    /// T decides which layout the card stands for. The type is asked through the finished display,
    /// so the card needs no layout as a parameter.
    /// </summary>
    private static (T Card, LayoutRect Screen) Card<T>(this Row cards, MobileMenuControllerSettings page, string name, string about, float fireSize)
        where T : MobileMenuControllerOptionDisplay, new()
    {
        var card = cards.Panel().Width(CardWidth).AsColumn(gap: 4, padding: 12).Named(name);
        var glass = card.Image(Palette.Tint, radius: 8).Height(156).Named("Image");
        var screen = glass.Child("Screen").Fill();
        var mirrored = screen.Child("Controls").Fill();
        // With the pivot in the middle, mirroring this layer swaps the sides: what stands at -69
        // comes to 69. The words are outside it, so they are not turned with the controls.
        mirrored.Pivot = new Vector2(0.5f);
        Control(mirrored, -Aside, 56).Image(TouchSprites.Stick, 28).Centre();
        Control(mirrored, Aside, fireSize).Image(TouchSprites.Fire, fireSize).Centre();
        var veil = glass.Image(Palette.Panel.WithAlpha(0.6f), radius: 8).Fill().Named("Veil");
        // The veil covers the whole picture, so it must let the pointer through to what lies
        // below.
        veil.TakesPointer = false;

        card.Space(8);
        card.Label(name, Styles.Large);
        card.Label(about, Styles.Caption);
        card.Space(12);
        var buttons = card.Row(gap: 8);
        var select = buttons.Button("Select", size: ButtonSize.Compact).Grow().WithOwnRing();
        var edit = buttons.Button("Arrange", Icons.Edit, ButtonSize.Compact).Grow().WithOwnRing();
        // The card colours this layer, over the button's own states.
        var fill = select.Get<MobileSelectableButton>()!.FillImage = select.Image(Color.Clear, radius: 8).Floating().Fill();
        // First among the button's children, the fill is drawn behind the button's label and does
        // not cover it.
        fill.Transform.SiblingIndex = 0;
        var display = card.Object.Add<T>(made =>
        {
            (made._selectButton, made._selectButtonText, made._darkendOverlay) = (select, select.GetInChildren<Label>(includeInactive: true)!, veil);
            (made._defaultColor, made._selectedColor, made._handednessContent) = (Color.Clear, Palette.GoPressed, mirrored.Transform);
        });
        // Can be read only once the display exists. The number is then given to both buttons,
        // whose static handlers capture nothing and get the layout and the page as arguments.
        var layout = (int)display.GetContollerConfigType();
        select.Gives(layout, page, static (page, layout) => page.ButtonSwitchControl(layout));
        edit.Gives(layout, page, static (page, layout) => page.ButtonEditControl(layout));
        // The cards join the list in the order in which Add makes them: split screen, then tap to
        // shoot.
        page._mobileControllerDisplays.Add(display);
        return (display, screen);
    }

    /// <summary>A word in each half of the screen.</summary>
    private static (LocalizeMultiLangStringEvent Left, LocalizeMultiLangStringEvent Right) Words(this Widget screen, float down) =>
        (screen.Label("", Styles.Caption).Centre(-Aside, down).Live(), screen.Label("", Styles.Caption).Centre(Aside, down).Live());

    /// <summary>A control as it looks in play, only smaller.</summary>
    private static Image Control(Widget screen, float right, float size) => screen.Image(TouchSprites.Frame, size, Palette.Text3).Centre(right, 4);
}
