using System.Text;

namespace Vantor.Engine;

/// <summary>One thing typed in this frame: a key that went down or repeated itself, or a character.</summary>
/// <param name="WithShift">Shift was held at that moment; it may be up by now.</param>
/// <param name="WithCommand">The same of Ctrl or Command.</param>
public readonly record struct KeyStroke(Key Key, Rune Character, bool WithShift = false, bool WithCommand = false);

/// <summary>The keyboard as it stands in this frame.</summary>
public static class Keyboard
{
    /// <summary>Some key, mouse buttons aside, went down in this frame.</summary>
    public static bool AnyWentDown
    {
        get
        {
            var keys = Run.Current.Input.Keys;
            for (var key = 0; key < (int)Key.Mouse0; key++)
                if (keys.WentDown(key)) return true;
            return false;
        }
    }

    /// <summary>At any moment of this frame: a quick chord may begin and end within one.</summary>
    public static bool IsAltDown => IsDown(Key.LeftAlt) || IsDown(Key.RightAlt) || WentUp(Key.LeftAlt) || WentUp(Key.RightAlt);

    public static bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    /// <summary>What was typed in this frame, in order. Characters come only while <see cref="TakesText"/> is set, or to developers.</summary>
    public static ReadOnlySpan<KeyStroke> Strokes => Run.Current.Input.Strokes;

    /// <summary>A text field has the focus.</summary>
    public static bool TakesText
    {
        get => Run.Current.Input.WantsText;
        set => Run.Current.Input.WantsText = value;
    }

    /// <summary>What the player reads on the key.</summary>
    public static string NameOf(Key key) => Run.Current.Input.KeyPrints.TryGetValue(key, out var print) ? print
        : key is >= Key.Alpha0 and <= Key.Alpha9 ? $"{key - Key.Alpha0}"
        : key.ToString();

    /// <summary>For shortcuts, which go by letter: the key of the Latin letter that is printed at a place, else the place's own.</summary>
    public static Key LetterAt(Key key) =>
        Run.Current.Input.KeyPrints.TryGetValue(key, out var print) && char.IsAsciiLetterUpper(print[0]) ? Key.A + (print[0] - 'A') : key;

    public static bool IsDown(Key key) => Run.Current.Input.Keys.IsDown((int)key);
    public static bool WentDown(Key key) => Run.Current.Input.Keys.WentDown((int)key);
    public static bool WentUp(Key key) => Run.Current.Input.Keys.WentUp((int)key);
}
