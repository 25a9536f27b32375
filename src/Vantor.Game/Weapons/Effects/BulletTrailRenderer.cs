using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>Draws a trail for each shot or pellet.</summary>
public class BulletTrailRenderer : Component
{
    [Authored] internal BulletTrail? _bulletTrailPrefab;
    private GenericObjectPool.ObjectPool<BulletTrail>? _bulletTrailPool;

    protected override void OnCreated() =>
        _bulletTrailPool = GenericObjectPool.ObjectPool<BulletTrail>.GetPool(_bulletTrailPrefab, refillCount: 100, startingCapacity: 100);

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<BulletTrail>.ReleasePool(_bulletTrailPool);

    /// <summary>Draws a resolved shot; none ends a beam.</summary>
    public virtual void SpawnTrail(AimTrailInfo? shot)
    {
        if (shot is not null) SpawnTrail(shot.IsFirstShot ? 1 : Run.Current.EffectsRandom.Range(0.3f, 1f), shot);
    }

    /// <summary>Without a shot the trail runs straight ahead, as far as it last did.</summary>
    public void SpawnTrail(float intensity, AimTrailInfo? shot)
    {
        if (_bulletTrailPool is not { } pool) return;
        var hands = GetInParents<Camera>();
        if (IsWeaponUnseen(hands)) return;
        var (muzzle, end) = (Transform.Position, shot is null ? default : FindEnd(shot));
        if (Camera.Main is { } eye && hands.IsAlive()) muzzle = eye.FindSameSpot(muzzle, hands);
        var trail = pool.Get(muzzle);
        trail.Pool = pool;
        trail.ResetValues();
        trail.Transform.Forward = shot is null ? Transform.Forward : end - muzzle;
        trail.Flash(intensity, shot is null ? null : Vector3.Distance(muzzle, end));
    }

    /// <summary>
    /// Through a flat scope a trail would run along the line of sight and hide the target; from a weapon that the player hides
    /// it would come out of the air.
    /// </summary>
    protected static bool IsWeaponUnseen(Camera? hands) => hands is { Enabled: false } or { Opacity: 0 };

    /// <summary>Where the shot ended: its direction is that from the muzzle, but its distance that from the eye.</summary>
    private Vector3 FindEnd(AimTrailInfo shot)
    {
        var muzzle = Transform.Position;
        if (Camera.Main is not { } eye) return muzzle + shot.Direction * shot.Distance;
        var toEye = eye.Transform.Position - muzzle;
        var ahead = Vector3.Dot(toEye, shot.Direction);
        var beside = toEye.LengthSquared() - ahead * ahead;
        return muzzle + shot.Direction * (ahead + MathF.Sqrt(MathF.Max(shot.Distance * shot.Distance - beside, 0)));
    }
}
