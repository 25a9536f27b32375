namespace Vantor.Tools.Runtime.Debug;

/// <summary>One window of the developer menu. A new one needs no entry: the menu finds all that derive from this.</summary>
public abstract class DebugGUIWindow : IDisposable
{
    public const string BUTTON_LEFT = "<", BUTTON_RIGHT = ">";

    public abstract string Title { get; }

    public abstract void Draw(int id);

    public abstract void Dispose();

    /// <summary>A row with a button for each way. A value outside the limits stays until one is pressed.</summary>
    public static int ModifyInteger(int value, string name, int step, int min, int max)
    {
        using var _ = Gui.Horizontal(name);
        var (isLess, isMore) = (Gui.Button(BUTTON_LEFT), Gui.Button(BUTTON_RIGHT));
        Gui.Label(FormattableString.Invariant($"{name}: {value}"));
        return isLess || isMore ? (int)Math.Clamp((long)value + (isLess ? -step : step), min, max) : value;
    }

    public static T ModifyList<T>(string name, int currentId, bool wrap, T[] options)
    {
        var index = wrap
            ? Mod(ModifyInteger(currentId, name, 1, int.MinValue, int.MaxValue), options.Length)
            : ModifyInteger(currentId, name, 1, 0, options.Length);
        return options[Math.Clamp(index, 0, options.Length - 1)];
    }

    /// <summary>Never negative for a positive modulus.</summary>
    public static int Mod(int value, int modulus) => (value % modulus + modulus) % modulus;
}
