namespace Vantor.Game.Runtime.Components;

[Flags]
public enum KillTriggerLayer
{
    None = 0,
    Alpha = 1,
    Bravo = 2,
    Charlie = 4,
    Delta = 8,
    Echo = 16,
    Foxtrot = 32,
}

/// <summary>Kills what enters its volume, unless a marker protects it.</summary>
public sealed class KillTrigger : Component
{
    public enum Shape { Box, Sphere, Capsule, Mesh }

    [Authored] internal KillTriggerLayer _killProtectionLayer;
    [Authored] internal bool _invert; // kill only what the marker covers
    [Authored] internal Shape _shape;

    /// <summary>Gives it a volume of its shape, to be sized by the caller.</summary>
    public Collider AddCollider() => _shape switch
    {
        Shape.Box => Object.Add<BoxCollider>(static box => box.IsTrigger = true),
        Shape.Sphere => Object.Add<SphereCollider>(static sphere => sphere.IsTrigger = true),
        Shape.Capsule => Object.Add<CapsuleCollider>(static capsule => capsule.IsTrigger = true),
        Shape.Mesh => Object.Add<MeshCollider>(mesh => (mesh.Mesh, mesh.IsConvex, mesh.IsTrigger) = (Get<MeshRenderer>()?.Mesh, true, true)),
        _ => throw new ArgumentOutOfRangeException(nameof(_shape), _shape, null),
    };

    protected override void OnTriggerEnter(Collider other)
    {
        var killable = other.GetInParents<IKillable>();
        if (killable.IsAlive() && !IsSpared(other)) killable.Kill();
    }

    private bool IsSpared(Collider other) => KillTriggerMarker.Covers(_killProtectionLayer, other.Object) is { } covered && covered != _invert;
}

/// <summary>Says which kill volumes know this object.</summary>
public sealed class KillTriggerMarker : Component
{
    [Authored] internal KillTriggerLayer _killTriggerLayer;

    public KillTriggerLayer TriggerLayer => _killTriggerLayer;

    /// <summary>Whether the layers hold all of the object's own; nothing when either side has none.</summary>
    internal static bool? Covers(KillTriggerLayer layers, SceneObject item)
    {
        var marker = item.GetInParents<KillTriggerMarker>();
        if (!marker.IsAlive() || layers == KillTriggerLayer.None || marker.TriggerLayer == KillTriggerLayer.None) return null;
        return (layers & marker.TriggerLayer) == marker.TriggerLayer;
    }
}
