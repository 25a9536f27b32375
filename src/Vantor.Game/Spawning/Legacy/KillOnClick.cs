/*
 * Releases its object once a left click has both begun and ended on it: updates watch the button,
 * and Kill passes the record set by the spawner to the spawner's handler.
 */
namespace Vantor.Game.SpawnSystem;

/// <summary>A target for trying out spawners: a click on its collider releases it. A captured pointer is at the crosshair.</summary>
public sealed class KillOnClick : Component, IKillable, ISpawnable, IResettable
{
    private bool _wasPressed;

    public event Action<SpawnableData>? OnRequestRelease;

    public SpawnableData? SpawnableObjectInfo { get; set; }
    public float TimeAlive { get; private set; }

    public void Kill()
    {
        if (SpawnableObjectInfo is { } record) OnRequestRelease?.Invoke(record);
    }

    /// <summary>
    /// Clears the press too, or a reused object could die from a click begun in its former life.
    /// </summary>
    public void ResetValues() => (TimeAlive, _wasPressed) = (0, false);

    protected override void OnUpdate()
    {
        TimeAlive += Time.Delta;
        if (Mouse.WentDown(MouseButton.Left)) _wasPressed = IsUnderPointer();
        if (Mouse.WentUp(MouseButton.Left) && _wasPressed && IsUnderPointer()) Kill();
    }

    private bool IsUnderPointer()
    {
        if (Camera.Main is not { } eye) return false;
        var ray = eye.ScreenToRay(Pointer.IsCaptured ? eye.PixelSize / 2 : Mouse.Position);
        // The collider hit must sit on this very object; one on a child does not count.
        return Physics.Raycast(ray.Origin, ray.Direction, out var hit, eye.Far, eye.LayerMask) && hit.Collider.Object == Object;
    }
}
