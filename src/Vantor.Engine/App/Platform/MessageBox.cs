using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>The system's own dialog, for a player who started the game with a click and sees no error stream.</summary>
internal static partial class MessageBox
{
    /// <summary>Returns when the player has closed it, and at once where there is no display.</summary>
    public static unsafe void ShowError(string title, string message)
    {
        try
        {
            // Not every system wraps lines itself.
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, LongLine().Replace(message, "$1\n"), null);
        }
        catch (DllNotFoundException)
        {
            // That may be the very failure that was to be shown.
        }
    }

    [GeneratedRegex(@"(?=.{73})(.{1,72}) ")]
    private static partial Regex LongLine();
}
