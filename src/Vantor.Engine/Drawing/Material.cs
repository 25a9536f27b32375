using System.Numerics;

namespace Vantor.Engine;

/// <summary>The ways in which a surface can be drawn.</summary>
public enum Shade
{
    /// <summary>Matte or a little glossy, lit: people, furniture.</summary>
    Body,

    /// <summary>Lit, with reflections of the surroundings: weapons.</summary>
    Polished,

    /// <summary>Always bright and clear, the brightest thing in view.</summary>
    Target,

    /// <summary>Its plain colour, unlit.</summary>
    Flat,

    /// <summary>A pane that is seen through; "_Opacity" says how much it hides.</summary>
    Glass,

    /// <summary>A field of lines that appears as "_GradientFactor" falls from 1 to 0.</summary>
    Field,
}

/// <summary>
/// How a surface is drawn: a shade, and values by name. Which names a material has depends on its shade;
/// writing one that it doesn't have does nothing.
/// </summary>
public sealed class Material : IAsset
{
    /// <summary>The most points "_DissolvePositions" can hold.</summary>
    public const int MostDissolvePoints = 30;

    private readonly Vector4[] _values = new Vector4[Names.Length];
    private Vector4[]? _dissolvePoints;

    private static readonly string[] Names =
    [
        "_Color", "_EmissionColor", "_EmissionColorAlpha", "_EmissionPulse", "_Dissolve", "_TargetCount", "_DissolvePositions",
        "_MainTex", "_Opacity", "_StencilValue", "_GradientFactor",
    ];

    public Material(Shade shade = Shade.Body, Color? color = null)
    {
        Shade = shade;
        Color = color ?? Color.White;
        this[MaterialValue.MainTexture] = new Vector4(1, 1, 0, 0);
        this[MaterialValue.Opacity] = Vector4.One;
        this[MaterialValue.GradientFactor] = Vector4.One;
    }

    public string Name { get; init; } = "Material";
    public Shade Shade { get; }

    /// <summary>Lower numbers are drawn first; equal ones in an order that suits the shade.</summary>
    public int DrawOrder { get; set; }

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

    /// <summary>Whether what is behind it shows through.</summary>
    internal bool IsSeenThrough => Shade is Shade.Glass or Shade.Field || this[MaterialValue.Color].W < 1;

    internal ReadOnlySpan<Vector4> DissolvePoints => _dissolvePoints;

    /// <summary>Counts changes, so that pictures know when they show an old state.</summary>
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
        _dissolvePoints ??= new Vector4[MostDissolvePoints];
        values[..Math.Min(values.Length, MostDissolvePoints)].CopyTo(_dissolvePoints);
        Version++;
    }

    /// <summary>How often the texture or grid is repeated over the surface.</summary>
    public void SetTextureScale(string name, Vector2 scale)
    {
        if (Find(name) is >= 0 and var place) Write(place, new Vector4(scale, _values[place].Z, _values[place].W));
    }

    public Material Copy()
    {
        var copy = new Material(Shade) { Name = Name, DrawOrder = DrawOrder, _dissolvePoints = (Vector4[]?)_dissolvePoints?.Clone() };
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
        return place >= 0 && HasValue(Shade, (MaterialValue)place) ? place : -1;
    }

    private static bool HasValue(Shade shade, MaterialValue value) => value switch
    {
        MaterialValue.Color => true,
        MaterialValue.Opacity or MaterialValue.StencilValue => shade == Shade.Glass,
        MaterialValue.GradientFactor => shade == Shade.Field,
        _ => shade is Shade.Body or Shade.Polished or Shade.Target or Shade.Flat,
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
}
