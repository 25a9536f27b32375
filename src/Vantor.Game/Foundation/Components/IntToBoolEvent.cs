namespace Vantor.Foundation;

/// <summary>Turns a whole number into true from a threshold on, or below it.</summary>
public sealed class IntToBoolEvent : Component
{
    [Authored] internal bool _invert;
    [Authored] internal ReadOnlyIntReference _threshold = new();

    [field: Authored] public BoolEvent OnIntChanged { get; } = new();

    public void OnIntUpdate(int value) => OnIntChanged.Raise(value >= _threshold.Value != _invert);
}
