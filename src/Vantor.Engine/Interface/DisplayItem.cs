using System.Numerics;

namespace Vantor.Engine;

/// <summary>One graphic as it stands on the screen.</summary>
internal struct DisplayItem : IEquatable<DisplayItem>
{
    public Graphic Graphic;
    public Canvas Canvas;
    public Matrix3x2 Place;
    public Vector2 Size;
    public Rect Clip;
    public float Opacity;
    public int Version;

    /// <summary>The area it may touch, in pixels from the top left; shadows and rings reach a little beyond the edges.</summary>
    public readonly Rect Area(float reach)
    {
        var a = Vector2.Transform(new Vector2(-reach), Place);
        var b = Vector2.Transform(new Vector2(Size.X + reach, -reach), Place);
        var c = Vector2.Transform(new Vector2(-reach, Size.Y + reach), Place);
        var d = Vector2.Transform(Size + new Vector2(reach), Place);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new Rect(min, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - min);
    }

    public readonly bool Equals(DisplayItem other) =>
        Graphic == other.Graphic && Version == other.Version && Place == other.Place && Size == other.Size
        && Opacity == other.Opacity && Clip == other.Clip && Canvas == other.Canvas;

    public override readonly bool Equals(object? other) => other is DisplayItem shown && Equals(shown);

    public override readonly int GetHashCode() => HashCode.Combine(Graphic, Version);
}
