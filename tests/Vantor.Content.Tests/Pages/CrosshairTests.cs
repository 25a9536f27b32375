using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Menus;
using Vantor.Weapons;

namespace Vantor.Content.Tests;

public sealed class CrosshairTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        _folder.Dispose();
    }

    [Fact]
    public void The_preview_is_asked_for_when_the_settings_open_and_needs_no_gallery()
    {
        using var visit = new MenuVisit(_folder.Path);
        Assert.Empty(LevelThumbnail.Wanted);
        visit.Click("Settings");
        Assert.NotNull(Catalogue.Korvex.FindLevel(Assert.Single(LevelThumbnail.Wanted).Level));
    }

    [Fact]
    public void A_new_crosshair_is_in_the_level_after_a_restart_also_where_decimals_have_a_comma()
    {
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        using (var menu = new MenuVisit(_folder))
        {
            menu.Click("Settings");
            menu.Click("Crosshair");
            var editor = Scenes.Find<CrosshairEditor>()!;
            menu.Write("Thickness", "2,5");
            menu.Write("Thickness", "thick");
            menu.Write("Gap", "20"); // beyond the outer end, which has to give way
            menu.Write("Opacity", "50 %");
            menu.Click("#00FFFF");
            menu.Click("Circle");
            editor._tabs[2].IsActive.IsOn = true;
            Assert.Equal("(2.5, 20.0, 20.0)", Preferences.GetText("pref_crosshair_size_1", ""));
        }
        using (var menu = new MenuVisit(_folder))
        {
            Scenes.Load("S_Flicking/easy");
            menu.Frames();
            var parts = Scenes.Find<CrosshairV2>()!.Object.GetAllInChildren<CrosshairComponent>();
            var cross = parts[1].Settings;
            Assert.Equal((2.5f, new Vector2(20, 20), new Color(0, 1, 1)), (cross.LineWidth, cross.LineRange, cross.MainColor));
            Assert.Equal(0.5f, cross.Opacity, 0.003f);
            Assert.Equal((false, true, true), (parts[0].IsActive, parts[1].IsActive, parts[2].IsActive));
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(640, 360)]
    public void A_cross_whose_ends_meet_still_shows(int width, int height)
    {
        using var run = new TestRun();
        Screen.Resize(width, height);
        var cross = new SceneObject("HUD").Add<Canvas>().Make<CrosshairComponent>("Cross").Centre();
        cross.Settings = new() { CrosshairComponentType = CrosshairComponent.CrosshairComponentType.Cross, LineRange = new(12, 12) };
        run.Frame();
        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        run.Interface.Draw(canvas);
        Assert.Contains(SKColors.White, bitmap.Pixels);
    }

    [Fact]
    public void The_picker_follows_drags_and_keeps_a_hue_that_white_does_not_show()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Settings");
        menu.Click("Crosshair");
        menu.Click("#FFFFFF");
        menu.Click("More colours");
        var areas = Scenes.FindAll<ColorArea>();
        var (hues, shades) = (areas.Single(static area => area.ShowsHues).Rect.ScreenRect, areas.Single(static area => !area.ShowsHues).Rect.ScreenRect);

        Drag(hues.Center - Vector2.UnitX * 30, hues.Center);
        Drag(shades.Center, shades.Center + shades.Size);

        Assert.All(Scenes.Find<CrosshairEditor>()!._crosshairManager.CrosshairSettings, static part => Assert.Equal("00FFFF", part.MainColor.ToHex()));

        void Drag(Vector2 from, Vector2 to)
        {
            menu.Input.PlaceMouse(from);
            menu.Input.SetMouseButton(MouseButton.Left, true);
            menu.Frame();
            menu.Input.PlaceMouse(to);
            menu.Frame();
            menu.Input.SetMouseButton(MouseButton.Left, false);
            menu.Frame();
        }
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("purple", "(a, b, c)")]
    [InlineData("12345", "(1.0, 2.0)")]
    [InlineData("#", "(NaN, 5.0, 9.0)")]
    public void What_cannot_be_read_from_the_store_is_as_for_a_new_player(string color, string size)
    {
        using var run = new TestRun();
        if (color != "") Preferences.SetText("pref_crosshair_color_1", color);
        if (size != "") Preferences.SetText("pref_crosshair_size_1", size);
        var manager = new SceneObject().Add<CrosshairManager>(m => m._crosshairDefaults = AimHud.NewCrosshair());
        var (read, fresh) = (manager.CrosshairSettings[1], AimHud.NewCrosshair()[1]);
        Assert.Equal((fresh.MainColor, fresh.Opacity, fresh.LineWidth, fresh.LineRange), (read.MainColor, read.Opacity, read.LineWidth, read.LineRange));
    }
}
