/*
 * Passes text to and from the engine's Clipboard, keeping no copy.
 */
namespace Vantor.Foundation;

public static class ClipboardUtililty
{
    public static void Set(string text) => Clipboard.Text = text;

    public static string Get() => Clipboard.Text;
}
