/*
 * Builds what lies over the world during a session: figures, countdown, instructions, hit marks,
 * hurt sound and frame rate on one canvas, the screen cover and the closing popup on canvases of
 * their own. The usual path is to build widgets, hand them to the component that fills them, and
 * register the whole under an id through HudElement, so that the menu can switch it. AddCell has
 * to run before AddGain, which writes into the view that the finished cell holds.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Session;

namespace Vantor.Content.Session;

/// <summary>All that a session shows over the world, but for crosshair and weapon.</summary>
internal static class SessionHud
{
    /// <summary>
    /// Edge and Top are shared by the plates in the left and right corners, so both keep the same
    /// margins.
    /// </summary>
    private const float Edge = 40;
    private const float Top = 24;
    private const float PlateHeight = 72;
    /// <summary>
    /// Fixed, so that a longer number does not push its neighbours aside. Three cells take 468 of
    /// the middle plate.
    /// </summary>
    private const float CellWidth = 156;

    public static void Add(SceneBuilder scene)
    {
        var hud = scene.Canvas("HUD");
        AddStatistics(hud);
        AddCountdown(hud);
        AddInstructions(hud);
        HitHud.Add(hud);
        hud.Object.Add<HurtSound>(hurt => hurt._source = hud.Child("Hurt").Sound(Sounds.Hurt));
        AddFrameRate(hud);
        AddFader(scene);
        AddEnd(scene);
    }

    private static void AddStatistics(Canvas hud)
    {
        var panel = hud.Child("Statistics");
        var top = panel.HudPlate().Top(Top).Height(PlateHeight).AsRow();
        var left = AddCell(top, "Left centre", CellWidth);
        var middle = AddCell(top, "Centre", CellWidth, isMain: true);
        var right = AddCell(top, "Right centre", CellWidth);
        var side = AddCell(panel.HudPlate().TopLeft(Edge, Top).Height(PlateHeight).AsRow(), "Left side", CellWidth);

        // Only this cell shows its gains. Their label hangs on the panel, not in the cell, because
        // it is placed from the centre of the screen.
        AddGain(panel, left);

        panel.Object.Add<StatsUI>(statistics =>
        {
            statistics._panel = panel;
            (statistics._leftCenterStat, statistics._mainCenterStat) = (left, middle);
            (statistics._rightCenterStat, statistics._leftSideStat) = (right, side);
        });
        panel.HudElement(UIElementID.StatsUI, isOn: false);
    }

    /// <summary>Lets what a cell gains rise beside the crosshair before it counts.</summary>
    public static void AddGain(Widget panel, StatsHolderController cell)
    {
        var gain = panel.Label("", Styles.Title with { Weight = FontWeight.Bold, Color = Palette.GoHover }).Centre(40, -30).Hidden().Named("Gain");
        // With the pivot on the left edge a longer gain grows away from the crosshair, not over
        // it.
        gain.Rect.Pivot = new Vector2(0, 0.5f);
        gain.HasShadow = true;
        // This is the view that AddCell stored in the controller, so the settings below change the
        // cell itself, not a copy.
        var view = cell._statsSettings;
        view._animationValueText = gain;
        (view._animationTime, view._animationFadeTime) = (0.12f, 0.6f);
        (view._gainSign, view._gainColor, view._lossColor) = ("+", Palette.GoHover, Palette.Loss);
    }

    /// <summary>One figure: the number first, its name below.</summary>
    /// <param name="isMain">Larger; a time that it shows is what is left, and ticks away at the end.</param>
    public static StatsHolderController AddCell(Widget plate, string name, float width, bool isMain = false)
    {
        var cell = plate.Column(gap: 2).Width(width).Height(PlateHeight).Named(name).Hidden();
        (cell.Align, cell.Gather) = (Alignment.Center, Alignment.Center);
        // Number and unit form a row of their own, set on one baseline because their styles
        // differ. The main cell's countdown pulses this row and leaves the title still.
        var line = cell.Row(gap: 3);
        line.Align = Alignment.Baseline;
        var value = line.Label("", isMain ? Styles.MainFigure : Styles.Figure).Named("Value");
        var unit = line.Label("", Styles.Unit).Named("Unit");
        var title = cell.Label("", Styles.Caption).Named("Title");

        // Made before the countdown and the controller, since both are given this same view.
        var view = cell.Object.Add<StatsHolderView>(v => (v._valueText, v._suffixText, v._titleLocalizer) = (value, unit, title.Live()));
        if (isMain)
        {
            var tick = cell.Sound(Sounds.Tick);
            cell.Object.Add<StatsHolderCountdown>(c => (c._statsSettings, c._pulsing, c._tick) = (view, line, tick));
        }
        return cell.Object.Add<StatsHolderController>(c => c._statsSettings = view);
    }

    private static void AddCountdown(Canvas hud)
    {
        var area = hud.Child("Countdown");
        var shown = area.Child("Shown");
        var ring = shown.Ring(128, 3, 3, 6).Centre(0, -160).Named("Counter");
        (ring.Gap, ring.UnlitColor) = (14, Palette.Unlit);
        var number = ring.Label("", Styles.Countdown).Centre().Named("Number");
        var title = shown.Label("", Styles.Large).Centre(0, -76).Named("Title");
        number.HasShadow = title.HasShadow = true;

        // Starts without a clip: the counter gets this one source along with both ticks, the
        // ordinary and the last.
        var sound = area.Sound();
        var counter = ring.Object.Add<GameStartCounterView>(c =>
        {
            (c._ring, c._number) = (ring, number);
            (c._sound, c._tick, c._lastTick) = (sound, Sounds.Tick, Sounds.LastTick);
        });
        // Only the inner Shown is switched, so CountdownUI and the sound source on the area stay
        // active while nothing is seen. The counter view sits on the ring, inside Shown, and goes
        // off with it.
        var element = area.HudElement(UIElementID.CountdownUI, isOn: false, shown.Object);
        area.Object.Add<CountdownUI>(c =>
        {
            c._self = element;
            c._startConditionLocalizer = title.Live();
            c._gameStartCounterView = counter;
        });
    }

    private static void AddInstructions(Canvas hud)
    {
        var area = hud.Child("Instructions");
        var container = area.Child("Shown");
        var panel = container.HudPlate().Bottom(32).AsColumn(gap: 4, padding: (24, 16), align: Alignment.Center);
        var title = panel.Label("", Styles.Title).Named("Title").Hidden();
        var about = panel.Label("", Styles.Body.In(Palette.Text2)).Named("About").Hidden();
        about.Align = TextAlign.Center;
        // No other object is named here, so the menu switches the whole area. InstructionsUI gets
        // the inner container, which keeps its own showing and hiding apart from the menu's.
        var element = area.HudElement(UIElementID.InstructionsPanel);
        area.Object.Add<InstructionsUI>(i =>
        {
            i._uiElement = element;
            i._container = container;
            (i._instructionsTitleLocalizer, i._instructionsSubTitleLocalizer) = (title.Live(), about.Live());
        });
    }

    private static void AddFrameRate(Canvas hud)
    {
        var plate = hud.HudPlate().TopRight(Edge, Top).Width(212).AsColumn(gap: 2, padding: (12, 8), align: Alignment.End).Named("Frame rate");
        var rate = plate.Label("–", Styles.CaptionStrong).Named("Rate");
        var times = plate.Row(gap: 3);
        var frameTime = times.Label("–", Styles.Caption).Named("Frame time");
        times.Label("ms", Styles.Caption);
        var load = times.Row(); // the figure brings its own space
        var loaded = load.Label("· Loaded in", Styles.Caption);
        var loadTime = load.Label("", Styles.Caption).Named("Load time");
        // Stands in the outer row, whose gap of 3 parts it from the load time. Unlike the first
        // unit it is handed to the counter, together with the other pieces of the load time.
        var loadUnit = times.Label("ms", Styles.Caption);
        var element = plate.HudElement(UIElementID.FPSCounter, isOn: false);
        plate.Object.Add<FPSCounter>(counter =>
        {
            counter._self = element;
            (counter._fpsText, counter._msText) = (rate, frameTime);
            (counter._LoadDivider, counter._LoadText, counter._LoadSuffix) = (loaded, loadTime, loadUnit);
        });
    }

    private static void AddFader(SceneBuilder scene)
    {
        // Order 90 puts the cover above the end popup at 20.
        var cover = scene.Canvas("Fader", order: 90).Image(Color.Clear).Named("Cover").Fill();
        // The cover fills the window even while it is clear, and would otherwise catch every click
        // meant for what lies below.
        cover.TakesPointer = false;
        cover.HudElement(UIElementID.ScreenFader);
        cover.Object.Add<ScreenFader>(fader => fader._fadeTexture = cover);
    }

    /// <summary>Shown while the result is on its way.</summary>
    private static void AddEnd(SceneBuilder scene)
    {
        var popup = scene.Canvas("End", order: 20).Popup("Training over", closes: false);
        popup.Ring(56, 6, 2, 5).Centre().ComesIn(Motions.Waiting);
        popup.Space(20);
        popup.Label(PageBuilding.Text("countDown_trainingEnded"), Styles.Title);
        // Registered by hand, because HudElement would enter it as part of the HUD and not as a
        // popup.
        popup.Object.Add<UIElement>(element =>
        {
            element._registerID = UIElementID.GameOverScreen;
            element._elementType = MenuController.ElementType.Popup;
        });
    }

    /// <summary>A voice of the HUD, on the channel of the game's events.</summary>
    private static AudioSource Sound(this Widget widget, AudioClip? clip = null) =>
        widget.Object.Add<AudioSource>(source => source.Clip = clip).Through(AudioMixerType.Events);

    /// <summary>Makes a widget known to the menu, which hides it while a page covers the game.</summary>
    /// <param name="isOn">Shown from the start.</param>
    /// <param name="switched">Switched in place of the widget itself, whose components then go on while it is hidden.</param>
    public static UIElement HudElement(this Widget widget, UIElementID id, bool isOn = true, params SceneObject[] switched) =>
        widget.Object.Add<UIElement>(element =>
        {
            element._registerID = id;
            element._elementType = MenuController.ElementType.Hud;
            // With isOn false the widget is not hidden here; the element is told to go off once it
            // has registered.
            element._disableAfterRegister = !isOn;
            // An empty array, not null, when the caller names no objects.
            element._objectsToDisable = switched;
        });
}
