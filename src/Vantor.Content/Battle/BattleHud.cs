/*
 * Assembles what a level gets on top when it is played as a battle: the score plate with its lead
 * bar, the surrender plate, the networked room object and the popup that asks before giving up.
 * Objects is the template that ties them together, and BattleRecords.AddManager hands it to the
 * battle manager. In the HUD, a view on the panel holds the widgets and a controller on the canvas
 * drives it from the shared play data. A click on the surrender plate goes to that controller,
 * while the popup has a controller of its own that carries the surrender out.
 */
using System.Numerics;
using Vantor.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Session;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Session;
using Vantor.Spawning;
using static Vantor.Content.Battle.PlayerCards;

namespace Vantor.Content.Battle;

/// <summary>What a level gets on top when it is played as a battle.</summary>
internal static class BattleHud
{
    /// <summary>
    /// The plate is two side cells and the middle one wide: 2 * 192 + 132 = 516.
    /// </summary>
    private const float Top = 24, Height = 88, SideWidth = 192, MiddleWidth = 132;

    /// <summary>
    /// The popups' canvas has order 20 against the HUD's 6, so that the question of surrender lies
    /// above the scores.
    /// </summary>
    public static readonly Asset<SceneObject> Objects = new(() => Template.Make("Battle", battle =>
    {
        AddHud(battle.Child("HUD").Add<Canvas>(canvas => canvas.Order = 6));
        var room = battle.Child("Room");
        room.Add<NetworkView>();
        room.Add<BattleModeController>(made => (made._playData, made._mobileRunTimeData) = (BattleRecords.Play, SharedRecords.RunTime));
        AddSurrenderPopup(battle.Child("Popups").Add<Canvas>(canvas => canvas.Order = 20));
    }));

    private static void AddHud(Canvas canvas)
    {
        var panel = canvas.Child("Scores");
        var plate = panel.HudPlate().Top(Top).Size(2 * SideWidth + MiddleWidth, Height);
        // Anchored to the middle of the screen's top edge, the rectangle starts at x = -192 - 66 =
        // -258 and y = -24 - 88 = -112 and measures 516 by 112. It thus takes in the plate and
        // also the gap of 24 above it. It is worked out from the same constants as the plate and
        // follows when they change.
        canvas.Object.Add<AddedCover>(static cover => cover._covered = new(
            new Vector2(0.5f, 1), new Rect(-SideWidth - MiddleWidth / 2, -Top - Height, 2 * SideWidth + MiddleWidth, Top + Height), IsInterface: true));
        var cells = plate.Row();
        var (local, middle, other) = (AddCell(cells, "Player", SideWidth), AddCell(cells, "Centre", MiddleWidth, isMain: true), AddCell(cells, "Opponent", SideWidth));
        SessionHud.AddGain(panel, local);

        // The track in the loss colour is the background, and the lead image lies over it from the
        // left as the slider's fill. What the fill leaves free shows as the opponent's part.
        var track = plate.Image(Palette.Loss, radius: 2).Bottom(10).Size(2 * SideWidth + MiddleWidth - 32, 4).Named("Lead");
        var lead = track.Image(Color.White, radius: 2).Left().FillWidth().Height(4);
        var handle = track.Child("Handle").Centre().Size(10, 10);
        handle.Dot(10, Color.White).Centre();
        // Only a display: it takes no input and no navigation, so neither pointer nor keys can
        // move the lead.
        var slider = track.Object.Add<Slider>(made =>
            (made.Interactable, made.Transition, made.Navigation, made.Fill, made.Handle) = (false, Transition.None, Navigation.None, lead.Rect, handle));

        // The plate and the countdown in it are hidden separately, so the line of text can be
        // shown without the countdown.
        var info = panel.HudPlate().Top(Top + Height + 8).Height(40).AsRow(gap: 12, padding: (16, 0)).Named("Info").Hidden();
        var (line, countdown) = (info.Label("", Styles.Control), info.Label("", Styles.Large).Hidden());

        var surrender = panel.HudPlate().TopLeft(40, Top).Height(40).AsRow(gap: 8, padding: (12, 0)).Named("Surrender");
        surrender.Image(Icons.Flag, 18, Palette.Text2);
        surrender.Label(Text("Surrender"), Styles.Caption);
        var key = surrender.Image(Palette.Control, radius: 6).Height(22).AsRow(padding: (6, 0)).Named("Key");
        key.Label("Esc", Styles.CaptionStrong);

        var view = panel.Object.Add<BattleModeHUDView>(made =>
        {
            (made._localPlayerStatsHolder, made._centerStatsHolder, made._otherPlayerStatsHolder) = (local, middle, other);
            made._surrenderKey = key.Object;
            (made._slider, made._localPlayerGraphics, made._paletteManager) = (slider, [lead], Palette.Manager);
            (made._infoObject, made._info, made._countDown, made._surrendeRectTransform) = (info.Object, line.Live(), countdown, surrender.Rect);
        });
        var hud = canvas.Object.Add<BattleModeHUDController>(made =>
        {
            (made._playData, made._view, made._viewElement) = (BattleRecords.Play, view, panel.HudElement(UIElementID.MobileBattleStatsUI));
            (made._waiting, made._finished, made._surrenderObject) = (Text("Waiting for your opponent"), Text("Your opponent has finished"), surrender.Object);
            // Where points come by the shot rather than by the frame.
            made._gameModeIndexUseAnimationList =
            [
                .. BattleRecords.Data.Value.BattleWeaponInfoList.Select(static weapon => weapon.GameModeCodeIndexPair)
                    .Where(static mode => mode.Skill is Utils.TrainingSkills.Clicking or Utils.TrainingSkills.Flicking),
            ];
        });
        surrender.Object.Add<Button>(button => (button.Transition, button.Navigation) = (Transition.None, Navigation.None)).Calls(hud, static hud => hud.OfferSurrender());
    }

    /// <summary>
    /// The title is 16 narrower than its cell and is cut when too long, so that it can't run into
    /// the next cell. The cell has to come with a title localizer that sits beside a label, as
    /// neither is checked for null.
    /// </summary>
    private static StatsHolderController AddCell(Widget row, string name, float width, bool isMain = false)
    {
        var cell = SessionHud.AddCell(row, name, width, isMain);
        cell.Object.SetActive(true);
        var title = cell._statsSettings._titleLocalizer!.Get<Label>()!.Width(width - 16);
        (title.Align, title.Truncates) = (TextAlign.Center, true);
        return cell;
    }

    /// <summary>
    /// The time scale of 1 keeps the game running behind the popup, as its message tells the
    /// player.
    /// </summary>
    public static void AddSurrenderPopup(Canvas canvas)
    {
        var popup = canvas.MenuPopup(UIElementID.MobileSurrender, timeScale: 1);
        popup.Emblem(Icons.Flag, Palette.Loss, lit: 1);
        var (title, message) = popup.Says("", "");
        title.Shows(Text("Surrender?"));
        message.Shows(Text("It counts as a defeat, whatever the score.\nThe battle goes on while you decide."));

        // After a surrender the popup closes through the controller's event and not by the click
        // itself, whereas "Fight on" closes it directly and leaves the controller out.
        var controller = popup.Object.Add<BattleModeSurrenderButtonController>(made => made._onSurrender.Bind(popup, static popup => popup.Close()));
        var answers = popup.Answers();
        Answer(answers.Button(" "), "Surrender").Calls(controller, static controller => controller.Surrender());
        Answer(answers.MainButton(" ", size: ButtonSize.Normal), "Fight on").Calls(popup, static popup => popup.Close());
    }

    /// <summary>
    /// Replaces the blank caption the button was made with by a translated one. The English text
    /// also becomes the object's name, whatever the language.
    /// </summary>
    private static Button Answer(Button button, string text)
    {
        button.GetInChildren<Label>()!.Shows(Text(text));
        return button.Named(text).Grow();
    }
}
