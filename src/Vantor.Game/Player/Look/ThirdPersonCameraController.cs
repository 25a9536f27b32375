namespace Vantor.Player;

/// <summary>The camera over the character's shoulder. Only a sprite scope narrows its view.</summary>
public sealed class ThirdPersonCameraController : CameraController
{
    private const float Clearance = 0.32f; // more than the sweep behind the shoulder needs
    private const float LeastDistance = 0.75f;

    [Authored] internal Vector3 _shoulder = new(0.48f, 0.06f, 0); // from the neck, which turns with the view

    /// <summary>The player wants to see neither character nor weapon.</summary>
    public bool HidesCharacter { get; set; }

    public override void EnableAds(float fov, bool withSprite, bool disableCrosshair) =>
        base.EnableAds(withSprite ? fov : Camera.FieldOfView, withSprite, !disableCrosshair);

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        LeanOffWalls();
        // With its back to a wall the character would fill the view.
        if (HidesCharacter || CurrentCameraDistance < LeastDistance) Camera.LayerMask &= _spriteADSCullingMask;
    }

    /// <summary>Beside a wall the camera comes nearer to the neck, so that it never looks through.</summary>
    private void LeanOffWalls()
    {
        var neck = _pitchController.Position;
        var way = _pitchController.TransformDirection(_shoulder);
        var length = way.Length();
        var isBlocked = Physics.SphereCast(neck, Clearance, way / length, out var hit, length, _collisionMask, triggers: false);
        _camera.Transform.Parent!.LocalPosition = isBlocked ? _shoulder * (hit.Distance / length) : _shoulder;
    }
}
