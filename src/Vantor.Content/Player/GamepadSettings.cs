/*
 * Holds the gamepad's preferences as shared assets, each setting with its storage key and default.
 * InputDevices hands them to the components that read the gamepad. Changing a key would leave
 * values stored under the old one unread.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>How the player likes their gamepad.</summary>
internal static class GamepadSettings
{
    /// <summary>
    /// Shared by the input manager and the binding manager, so both work with one reader.
    /// </summary>
    public static readonly Asset<InputReader> Reader = new(() => new InputReader());

    public static readonly Asset<BoolGameSetting> FlipX = new(() => new("pref_gamepad_flipX", false));
    public static readonly Asset<BoolGameSetting> FlipY = new(() => new("pref_gamepad_flipY", false));
    public static readonly Asset<FloatGameSetting> GainX = new(() => Gain("pref_gamepad_gainX"));
    public static readonly Asset<FloatGameSetting> GainY = new(() => Gain("pref_gamepad_gainY"));
    public static readonly Asset<FloatGameSetting> AimedGainX = new(() => Gain("pref_gamepad_aimedGainX"));
    public static readonly Asset<FloatGameSetting> AimedGainY = new(() => Gain("pref_gamepad_aimedGainY"));
    /// <summary>
    /// This range ends at 0.5 and that of FullDeflection begins at 0.55, so the two can never meet
    /// or cross.
    /// </summary>
    public static readonly Asset<FloatGameSetting> DeadZone = new(() => new("pref_gamepad_deadZone", 0.125f) { Range = (0, 0.5f) });
    public static readonly Asset<FloatGameSetting> FullDeflection = new(() => new("pref_gamepad_fullDeflection", 0.925f) { Range = (0.55f, 1) });

    /// <summary>The buttons that the player chose.</summary>
    public static readonly Asset<StringGameSetting> Bindings = new(() => new("pref_gamepad_bindings", ""));

    private static FloatGameSetting Gain(string key) => new(key, 1) { Range = (0.01f, 50) };
}
