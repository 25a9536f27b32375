/*
 * Casts a ray from the main camera through each touch that begins; a hit moves OBJ there and calls
 * for a copy of particle at this component's own place.
 */
namespace Vantor.Player;

/// <summary>Marks where a touch meets the world, to try out touches.</summary>
public sealed class TouchInput : Component
{
    [Authored] internal SceneObject particle = null!;
    [Authored] internal SceneObject OBJ = null!;

    protected override void OnUpdate()
    {
        foreach (var touch in Touches.All)
        {
            if (touch.Phase != TouchPhase.Began || Camera.Main is not { } camera) continue;
            var ray = camera.ScreenToRay(touch.Position);
            if (Physics.Raycast(ray.Origin, ray.Direction, out var hit))
            {
                particle.Copy(Transform.Position, Transform.Rotation);
                OBJ.Transform.Position = hit.Point;
            }
            // Stands outside the hit test, so a miss toggles it too.
            OBJ.SetActive(!OBJ.ActiveSelf);
        }
    }
}
