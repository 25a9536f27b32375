/*
 * Checks the picture crosshair against its settings and the drawn crosshair, its display while
 * aiming, and the text of the charge gauge. The tests open the same gauge level and change
 * settings or properties directly. The picture and the drawn crosshair exclude each other:
 * changing the picture's settings shows the first, and initializing the CrosshairManager brings
 * back the second.
 */
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Levels.Tests;
using Vantor.Records;

namespace Vantor.Weapons.Tests;

public sealed class CrosshairPictureTests
{
    [Fact]
    public void The_picture_follows_its_settings_and_stands_in_for_the_drawn_crosshair()
    {
        using var play = new Play("Gallery gauges");
        play.Frames(3);
        // The drawn crosshair may be inactive, so the search has to include inactive objects.
        var (view, drawn) = (Scenes.Find<CrosshairView>()!, Scenes.Find<CrosshairV2>(includeInactive: true)!);
        var before = view.Sprite;
        PictureCrosshairs.ColorSetting.Value.SetValue(2);
        PictureCrosshairs.OpacitySetting.Value.SetValue(0.5f);
        PictureCrosshairs.ShapeSetting.Value.SetValue(3);
        // Colour 2 supplies the first three channels and the opacity setting becomes the alpha.
        Assert.Equal(new Color(1, 235 / 255f, 4 / 255f, 0.5f), view.Color);
        Assert.NotSame(before, view.Sprite);
        Assert.Equal((true, false), (view.CrosshairSprite.IsActiveAndEnabled, drawn.Object.ActiveSelf));

        Scenes.Find<CrosshairManager>()!.Initialize();
        play.Frames(2);
        Assert.Equal((false, true), (view.CrosshairSprite.IsActiveAndEnabled, drawn.Object.ActiveSelf));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_stays_over_a_scope_for_those_who_want_it(bool isWanted)
    {
        using var play = new Play("Gallery gauges");
        // The setting is in place before the weapon aims, and ShowCrosshair must equal it once
        // aiming has had half a second.
        MobileScriptableObjectHolder.Settings.ShowADSCrosshair = isWanted;
        play.Seconds(0.5);
        Scenes.Find<GunSelection>()!.ActiveWeapon!.SetADS(true);
        play.Seconds(0.5);
        Assert.Equal(isWanted, Scenes.Find<CrosshairView>()!.ShowCrosshair);
    }

    [Fact]
    public void An_overload_is_told_until_the_over_charge_is_gone()
    {
        using var play = new Play("Gallery gauges");
        var gauges = Scenes.Find<ChargeIndicator>()!;
        (gauges.OverChargeProcent, gauges.ChargeProcent) = (1, 0.9f);
        (gauges.OverChargeProcent, gauges.ChargeProcent) = (0.3f, 0.5f);
        // Over charge has dropped from 1 to 0.3 but is not yet zero, so the text stays although
        // the charge itself fell to 0.5.
        Assert.Equal("OVERLOAD", gauges._chargeText.Text);
        (gauges.OverChargeProcent, gauges.ChargeProcent) = (0, 0.05f);
        // With no over charge left the text is the charge in two digits: 0.05 gives "05".
        Assert.Equal("05", gauges._chargeText.Text);

        gauges.CanCharge = false;
        gauges.ChargeIndicatorDisplayType = ChargeIndicator.ChargeIndicatorDisplay.All;
        // Asking for the display type All must not bring the bar back while CanCharge is false.
        Assert.False(gauges._barParent.ActiveSelf);
    }
}
