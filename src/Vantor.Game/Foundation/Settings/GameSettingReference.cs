namespace Vantor.Foundation;

/// <summary>
/// Connects settings to a scene's events: when it is enabled it tells the present value, and from then on every change.
/// </summary>
public abstract class GameSettingReference<T> : Component
{
    [field: Authored] public Signal<T> SettingChanged { get; } = new();
    [field: Authored] public Signal<T> SettingLoaded { get; } = new();

    public abstract T GetValue();

    protected abstract void SubscribeToValueChanged();

    protected abstract void UnsubscribeFromValueChanged();

    protected virtual void RaiseChanged(T value) => SettingChanged.Raise(value);

    protected virtual void RaiseLoaded(T value) => SettingLoaded.Raise(value);

    /// <summary>Tells the value as this reference shows it, which may not be the one that was stored.</summary>
    protected void OnSettingValueChanged(T storedValue) => RaiseChanged(GetValue());

    protected override void OnEnabled()
    {
        RaiseLoaded(GetValue());
        SubscribeToValueChanged();
    }

    protected override void OnDisabled() => UnsubscribeFromValueChanged();
}

/// <summary>Refers to one setting, which can be written through it.</summary>
public abstract class SingleGameSettingReference<T> : GameSettingReference<T>
{
    [Authored] internal GameSetting<T> _setting = null!;

    public GameSetting<T> Setting => _setting;

    public override T GetValue() => _setting.GetValue();

    public virtual void SetValue(T value) => _setting.SetValue(value);

    /// <summary>Writes the value as it is shown once more, so that limits apply to it and all listeners hear of it.</summary>
    public void RefreshValue() => SetValue(GetValue());

    protected override void SubscribeToValueChanged() => _setting.ValueChanged += OnSettingValueChanged;

    protected override void UnsubscribeFromValueChanged() => _setting.ValueChanged -= OnSettingValueChanged;
}

public sealed class BoolGameSettingReference : SingleGameSettingReference<bool>
{
    /// <summary>Tells 1 and 0 through the whole-number events instead.</summary>
    [Authored] internal bool _booleanIsRepresentedAsInteger;

    [Authored] internal IntEvent _onSettingChangedInt = new();
    [Authored] internal IntEvent _onSettingLoadedInt = new();

    public void SetValue(int value) => SetValue(value > 0);

    protected override void RaiseChanged(bool value) => Raise(value, SettingChanged, _onSettingChangedInt);

    protected override void RaiseLoaded(bool value) => Raise(value, SettingLoaded, _onSettingLoadedInt);

    private void Raise(bool value, BoolEvent signal, IntEvent signalInt)
    {
        if (_booleanIsRepresentedAsInteger)
            signalInt.Raise(value ? 1 : 0);
        else
            signal.Raise(value);
    }
}

public sealed class IntGameSettingReference : SingleGameSettingReference<int>
{
    [Authored] internal bool _useClamping;
    [Authored] internal (int Min, int Max) _clampValue = (15, 1000);

    public override void SetValue(int value) =>
        base.SetValue(_useClamping ? Math.Clamp(value, _clampValue.Min, _clampValue.Max) : value);

    /// <summary>Takes what a player typed.</summary>
    public void SetValue(string text)
    {
        if (int.TryParse(text, out var value))
            SetValue(value);
        else
            Log.Error($"IntGameSettingReference >> Failed to Parse: {text} to int!");
    }
}

public sealed class StringGameSettingReference : SingleGameSettingReference<string>;
