using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Vantor.Foundation;

public static partial class Utils
{
    private static readonly NumberFormatInfo _figures = new() { NumberGroupSeparator = "\u00A0" };

    /// <summary>A whole number as menus show it, its thousands parted by a space that never breaks.</summary>
    public static string ToFigure(int value) => value.ToString("N0", _figures);

    /// <summary>Keeps ASCII letters, digits, "_" and ".".</summary>
    public static string RemoveSpecialCharacters(string text)
    {
        var kept = new StringBuilder(text.Length);
        foreach (var character in text)
        {
            if (char.IsAsciiLetterOrDigit(character) || character is '_' or '.')
                kept.Append(character);
        }

        return kept.ToString();
    }

    /// <summary>Reads a stored "(x, y, z)", whose numbers always have a full stop.</summary>
    public static Vector3 ToVector3(string text)
    {
        if (text.StartsWith('(') && text.EndsWith(')'))
            text = text[1..^1];

        var parts = text.Split(',');
        return new Vector3(Part(0), Part(1), Part(2));

        float Part(int index) => float.Parse(parts[index], CultureInfo.InvariantCulture);
    }

    /// <summary>A whole number for the player to read; <paramref name="autoFill"/> pads it to six digits.</summary>
    public static string IntToCommaSeparatedString(int value, bool autoFill = false)
    {
        if (autoFill)
            return value.ToString("000,000", CultureInfo.CurrentCulture);
        return value == 0 ? "0" : value.ToString("###,###", CultureInfo.CurrentCulture);
    }

    /// <summary>The calls that led here, one a line, the innermost first.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string GetStackTrace(bool skipSelf = true) => string.Concat(new StackTrace(skipSelf ? 1 : 0, fNeedFileInfo: true).GetFrames()
        .Select(static (frame, number) => $"{number}. {frame.GetMethod()} on line {frame.GetFileLineNumber()} in {frame.GetFileName()}\n"));
}
