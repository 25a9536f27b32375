using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>Fires bullets that fly, one for each point of the spread pattern.</summary>
public sealed class ProjectileFiring : GunFiring
{
    private const int MostVisibleBullets = 21;

    private GenericObjectPool.ObjectPool<ProjectileBullet>? _bulletPool;

    protected override void OnStarted() => _bulletPool ??= GetPool();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GenericObjectPool.ObjectPool<ProjectileBullet>.ReleasePool(_bulletPool);
    }

    public override ShotInfo Fire(bool isDud)
    {
        var shot = PelletCount > 0 ? CastPellets(isDud) : CastProjectiles(_origin.Forward, isDud, showMesh: true, parent: null);
        CountFirstShot();
        return shot;
    }

    /// <summary>Sends one bullet on its way and answers its record, which is completed when it lands.</summary>
    public ShotInfo CastProjectiles(Vector3 direction, bool isDud, bool showMesh, ShotInfo? parent)
    {
        var shot = new ShotInfo(direction) { Parent = parent };
        parent?.Children.Add(shot);
        // Decided now and kept by the bullet: it may land after this shot has been counted.
        Launch(shot, isDud, isSilent: IgnoreShot, showMesh);
        return shot;
    }

    /// <summary>Ends a flight in the one hit or miss of its shot.</summary>
    internal void Resolve(ShotInfo shot, in RayHit hit, bool isTarget, bool isSilent, float time)
    {
        if (isTarget)
        {
            TryHit(hit, shot, isSilent);
            HitTime(time);
        }
        else
        {
            Miss(hit, shot, isSilent);
        }
    }

    private ShotInfo CastPellets(bool isDud)
    {
        var shot = new ShotInfo(_origin.Forward);
        for (var i = 0; i < PelletCount; i++)
        {
            var direction = ApplySpread(_origin.Forward, _spread with { Offset = 0 }, _spreadPattern!.UnitCirclePositions[i]);
            CastProjectiles(direction, isDud, showMesh: i < MostVisibleBullets, shot);
        }
        return shot;
    }

    private void Launch(ShotInfo shot, bool isDud, bool isSilent, bool showMesh)
    {
        var flight = new BulletFlight(_origin.Position, shot.Direction, _initBulletVelocity, _gravity)
        {
            NormalLayerMask = NormalLayerMask,
            TargetLayerMask = isDud ? 0 : TargetLayerMask,
            MissLayerMask = MissLayerMask,
        };
        // The first stretch counts at once: what is near is hit within the call that fired.
        if (flight.Advance(Time.FixedDelta, out var hit, out var isTarget))
        {
            Resolve(shot, hit, isTarget, isSilent, flight.Seconds);
            return;
        }
        if ((_bulletPool ??= GetPool()) is not { } pool) return;
        var bullet = pool.Get();
        bullet.ResetValues();
        bullet.ShowMesh = showMesh;
        bullet.Launch(flight, _barrel.Position, _bulletMass, isPellet: PelletCount > 1, new(this, pool, shot, isSilent));
    }

    private GenericObjectPool.ObjectPool<ProjectileBullet>? GetPool() => GenericObjectPool.ObjectPool<ProjectileBullet>.GetPool(
        _bullet.OrNone()?.Get<ProjectileBullet>(), PoolValues.RefillCount, PoolValues.StartingCapacity);
}
