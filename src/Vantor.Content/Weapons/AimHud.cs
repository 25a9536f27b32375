/*
 * Builds the widgets that show the player's own weapon on the screen: crosshair, scope picture,
 * reload bar and rounds. AddAimHud is the way in: it adds the crosshair settings, opens one canvas
 * and lets a method per group fill it. Each group makes its widgets first and then adds the
 * component that drives them, handing over references through its fields. Nothing here runs per
 * frame; that is left to those components. Crosshair can also be called alone, to put the player's
 * crosshair into another widget.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Weapons;
using static Vantor.Weapons.CrosshairComponent;

namespace Vantor.Content.Weapons;

/// <summary>What the player sees of the own weapon on the screen: crosshair, reload and rounds.</summary>
public static class AimHud
{
    private static readonly Asset<Sprite> _scope = new(() => new ScopeSprite(hasReticle: true));

    /// <summary>For those who keep their own crosshair.</summary>
    private static readonly Asset<Sprite> _plainScope = new(() => new ScopeSprite(hasReticle: false));

    /// <summary>
    /// A shot swells the picture to 1.05 within 0.02 s and lets it shrink until 0.18 s. The kick
    /// ends at scale 1, where it began, so going back to Still makes no jump. On arrival the
    /// opacity climbs from 0 at 0.1 s to 1 at 0.2 s.
    /// </summary>
    private static readonly Asset<AnimationGraph> _scopeKick = new(() => new AnimationGraph()
        .Add("Coming", new Clip(0.2f).Move("", Channel.Opacity, Easing.Linear, (0.1f, 0), (0.2f, 1))) // as the weapon arrives at the eye
        .Add("Still")
        .Add("Fire", new Clip(0.18f).Move(Channel.Scale, (0, 1), (0.02f, 1.05f), (0.18f, 1)))
        .After("Coming", "Still")
        .After("Fire", "Still")
        .On("Fire", "Fire"));

    /// <summary>The crosshair that a new player finds.</summary>
    public static List<CrosshairComponentSettings> NewCrosshair() =>
    [
        new() { CrosshairComponentType = CrosshairComponentType.Dot, IsActive = false, ScaleUniform = true },
        new() { CrosshairComponentType = CrosshairComponentType.Cross, LineWidth = 2, LineRange = new(5, 12) },
        new() { CrosshairComponentType = CrosshairComponentType.Circle, IsActive = false, ScaleUniform = true },
    ];

    /// <summary>Adds the player's crosshair to the middle of a widget. It shows what was chosen as soon as it appears.</summary>
    public static CrosshairV2 Crosshair(this Widget parent)
    {
        var middle = parent.Child("CrosshairV2").Centre().Size(2, 2);
        // NewCrosshair makes new objects on each call, so these settings are shared neither with
        // another crosshair nor with the manager's defaults, and changing one leaves the others as
        // they are. Each part is named after its type, such as "Dot".
        foreach (var settings in NewCrosshair())
            middle.Make<CrosshairComponent>(settings.CrosshairComponentType.ToString(), part =>
            {
                part._settings = settings;
                part.TakesPointer = false;
            }).Centre().Size(2, 2);
        // Added after its parts hang under the same widget; it is handed no references to them.
        return middle.Object.Add<CrosshairV2>();
    }

    public static void AddAimHud(this SceneBuilder scene)
    {
        scene.Add<CrosshairManager>("Crosshair settings", manager => manager._crosshairDefaults = NewCrosshair());
        var hud = scene.Canvas("Aim HUD", order: -1);
        AddCrosshair(hud);
        AddReload(hud);
        AddRounds(hud);
    }

    /// <summary>
    /// The one hidden picture goes to two components: to CrosshairV2 as a transform and to
    /// CrosshairView as an image. Whoever removes or replaces it has to look at both.
    /// </summary>
    private static void AddCrosshair(Canvas hud)
    {
        var crosshair = hud.HudWidget("Crosshair", UIElementID.Crosshair).Centre().Size(2, 2);
        var picture = crosshair.Image(PictureCrosshairs.Usual, PictureCrosshairs.Size).Centre().Named("Picture").Hidden();
        crosshair.Crosshair()._oldCrosshair = picture.Transform;
        var scope = AddScopeSprite(hud);
        crosshair.Object.Add<CrosshairView>(view => (view._scopeSpriteUI, view._crosshairSprite) = (scope, picture));
    }

    /// <summary>What one looks through with a scope that is a mere image.</summary>
    private static ScopeSpriteUI AddScopeSprite(Canvas hud)
    {
        var scope = hud.Child("ScopeSprite");
        var image = scope.Image(_scope).Named("Image").Hidden();
        (image.Rect.FillsWindow, image.TakesPointer) = (true, false);
        var motion = image.Object.Add<Animator>(animator => animator.Graph = _scopeKick);
        // The component sits on the outer widget, while the part it is given to show and hide is
        // the image's own object. Hiding the picture therefore does not switch off the component
        // that has to bring it back.
        return scope.Object.Add<ScopeSpriteUI>(ui =>
        {
            (ui._defaultScopeSprite, ui._customScopeSprite) = (_scope, _plainScope);
            (ui._spriteParent, ui._image, ui._animator) = (image.Object, image, motion);
        });
    }

    /// <summary>
    /// The same split as for the scope: ReloadUI sits on the outer widget, and only the track
    /// inside starts hidden, with the fill and its ProgressBar under it.
    /// </summary>
    private static void AddReload(Canvas hud)
    {
        var reload = hud.HudWidget("Reload", UIElementID.None).Centre(0, 64).Size(160, 4);
        var track = reload.Image(Palette.Ink.WithAlpha(0.6f), radius: 2).Fill().Hidden();
        var fill = track.Image(Color.White, radius: 2).Fill((1, 1));
        track.TakesPointer = fill.TakesPointer = false;
        var bar = track.Object.Add<ProgressBar>(b => b._image = fill);
        reload.Object.Add<ReloadUI>(r => r._progressBar = bar);
    }

    /// <summary>
    /// Stacks two plates in a widget 148 high: the carried weapons (48) at the top and the rounds
    /// (92) at the bottom, which leaves a gap of 8. WeaponUI sits on the widget itself and gets the
    /// inner "Weapons" object as its parent, so that can be hidden without hiding WeaponUI.
    /// </summary>
    private static void AddRounds(Canvas hud)
    {
        var display = hud.HudWidget("Weapon", UIElementID.WeaponDisplay).BottomRight(40, 32).Size(196, 148);
        var parent = display.Child("Weapons").Fill();

        // Seen only by who carries two: the weapon in the hand, and paler the other one.
        var both = parent.HudPlate().TopRight().Size(196, 48).Named("Carried");
        var image = Show(both, 1).Left(4);
        var second = Show(both, 0.4f).Right(4);

        var plate = parent.HudPlate().BottomRight().Size(196, 92);
        var counted = plate.Row(gap: 8).TopRight(16, 10).Named("Rounds");
        // Two nested rows, both on the baseline, so that the rounds and the "/" with the
        // magazine's size stand on one line despite their different styles.
        counted.Align = Alignment.Baseline;
        var rounds = counted.Label("", Styles.Rounds);
        var magazine = counted.Row(gap: 4);
        magazine.Align = Alignment.Baseline;
        magazine.Label("/", Styles.Large.In(Palette.Text2));
        var most = magazine.Label("", Styles.Large.In(Palette.Text2));
        // 164 wide with 16 on either side fills the plate's 196; change these numbers together.
        var ticks = plate.Make<AmmoTicks>("Ticks").BottomLeft(16, 16).Size(164, 10);
        ticks.TakesPointer = false;
        // A letter, for a curve would cost each frame a third more.
        var endless = parent.Label("∞", Styles.Title.In(Palette.Text2)).BottomRight().Named("Endless rounds");
        var name = parent.Label("", Styles.Caption).BottomRight(0, 96).Hidden();

        // The plate with the count and the endless sign share the bottom right corner, so they are
        // passed as two separate objects: shown together they would overlap.
        display.Object.Add<WeaponUI>(ui =>
        {
            ui._hud2Parent = parent.Object;
            ui._gunSprites = WeaponSprites.All;
            (ui._primaryGunSprite, ui._primaryGunName) = (image, name);
            (ui._primaryGunWithAmmo, ui._primaryGunInfiniteAmmo) = (plate.Object, endless.Object);
            (ui._primaryGunCurrentAmmo, ui._primaryGunMaxAmmo, ui._ammoTicks) = (rounds, most, ticks);
            (ui._secondaryGun, ui._secondaryGunSprite) = (both.Object, second);
        });

        // Makes the image without a sprite; the pictures are in the list that WeaponUI receives as
        // _gunSprites.
        static Image Show(Widget plate, float opacity)
        {
            var weapon = plate.Image(Color.White).Size(92, 32).Opacity(opacity);
            weapon.TakesPointer = false;
            return weapon;
        }
    }

    /// <summary>A widget that the menus hide while a page covers the game.</summary>
    private static LayoutRect HudWidget(this Canvas hud, string name, UIElementID id)
    {
        // Returns the bare widget, so each caller chains its own place and size. The UIElement is
        // on this outermost object, which makes the whole group one element for the menus.
        var widget = hud.Child(name);
        widget.Object.Add<UIElement>(element =>
        {
            (element._registerID, element._elementType) = (id, MenuController.ElementType.Hud);
            element._disableAfterRegister = false;
        });
        return widget;
    }
}
