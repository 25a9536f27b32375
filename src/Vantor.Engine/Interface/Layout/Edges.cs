/*
 * Holds four edge distances and converts from one number, a pair or a foursome, so padding can be
 * assigned as a plain value.
 */
namespace Vantor.Engine;

/// <summary>Distances from the four edges of a widget.</summary>
public record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }

    public readonly float Width => Left + Right;
    public readonly float Height => Top + Bottom;

    public static implicit operator Edges(float all) => new(all);

    /// <summary>
    /// (8, 4) puts 8 left and right, 4 top and bottom: Width 16, Height 8.
    /// </summary>
    public static implicit operator Edges((float Sides, float Ends) edges) => new(edges.Sides, edges.Ends);

    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) edges) =>
        new(edges.Left, edges.Top, edges.Right, edges.Bottom);
}
