/*
 * Holds a colour as four floats and converts it to and from bytes and hex text. Parse relies on
 * TryParse, which packs the digits into one number and hands its bytes to FromBytes; ToHex goes
 * the other way through Byte. The arithmetic leaves parts unclamped, so values above 1 last until
 * Byte cuts them off.
 */
using System.Globalization;
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Red, green, blue and opacity as shown on the screen, 0 to 1; brighter lights may go above.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 0.92f, 0.016f);
    public static Color Cyan => new(0, 1, 1);
    public static Color Magenta => new(1, 0, 1);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public readonly Vector4 ToVector() => new(R, G, B, A);

    /// <summary>
    /// The share is held to 0 to 1, so the result never runs past either colour; opacity is blended
    /// like the other parts.
    /// </summary>
    public static Color Lerp(Color from, Color to, float share)
    {
        var mixed = Vector4.Lerp(from.ToVector(), to.ToVector(), Maths.Clamp01(share));
        return new Color(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA"; the hash may be missing.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        // Set before any check, so a failed parse, null text included, leaves white behind.
        color = White;
        var digits = text.AsSpan().Trim().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        // Six digits lack opacity, so they move up a byte and get full opacity: FF8000 becomes
        // FF8000FF, and both lengths then unpack alike.
        if (digits.Length == 6) value = value << 8 | 0xFF;
        color = FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is not a colour.");

    public static Color FromBytes(byte red, byte green, byte blue, byte alpha = 255) =>
        new(red / 255f, green / 255f, blue / 255f, alpha / 255f);

    /// <summary>"RRGGBB", with the opacity behind it on request.</summary>
    public readonly string ToHex(bool withAlpha = false)
    {
        var text = $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";
        return withAlpha ? text + Byte(A).ToString("X2", CultureInfo.InvariantCulture) : text;
    }

    /// <summary>
    /// Opacity is scaled too; follow with WithAlpha to keep the old one.
    /// </summary>
    public static Color operator *(Color color, float factor) =>
        new(color.R * factor, color.G * factor, color.B * factor, color.A * factor);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Each part as the nearest byte.</summary>
    public static byte Byte(float part) => (byte)MathF.Round(Maths.Clamp01(part) * 255);
}
