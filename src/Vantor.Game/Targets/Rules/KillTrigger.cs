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
    [Authored] internal KillTriggerLayer _killProtectionLayer;
    [Authored] internal bool _invert; // kill only what the marker covers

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
