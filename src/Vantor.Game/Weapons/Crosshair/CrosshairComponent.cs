using System.Globalization;

namespace Vantor.Weapons;

/// <summary>What the player has chosen for one part of the crosshair.</summary>
public sealed class CrosshairComponentSettings
{
    public bool IsActive = true;
    public CrosshairComponent.CrosshairComponentType CrosshairComponentType;
    public Color MainColor = Color.White;
    public Color BackColor = Color.Black;
    public float Opacity = 1;

    /// <summary>Sized by one factor; otherwise drawn as lines that run outward from the centre.</summary>
    public bool ScaleUniform;
    public float Scale = 1;
    public Vector2 LineRange = new(5, 30); // inner and outer end of each line
    public float LineWidth = 3;

    /// <summary>Takes over what the player sees, but not which part it is.</summary>
    public void CopyLook(CrosshairComponentSettings other)
    {
        (IsActive, MainColor, BackColor, Opacity) = (other.IsActive, other.MainColor, other.BackColor, other.Opacity);
        (ScaleUniform, Scale, LineWidth, LineRange) = (other.ScaleUniform, other.Scale, other.LineWidth, other.LineRange);
    }
}

/// <summary>Draws one part of the crosshair: its dot, its cross or its circle.</summary>
public sealed class CrosshairComponent : Component
{
    public enum CrosshairComponentType { Dot, Cross, Circle }

    private const float OutlineThickness = 1;

    [Authored] internal List<Picture> _forgroundImages = [];
    [Authored] internal List<Picture> _backgroundImages = []; // the dark outlines, each behind the picture of the same place
    [Authored] internal CrosshairComponentSettings _settings = new();
    private Vector2[]? _directions, _sizes;

    public CrosshairComponentSettings Settings { get => _settings; set => _settings = value; }
    public CrosshairComponentType ComponentType => _settings.CrosshairComponentType;

    public bool IsActive
    {
        get => _settings.IsActive;
        set
        {
            _settings.IsActive = value;
            ToggleImages();
        }
    }

    public float Opacity
    {
        get => _settings.Opacity;
        set
        {
            _settings.Opacity = value;
            UpdateColor();
        }
    }

    public Color MainColor
    {
        get => _settings.MainColor;
        set
        {
            _settings.MainColor = value.WithAlpha(_settings.MainColor.A);
            UpdateColor();
        }
    }

    public Color BackColor
    {
        get => _settings.BackColor;
        set
        {
            _settings.BackColor = value.WithAlpha(_settings.BackColor.A);
            UpdateColor();
        }
    }

    internal static string EnabledKey(CrosshairComponentType type) => $"pref_crosshair_enabled_{(int)type}";

    internal static string ColorKey(CrosshairComponentType type) => $"pref_crosshair_color_{(int)type}";

    internal static string SizeKey(CrosshairComponentType type) => $"pref_crosshair_size_{(int)type}";

    protected override void OnStarted() => UpdateImage();

    /// <summary>Draws it anew from its settings.</summary>
    public void UpdateImage()
    {
        RememberAuthoredPlaces();
        for (var i = 0; i < _forgroundImages.Count; i++)
        {
            if (_settings.ScaleUniform) Place(i, Vector2.Zero, _sizes![i] * _settings.Scale);
            else Place(i, _directions![i] * _settings.LineRange.X, new Vector2(_settings.LineWidth, LineLength));
        }
        ToggleImages();
        UpdateColor();
    }

    public void SliderScale(float scale) => Resize(ref _settings.Scale, scale);

    public void SliderWidth(float width) => Resize(ref _settings.LineWidth, width);

    public void SliderInnerRange(float inner) => Resize(ref _settings.LineRange.X, inner);

    public void SliderOuterRange(float outer) => Resize(ref _settings.LineRange.Y, outer);

    public void SaveBoolPlayerPref() => Preferences.SetInt(EnabledKey(ComponentType), _settings.IsActive ? 1 : 0);

    public void SaveColorPlayerPref() =>
        Preferences.SetText(ColorKey(ComponentType), _settings.MainColor.WithAlpha(_settings.Opacity).ToHex(withAlpha: true));

    public void SaveVectorPlayerPref()
    {
        var size = _settings.ScaleUniform
            ? new Vector3(_settings.Scale)
            : new Vector3(_settings.LineWidth, _settings.LineRange.X, _settings.LineRange.Y);
        Preferences.SetText(SizeKey(ComponentType), string.Create(CultureInfo.InvariantCulture, $"({size.X:F1}, {size.Y:F1}, {size.Z:F1})"));
    }

    private float LineLength => Math.Max(_settings.LineRange.Y - _settings.LineRange.X, 0);

    // A line that touches the centre has no direction left to be read from its place.
    private void RememberAuthoredPlaces()
    {
        if (_directions is not null) return;
        _directions = [.. _forgroundImages.Select(static image => new Vector2(Math.Sign(image.Rect.Offset.X), Math.Sign(image.Rect.Offset.Y)))];
        _sizes = [.. _forgroundImages.Select(static image => image.Rect.Size)];
    }

    private void Place(int index, Vector2 offset, Vector2 size)
    {
        var image = _forgroundImages[index];
        image.Rect.Offset = offset;
        image.Rect.Size = size;
        if (index >= _backgroundImages.Count) return;
        var outline = _backgroundImages[index];
        outline.Rect.Offset = offset - _directions![index] * OutlineThickness;
        outline.Rect.Size = size + new Vector2(OutlineThickness * 2);
    }

    private void Resize(ref float value, float to)
    {
        value = to;
        UpdateImage();
    }

    private void ToggleImages()
    {
        foreach (var image in _forgroundImages) image.Enabled = _settings.IsActive;
        foreach (var image in _backgroundImages) image.Enabled = _settings.IsActive;
    }

    private void UpdateColor()
    {
        foreach (var image in _forgroundImages) image.Color = _settings.MainColor.WithAlpha(_settings.Opacity);
        foreach (var image in _backgroundImages) image.Color = _settings.BackColor.WithAlpha(_settings.Opacity);
    }
}
