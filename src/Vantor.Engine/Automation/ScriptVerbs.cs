/*
 * Turns the words of a script line into an action for a ScriptPlayer. Script.Parse calls Read for
 * each line that has words, so numbers and names are checked and captured before anything plays;
 * words that fit no pattern yield null, and Advice then supplies the hint for the error. The
 * player calls the action once a frame until it answers true. Done and Do wrap input that is over
 * at once, while verbs that may wait, such as aim or level, pass on the player's own answer.
 */
using System.Globalization;
using System.Numerics;

namespace Vantor.Engine;

/// <summary>The language of scripts: what each line may say and what it does.</summary>
internal static class ScriptVerbs
{
    /// <summary>
    /// Only Advice uses these, comparing the first word of each form with the verb, so a form must
    /// begin with its verb, followed by a blank or nothing. Read knows its patterns separately: a
    /// verb added or changed there needs its form changed here by hand, or the advice misleads.
    /// </summary>
    private static readonly string[] _forms =
    [
        "click \"Train\"",
        "key W down|up|tap",
        "type \"text\"",
        "mouse move 120 -30",
        "mouse down|up|tap left",
        "mouse wheel 1",
        "touch 1 down|move|up 300 270",
        "pad axis rightX 0.5",
        "pad button south down|up|tap",
        "pad gyro 0 1 0",
        "aim",
        "fire",
        "autoplay 250 0.4 (milliseconds to react, degrees of error)",
        "autoplay 250 0.4 10 (for so many seconds at the most)",
        "level qp-flick-spheres-3",
        "picture results.png",
        "wait \"Play again\" 10",
        "network off|on",
        "memory",
        "try click \"Skip\" (or any other line: it may fail)",
        "quit",
    ];

    /// <summary>
    /// The member names are themselves script words, since Read parses them through Is without
    /// regard to case; renaming one changes the language.
    /// </summary>
    private enum Press { Down, Up, Tap }

    /// <summary>What the words do, or none when they make no sense.</summary>
    public static ScriptAction? Read(string[] words) => words switch
    {
        ["click", var text] => player => player.Click(text),
        ["key", var name, var how] when Is<Press>(how, out var press) && IsKey(name, out var key) =>
            player => Do(press, isDown => player.Input.SetKey(key, isDown)),
        ["type", var text] => player => player.Type(text),
        ["mouse", "move", var x, var y] when Is(x, out var right) && Is(y, out var down) =>
            player => player.MoveMouse(new Vector2(right, -down)),
        ["mouse", "wheel", var turn] when Is(turn, out var notches) =>
            player => Done(() => player.Input.TurnWheel(new Vector2(0, notches))),
        ["mouse", var how, var name] when Is<Press>(how, out var press) && Is<MouseButton>(name, out var button) =>
            player => Do(press, isDown => player.Input.SetMouseButton(button, isDown)),
        ["touch", var finger, var how, var x, var y] when Is(finger, out var id) && IsTouch(how, out var phase)
            && Is(x, out var left) && Is(y, out var bottom) =>
            player => Done(() => player.Input.Touch((long)id, phase, new Vector2(left, bottom))),
        ["pad", "axis", var name, var to] when Is<GamepadAxis>(name, out var axis) && Is(to, out var value) =>
            player => Done(() => player.Input.SetGamepadAxis(player.Gamepad, axis, value)),
        ["pad", "button", var name, var how] when Is<GamepadButton>(name, out var button) && Is<Press>(how, out var press) =>
            player => Do(press, isDown => player.Input.SetGamepadButton(player.Gamepad, button, isDown)),
        ["pad", "gyro", var x, var y, var z] when Is(x, out var rx) && Is(y, out var ry) && Is(z, out var rz) =>
            player => Done(() => player.Input.TurnGamepad(player.Gamepad, new Vector3(rx, ry, rz), 0.001f)),
        ["aim"] => player => player.Aim(),
        ["fire"] => player => player.Fire(),
        ["autoplay", var reaction, var error] when IsHand(reaction, error, out var hand) => player => player.Autoplay(hand),
        ["autoplay", var reaction, var error, var limit] when IsHand(reaction, error, out var hand) && Is(limit, out var seconds) =>
            player => player.Autoplay(hand, seconds),
        ["level", var name] => player => player.OpenLevel(name),
        ["picture", var file] => player => player.TakeScreenshot(file),
        ["wait", var text, var limit] when Is(limit, out var seconds) => player => player.WaitFor(text, seconds),
        ["network", var state and ("off" or "on")] => player => Done(() => player.Run.Web.IsOffline = state == "off"),
        ["memory"] => player => Done(player.ReportMemory),
        ["try", .. var line] when Read(line) is { } act => player => Try(act, player),
        ["quit"] => player => Done(() => player.Run.Quit()),
        _ => null,
    };

    /// <summary>
    /// The comparison minds case. For "mouse" it lists the three mouse forms; for an unknown verb
    /// it lists each verb once, though some have several forms.
    /// </summary>
    public static string Advice(string verb)
    {
        var fitting = _forms.Where(form => form.Split(' ')[0] == verb).ToList();
        return fitting.Count > 0
            ? $"It could say: {string.Join(" / ", fitting)}"
            : $"The verbs are {string.Join(", ", _forms.Select(form => form.Split(' ')[0]).Distinct())}.";
    }

    /// <summary>
    /// For actions that need no second frame. A ScriptException from the action passes through to
    /// the player, which counts the line as failed.
    /// </summary>
    private static bool Done(Action action)
    {
        action();
        return true;
    }

    /// <summary>
    /// An answer of false goes through, so a tried line can still take several frames: a tried wait
    /// of 2 seconds keeps looking that long, then ends without counting as failed. Only a
    /// ScriptException is swallowed; any other exception escapes.
    /// </summary>
    private static bool Try(ScriptAction act, ScriptPlayer player)
    {
        try
        {
            return act(player);
        }
        catch (ScriptException)
        {
            return true;
        }
    }

    /// <summary>
    /// A tap passes both tests and so sends down and then up within one call, in the same frame;
    /// down and up each send one half.
    /// </summary>
    private static bool Do(Press press, Action<bool> set)
    {
        if (press != Press.Up) set(true);
        if (press != Press.Down) set(false);
        return true;
    }

    /// <summary>
    /// The invariant culture makes 0.5 read the same whatever the machine's settings. The finite
    /// check turns away NaN and infinity, so no such value reaches the input.
    /// </summary>
    private static bool Is(string word, out float number) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    /// <summary>
    /// Enum.TryParse would take "1" as a raw value, so a word that begins with a digit is refused.
    /// The order matters: an empty word fails the parse first, and word[0] is not reached.
    /// </summary>
    private static bool Is<T>(string word, out T value) where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out value) && !char.IsAsciiDigit(word[0]);

    private static bool IsHand(string reaction, string error, out Hand hand)
    {
        // The single & runs both calls, so that degrees is assigned even when the first word is no
        // number; with && the next line would not compile.
        var areNumbers = Is(reaction, out var milliseconds) & Is(error, out var degrees);
        // Scripts give milliseconds and Hand takes seconds: 250 becomes 0.25. The hand is built
        // even from bad words because the out value must be set; Read uses it only when the answer
        // is true.
        hand = new Hand(milliseconds / 1000, degrees);
        return areNumbers && milliseconds is >= 0 and <= 5000 && degrees >= 0;
    }

    private static bool IsTouch(string word, out TouchPhase phase)
    {
        // An unknown word becomes Moved here too, and only the answer below rejects it, so a new
        // word must be added to both lines.
        phase = word switch { "down" => TouchPhase.Began, "up" => TouchPhase.Ended, _ => TouchPhase.Moved };
        return word is "down" or "move" or "up";
    }

    /// <summary>Keys go by their names; the digit row and the arrows also by what they are usually called.</summary>
    private static bool IsKey(string word, out Key key) =>
        word is [>= '0' and <= '9']
            ? Is("Alpha" + word, out key)
            : Is(word, out key) || Is(word + "Arrow", out key) || Is("Left" + word, out key);
}
