/*
 * Writes a setting to Preferences and then calls the listeners for that type of value, in this
 * order so that a handler which reads the key back finds the new value. The argument's type picks
 * the overload and the event: 1 goes to the int listeners, 1f to the float ones. The old value is
 * not compared, so setting the same value again tells it again.
 */
namespace Vantor.Foundation;

/// <summary>Stores settings by their keys and tells each new value, though not whose it is. Setting assets have taken its place.</summary>
public static class GameSettingsManager
{
    private static readonly PerRun<Listeners> _listeners = new(() => new Listeners());

    public static event Action<string>? StringValueChanged
    {
        add => _listeners.Value.String += value;
        remove => _listeners.Value.String -= value;
    }

    public static event Action<float>? FloatValueChanged
    {
        add => _listeners.Value.Float += value;
        remove => _listeners.Value.Float -= value;
    }

    public static event Action<int>? IntValueChanged
    {
        add => _listeners.Value.Int += value;
        remove => _listeners.Value.Int -= value;
    }

    public static void SetValue(string key, string value)
    {
        Preferences.SetText(key, value);
        _listeners.Value.String?.Invoke(value);
    }

    public static void SetValue(string key, float value)
    {
        Preferences.SetFloat(key, value);
        _listeners.Value.Float?.Invoke(value);
    }

    public static void SetValue(string key, int value)
    {
        Preferences.SetInt(key, value);
        _listeners.Value.Int?.Invoke(value);
    }

    private sealed class Listeners
    {
        /// <summary>
        /// Plain delegates rather than events, because only the declaring type can invoke an event.
        /// Null while nobody listens.
        /// </summary>
        public Action<string>? String;
        public Action<float>? Float;
        public Action<int>? Int;
    }
}
