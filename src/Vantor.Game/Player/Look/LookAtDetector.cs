namespace Vantor.Player;

/// <summary>Tells whether the middle of the player's view rests on this object's own collider.</summary>
[ExecutionOrder(-20)]
public sealed class LookAtDetector : Component
{
    [Authored] internal Camera? _lookAtCamera; // none: the main camera
    [Authored] internal int _layerMask = GameLayers.TargetMask | GameLayers.SolidMask | Layers.Mask(Layers.Default); // what can be looked at, or hides it

    [field: Authored] public Signal OnLookAtEnter { get; } = new();
    [field: Authored] public Signal OnLookAtStay { get; } = new();

    /// <summary>Also raised when the detector is switched off, looked at or not.</summary>
    [field: Authored] public Signal OnLookAtExit { get; } = new();

    public Camera? LookAtCamera { get => _lookAtCamera; set => _lookAtCamera = value; }
    public bool LookedAt { get; set; }

    protected override void OnUpdate()
    {
        if (!_lookAtCamera.IsAlive()) _lookAtCamera = Camera.Main;
        if (!_lookAtCamera.IsAlive()) return;
        var view = _lookAtCamera.Transform;
        var (eye, forward) = (view.Position, view.Forward);
        var isHit = LiesOn(new Ray(eye, forward)) && Physics.Raycast(eye, forward, out var hit, float.MaxValue, _layerMask) && hit.Collider.Object == Object;
        var wasHit = LookedAt;
        LookedAt = isHit;
        if (isHit) (wasHit ? OnLookAtStay : OnLookAtEnter).Raise();
        else if (wasHit) OnLookAtExit.Raise();
    }

    protected override void OnDisabled()
    {
        LookedAt = false;
        OnLookAtExit.Raise();
    }

    /// <summary>Of a crowd, only the few on the line of sight need to ask the whole scene what is in front.</summary>
    private bool LiesOn(Ray sight)
    {
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Collider collider && collider.Raycast(sight, out _)) return true;
        return false;
    }
}
