using System.Numerics;

namespace Vantor.Engine;

/// <summary>The ways in which a surface can be drawn.</summary>
public enum ShadingModel
{
    /// <summary>Matte or a little glossy, lit: people, furniture.</summary>
    Body,

    /// <summary>Lit, with reflections of the surroundings: weapons.</summary>
    Polished,

    /// <summary>Always bright and clear, the brightest thing in view.</summary>
    Target,

    /// <summary>Its plain colour, unlit.</summary>
    Flat,

    /// <summary>A transparent pane; "_Opacity" says how much it hides.</summary>
    Glass,

    /// <summary>A field of lines that appears as "_GradientFactor" falls from 1 to 0.</summary>
    Field,
}

/// <summary>
/// How a surface is drawn: a shading model, and values by name. Which names a material has depends on its shading model;
/// writing one that it doesn't have does nothing.
/// </summary>
public sealed class Material : IAsset
{
    /// <summary>The most points "_DissolvePositions" can hold.</summary>
    public const int MaxDissolvePoints = 30;

    private readonly Vector4[] _values = new Vector4[Names.Length];
    private Vector4[]? _dissolvePoints;

    private static readonly string[] Names =
    [
        "_Color", "_EmissionColor", "_EmissionColorAlpha", "_EmissionPulse", "_Dissolve", "_TargetCount", "_DissolvePositions",
        "_MainTex", "_Opacity", "_StencilValue", "_GradientFactor", "_Flash",
    ];

    public Material(ShadingModel shadingModel = ShadingModel.Body, Color? color = null)
    {
        ShadingModel = shadingModel;
        Color = color ?? Color.White;
        this[MaterialValue.MainTexture] = new Vector4(1, 1, 0, 0);
        this[MaterialValue.Opacity] = Vector4.One;
        this[MaterialValue.GradientFactor] = Vector4.One;
    }

    public string Name { get; init; } = "Material";
    public ShadingModel ShadingModel { get; }

    /// <summary>Lower numbers are drawn first; equal ones in an order that suits the shading model.</summary>
    public int DrawOrder { get; set; }

    /// <summary>For floors that are meshes: shadows fall on them, and they are lit cheaply, without gloss or rim.</summary>
    public bool IsGround { get; init; }

    public Color Color
    {
        get => ToColor(this[MaterialValue.Color]);
        set => this[MaterialValue.Color] = value.ToVector();
    }

    public Color Emission
    {
        get => ToColor(this[MaterialValue.EmissionColor]);
        set => this[MaterialValue.EmissionColor] = value.ToVector();
    }

    /// <summary>Whether it is alpha-blended with what is behind it.</summary>
    internal bool IsTransparent => ShadingModel is ShadingModel.Glass or ShadingModel.Field || this[MaterialValue.Color].W < 1;

    /// <summary>The light that is added to its surface, pulse included.</summary>
    internal Vector3 AddedLight => (this[MaterialValue.EmissionColor] + this[MaterialValue.Color] * (this[MaterialValue.EmissionPulse].X * 0.35f)).AsVector3();

    internal ReadOnlySpan<Vector4> DissolvePoints => _dissolvePoints;

    /// <summary>Counts changes, so that cached renderings know when they show an old state.</summary>
    internal int Version { get; private set; }

    internal Vector4 this[MaterialValue place]
    {
        get => _values[(int)place];
        private set => Write((int)place, value);
    }

    /// <summary>Whether surfaces of this material react to the value.</summary>
    public bool Has(string name) => Find(name) >= 0;

    public Color GetColor(string name) => Find(name) is >= 0 and var place ? ToColor(_values[place]) : default;

    public float GetFloat(string name) => Find(name) is >= 0 and var place ? _values[place].X : 0;

    public void SetColor(string name, Color color)
    {
        if (Find(name) is >= 0 and var place) Write(place, color.ToVector());
    }

    public void SetFloat(string name, float value)
    {
        if (Find(name) is >= 0 and var place) Write(place, _values[place] with { X = value });
    }

    public void SetInteger(string name, int value) => SetFloat(name, value);

    public void SetVector(string name, Vector4 value)
    {
        if (Find(name) is >= 0 and var place) Write(place, value);
    }

    /// <summary>Sets "_DissolvePositions"; what is beyond the thirtieth point is left out.</summary>
    public void SetVectors(string name, ReadOnlySpan<Vector4> values)
    {
        if (Find(name) != (int)MaterialValue.DissolvePositions) return;
        _dissolvePoints ??= new Vector4[MaxDissolvePoints];
        values[..Math.Min(values.Length, MaxDissolvePoints)].CopyTo(_dissolvePoints);
        Version++;
    }

    /// <summary>How often the texture or grid is repeated over the surface.</summary>
    public void SetTextureScale(string name, Vector2 scale)
    {
        if (Find(name) is >= 0 and var place) Write(place, new Vector4(scale, _values[place].Z, _values[place].W));
    }

    public Material Copy()
    {
        var copy = new Material(ShadingModel) { Name = Name, DrawOrder = DrawOrder, IsGround = IsGround, _dissolvePoints = (Vector4[]?)_dissolvePoints?.Clone() };
        _values.CopyTo(copy._values, 0);
        return copy;
    }

    private void Write(int place, Vector4 value)
    {
        if (_values[place] == value) return;
        _values[place] = value;
        Version++;
    }

    private int Find(string name)
    {
        var place = Array.IndexOf(Names, name);
        return place >= 0 && HasValue(ShadingModel, (MaterialValue)place) ? place : -1;
    }

    private static bool HasValue(ShadingModel shadingModel, MaterialValue value) => value switch
    {
        MaterialValue.Color => true,
        MaterialValue.Opacity or MaterialValue.StencilValue => shadingModel == ShadingModel.Glass,
        MaterialValue.GradientFactor => shadingModel == ShadingModel.Field,
        _ => shadingModel is ShadingModel.Body or ShadingModel.Polished or ShadingModel.Target or ShadingModel.Flat,
    };

    private static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
}

/// <summary>Places of the named values in a material.</summary>
internal enum MaterialValue
{
    Color,
    EmissionColor,
    EmissionColorAlpha,
    EmissionPulse,
    Dissolve,
    TargetCount,
    DissolvePositions,
    MainTexture,
    Opacity,
    StencilValue,
    GradientFactor,

    /// <summary>A spot of light on the surface: its place in the world, and its strength.</summary>
    Flash,
}
