using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>The text that was copied last: the system's where there is a window, else the run's own.</summary>
public static class Clipboard
{
    public static string Text
    {
        get => Run.Current.Input.Clipboard.Text;
        set => Run.Current.Input.Clipboard.Text = value;
    }
}

/// <summary>A clipboard of the run's own, so that tests neither see nor touch the system's.</summary>
internal class OwnClipboard
{
    public virtual string Text { get; set; } = "";
}

internal sealed class SystemClipboard : OwnClipboard
{
    public override string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }
}
