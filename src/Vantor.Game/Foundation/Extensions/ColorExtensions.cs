using System.Globalization;

namespace Vantor.Foundation;

public static class ColorExtensions
{
    public static Color WithAlpha(this Color color, float alpha) => color.WithAlpha(alpha);

    /// <summary>The colour of that name; clear black for a name nobody knows.</summary>
    public static Color ToColor(this string name) => name.ToLowerInvariant() switch
    {
        "red" => Color.Red,
        "green" => Color.Green,
        "blue" => Color.Blue,
        "white" => Color.White,
        "black" => Color.Black,
        "yellow" => new Color(1, 1, 0),
        "cyan" => new Color(0, 1, 1),
        "magenta" => new Color(1, 0, 1),
        "gray" or "grey" => new Color(0.5f, 0.5f, 0.5f),
        _ => Color.Clear,
    };

    /// <inheritdoc cref="ToColor"/>
    public static Color Parse(string name) => name.ToColor();

    /// <summary>Reads stored "red,green,blue,alpha"; missing parts are those of opaque black.</summary>
    public static Color ParseColor(string text)
    {
        var color = Color.Black.ToVector();
        var parts = text.Split(',');
        for (var i = 0; i < parts.Length; i++)
            color[i] = float.Parse(parts[i], CultureInfo.InvariantCulture);
        return new Color(color.X, color.Y, color.Z, color.W);
    }
}
