/*
 * Fills the touch tab with a card for each of two layouts and a list of rows for the aim
 * acceleration. Add makes the page, then the cards, whose buttons call back into it. Card draws a
 * small screen with Half and Control, lets Answer bind its buttons, and returns the display
 * component that holds the parts to be changed later.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Menus;
using static Vantor.Player.MobileControllerConfig;

namespace Vantor.Content.Pages;

/// <summary>The settings of the touch screen: which controls it shows, where they stand, and how a finger turns the view.</summary>
internal static class TouchTab
{
    /// <summary>
    /// The padding of 12 on both sides leaves 276, and a quarter of it is the 69 by which the
    /// controls stand off the middle. Another width needs another distance.
    /// </summary>
    private const float CardWidth = 300;

    public static void Add(Widget tab)
    {
        var page = tab.Object.Add<MobileMenuControllerSettings>(made => (made._runTimeData, made._presetData) = (SharedRecords.RunTime, TrainingModes.All));
        var cards = tab.Row(gap: 16).At(40, 96);
        // The displays are in the order of the cards on the screen. Each knows its layout from the
        // argument, and its buttons are bound to the same one.
        page._mobileControllerDisplays =
        [
            Card(cards, page, ContollerConfigs.SplitScreen, "Split screen", "One thumb walks, the other looks.", "Look", fireSize: 44),
            Card(cards, page, ContollerConfigs.TapToShoot, "Tap to shoot", "A tap fires, a slide aims.", "Look and fire", fireSize: 64),
        ];

        var finger = tab.SettingList(696, 544);
        finger.Switch<MobileMenuActionAimAccelerationInput>("Aim acceleration");
        finger.Slider<MobileMenuActionAimAcceleration>("Strength", 0, 3, step: 0.05f);
        finger.Switch<MobileMenuActionAimAccelerationType>("Quick drags turn further, not long ones");
    }

    private static MobileMenuControllerOptionDisplay Card(
        Row cards, MobileMenuControllerSettings page, ContollerConfigs layout, string name, string about, string rightHalf, float fireSize)
    {
        var card = cards.Panel().Width(CardWidth).AsColumn(gap: 4, padding: 12).Named(name);
        var screen = card.Image(Palette.Tint, radius: 8).Height(156).Named("Image");
        var content = screen.Child("Content").Fill();
        // The halves begin at 0 and at 0.5 of the width. The labels are kept in a list, left one
        // first, so that the display can reach them apart from the controls.
        var texts = new List<LayoutRect> { Half(content, "Walk", 0), Half(content, rightHalf, 0.5f) };
        if (layout == ContollerConfigs.SplitScreen) content.Image(Palette.Hover).Centre().Width(2).FillHeight(12, 12).Named("Border");
        // The stick fills half of its frame, 28 of 56, while the fire sprite is as large as its
        // own.
        Control(content, -69, 56).Image(TouchSprites.Stick, 28).Centre();
        Control(content, 69, fireSize).Image(TouchSprites.Fire, fireSize).Centre();
        var veil = screen.Image(Palette.Panel.WithAlpha(0.6f), radius: 8).Fill().Named("Veil");
        // The veil lies over the whole picture and must not catch the pointer.
        veil.TakesPointer = false;

        card.Space(8);
        card.Label(name, Styles.Large);
        card.Label(about, Styles.Caption);
        card.Space(12);
        var buttons = card.Row(gap: 8);
        var select = buttons.Button("Select", size: ButtonSize.Compact).Grow();
        var edit = buttons.Button("Arrange", Icons.Edit, ButtonSize.Compact).Grow();
        Answer(select, edit, page, layout);
        return card.Object.Add<MobileMenuControllerOptionDisplay>(display =>
        {
            (display._layout, display._selectButton, display._darkendOverlay) = (layout, select, veil);
            (display._handednessContent, display._texts) = (content, texts);
        });
    }

    // Apart from the card, because a handler must not hold the card's parts.
    private static void Answer(Button select, Button edit, MobileMenuControllerSettings page, ContollerConfigs layout)
    {
        // Lambdas in one scope share one closure object, so in Card these would keep the veil, the
        // texts and the content alive with them. Here they capture the layout alone, a plain
        // value, and get the page from Bind.
        select.Clicked.Bind(page, page => page.ButtonSwitchControl(layout));
        edit.Clicked.Bind(page, page => page.ButtonEditControl(layout));
    }

    /// <summary>Says what a half of the screen is for.</summary>
    private static LayoutRect Half(Widget screen, string text, float from)
    {
        var label = screen.Label(text, Styles.Caption);
        label.Align = TextAlign.Center;
        (label.Rect.AnchorMin, label.Rect.AnchorMax, label.Rect.Pivot) = (new(from, 1), new(from + 0.5f, 1), new(0.5f, 1));
        // The anchors span half of the width at the top edge: from 0.5 gives 0.5 to 1. With the
        // pivot at the top middle, -16 sets the text 16 below the edge.
        label.Rect.Offset = new Vector2(0, -16);
        return label.Rect;
    }

    /// <summary>A control as it looks in play, only smaller.</summary>
    private static Image Control(Widget screen, float right, float size) => screen.Image(TouchSprites.Frame, size, Palette.Text3).Centre(right, 16);
}
