/*
 * Lays out the weapons page: a scrolling list at the left, the chosen weapon's picture and stars
 * in the middle, and its figures with the upgrade button at the right. Add builds these parts
 * first, because the MobileBattleWeaponMenuController it then puts on the page is handed all of
 * them together with the shared records. The helpers only create widgets and wire them into
 * components; the texts they leave empty and the prices of "0" are placeholders for those
 * components to fill.
 */
using Vantor.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Battle;

/// <summary>The battle weapons, and what the next level of the chosen one brings.</summary>
internal static class LockerPage
{
    /// <summary>
    /// Five figure rows of 84 and the header of 32 take 452 of the 496 units the panel is high, so
    /// a sixth would not fit. BattleWeapons lists three figures at most.
    /// </summary>
    private const int MostFigures = 5, StarsOfAKind = 5;

    private static readonly Asset<Sprite> _star = new(() => new LineDrawing(24).Shape(Icons.StarShape).Lines(Icons.StarShape));

    public static void Add(Canvas canvas)
    {
        var page = canvas.Page("Weapons");
        page.Register(UIElementID.MobileBattleWeapons);
        page.Top("Weapons");
        page.AddPurse();

        var view = page.ScrollView().At(36, 92, 284, 592);
        var list = view.Column(gap: 8, padding: (4, 4, 16, 4)).FocusedFirst();
        // ConvertAll keeps the order, so the button at an index belongs to the weapon at the same
        // index of BattleWeaponInfoList.
        var buttons = BattleRecords.Data.Value.BattleWeaponInfoList.ConvertAll(weapon => AddRow(list, weapon));
        var (preview, stats) = (AddPreview(page), AddStats(page));
        // The upgrade button is bound to the controller while that is being added, and the static
        // handler gets it back as its argument, so nothing is captured. The list's scrollbar goes
        // along with the buttons.
        stats._upgradeButton.Calls(page.Object.Add<MobileBattleWeaponMenuController>(locker =>
        {
            (locker._runTimeData, locker.UserRecord, locker._expenseRecord) = (SharedRecords.RunTime, SharedRecords.Player, SharedRecords.Prices);
            (locker.BattleModeInfo, locker._weaponSelectButtons, locker._weaponSelectButtonScrollbar) = (BattleRecords.Data, buttons, view.VerticalBar!);
            (locker._weaponPreview, locker._weaponStats) = (preview, stats);
        }), static locker => locker.UpgradeCurrentWeapon());

        // The second half of a double click on the home page would buy a mode.
        page.AddDoubleClickGuard();
    }

    private static MobileSelectWeaponButton AddRow(Column list, BattleWeaponInfo weapon)
    {
        var row = list.Image(Color.Clear, radius: 8).Height(64).AsRow(gap: 12, padding: (16, 0)).Named(weapon.DisplayName);
        // Floats over the whole row without taking a place among its columns. It serves twice
        // below, as the button's target for the hover colours and as the filling image of the row.
        var hover = row.Image(Color.White, radius: 8).Floating().Fill();
        var words = row.Column(gap: 2).Grow();
        var (title, mode) = (words.Label(weapon.DisplayName, Styles.Control), words.Label(weapon.GameModeStringRef!, Styles.Caption));
        // Lock and price share one parent, so that the locked marker shows or hides both at once.
        var locked = row.Row(gap: 8).Named("Price");
        locked.Image(Icons.Lock, 18, Palette.Text3);
        var price = locked.Gold("0", Styles.CaptionStrong.In(Palette.Gold), coin: 14, gap: 6);
        var maxed = row.Image(_star, 18, Palette.Gold);
        var waiting = row.Child("Unlocking").Size(20, 20).Hidden();
        waiting.Ring(20, 6, 2, 3).Centre().ComesIn(Motions.Waiting);
        var dot = row.Dot();

        return row.Object.Add<MobileSelectWeaponButton>(made =>
        {
            made._button = row.Object.Add<Button>(button => (button.Target, button.Colors) = (hover, Look.Buttons.Quiet));
            (made._title, made._mode, made._valueText, made._border, made._fillingImage) = (title, mode, price, row, hover);
            (made._loadingTransform, made._lockedMarker, made._maxedMarker, made._selectedMarker) = (waiting.Object, locked.Object, maxed.Object, dot.Object);
            // The border is clear in each state but the selected one, and the fill stays white, so
            // that selection shows by the border and the dot while the button alone tints the
            // fill.
            made._maxedBorderColor = made._defaultBorderColor = made._lockedBorderColor = Color.Clear;
            made._selectedTextColor = made._defaultFillColor = made._lockedFillColor = Color.White;
            made._selectedBorderColor = Palette.Control;
        });
    }

    private static MobileSelectWeaponPreview AddPreview(Widget page)
    {
        var card = page.Panel().At(328, 96, 584, 584);
        var window = card.Child("Picture").At(0, 0, 584, 376);
        window.Clips = true;
        // Twelve units higher than the window that clips it, which cuts off the lower round
        // corners and leaves a straight edge for the strip at 376.
        var picture = window.Image(Color.White).At(0, 0, 584, 388).Rounded();
        var name = card.Label("", Styles.Headline).At(24, 404);
        var level = card.Row(gap: 6).TopRight(24, 418);
        level.Label("Level", Styles.Lead);
        card.Label("Upgrades count in battles of this weapon's mode.\nIn training everybody has the same weapon.", Styles.Body.In(Palette.Text2)).At(24, 516).Width(536);
        // Ten dim stars are laid down first, as the empty places. The five silver ones added below
        // start at the same 24, and the five gold ones at 24 + 32 * 5 = 184, so each coloured star
        // covers a dim one exactly.
        Stars(card, 24, 2 * StarsOfAKind, Palette.Control);
        return card.Object.Add<MobileSelectWeaponPreview>(made =>
        {
            (made._name, made._level, made._previewImage) = (name, level.Label("", Styles.Large), picture);
            (made._silverStarsContainer, made._goldStarsContainer) = (Stars(card, 24, StarsOfAKind, Palette.Text), Stars(card, 24 + 32 * StarsOfAKind, StarsOfAKind, Palette.Gold));
            (made._backgroundImage, made._backgroundSilverColor, made._backgroundGoldColor) = (card.Image(Color.White).At(0, 376, 584, 4), Palette.Text2, Palette.Gold);
        });
    }

    private static Transform Stars(Widget card, float left, int count, Color color)
    {
        // A star of 28 and the gap of 4 make the step of 32 by which AddPreview places the gold
        // row; change them together.
        var row = card.Row(gap: 4).At(left, 464);
        for (var i = 0; i < count; i++) row.Image(_star, 28, color);
        return row.Transform;
    }

    private static MobileSelectWeaponStats AddStats(Widget page)
    {
        var panel = page.Panel().At(936, 96, 304, 496).AsColumn(padding: (24, 20));
        var columns = panel.Row().Height(32);
        columns.Label("Now", Styles.Control);
        columns.Space();
        columns.Label("After upgrade", Styles.Control);
        // The rows are made once, as many as can be needed, and the stats component gets them all
        // to fill for whichever weapon is chosen.
        var elements = Enumerable.Range(0, MostFigures).Select(_ => AddFigure(panel)).ToList();
        // Meant for the weapons whose UpgradableList BattleWeapons leaves empty.
        var none = panel.Label("This mode needs no shots, so its weapon changes nothing. There is nothing to buy.", Styles.Body.In(Palette.Text2));

        var upgrade = page.PriceButton("0", ButtonSize.Large).At(936, 616, 304, 64).Named("Upgrade");
        // Must be looked up before the "Upgrade" label is added. Afterwards the button holds two
        // labels and the search could return the wrong one.
        var price = upgrade.GetInChildren<Label>()!;
        // New children come last, so the word and then the space are moved to the front, and the
        // button reads "Upgrade", space, price.
        upgrade.Label("Upgrade", Styles.Large.In(Palette.Ink)).Transform.SiblingIndex = 0;
        upgrade.Space(4).Transform.SiblingIndex = 1;
        // Takes the same rectangle as the upgrade button and the waiting ring. The stats component
        // holds all three and has to show one at a time.
        var maxed = page.Image(Palette.Panel, radius: 8).At(936, 616, 304, 64).AsRow(gap: 8, gather: Alignment.Center).Named("Maxed out");
        maxed.Image(Icons.Check, 22, Palette.Disabled);
        maxed.Label("Maxed out", Styles.Large.In(Palette.Disabled));
        var waiting = page.Image(Palette.Panel, radius: 8).At(936, 616, 304, 64).Named("Upgrading");
        waiting.Ring(32, 6, 2, 4).Centre().ComesIn(Motions.Waiting);

        return panel.Object.Add<MobileSelectWeaponStats>(made =>
        {
            (made._elements, made._columns, made._noFigures) = (elements, columns.Object, none.Object);
            (made._upgradeButton, made._upgradeValueText) = (upgrade, price);
            (made._maxedButton, made._upgrading) = (maxed.Object, waiting.Object);
        });
    }

    private static MobileSelectWeaponStatsElement AddFigure(Widget panel)
    {
        var row = panel.Child("Figure").Height(84);
        row.Line().Bottom().FillWidth();
        return row.Object.Add<MobileSelectWeaponStatsElement>(made =>
        {
            made._title = row.Label("", Styles.Body.In(Palette.Text2)).At(0, 12).Live();
            (made._currentValue, made._nextValue) = (row.Label("", Styles.Figure).At(0, 38), row.Label("", Styles.Title).TopRight(0, 39));
            // Every change is a gain, also the shorter reload.
            (made._positiveColor, made._negativeColor, made._maxedColor, made._allMaxedColor) = (Palette.Go, Palette.Go, Palette.Text3, Palette.Disabled);
        });
    }
}
