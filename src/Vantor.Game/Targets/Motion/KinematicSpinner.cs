namespace Vantor.Game.Components;

/// <summary>Turns a body that physics must not push.</summary>
public sealed class KinematicSpinner : Component
{
    [Authored] internal float _spinSpeed = 10; // degrees a second
    private Body _self = null!;

    protected override void OnCreated() => _self = Get<Body>()!;

    protected override void OnLateUpdate() =>
        _self.RotateTo(Transform.Rotation * Rotation.AngleAxis(_spinSpeed * Time.Delta, Vector3.UnitY));
}
