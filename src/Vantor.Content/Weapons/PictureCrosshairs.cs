using System.Globalization;
using Vantor.Content.Look;
using Vantor.Content.Session;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using static Vantor.Menus.UIMenuPanelCrosshair;

namespace Vantor.Content.Weapons;

/// <summary>The older crosshair, which is one picture out of five shapes in three sizes, and the settings that choose it.</summary>
internal static class PictureCrosshairs
{
    /// <summary>Units across, for all of them.</summary>
    public const float Size = 48;

    private const float Middle = Size / 2;

    public static readonly Asset<IntGameSetting> ShapeSetting = new(() => new("pref_crosshair_picture_shape", 0) { Range = (0, 4) });
    public static readonly Asset<IntGameSetting> SizeSetting = new(() => new("pref_crosshair_picture_size", 1) { Range = (0, 2) });
    public static readonly Asset<IntGameSetting> ColorSetting = new(() => new("pref_crosshair_picture_color", 1) { Range = (0, 4) });
    public static readonly Asset<FloatGameSetting> OpacitySetting = new(() => new("pref_crosshair_picture_opacity", 1f) { Range = (0, 1) });
    public static readonly Asset<BoolGameSetting> WhileAimingSetting = new(() => new("pref_crosshair_picture_ads", true));
    public static readonly Asset<FloatGameSetting> HitOpacitySetting = new(() => new("pref_hitFeedback_opacity", 1f) { Range = (0, 1) });
    public static readonly Asset<FloatGameSetting> HitScaleSetting = new(() => new("pref_hitFeedback_scale", 1f) { Range = (0.5f, 2) });

    public static readonly Asset<Sprite> Usual = new(() => Draw(SpriteShapeType.Regular, 1));

    /// <summary>Adds the previews to the middle of a widget; they follow the settings above.</summary>
    public static UIMenuPanelCrosshair PictureCrosshairPreview(this Widget parent)
    {
        var middle = parent.Child("Picture crosshair").Centre().Size(Size, Size);
        var mark = middle.Image(HitHud.Mark, Size).Centre();
        var crosshair = middle.Image(Usual, Size).Centre();
        return middle.Object.Add<UIMenuPanelCrosshair>(panel =>
        {
            (panel._crosshairImage, panel._hitFeedbackImage) = (crosshair, mark);
            (panel._shapeSetting, panel._sizeSetting, panel._colorSetting) = (ShapeSetting, SizeSetting, ColorSetting);
            (panel._opacitySetting, panel._adsCrosshair) = (OpacitySetting, WhileAimingSetting);
            (panel._hitFeedbackSetting, panel._hitFeedbackScaleSetting) = (HitOpacitySetting, HitScaleSetting);
            panel._spritesMatrix = [.. Enum.GetValues<SpriteShapeType>().Select(static shape => new SpriteShape(shape, [Draw(shape, 0), Draw(shape, 1), Draw(shape, 2)]))];
        });
    }

    /// <summary>White on a dark edge, to be tinted.</summary>
    public static Sprite Draw(SpriteShapeType shape, int size)
    {
        var drawing = new LineDrawing(Size);
        var (gap, reach) = (5 + size, 9 + 4 * size);
        foreach (var (color, edge) in (ReadOnlySpan<(Color, float)>)[(Palette.Page.WithAlpha(0.7f), 1), (Color.White, 0)])
        {
            if (shape is SpriteShapeType.Regular or SpriteShapeType.RegularDot) drawing.Lines(Cross(gap, reach), 2 + 2 * edge, color);
            if (shape is SpriteShapeType.Circle or SpriteShapeType.CircleDot) drawing.Circle(Middle, Middle, reach - 2, 2 + 2 * edge, color);
            if (shape is SpriteShapeType.RegularDot or SpriteShapeType.CircleDot) drawing.Dot(Middle, Middle, 1.5f + edge, color);
            if (shape is SpriteShapeType.Dot) drawing.Dot(Middle, Middle, 2 + size + edge, color);
        }
        return drawing;
    }

    private static string Cross(float gap, float reach) => string.Create(CultureInfo.InvariantCulture,
        $"M{Middle - reach} {Middle}H{Middle - gap}M{Middle + gap} {Middle}H{Middle + reach}M{Middle} {Middle - reach}V{Middle - gap}M{Middle} {Middle + gap}V{Middle + reach}");
}
