/*
 * Converts a float setting between its stored and its shown value by an optional modifier, and can
 * limit what is stored.
 */
namespace Vantor.Foundation;

public sealed class FloatGameSettingReference : SingleGameSettingReference<float>
{
    /// <summary>The stored value is the shown one times the modifier.</summary>
    [Authored] internal bool _useModifier;

    [Authored] internal float _modifierValue = 1;

    /// <summary>Limits of the stored value.</summary>
    [Authored] internal bool _useClamping;

    [Authored] internal (float Min, float Max) _clampValue = (0, 1000);

    /// <summary>
    /// With a modifier, a negative result reads as 0.
    /// </summary>
    public override float GetValue() => _useModifier ? Math.Clamp(base.GetValue() / _modifierValue, 0, float.MaxValue) : base.GetValue();

    public override void SetValue(float value)
    {
        var stored = _useModifier ? value * _modifierValue : value;
        // The limits apply after the multiplication: with modifier 100 and maximum 1000, a value
        // of 20 is stored as 1000 and reads back as 10.
        base.SetValue(_useClamping ? Math.Clamp(stored, _clampValue.Min, _clampValue.Max) : stored);
    }

    /// <summary>Takes what a player typed.</summary>
    public void SetValue(string text)
    {
        // NaN and infinity are refused like unreadable text, and the setting keeps its value.
        if (float.TryParse(text, out var value) && float.IsFinite(value))
            SetValue(value);
        else
            Log.Error($"FloatGameSettingReference >> Failed to Parse: {text} to float!");
    }
}
