using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>How the player likes their gamepad.</summary>
internal static class GamepadSettings
{
    public static readonly Asset<InputReader> Reader = new(() => new InputReader());

    public static readonly Asset<BoolGameSetting> FlipX = new(() => new("pref_gamepad_flipX", false));
    public static readonly Asset<BoolGameSetting> FlipY = new(() => new("pref_gamepad_flipY", false));
    public static readonly Asset<FloatGameSetting> GainX = new(() => new("pref_gamepad_gainX", 1));
    public static readonly Asset<FloatGameSetting> GainY = new(() => new("pref_gamepad_gainY", 1));
    public static readonly Asset<FloatGameSetting> AimedGainX = new(() => new("pref_gamepad_aimedGainX", 1));
    public static readonly Asset<FloatGameSetting> AimedGainY = new(() => new("pref_gamepad_aimedGainY", 1));
    public static readonly Asset<FloatGameSetting> DeadZone = new(() => new("pref_gamepad_deadZone", 0.125f));
    public static readonly Asset<FloatGameSetting> FullDeflection = new(() => new("pref_gamepad_fullDeflection", 0.925f));

    /// <summary>The buttons that the player chose.</summary>
    public static readonly Asset<StringGameSetting> Bindings = new(() => new("pref_gamepad_bindings", ""));
}
