namespace Vantor.Session;

/// <summary>Turns its widget on and on, clockwise.</summary>
public sealed class UISpinner : Component
{
    [Authored] internal float _speed = 1; // degrees a second
    [Authored] internal bool _useRealTime;

    protected override void OnUpdate() =>
        Transform.Rotate(new Vector3(0, 0, -_speed * (_useRealTime ? Time.UnscaledDelta : Time.Delta)));
}
