using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>
/// Turns a shot into a hit or a miss. Layers sort what it meets: normal ones stop it, target ones are hit,
/// miss ones are zones around targets that a near miss passes through.
/// </summary>
public abstract class GunFiring : Component
{
    public enum GunFiringType { Hitscan, Projectile }

    private const float TrailSpeed = 250;

    private static readonly PerRun<int> _numberOfFirstShots = new(() => 0);

    public int NormalLayerMask, TargetLayerMask, MissLayerMask;
    public string[] EnvironmentTags = [];

    [Authored] internal SceneObject? _bullet;
    [Authored] internal SpreadPattern? _spreadPattern;
    [Authored] internal SpreadInfo _spread = new(-1, 0);

    /// <summary>Shots start here and go along its forward axis.</summary>
    internal Transform _origin = null!;

    /// <summary>The muzzle, from which trails are drawn.</summary>
    internal Transform _barrel = null!;
    internal float _initBulletVelocity;
    internal float _bulletMass;
    internal Vector3? _gravity;
    private ISpreadProvider? _spreadProvider;
    private float _damage;
    private float _damageMultiplier = 1;
    private bool _firstShotFired;
    private DamageInfo? _lastDamage;
    private MissInfo? _lastMiss;
    private AimTrailInfo? _lastTrail;

    /// <summary>
    /// First shots counted so far. While it is 0, weapons that ignore their first shot fire without effect:
    /// the shot that starts a session is neither hit nor miss. A mode that needs none raises it, and lowers it when it ends.
    /// </summary>
    public static int NumberOfFirstShots
    {
        get => _numberOfFirstShots.Value;
        set => _numberOfFirstShots.Value = Math.Max(value, 0);
    }

    public Transform Origin { get => _origin; set => _origin = value; }
    public Transform Barrel { get => _barrel; set => _barrel = value; }
    public float InitBulletVelocity { get => _initBulletVelocity; set => _initBulletVelocity = value; }
    public float BulletMass { get => _bulletMass; set => _bulletMass = value; }

    /// <summary>The projectiles' own gravity; none means the world's.</summary>
    public Vector3? Gravity { get => _gravity; set => _gravity = value; }

    /// <summary>Length of the trail of a shot that strikes nothing.</summary>
    public float MaxBulletDistance { get; set; } = 50;

    /// <summary>How many projectiles to make when the pool runs empty, and to start with.</summary>
    public (int RefillCount, int StartingCapacity) PoolValues { get; set; } = (5, 50);

    public SpreadInfo Spread { get => _spread; set => _spread = value; }
    public SpreadPattern? SpreadPattern { get => _spreadPattern; set => _spreadPattern = value; }
    public int PelletCount => _spreadPattern.OrNone()?.PositionCount ?? 0;
    public DamageInfo.DamageEffectType EffectType { get; set; }
    public bool IsUnBound { get; set; }
    public bool IgnoreFirstShot { get; set; }

    /// <summary>Seconds the last projectile flew before it hit.</summary>
    public float LastBulletTime { get; private set; }

    /// <summary>The next shot is the silent one that starts the session.</summary>
    public bool IgnoreShot => IgnoreFirstShot && NumberOfFirstShots == 0;

    public float Damage { get => _damage; set => _damage = NumberOr1(value); }

    /// <summary>What hits on weak spots are multiplied by.</summary>
    public float DamageMultiplier { get => _damageMultiplier; set => _damageMultiplier = Math.Max(NumberOr1(value), 0); }

    /// <summary>It fires in every frame, so each shot is told in the records of the one before.</summary>
    protected virtual bool ReusesRecords => false;

    /// <summary>Casts one shot. A dud passes through targets.</summary>
    public abstract ShotInfo Fire(bool isDud);

    public virtual void Initialize(
        Transform origin, Transform barrel, float velocity, float mass, Vector3? gravity, float rateOfFire, float maxDistance)
    {
        _origin = origin;
        _barrel = barrel;
        _initBulletVelocity = velocity;
        _bulletMass = mass;
        _gravity = gravity;
        MaxBulletDistance = maxDistance;
        var perShots = rateOfFire / 10 * 2;
        PoolValues = ((int)MathF.Round(perShots / 10), (int)MathF.Round(perShots + perShots / 10));
        if (!_spreadProvider.IsAlive() && TryGet(out _spreadProvider)) _spreadProvider.OnSpreadUpdate.Add(spread => _spread = spread);
    }

    public static void DispatchShotFireEvent(ShotInfo shot) => Bus.Send(EventNames.SHOT_FIRED, shot);

    protected override void OnDestroyed()
    {
        // The next scene's first shot is a first shot again.
        if (_firstShotFired) NumberOfFirstShots--;
    }

    /// <summary>Turns a shot to its pellet's point of the cone, then tilts it down by the spread's offset.</summary>
    protected Vector3 ApplySpread(Vector3 direction, SpreadInfo spread, UnitCirclePositionInfo pellet)
    {
        if (spread.Size != 0)
        {
            var point = pellet.Position;
            if (pellet.Spread != Vector2.Zero) point += GameRandom.InsideUnitCircle * pellet.Spread;
            var depth = 0.5f / MathF.Abs(MathF.Sin(spread.Size * Maths.DegreesToRadians));
            direction = Maths.Normalize(_origin.TransformDirection(new Vector3(point, depth)));
        }
        return spread.Offset == 0 ? direction : Vector3.Transform(direction, Rotation.AngleAxis(spread.Offset, _origin.Right));
    }

    protected void CountFirstShot()
    {
        if (!IgnoreFirstShot || _firstShotFired) return;
        _firstShotFired = true;
        NumberOfFirstShots++;
    }

    /// <summary>Resolves a shot that met a target's layer.</summary>
    protected void TryHit(in RayHit hit, ShotInfo shot, bool isSilent)
    {
        shot.AimTrailInfo = TrailTo(hit);
        if (isSilent) return;

        shot.IsHit = true;
        if (ApplyDamageToRaycastHit(hit, shot, out var damage))
        {
            if (shot.Parent is { } parent) parent.IsHit = true;
            Bus.Send(EventNames.ON_HIT, damage!);
            return;
        }
        shot.IsHit = false;
        SendMissEvent(shot, default);
    }

    /// <summary>Resolves a shot that hit no target; an empty hit means that it struck nothing.</summary>
    protected void Miss(in RayHit hit, ShotInfo shot, bool isSilent)
    {
        shot.AimTrailInfo = hit.Collider.IsAlive() ? TrailTo(hit) : Trail(shot.Direction, MaxBulletDistance);
        if (isSilent) return;

        shot.IsHit = false;
        if (hit.Collider.IsAlive()) ApplyDamageToRaycastHit(hit, shot, out _);
        SendMissEvent(shot, hit);
    }

    /// <summary>Tells a zone around a target that a shot passed close by.</summary>
    protected void HitMissCollider(in RayHit hit, ShotInfo shot, bool isSilent)
    {
        if (!isSilent && hit.Collider.IsAlive()) ApplyDamageToRaycastHit(hit, shot, out _);
    }

    protected void HitTime(float time) => LastBulletTime = time;

    /// <summary>Gives the struck thing its record; only a shot that counts as a hit carries damage.</summary>
    private bool ApplyDamageToRaycastHit(in RayHit hit, ShotInfo shot, out DamageInfo? damage)
    {
        damage = null;
        if (!hit.Collider.TryGet<IDamageable>(out var damageable)) return false;

        var isWeak = damageable.IsWeak;
        var amount = shot.IsHit ? isWeak ? _damage * _damageMultiplier : _damage : 0;
        damage = _lastDamage = ReusesRecords && _lastDamage is not null
            ? _lastDamage.Renew(amount, hit.Collider.Transform, Transform, hit.Point, hit.Normal, shot)
            : new DamageInfo(amount, hit.Collider.Transform, Transform, hit.Point, hit.Normal, shot, EffectType);
        (damage.EffectType, damage.IsUnBound, damage.TargetCollider) = (EffectType, IsUnBound, hit.Collider);
        damage.HitType = isWeak ? DamageInfo.DamageHitType.HEADSHOT : DamageInfo.DamageHitType.NORMAL;
        var wasInvincible = damageable.IsInvincible;
        damageable.Damage(damage);
        return !wasInvincible;
    }

    private void SendMissEvent(ShotInfo shot, in RayHit hit)
    {
        var miss = _lastMiss = ReusesRecords && _lastMiss is not null ? _lastMiss : new MissInfo(null, null);
        (miss.Source, miss.ShotInfo, miss.EffectType) = (Transform.Parent, shot, EffectType);
        (miss.TargetCollider, miss.MissPosition, miss.MissNormal) = (hit.Collider, hit.Point, hit.Normal);
        Bus.Send(EventNames.ON_MISS, miss);
    }

    private AimTrailInfo TrailTo(in RayHit hit) => Trail(Maths.Normalize(hit.Point - _barrel.Position), hit.Distance);

    private AimTrailInfo Trail(Vector3 direction, float distance)
    {
        if (!ReusesRecords || _lastTrail is null) return _lastTrail = new AimTrailInfo(direction, distance, TrailSpeed, false);
        (_lastTrail.Direction, _lastTrail.Distance, _lastTrail.IsFirstShot) = (direction, distance, false);
        return _lastTrail;
    }

    private static float NumberOr1(float value)
    {
        if (!float.IsNaN(value)) return value;
        Log.Error("GunFunctionality.Init() >> Damage calculation resulted in NAN! Defaulting to 1!");
        return 1;
    }
}
