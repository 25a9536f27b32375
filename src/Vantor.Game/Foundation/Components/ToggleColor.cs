namespace Vantor.Foundation;

/// <summary>Gives a renderer's own material one colour for true and another for false.</summary>
public sealed class ToggleColor : IBooleanAction
{
    internal Renderer _renderer = null!;
    internal bool _setMainMaterial; // the first one, whatever the index says
    internal int _materialIndex;
    internal string _colorPropertyName = "_Color";
    internal bool _isHDRColor; // use the second pair, which may be brighter than white
    internal Color _offColor, _onColor;
    internal Color _offColorHDR, _onColorHDR;

    public void Execute(bool value) => _renderer.OwnMaterial(_setMainMaterial ? 0 : _materialIndex).SetColor(_colorPropertyName, GetColor(value));

    public Color GetColor(bool enabled) => _isHDRColor ? enabled ? _onColorHDR : _offColorHDR : enabled ? _onColor : _offColor;

    /// <summary>Switches the surface's own colour, by the first pair.</summary>
    public void MainColor() => (_isHDRColor, _colorPropertyName) = (false, "_Color");

    /// <summary>Switches the light that the surface gives, by the second pair.</summary>
    public void EmmissionColor() => (_isHDRColor, _colorPropertyName) = (true, "_EmissionColor");

    /// <summary>Exchanges the colours of the pair in use.</summary>
    public void SwapColors()
    {
        if (_isHDRColor)
            (_offColorHDR, _onColorHDR) = (_onColorHDR, _offColorHDR);
        else
            (_offColor, _onColor) = (_onColor, _offColor);
    }

    /// <summary>The largest material index that the renderer has.</summary>
    public int GetMaximum() => _renderer.IsAlive() ? Math.Max(0, _renderer.Materials.Count - 1) : 0;
}

/// <summary>The same as a component, for objects that somebody switches by hand.</summary>
public sealed class UnlitTransparentColorMaterial : Component
{
    [Authored] internal ToggleColor _colors = new();

    public void SetColorFromList(bool on) => _colors.Execute(on);

    public Color GetColor(bool on) => _colors.GetColor(on);

    public void MainColor() => _colors.MainColor();

    public void EmmissionColor() => _colors.EmmissionColor();

    public void SwapColors() => _colors.SwapColors();
}
