/*
 * Each frame sets the zoom from the wheel, then handles the trigger, then redraws the foreseen
 * path. Line and bullet both start at the camera, along its forward axis and with bulletSpeed. A
 * hit arrives later through the bullet's callback, which marks strikes on targetObj alone.
 */
namespace Vantor.DevTools;

/// <summary>A scoped rifle on a camera: the wheel zooms, a click or F fires, and hits are marked on the target and on a copy nearby.</summary>
public sealed class SniperController : Component
{
    private const int MostZoom = 11;

    [Authored] public Camera mainCamera = null!;
    [Authored] public SceneObject bulletObj = null!, hitMarker = null!;
    [Authored] public Transform targetObj = null!, mirrorTargetObj = null!;
    [Authored] public float bulletSpeed = 850;
    private float initialFOV;
    private int currentZoom = 1;
    private bool canFire = true;
    private Line lineRenderer = null!;

    /// <summary>1, then 3 to 12.</summary>
    public int Magnification => currentZoom == 1 ? 1 : currentZoom + 1;

    /// <summary>Metres from the target's middle to the last mark.</summary>
    public Vector3? LastHit { get; private set; }

    private Trajectory Flight => new(mainCamera.Transform.Position, mainCamera.Transform.Forward * bulletSpeed);

    public void ZoomSight()
    {
        // The sign alone counts, so a frame moves one step at most. From step 1 to 2 the
        // magnification goes from 1 to 3, and a field of view of 60 becomes 20.
        currentZoom = Math.Clamp(currentZoom + Math.Sign(Mouse.Wheel.Y), 1, MostZoom);
        mainCamera.FieldOfView = initialFOV / Magnification;
    }

    /// <summary>One shot for each press.</summary>
    public void FireBullet()
    {
        if (canFire && (Mouse.WentDown(MouseButton.Left) || Keyboard.WentDown(Key.F)))
        {
            var bullet = Trajectory.Launch(bulletObj, mainCamera.Transform, bulletSpeed);
            bullet.OnHit.Add(() =>
            {
                if (bullet.Hit.Collider.Transform == targetObj) AddMarker(bullet.Hit.Point);
            });
            canFire = false;
        }
        // Letting go of either one readies the next shot, even while the other is still held.
        if (Mouse.WentUp(MouseButton.Left) || Keyboard.WentUp(Key.F)) canFire = true;
    }

    public float CalculateTimeToHitTarget() => Flight.FallTo(targetObj.Position.Y).Seconds;

    public void DrawTrajectoryPath() => Flight.Draw(lineRenderer, CalculateTimeToHitTarget());

    public void AddMarker(Vector3 hitPoint)
    {
        // An offset along the world's axes, not turned into the target's own space.
        LastHit = hitPoint - targetObj.Position;
        hitMarker.Copy(hitPoint, Quaternion.Identity);
        // Going through the target's local space lands the mark on the matching spot of the copy,
        // however that one is placed or turned.
        hitMarker.Copy(mirrorTargetObj.TransformPoint(targetObj.InverseTransformPoint(hitPoint)), Quaternion.Identity);
    }

    protected override void OnCreated() => lineRenderer = this.Require<Line>();

    protected override void OnStarted()
    {
        Pointer.Capture(true);
        initialFOV = mainCamera.FieldOfView;
    }

    protected override void OnUpdate()
    {
        ZoomSight();
        FireBullet();
        DrawTrajectoryPath();
    }
}
