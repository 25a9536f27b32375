using System.Globalization;

namespace Vantor.Engine;

/// <summary>Keeps the window's size between starts. It has a file of its own, for it is needed before there is a run.</summary>
internal static class WindowSizeFile
{
    private const string Name = "window.txt";
    private const int Smallest = 240, Largest = 16384;

    /// <summary>None when nothing is kept, or nothing that makes sense.</summary>
    public static (int Width, int Height)? Read(string dataFolder)
    {
        try
        {
            var path = Path.Combine(dataFolder, Name);
            return File.Exists(path) && File.ReadAllText(path).Split('x') is [var first, var second] && Length(first) is { } width && Length(second) is { } height
                ? (width, height)
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Into the current run's data folder.</summary>
    public static void Write((int Width, int Height) size) => DataFolder.TryWrite(Name, FormattableString.Invariant($"{size.Width}x{size.Height}"));

    private static int? Length(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var length) && length is >= Smallest and <= Largest ? length : null;
}
