/*
 * Joins several settings into one value and listens to each of them, so that a change in any is
 * noticed. The abstract class does the listening; the bool version combines the values by And or
 * Or at each read.
 */
namespace Vantor.Foundation;

/// <summary>One value out of several settings, told anew when any of them changes.</summary>
public abstract class CompositeGameSettingReference<T> : GameSettingReference<T>
{
    public abstract IReadOnlyList<GameSetting<T>> Settings { get; }

    protected override void SubscribeToValueChanged()
    {
        foreach (var setting in Settings)
            setting.ValueChanged += OnSettingValueChanged;
    }

    /// <summary>
    /// Needs the same list as the subscription had: a setting taken out in between would keep its
    /// handler.
    /// </summary>
    protected override void UnsubscribeFromValueChanged()
    {
        foreach (var setting in Settings)
            setting.ValueChanged -= OnSettingValueChanged;
    }
}

/// <summary>One true or false value out of several settings.</summary>
public sealed class CompositeBoolGameSettingReference : CompositeGameSettingReference<bool>
{
    [Authored] internal BoolGameSetting[] _settings = [];
    [Authored] internal CombineOperation _combineOperation;
    [Authored] internal bool _invertValue;

    public enum CombineOperation
    {
        And = 0,
        Or = 1,
    }

    public override BoolGameSetting[] Settings => _settings;

    public override bool GetValue()
    {
        // Without settings, And gives true and Or gives false.
        var combined = _combineOperation switch
        {
            CombineOperation.And => _settings.All(static setting => setting.GetValue()),
            CombineOperation.Or => _settings.Any(static setting => setting.GetValue()),
            _ => throw new ArgumentOutOfRangeException(nameof(_combineOperation), _combineOperation, null),
        };
        // Inverts when the flag is set: true and false under And give false, which becomes true.
        return combined != _invertValue;
    }
}
