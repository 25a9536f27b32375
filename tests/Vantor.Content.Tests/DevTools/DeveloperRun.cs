/*
 * Runs a level with the developer tools on, unless told otherwise, and lets a test type, hold keys
 * and click the developer windows. Construction starts the game first, then loads the level and
 * runs three frames, so a test begins with the level already running.
 */
using Vantor.Engine;
using Vantor.Gallery;
using Vantor.Online;

namespace Vantor.Content.Tests.DevTools;

/// <summary>A level with the developer tools on, or off.</summary>
public sealed class DeveloperRun : GameRun
{
    public DeveloperRun(string level, bool isDeveloper = true, params Level[] ownLevels) : this(isDeveloper, [], ownLevels)
    {
        Load(level);
        Frames(3);
    }

    /// <summary>
    /// The listener is made in the base call, where the instance can't be used yet. It therefore
    /// writes to the parameter, which becomes LogLines afterwards, and lines from the start of the
    /// game are kept too.
    /// </summary>
    private DeveloperRun(bool isDeveloper, List<string> lines, Level[] ownLevels) : base(new RunOptions
    {
        IsDeveloper = isDeveloper,
        Game = GalleryCatalogue.Korvex.WithLocalServices() with { Levels = [.. GalleryCatalogue.Korvex.Levels, .. ownLevels] },
        LogListener = (_, text) => lines.Add(text),
    }) => LogLines = lines;

    public List<string> LogLines { get; }
    public IEnumerable<string> Texts => Run.Gui!.Texts;

    /// <summary>Clicks items of the developer windows, one after the other.</summary>
    public void Click(params string[] texts)
    {
        foreach (var text in texts)
        {
            Input.PlaceMouse(Run.Gui!.FindPlace(text) ?? throw new InvalidOperationException($"Nothing shows \"{text}\", only {string.Join(", ", Texts)}."));
            Press(Key.Mouse0);
            // The frames let the windows answer, so the next text may be one that this click
            // brings up.
            Frames(4);
        }
    }

    public void Type(string text)
    {
        // All characters arrive in the same frame; type twice to spread them over two.
        foreach (var character in text.EnumerateRunes()) Input.Type(character);
        Frame();
    }

    public void Hold(Key key, double seconds)
    {
        Input.SetKey(key, true);
        Seconds(seconds);
        Input.SetKey(key, false);
        Frame();
    }

    public void Press(Key key, int times)
    {
        for (var i = 0; i < times; i++) Press(key);
    }
}
