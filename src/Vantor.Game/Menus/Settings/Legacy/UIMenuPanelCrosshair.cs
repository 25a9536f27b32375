/*
 * Builds a crosshair picture from stored numbers and gives the same sprite and colour to the
 * preview and to the HUD's crosshair, if there is one. While enabled it listens to its seven
 * settings, and a change in one of them runs Refresh, which reads them all again. Refresh also
 * updates the aiming behaviour of the camera and player view, and the preview of the hit marker.
 * The HUD, camera and player are looked up on each update, so the panel also works where they are
 * absent.
 */
using Vantor.Player;
using Vantor.Weapons;

namespace Vantor.Menus;

/// <summary>Makes the picture crosshair from the settings for its shape, size and colour, and shows it with the hit marker.</summary>
public sealed class UIMenuPanelCrosshair : Component
{
    /// <summary>
    /// The shape setting stores these values as numbers, so a changed order would give saved
    /// choices another shape.
    /// </summary>
    public enum SpriteShapeType { Regular, RegularDot, Dot, Circle, CircleDot }

    /// <param name="Sprites">One for each size.</param>
    public sealed record SpriteShape(SpriteShapeType Type, Sprite[] Sprites);

    [Authored] internal Image _crosshairImage = null!, _hitFeedbackImage = null!; // the previews
    [Authored] internal FloatGameSetting _opacitySetting = null!, _hitFeedbackSetting = null!, _hitFeedbackScaleSetting = null!;
    [Authored] internal IntGameSetting _colorSetting = null!, _shapeSetting = null!, _sizeSetting = null!;
    [Authored] internal BoolGameSetting _adsCrosshair = null!; // the player's own crosshair stays while aiming
    [Authored] internal Color[] _spriteColors = [new(0, 1, 0, 1), new(1, 1, 1, 1), new(1, 235 / 255f, 4 / 255f, 1), new(0, 1, 1, 1), new(1, 0, 1, 1)];
    [Authored] internal List<SpriteShape> _spritesMatrix = [];
    /// <summary>
    /// The preview's scale before the setting first touched it; null until then.
    /// </summary>
    private Vector3? _baseScale;

    /// <summary>
    /// The setting's opacity replaces the alpha of the chosen colour. The list needs at least one
    /// colour, since Pick can't clamp into an empty array.
    /// </summary>
    public Color OnCrosshairOpacityChanged() => Pick(_spriteColors, _colorSetting).WithAlpha(_opacitySetting.GetValue());

    /// <summary>The picture; none for a shape that there isn't.</summary>
    public Sprite? OnCrosshairShapeSizeChanged() =>
        _spritesMatrix.Find(shape => (int)shape.Type == _shapeSetting.GetValue()) is { Sprites: [_, ..] sizes } ? Pick(sizes, _sizeSetting) : null;

    public void UpdateCrosshair(Image image) => (image.Sprite, image.Color) = (OnCrosshairShapeSizeChanged(), OnCrosshairOpacityChanged());

    /// <summary>Brings the preview and the HUD up to date.</summary>
    public void OnCrosshairUpdate()
    {
        UpdateCrosshair(_crosshairImage);
        if (FindView() is { } view) UpdateCrosshair(view.CrosshairSprite);
        OnAdsCrosshairChanged();
    }

    public void OnAdsCrosshairChanged()
    {
        // The three targets don't share one sense. With the setting on, useDefault and
        // HideCrosshairOnADS are false, but HideScopeMaterialOverride is true.
        var keepsOwn = _adsCrosshair.GetValue();
        FindView()?.ScopeSpriteUI.OrNone()?.UpdateScopeSprite(useDefault: !keepsOwn);
        if (Scenes.Find<CameraController>() is { } camera) camera.HideCrosshairOnADS = !keepsOwn;
        if (Scenes.Find<FirstPersonPlayerView>() is { } player) player.HideScopeMaterialOverride = keepsOwn;
    }

    public void OnHitFeedbackOpacityChanged() => _hitFeedbackImage.Color = Color.White.WithAlpha(_hitFeedbackSetting.GetValue());

    public void OnHitFeedbackScaleChanged()
    {
        // Kept from the first call only. Multiplying the current scale instead would pile up: 0.5
        // applied twice would give 0.25.
        _baseScale ??= _hitFeedbackImage.Transform.LocalScale;
        _hitFeedbackImage.Transform.LocalScale = _baseScale.Value * _hitFeedbackScaleSetting.GetValue();
    }

    /// <summary>
    /// Each handler added here must be taken off in OnDisabled, or it would run twice per change
    /// after the panel is enabled again.
    /// </summary>
    protected override void OnEnabled()
    {
        foreach (var setting in (ReadOnlySpan<IntGameSetting>)[_colorSetting, _shapeSetting, _sizeSetting]) setting.ValueChanged += Refresh;
        foreach (var setting in (ReadOnlySpan<FloatGameSetting>)[_opacitySetting, _hitFeedbackSetting, _hitFeedbackScaleSetting]) setting.ValueChanged += Refresh;
        _adsCrosshair.ValueChanged += Refresh;
    }

    /// <summary>
    /// The argument only settles the type; Refresh ignores it.
    /// </summary>
    protected override void OnStarted() => Refresh(0);

    protected override void OnDisabled()
    {
        foreach (var setting in (ReadOnlySpan<IntGameSetting>)[_colorSetting, _shapeSetting, _sizeSetting]) setting.ValueChanged -= Refresh;
        foreach (var setting in (ReadOnlySpan<FloatGameSetting>)[_opacitySetting, _hitFeedbackSetting, _hitFeedbackScaleSetting]) setting.ValueChanged -= Refresh;
        _adsCrosshair.ValueChanged -= Refresh;
    }

    private static CrosshairView? FindView() => Hud.Find<CrosshairView>(UIElementID.Crosshair);

    /// <summary>A stored number beyond the choices takes the nearest.</summary>
    private static T Pick<T>(T[] choices, IntGameSetting setting) => choices[Math.Clamp(setting.GetValue(), 0, choices.Length - 1)];

    /// <summary>
    /// Generic so that one method fits the int, float and bool events. The value goes unused
    /// because the methods called here read the settings themselves.
    /// </summary>
    private void Refresh<T>(T value)
    {
        OnCrosshairUpdate();
        OnHitFeedbackOpacityChanged();
        OnHitFeedbackScaleChanged();
    }
}
