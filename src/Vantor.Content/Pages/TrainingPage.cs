using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Records;
using static Vantor.Content.Pages.PageBuilding;

namespace Vantor.Content.Pages;

/// <summary>A card for each skill that has modes.</summary>
internal static class TrainingPage
{
    private const float CardWidth = 389, CardHeight = 284;

    private static readonly (Utils.TrainingSkills Skill, Asset<Sprite> Icon)[] _skills =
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
        var cards = page.Grid(3, gap: 16).At(40, 96).Width(1200);
        var controller = page.Object.Add<MobileMenuTrainingController>(training =>
        {
            training._runTimeData = SharedRecords.RunTime;
            training.UserRecord = SharedRecords.Player;
            training._expenseRecord = SharedRecords.Prices;
        });
        foreach (var (skill, icon) in _skills)
            if (TrainingModes.All.Value.GetPresetLevelDataArray(skill) is { Length: > 0 } modes) controller._trainingCards.Add(AddCard(cards, controller, skill, icon, modes));
        return cards.Transform;
    }

    private static TrainingCard AddCard(Grid cards, MobileMenuTrainingController training, Utils.TrainingSkills skill, Sprite icon, TrainingModeData[] modes)
    {
        var surface = cards.Image(Palette.Panel, radius: 12).Size(CardWidth, CardHeight).Named(skill.ToString());
        var image = surface.Image(modes[0].Preview!).Fill().Named("Thumbnail");
        (image.KeepsAspect, image.Radius) = (true, 12);
        var button = surface.Object.Add<Button>(card => (card.Target, card.RingThickness, card.IsFirst) = (surface, 3, cards.Transform.ChildCount == 1));
        button.Selects(skill, training);

        surface.Make<GradientPanel>("Dark", shade =>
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
        surface.Image(icon, 24).BottomLeft(20, 44);
        surface.Label(TrainingModes.All.Value.GetSkillModeStringRef(skill)!, Styles.Title).BottomLeft(56, 40);
        surface.Label(Text($"skill_{skill}_about"), Styles.Body.In(Palette.Text2)).BottomLeft(20, 16);
        var count = modes.Length == 1 ? Text("skill_oneMode") : Text("skill_modes");
        count.Arguments = [modes.Length];
        surface.Label(count, Styles.Control.In(Palette.Text2)).BottomRight(20, 17);

        var locked = surface.Notice("Locked", Icons.Lock);
        var waiting = surface.Notice("", Icons.Clock);
        var timeLeft = waiting.GetInChildren<Label>()!.Live();
        var loading = surface.Ring(32, 6, 2, 4).ComesIn(Motions.Waiting).TopRight(20, 20);
        var price = surface.PriceButton("0").BottomRight(20, 16);
        return surface.Object.Add<TrainingCard>(card =>
        {
            (card._trainingSkill, card._canBeTimeLocked) = (skill, skill == Utils.TrainingSkills.Survival);
            card.UserRecord = SharedRecords.Player;
            (card._cardButton, card._background) = (button, image);
            (card._buyButton, card._buyButtonText) = (price, price.GetInChildren<Label>()!);
            (card._lockIcon, card._loadingIcon) = (locked.Object, loading.Object);
            (card._timeLockedInfo, card._timeLockedText) = (waiting.Object, timeLeft);
            timeLeft.m_StringReference = Text("skill_opensIn");
            timeLeft.m_FormatArguments = [card];
            price.Clicked.Bind(card, static card => card.Buy());
        });
    }

    private static void Selects(this Button card, Utils.TrainingSkills skill, MobileMenuTrainingController training) =>
        card.Clicked.Bind(training, training => training.ButtonSelectMode((int)skill));

    /// <summary>A word on an image's upper corner.</summary>
    private static Image Notice(this Widget card, string text, Sprite icon)
    {
        var notice = card.Image(Palette.Page, radius: 18).TopLeft(16, 16).Height(36).AsRow(gap: 8, padding: (14, 0)).Named(text);
        notice.Image(icon, 18);
        notice.Label(text, Styles.Control);
        return notice;
    }
}
