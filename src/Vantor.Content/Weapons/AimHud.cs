using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Look;
using Vantor.Session;
using static Vantor.Weapons.CrosshairComponent;

namespace Vantor.Weapons;

/// <summary>What the player sees of the own weapon on the screen: crosshair, reload and rounds.</summary>
public static class AimHud
{
    /// <summary>The crosshair that a new player finds.</summary>
    public static List<CrosshairComponentSettings> NewCrosshair() =>
    [
        new() { CrosshairComponentType = CrosshairComponentType.Dot, IsActive = false, ScaleUniform = true },
        new() { CrosshairComponentType = CrosshairComponentType.Cross, LineWidth = 2, LineRange = new(5, 12) },
        new() { CrosshairComponentType = CrosshairComponentType.Circle, IsActive = false, ScaleUniform = true },
    ];

    /// <summary>Adds the player's crosshair to the middle of a piece. It shows what was chosen as soon as it appears.</summary>
    public static CrosshairV2 Crosshair(this Piece parent)
    {
        var middle = parent.Child("CrosshairV2").Centre().Size(2, 2);
        foreach (var settings in NewCrosshair())
            middle.Make<CrosshairComponent>(settings.CrosshairComponentType.ToString(), part =>
            {
                part._settings = settings;
                part.TakesPointer = false;
            }).Centre().Size(2, 2);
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

    static void AddCrosshair(Canvas hud)
    {
        var crosshair = hud.HudPiece("Crosshair", UIElementID.Crosshair).Centre().Size(2, 2);
        crosshair.Crosshair();
        crosshair.Object.Add<CrosshairView>();
    }

    static void AddReload(Canvas hud)
    {
        var reload = hud.HudPiece("Reload", UIElementID.None).Centre(0, 64).Size(160, 4);
        var track = reload.Picture(Palette.Ink.WithAlpha(0.6f), radius: 2).Fill().Hidden();
        var fill = track.Picture(Color.White, radius: 2).Fill((1, 1));
        track.TakesPointer = fill.TakesPointer = false;
        var bar = track.Object.Add<ProgressBar>(b => b._image = fill);
        reload.Object.Add<ReloadUI>(r => r._progressBar = bar);
    }

    static void AddRounds(Canvas hud)
    {
        var display = hud.HudPiece("Weapon", UIElementID.WeaponDisplay).BottomRight(40, 32).Size(196, 148);
        var parent = display.Child("Weapons").Fill();

        var second = parent.Plate().TopRight().Size(120, 44).Named("Second weapon");
        var secondPicture = second.Picture(Color.White).Centre().Size(96, 28);
        secondPicture.KeepsShape = true;

        var plate = parent.Plate().BottomRight().Size(196, 92);
        var picture = plate.Picture(Palette.Text3).TopLeft(16, 20).Size(64, 24);
        var name = plate.Label("", Styles.Caption).TopLeft(16, 48);
        name.Object.SetActive(false);
        var counted = plate.Row(gap: 8).TopRight(16, 10).Named("Rounds");
        counted.Align = Alignment.Baseline;
        var rounds = counted.Label("", Styles.Rounds);
        var magazine = counted.Row(gap: 4);
        magazine.Align = Alignment.Baseline;
        magazine.Label("/", Styles.Large.In(Palette.Text2));
        var most = magazine.Label("", Styles.Large.In(Palette.Text2));
        var ticks = plate.Make<AmmoTicks>("Ticks").BottomLeft(16, 16).Size(164, 10);
        ticks.TakesPointer = false;
        var endless = plate.Label("∞", Styles.Rounds).TopRight(16, 18);

        parent.Object.Add<WeaponUI>(ui =>
        {
            ui._hud2Parent = plate.Object;
            ui._gunSprites = WeaponPictures.All;
            (ui._primaryGunSprite, ui._primaryGunName) = (picture, name);
            (ui._primaryGunWithAmmo, ui._primaryGunInfiniteAmmo) = (counted.Object, endless.Object);
            (ui._primaryGunCurrentAmmo, ui._primaryGunMaxAmmo, ui._ammoTicks) = (rounds, most, ticks);
            (ui._secondaryGun, ui._secondaryGunSprite) = (second.Object, secondPicture);
        });
    }

    /// <summary>A piece that the menus hide while a page covers the game.</summary>
    static LayoutRect HudPiece(this Canvas hud, string name, UIElementID id)
    {
        var piece = hud.Child(name);
        piece.Object.Add<UIElement>(element =>
        {
            (element._registerID, element._elementType) = (id, MenuController.ElementType.Hud);
            element._disableAfterRegister = false;
        });
        return piece;
    }
}
