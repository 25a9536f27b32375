/*
 * Builds the panels for graphics, sound, HUD, controls and crosshair, and ties their rows to
 * settings. A row writes to a setting reference, and the reference's change event tells the row
 * what to show and, through Applies, the settings manager or light what to do; so the display
 * follows the setting and not the click. The Add methods also hand their lists to the page
 * manager, which opens and closes them. The private helpers below make one kind of row each and
 * return its reference for chaining.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Player;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Player;
using Vantor.UI;

namespace Vantor.Gallery;

/// <summary>The option panels of the desktop pause. Their rows show setting assets, whose changes the settings manager applies.</summary>
internal static class DesktopPanels
{
    private static readonly Asset<BoolGameSetting> _spotLight = new(() => new("pref_gallery_spotLight", false));
    private static readonly Asset<BoolGameSetting> _frameCounter = new(() => new("pref_gallery_frameCounter", false));
    private static readonly Asset<BoolGameSetting> _hitFeedback = new(() => new("pref_gallery_hitFeedback", true));
    private static readonly Asset<BoolGameSetting> _missMarker = new(() => new("pref_gallery_missMarker", true));
    private static readonly Asset<FloatGameSetting> _weaponOpacity = new(() => new("pref_gallery_weaponOpacity", 100f) { Range = (0, 100) });
    private static readonly Asset<IntGameSetting> _weapon = new(() => new("pref_playerVisibilty_dropdown", 0) { Range = (0, 2) });
    /// <summary>
    /// The range matches the three choices of its row, index 0 to 2.
    /// </summary>
    private static readonly Asset<IntGameSetting> _hud = new(() => new("pref_hudVisibilty_dropdown", 0) { Range = (0, 2) });
    /// <summary>
    /// Four choices, so the index goes to 3.
    /// </summary>
    private static readonly Asset<IntGameSetting> _hitMiss = new(() => new("pref_hitMissVisibilty_dropdown", 0) { Range = (0, 3) });

    /// <summary>
    /// Looked up at each use and not kept, so a manager has to exist when a setting is applied, not
    /// when the panels are built.
    /// </summary>
    private static SettingsManager Manager => SettingsManager.Instance!;

    /// <summary>
    /// Both lists take the same place on the panel; the two buttons at the left ask the page
    /// manager for one or the other.
    /// </summary>
    public static UIMenuPanel AddGraphicsAndSound(LayoutRect panel, UIManager pages, SettingsPanelsLink link, SpotToDirectionalLightSettingSwap light)
    {
        Resets(panel);
        var choice = panel.Column(gap: 8).At(40, 96).Width(200);
        choice.Button("Graphics").Calls(pages, static pages => pages.GraphicsButton());
        choice.Button("Volume").Calls(pages, static pages => pages.SoundButton());

        var video = Scaled(panel, out pages.GraphicsMenu);
        AddLanguage(video);
        video.Options("Graphics", "Low", "Medium", "High").For(PlayerSettings.Quality);
        video.OnOff("Vertical sync", PlayerSettings.VerticalSync);
        // The place of a choice in this list is the number that is stored, so the order has to
        // agree with FramerateLockType.
        var kind = video.Dropdown("Frame rate", "Unlimited", "Match display", "Custom limit").For(PlayerSettings.FrameRate);
        var limit = video.SettingRow("Frame rate limit");
        // The field is kept on the link as well, so code outside this panel can reach it.
        link._frameRate = limit.NumberField();
        (link._frameRate.Accepts, link._frameRate.Limit) = (TextKind.WholeNumber, 4);
        // The reference clamps, so a typed number outside the setting's range is not stored as it
        // stands.
        var rate = limit.Reference<IntGameSettingReference, int>(PlayerSettings.OwnFrameRate);
        rate._useClamping = true;
        // Bound to the end of typing: for 144 the setting doesn't pass through 1 and 14 on the
        // way.
        link._frameRate.Ended.Bind(limit.Object.Add<TextToIntGameSetting>(typed => typed._IntGameSettingReference = rate), static (typed, text) => typed.OnTextUpdate(text));
        // Shows the row for the limit only while the custom limit is chosen. It sits on the list
        // and not on that row, so it isn't switched off with what it hides.
        var shown = video.Object.Add<IntGameSettingToSetActive>(made =>
            (made._setting, made._sceneObjects, made._activationValue) = (PlayerSettings.FrameRate, [limit.Object], (int)SettingsManager.FramerateLockType.Custom));
        // Has the row's visibility checked again whenever the kind of limit changes.
        kind.Tells(shown, static (shown, _) => shown.OnValueUpdate());
        video.OnOff("Spot light", _spotLight).Applies(light, static (light, isOn) => light.SwapLightSettings(isOn));

        var sound = Scaled(panel, out pages.SoundMenu);
        sound.SoundRows();
        // The button was made by Resets above, which therefore has to come first. The sound rows
        // keep their own settings, so the same confirmation gets a second listener that resets
        // them. Both searches include inactive objects, since the panel may be closed while it is
        // built.
        panel.GetInChildren<UIMenuPanelResetButton>(includeInactive: true)!.OnResetConfirmed
            .Bind(sound.GetInParents<MobileMenuGeneralSettings>(includeInactive: true)!, static list => list.ResetSettings());
        return panel.Object.Add<UIMenuPanel>();
    }

    /// <summary>
    /// Each row here passes its value to the settings manager. The stored number is the choice's
    /// index, so for the stats and hints 0 is Shown, 1 is None and 2 is Hints only; reordering the
    /// texts would change what saved values mean.
    /// </summary>
    public static UIMenuPanel AddHud(LayoutRect panel, UIManager pages)
    {
        Resets(panel);
        // One click makes two calls in this order: the crosshair menu is opened, then its editor.
        panel.Button("Crosshair").At(40, 96).Width(200).Calls(pages, static pages => pages.OpenCrosshairMenu()).Calls(pages, static pages => pages.CrosshairEditor());
        var list = Scaled(panel, out pages.HUDMenu);
        list.OnOff("Show the frame rate", _frameCounter).Applies(static isOn => Manager.SetFpsCounter(isOn));
        list.Dropdown("Stats and hints", "Shown", "None", "Hints only").For(_hud).Applies(static state => Manager.SetHudVisibilty(state));
        list.Options("Weapon", "Shown", "Hidden").For(_weapon).Applies(static state => Manager.SetPlayerVisibilty(state));
        // With the default unit of 1 the setting holds the percentage itself, and the manager gets
        // it as 0 to 100.
        list.Slider("Opacity", 0, 100, _weaponOpacity).Applies(static opacity => Manager.SetWeaponOpacity(opacity));
        list.Dropdown("Target effects", "Hits and misses", "None", "Hits only", "Misses only").For(_hitMiss).Applies(static state => Manager.SetHitMissVisibilty(state));
        list.OnOff("Hits", _hitFeedback).Applies(static isOn => Manager.SetHitFeedback(isOn));
        list.OnOff("Mark where a runner was hit", _missMarker).Applies(static isOn => Manager.SetMissMarkerVisibilty(isOn));
        return panel.Object.Add<UIMenuPanel>();
    }

    public static UIMenuPanel AddControls(LayoutRect panel, UIManager pages)
    {
        // One object holds both lists, so the page manager can show or hide them together.
        var keys = panel.Child("Keys");
        var (left, right) = (keys.LeftList(), keys.RightList());
        var bindings = keys.KeyboardBindings(left, right);
        (bindings._invertedMouse, bindings._adsToggle) = (left.TwoWayRow<InvertedMouse>("Invert Y axis"), right.TwoWayRow<AdsToggle>("Aim mode"));
        right.GetInParents<ScrollView>(includeInactive: true)!.VerticalBar!.Object.Add<ScrollbarSetter>();
        // Key bindings aren't setting assets, so the reset goes to them directly and not through
        // Resets.
        panel.ResetButton().OnResetConfirmed.Bind(bindings, static bindings => bindings.ResetKeyBindings());
        pages.ControlsMenu = keys.Object;
        return panel.Object.Add<UIMenuPanel>();
    }

    /// <summary>
    /// Colour and shape are two settings, but the shape buttons exist once per colour, so that they
    /// show the shapes in the colour chosen.
    /// </summary>
    public static UIMenuPanel AddCrosshair(LayoutRect panel, UIManager pages, SettingsPanelsLink link)
    {
        Resets(panel);
        // The preview has to be made before the rows below, which take their colours from it.
        link._crosshair = panel.Image(Palette.Control, radius: 12).At(40, 96, 200, 200).PictureCrosshairPreview();
        var list = Scaled(panel, out pages.CrosshairEditorMenu);
        var colors = list.Options("Colour", "Green", "White", "Yellow", "Blue", "Purple");
        var shapes = list.SettingRow("Shape").Child("Shapes").Size(400, 48);
        var shape = shapes.Reference<IntGameSettingReference, int>(PictureCrosshairs.ShapeSetting);
        // Five rows in one place, all writing to the same shape setting. Their order follows the
        // preview's colours, and the assignments below rely on its being green, white, yellow,
        // blue, purple.
        SceneObject[] ofColor = [.. link._crosshair._spriteColors.Select(color => AddShapes(shapes, color, shape))];
        (pages.CrosshairGreenLayoutPanel, pages.CrosshairWhiteLayoutPanel, pages.CrosshairYellowLayoutPanel) = (ofColor[0], ofColor[1], ofColor[2]);
        (pages.CrosshairBlueLayoutPanel, pages.CrosshairPurpleLayoutPanel) = (ofColor[3], ofColor[4]);
        // The stored colour is an index from 0 to 4 into this array, which must keep the order of
        // the texts above: 2 calls YellowButton.
        colors.For(PictureCrosshairs.ColorSetting).SettingChanged.Bind(pages, static (pages, color) =>
            ((Action[])[pages.GreenButton, pages.WhiteButton, pages.YellowButton, pages.BlueButton, pages.PurpleButton])[color]());
        list.Options("Size", "Small", "Medium", "Large").For(PictureCrosshairs.SizeSetting);
        list.Slider("Opacity", 0, 100, PictureCrosshairs.OpacitySetting, unit: 0.01f);
        list.OnOff("Use my crosshair when aiming", PictureCrosshairs.WhileAimingSetting);
        list.Heading("Hit markers");
        // The reference stores fractions but reports percent, so the value is divided again for
        // the manager: 75 is stored as 0.75, arrives here as 75 and is passed on as 0.75.
        list.Slider("Opacity", 0, 100, PictureCrosshairs.HitOpacitySetting, unit: 0.01f).Applies(static percent => Manager.SetHitFeedbackOpacity(percent / 100));
        list.Slider("Size", 50, 200, PictureCrosshairs.HitScaleSetting, unit: 0.01f).Applies(static percent => Manager.SetHitFeedbackScale(percent / 100));
        return panel.Object.Add<UIMenuPanel>();
    }

    /// <summary>The five shapes in one colour.</summary>
    private static SceneObject AddShapes(Widget place, Color color, IntGameSettingReference setting)
    {
        var row = place.Row(gap: 8).Right();
        // Each button writes its shape's enum value. The pictures use size 1, the middle one,
        // whatever size is set.
        foreach (var shape in Enum.GetValues<UIMenuPanelCrosshair.SpriteShapeType>())
            row.Button("").Width(48).Named($"{shape}").Gives((int)shape, setting, static (setting, shape) => setting.SetValue(shape))
                .Image(PictureCrosshairs.Draw(shape, 1), PictureCrosshairs.Size, color);
        return row.Object;
    }

    private static void AddLanguage(Column list)
    {
        var row = list.DropdownRow<LocaleDropdownSetting>("Language");
        row._selectedColor = Palette.Text2;
        // The choice is submitted when the dropdown closes.
        row.OnClose.Bind(row, static row => row.SumbitSettings());
        row.Dropdown.Object.Add<LocaleDropdown>();
        row.Dropdown.Object.Add<LocalizeDropdownOptions>(log => log.Dropdown = row.Dropdown);
    }

    /// <summary>
    /// The aggregator sits on the panel's own object and does the resetting once the user has
    /// confirmed.
    /// </summary>
    private static void Resets(LayoutRect panel) =>
        panel.ResetButton().OnResetConfirmed.Bind(panel.Object.Add<UIMenuPanelGameSettingsAggregator>(), static all => all.ResetGameSettings());

    /// <summary>A list that is always on, and is opened and closed by its scale.</summary>
    private static Column Scaled(Widget panel, out SceneObject? holder)
    {
        // Zero scale hides the list while its object stays active, so components in it, such as
        // the replays that apply settings at the start, run even if the list is never opened.
        var area = panel.Child("Scaled");
        (holder, area.Transform.LocalScale) = (area.Object, Vector3.Zero);
        var list = area.SettingList(left: 280, width: 720, top: 84, bottom: 616);
        // The list's parent is the object that scrolls, so the fixer goes there and not on the
        // list.
        list.Object.Parent!.Add<ScrollbarFixer>();
        return list;
    }

    /// <summary>
    /// Makes a row of buttons of which one is marked as chosen. It only lays them out and sets the
    /// colours; For or OnOff must follow to give the buttons an effect.
    /// </summary>
    private static UIMenuPanelToggleOption Options(this Column list, string name, params string[] choices)
    {
        var row = list.SettingRow(name);
        var buttons = row.Row(gap: 4);
        return row.Object.Add<UIMenuPanelToggleOption>(made =>
        {
            made._options = [.. choices.Select(choice => buttons.Button(choice, size: ButtonSize.Compact))];
            foreach (var option in made._options) option.Colors = StateColors.Default;
            (made._activeImageColor, made._activeTextColor, made._inActiveImageColor, made._inActiveTextColor) = (Color.White, Palette.Ink, Palette.Panel, Palette.Text);
        });
    }

    /// <summary>
    /// A click writes the button's index to the setting, and the setting's change moves the mark. A
    /// reset or a change made elsewhere therefore marks the right button too.
    /// </summary>
    private static GameSettingReference<int> For(this UIMenuPanelToggleOption row, IntGameSetting setting)
    {
        var reference = row.Reference<IntGameSettingReference, int>(setting);
        foreach (var (index, option) in row._options.Index()) option.Gives(index, reference, static (reference, index) => reference.SetValue(index));
        return reference.Tells(row, static (row, index) => row.UpdateActiveOption(index));
    }

    /// <summary>
    /// Off is button 0 and On is button 1. The inverted conversion makes the row's translation
    /// between bool and index agree with that order.
    /// </summary>
    private static GameSettingReference<bool> OnOff(this Column list, string name, BoolGameSetting setting)
    {
        var row = list.Options(name, "Off", "On");
        row._invertBoolConversion = true;
        var reference = row.Reference<BoolGameSettingReference, bool>(setting);
        foreach (var (index, option) in row._options.Index()) option.Gives(index, reference, static (reference, index) => reference.SetValue(index));
        return reference.Tells(row, static (row, isOn) => row.UpdateActiveOption(isOn));
    }

    private static MobileDropdownSetting Dropdown(this Column list, string name, params string[] choices)
    {
        var row = list.Choice(name, choices);
        // The arrow is fetched before the dropdown lets go of it. From then on the controller has
        // it alone and can swap its picture between open and closed without the dropdown
        // interfering.
        var arrow = row.Dropdown.Arrow!;
        row.Dropdown.Arrow = null;
        row.Object.Add<UIPanelDropdownOptionController>(look =>
        {
            (look._dropdown, look._title, look._highLightColor) = (row.Dropdown, row.labelLocalizer._textLabel!, Palette.Go);
            (look._containerImage, look._containerDefaultSprite, look._containerActiveSprite) = (arrow, Icons.Down, Icons.Close);
        });
        return row;
    }

    /// <summary>A slider in percent.</summary>
    /// <param name="unit">What one percent is stored as.</param>
    private static GameSettingReference<float> Slider(this Column list, string name, float from, float to, FloatGameSetting setting, float unit = 1)
    {
        var row = list.SettingRow(name);
        // Starts at the lower end, until the reference reports the stored value.
        var slider = row.Slider(from, to, from, wholeNumbers: true);
        // After a submit from a controller the slider gives up the focus, so that the stick moves
        // on through the page and not the value.
        slider.Object.Add<ControllerUISlider>(static stick => stick._speed = 4)
            .SumbitEvent.Bind(slider.Object.Add<EventSystemSelectionHelper>(), static focus => focus.DeSelect());
        var figure = row.Label("", Styles.Value).Width(56);
        figure.Align = TextAlign.Right;
        // The modifier converts between the percent shown and the value stored: with a unit of
        // 0.01, 80 on the slider is 0.8 in the setting.
        var reference = row.Reference<FloatGameSettingReference, float>(setting);
        (reference._useModifier, reference._modifierValue) = (true, unit);
        slider.Object.Add<SliderListenerWorkaround>()._onValueChanged.Bind(reference, static (reference, value) => reference.SetValue(value));
        // The slider is set silently, as an ordinary change would be sent back to the reference
        // and go round in a circle. The figure beside it hears of the same change.
        return reference.Tells(slider, static (slider, value) => slider.SetSilently(value))
            .Tells(row.Object.Add<SliderValueLogger>(log => (log._text, log._suffix) = (figure, " %")), static (log, value) => log.UpdateValue(value));
    }

    /// <summary>
    /// For actions that need no target: the setting stands in as one, and the action is called with
    /// the value alone.
    /// </summary>
    private static void Applies<TValue>(this GameSettingReference<TValue> setting, Action<TValue> apply) => setting.Applies(setting, (_, value) => apply(value));

    /// <summary>Applies a setting when the level starts, and whenever it changes.</summary>
    private static void Applies<T, TValue>(this GameSettingReference<TValue> setting, T target, Action<T, TValue> apply) where T : class
    {
        setting.SettingChanged.Bind(target, apply);
        // Raises the change event with the present value instead of calling the action, so other
        // listeners of that event are brought up to date as well.
        setting.Object.Add<SettingReplay>().Apply.Bind(setting, static setting => setting.SettingChanged.Raise(setting.GetValue()));
    }
}
