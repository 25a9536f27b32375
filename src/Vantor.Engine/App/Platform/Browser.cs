using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>Leads the player out of the game to a page of the web. Runs without a window only note where to.</summary>
public static class Browser
{
    /// <summary>Whether the text is the http or https address of another machine.</summary>
    public static bool CanOpen(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var link) && (link.Scheme == Uri.UriSchemeHttp || link.Scheme == Uri.UriSchemeHttps) && !link.IsLoopback;

    /// <summary>Answers false, and opens nothing, for any other text.</summary>
    public static bool Open(string address)
    {
        if (!CanOpen(address)) return false;
        Report.Tell("LINK", ("address", address));
        return Run.Current.Find<Presenter>() is not { IsSeen: true } || SDL_OpenURL(address);
    }
}
