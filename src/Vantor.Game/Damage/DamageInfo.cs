namespace Vantor.Damage;

/// <summary>One hit. The dealer makes it, the receiver completes it, and everybody on the bus reads the same object.</summary>
/// <remarks>A beam uses the same records of shot, hit and miss again in its next frame: copy what is to be kept.</remarks>
public sealed class DamageInfo(
    float damage, Transform? target, Transform? source, Vector3 hitPosition, Vector3 hitNormal, ShotInfo? shotInfo,
    DamageInfo.DamageEffectType effectType)
{
    public enum DamageHitType { NORMAL, HEADSHOT }

    public enum DamageEffectType
    {
        /// <summary>A bullet.</summary>
        PIERCING,
        /// <summary>A beam that deals damage every frame.</summary>
        LASER,
        /// <summary>Hazards and kills that no shot caused.</summary>
        ENVIRONMENT,
    }

    private float _effectiveDamage;

    public DamageHitType HitType { get; set; }
    public DamageEffectType EffectType { get; set; } = effectType;

    /// <summary>The damage asked for; below 0 for a kill that no shot caused.</summary>
    public float Damage { get; set; } = damage;

    /// <summary>The health really lost. An unbound record reports the damage asked for, whatever health was left.</summary>
    public float EffectiveDamage
    {
        get => _effectiveDamage;
        set => _effectiveDamage = IsUnBound ? Damage : value;
    }

    /// <summary>This hit brought the receiver's health to zero.</summary>
    public bool IsLethal { get; set; }
    public bool IsUnBound { get; set; }
    public Vector3 HitPosition { get; private set; } = hitPosition;
    public Vector3 HitNormal { get; private set; } = hitNormal;
    public Transform? Target { get; private set; } = target;
    public Transform? Source { get; private set; } = source;
    public ShotInfo? ShotInfo { get; private set; } = shotInfo;
    public Collider? TargetCollider { get; set; }

    public override string ToString() =>
        $"Damage: {Damage}\nEffectiveDamage: {EffectiveDamage}\nHitType: {HitType}\n{Describe("Target", Target)}\n{Describe("Source", Source)}";

    /// <summary>Makes it the record of another hit.</summary>
    internal DamageInfo Renew(float damage, Transform? target, Transform? source, Vector3 hitPosition, Vector3 hitNormal, ShotInfo? shotInfo)
    {
        (Damage, Target, Source, HitPosition, HitNormal, ShotInfo) = (damage, target, source, hitPosition, hitNormal, shotInfo);
        (_effectiveDamage, IsLethal) = (0, false);
        return this;
    }

    /// <summary>Name and layer of one end of a shot, for the log.</summary>
    internal static string Describe(string role, Transform? end) => end.IsAlive()
        ? $"{role}: {end.Object.Name}, Layer: {Layers.Name(end.Object.Layer)}"
        : $"{role}: null, Layer: null";
}
