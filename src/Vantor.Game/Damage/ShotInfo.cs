namespace Vantor.Damage;

/// <summary>One shot, or one pellet of a shot, shared by everyone who hears of it.</summary>
public sealed class ShotInfo(Vector3 direction)
{
    private static readonly PerRun<uint> _currentID = new(() => 0);

    /// <summary>The pellets of the shot, in firing order.</summary>
    public List<ShotInfo> Children { get; } = [];

    /// <summary>This shot, or one of its pellets, hit something that took damage.</summary>
    public bool IsHit { get; set; }
    public uint ID { get; private set; } = _currentID.Reference++;
    public Vector3 Direction { get; private set; } = direction;

    /// <summary>What the trail draws; none until the shot has been resolved.</summary>
    public AimTrailInfo? AimTrailInfo { get; set; }
    public float Distance { get; set; }
    public ShotInfo? Parent { get; set; }

    /// <summary>Makes a shot without pellets the next one.</summary>
    internal ShotInfo Renew(Vector3 direction)
    {
        (ID, Direction, IsHit, AimTrailInfo, Distance) = (_currentID.Reference++, direction, false, null, 0);
        return this;
    }
}

/// <summary>The visible streak of a resolved shot, measured from the muzzle.</summary>
public sealed class AimTrailInfo(Vector3 direction, float distance, float speed, bool isFirstShot)
{
    public Vector3 Direction { get; set; } = direction;
    public float Distance { get; set; } = distance;
    public float Speed { get; set; } = speed;
    public bool IsFirstShot { get; set; } = isFirstShot;
}

/// <summary>One shot that hit nothing worth hitting. Without a collider it struck nothing at all.</summary>
public sealed class MissInfo(Transform? source, ShotInfo? shotInfo)
{
    public Collider? TargetCollider { get; set; }
    public Vector3 MissPosition { get; set; }
    public Vector3 MissNormal { get; set; }
    public DamageInfo.DamageEffectType EffectType { get; set; }
    public Transform? Source { get; internal set; } = source;
    public ShotInfo? ShotInfo { get; internal set; } = shotInfo;

    public override string ToString() => DamageInfo.Describe("Source", Source);
}
