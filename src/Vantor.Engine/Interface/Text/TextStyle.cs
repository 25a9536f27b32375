namespace Vantor.Engine;

/// <summary>How heavy letters are, by the weights the game's typeface comes in.</summary>
public enum FontWeight { Regular, Medium, SemiBold, Bold }

/// <summary>The look of a text: everything but its words and its place.</summary>
public sealed record TextStyle(
    float Size,
    FontWeight Weight,
    Color Color,
    float LineHeight,
    float Spacing = 0) : IAsset
{
    public static TextStyle Default { get; } = new(15, FontWeight.Regular, Color.White, 22);

    /// <summary>The same text in another colour.</summary>
    public TextStyle In(Color color) => this with { Color = color };
}
