namespace Vantor.Foundation;

/// <summary>A setting as a shared asset: it knows its key and its default, and announces every change.</summary>
public abstract class GameSetting<T>(ComputableValue<string> key, ComputableValue<T> defaultValue) : IAsset
{
    /// <summary>Raised with the value by <see cref="SetValue"/> and <see cref="ResetValue"/>, also when it stayed the same.</summary>
    public event Action<T>? ValueChanged;

    protected string Key => key.Value;
    public T DefaultValue => defaultValue.Value;

    public abstract void SetValueNoNotify(T value);

    public abstract T GetValue();

    public void SetValue(T value)
    {
        SetValueNoNotify(value);
        ValueChanged?.Invoke(value);
    }

    /// <summary>Hands over the present value at once, and then each that is set.</summary>
    public void Follow(Action<T> apply)
    {
        ValueChanged += apply;
        apply(GetValue());
    }

    public void ResetValue() => SetValue(DefaultValue);

    public bool HasValue() => Preferences.Has(Key);
}

public sealed class BoolGameSetting(ComputableValue<string> key, ComputableValue<bool> defaultValue) : GameSetting<bool>(key, defaultValue)
{
    public override bool GetValue() => Preferences.GetInt(Key, DefaultValue ? 1 : 0) > 0;

    public override void SetValueNoNotify(bool value) => Preferences.SetInt(Key, value ? 1 : 0);
}

public sealed class IntGameSetting(ComputableValue<string> key, ComputableValue<int> defaultValue) : GameSetting<int>(key, defaultValue)
{
    /// <summary>A stored value outside it reads as the default.</summary>
    public (int Min, int Max) Range { get; init; } = (int.MinValue, int.MaxValue);

    public override int GetValue() => Preferences.GetInt(Key, DefaultValue, Range);

    public override void SetValueNoNotify(int value) => Preferences.SetInt(Key, value);
}

public sealed class FloatGameSetting(ComputableValue<string> key, ComputableValue<float> defaultValue) : GameSetting<float>(key, defaultValue)
{
    /// <summary>A stored value outside it reads as the default.</summary>
    public (float Min, float Max) Range { get; init; } = (float.MinValue, float.MaxValue);

    public override float GetValue() => Preferences.GetFloat(Key, DefaultValue, Range);

    public override void SetValueNoNotify(float value) => Preferences.SetFloat(Key, value);
}

public sealed class StringGameSetting(ComputableValue<string> key, ComputableValue<string> defaultValue) : GameSetting<string>(key, defaultValue)
{
    public override string GetValue() => Preferences.GetText(Key, DefaultValue);

    public override void SetValueNoNotify(string value) => Preferences.SetText(Key, value);
}
