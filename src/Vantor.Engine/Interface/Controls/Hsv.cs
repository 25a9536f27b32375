/*
 * Converts between RGB and hue, saturation and value; Of takes the previous tone so that a
 * picker's hue survives a pass through grey or black.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Colours as hue, saturation and value.</summary>
public static class Hsv
{
    /// <summary>Greys have no hue and black no saturation: these stay as they were.</summary>
    public static Vector3 Of(Color color, Vector3 before)
    {
        var max = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var range = max - MathF.Min(color.R, MathF.Min(color.G, color.B));
        if (max <= 0) return before with { Z = 0 };
        if (range <= 0) return new Vector3(before.X, 0, max);
        // The strongest channel picks the sector; red 1, green 0, blue 0.5 gives -0.5, which wraps
        // to 5.5 sixths.
        var sixth = max == color.R ? (color.G - color.B) / range
            : max == color.G ? (color.B - color.R) / range + 2
            : (color.R - color.G) / range + 4;
        return new Vector3((sixth + 6) % 6 / 6, range / max, max);
    }

    public static Color ToColor(Vector3 tone, float alpha = 1)
    {
        return new Color(Channel(5), Channel(3), Channel(1), alpha);

        float Channel(float shift)
        {
            // For pure red, hue 0, the shifts 5, 3 and 1 give 1, 0 and 0.
            var k = (shift + tone.X * 6) % 6;
            return tone.Z * (1 - tone.Y * Math.Clamp(MathF.Min(k, 4 - k), 0, 1));
        }
    }
}
