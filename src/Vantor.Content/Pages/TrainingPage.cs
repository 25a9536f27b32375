/*
 * Lays out the training menu as a grid of cards, one for each listed skill whose array of preset
 * modes is not empty. Add makes the page and its controller, then calls AddCard for each such
 * skill and puts the result in the controller's list. AddCard builds the widgets from back to
 * front and hands them to a TrainingCard through its display object. Survival also gets a hidden
 * second body from AddTimeLock, which fills in that same display and so has to run after it is
 * assigned.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Menus;
using Vantor.Records;
using Vantor.Scripts.Mobile;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Pages;

/// <summary>A card for each skill that has modes.</summary>
internal static class TrainingPage
{
    /// <summary>
    /// Three cards and two gaps take 3 * 389 + 2 * 16 = 1199, just within the grid's width of 1200.
    /// </summary>
    private const float CardWidth = 389, CardHeight = 284;

    /// <summary>In the order of the cards.</summary>
    public static readonly (Utils.TrainingSkills Skill, Asset<Sprite> Icon)[] Skills =
    [
        (Utils.TrainingSkills.Clicking, Icons.Clicking), (Utils.TrainingSkills.Flicking, Icons.Flicking), (Utils.TrainingSkills.Tracking, Icons.Tracking),
        (Utils.TrainingSkills.AimStrafing, Icons.AimStrafing), (Utils.TrainingSkills.Survival, Icons.Survival),
        (Utils.TrainingSkills.TargetSwitching, Icons.TargetSwitching),
    ];

    /// <returns>The parent of the cards.</returns>
    public static Transform Add(Canvas canvas)
    {
        var page = canvas.Page("Training");
        page.Register(UIElementID.MobileMenuTraining);
        page.Top("Training");
        page.AddPurse();
        var cards = page.Grid(3, gap: 16).At(40, 96).Width(1200).FocusedFirst();
        var controller = page.Object.Add<MobileMenuTrainingController>(training =>
        {
            training._runTimeData = SharedRecords.RunTime;
            training.UserRecord = SharedRecords.Player;
            training._expenseRecord = SharedRecords.Prices;
        });
        // The pattern turns away null as well as an empty array, so AddCard can rely on modes[0].
        // The controller's list keeps the order of Skills.
        foreach (var (skill, icon) in Skills)
            if (TrainingModes.All.Value.GetPresetLevelDataArray(skill) is { Length: > 0 } modes) controller._trainingCards.Add(AddCard(cards, controller, skill, icon, modes));
        return cards.Transform;
    }

    private static TrainingCard AddCard(Grid cards, MobileMenuTrainingController training, Utils.TrainingSkills skill, Sprite icon, TrainingModeData[] modes)
    {
        var surface = cards.Image(Palette.Panel, radius: 12).Size(CardWidth, CardHeight).Named(skill.ToString());
        var image = surface.Image(modes[0].Preview!).Fill().Named("Thumbnail");
        (image.KeepsAspect, image.Radius) = (true, 12);
        var button = surface.Object.Add<Button>(card => card.Target = surface).FocusedOnHover();
        button.Selects(skill, training);

        // Both ends have the panel's colour and differ in alpha alone, so the shade thickens from
        // clear to 0.95 without a change of hue. It takes no pointer, which leaves hovering and
        // clicks to the card beneath.
        var dark = surface.Make<GradientPanel>("Dark", shade =>
        {
            (shade.Color, shade.ToColor, shade.TakesPointer) = (Palette.Panel.WithAlpha(0), Palette.Panel.WithAlpha(0.95f), false);
            shade.Run(new(0, 0.44f), new(0, 0.8f));
            shade.Radius = 12;
        }).Fill();
        // The thumbnail keeps its colours; hovering shows on a thin layer above it.
        button.AlsoTint(surface.Image(Color.White, radius: 12).Fill().Named("Light"), StateColors.All(Color.Clear) with
        {
            Highlighted = Color.White.WithAlpha(0.06f),
            Pressed = Palette.Page.WithAlpha(0.25f),
        });

        // Holds what gives way as one when the card shows another body: CoreInfo hands over this
        // object, while thumbnail, shade and light stay on the surface.
        var body = surface.Child("Body");
        // Added before the rest of the body, so that the veil lies under the heading, the count
        // and the price.
        var locked = body.Child("Lock");
        locked.Image(Palette.Panel.WithAlpha(0.5f), radius: 12).Fill().Named("Veil");
        locked.Notice("Locked", Icons.Lock);
        var (skillIcon, name, about) = body.Heading(skill, icon);
        // One mode has a text of its own; 4 modes give "skill_modes" with 4 as its argument.
        var count = modes.Length == 1 ? Text("skill_oneMode") : Text("skill_modes");
        count.Arguments = [modes.Length];
        // The count is a button too and does the same as the card. Without navigation, keys and
        // gamepad pass it by and stop at the card.
        var select = body.Label(count, Styles.Control.In(Palette.Text2)).BottomRight(20, 17).Object.Add<Button>(words =>
            (words.Transition, words.Navigation) = (Transition.None, Navigation.None));
        select.Selects(skill, training);
        // It sits in the same corner as the count, so the two would overlap if both were shown.
        // Its "0" is a placeholder in the label that the card gets as BuyButtonText.
        var price = body.PriceButton("0").BottomRight(20, 16);
        price.Colors = price.Colors with { Disabled = Palette.Tint };

        var card = surface.Object.Add<TrainingCard>(card => (card._trainingSkill, card.UserRecord) = (skill, SharedRecords.Player));
        // Both banner colours are the same, so the change of state shows in the gradient instead:
        // clear at its start when active, 0.2 of the panel's colour when not.
        card._cardDisplay = new()
        {
            Background = image,
            Banner = surface,
            BannerActiveColor = Palette.Panel,
            BannerInActiveColor = Palette.Panel,
            Gradient = dark,
            GradientActiveColor = dark.Color,
            GradientInActiveColor = Palette.Panel.WithAlpha(0.2f),
            BannerText = name,
            InfoText = about,
            CardButton = button,
            SelectButton = select,
            BuyButton = price,
            BuyButtonText = price.GetInChildren<Label>()!,
            LockIcon = locked,
            SkillIcon = skillIcon,
            LoadingIcon = body.Spinner(),
            CoreInfo = body.Object,
        };
        // The chosen card has a quiet edge; the white ring is for keys and gamepad.
        var edge = surface.Image(Color.Clear, radius: 12).Fill().Named("Edge");
        (edge.Frame, edge.FrameColor, edge.TakesPointer, edge.Enabled) = (2, Palette.Hover, false, false);
        button.RingThickness = 3;
        // The edge starts disabled and is handed over here as the marker of the chosen card. It
        // lies above the buttons, which is why it must not take the pointer.
        surface.Object.Add<MobileSelectableTrainingCard>(marker => marker._selectableMarker = edge);
        price.Clicked.Bind(card, static card => card.Buy());
        // Needs the card's skill and display, both set above.
        if (skill == Utils.TrainingSkills.Survival) AddTimeLock(surface, card, icon);
        return card;
    }

    /// <summary>The body that a card has while it waits: how long for, and what the player can get meanwhile.</summary>
    private static void AddTimeLock(Widget surface, TrainingCard card, Sprite icon)
    {
        var body = surface.Child("Waiting").Hidden();
        body.Heading(card.TrainingSkill, icon);
        // The body is hidden by now, so the search has to include inactive objects to find the
        // label. The card itself is the text's argument, from which the time left is formatted.
        var timeLeft = body.Notice("", Icons.Clock).GetInChildren<Label>(includeInactive: true)!.Live();
        (timeLeft.m_StringReference, timeLeft.m_FormatArguments) = (Text("skill_opensIn"), [card]);
        var display = card.CardDisplay;
        (display.TimeLockedInfo, display.LocalizeMultiLangString, display.TimeLockingIcon) = (body.Object, timeLeft, body.Spinner());
        // Takes the place of the price while the card waits, and leads to the daily reward instead
        // of a purchase.
        display.ShopButton = body.Button("Free gold", Icons.Gift, ButtonSize.Compact).BottomRight(20, 16).Needs(UIElementID.MobileDailyRewardPopUp)
            .Calls(body.Action<MobileMenuActionPopUp>(), static action => action.OpenPopUp());
        (card._canBeTimeLocked, card.CardInfo.State) = (true, TrainingCardInfo.TrainingCardState.Unlocked);
    }

    /// <summary>
    /// Returns the upper, white icon, so that a caller can change it and leave the pale one and the
    /// row as they are. The key of the description contains the enum's name, as in
    /// "skill_Flicking_about": renaming a skill means renaming its text.
    /// </summary>
    private static (Image Icon, Label Name, Label About) Heading(this Widget body, Utils.TrainingSkills skill, Sprite icon)
    {
        var line = body.Row(gap: 12).BottomLeft(20, 40);
        // The white icon lies over a pale one, which stays while the skill is locked.
        return (line.Image(icon, 24, Palette.Text3).Image(icon, 24), line.Label(TrainingModes.All.Value.GetSkillModeStringRef(skill)!, Styles.Title),
            body.Label(Text($"skill_{skill}_about"), Styles.Body.In(Palette.Text2)).BottomLeft(20, 16));
    }

    private static BrokenRing Spinner(this Widget body) => body.Ring(32, 6, 2, 4).ComesIn(Motions.Waiting).TopRight(20, 20);

    /// <summary>
    /// The skill goes to the controller as its number, so the enum's values matter here, not just
    /// its names.
    /// </summary>
    private static void Selects(this Button card, Utils.TrainingSkills skill, MobileMenuTrainingController training) =>
        card.Clicked.Bind(training, training => training.ButtonSelectMode((int)skill));

    /// <summary>A word on an image's upper corner.</summary>
    private static Image Notice(this Widget card, string text, Sprite icon)
    {
        // The radius is half the height of 36, which makes the ends round. The label is a child of
        // the returned image, where AddTimeLock looks it up.
        var notice = card.Image(Palette.Page, radius: 18).TopLeft(16, 16).Height(36).AsRow(gap: 8, padding: (14, 0)).Named(text);
        notice.Image(icon, 18);
        notice.Label(text, Styles.Control);
        return notice;
    }
}
