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
        // Decided now and kept by the bullets: they may land after this shot has been counted.
        var isSilent = IgnoreShot;
        var shot = new ShotInfo(_origin.Forward);
        if (_spreadPattern.IsAlive() && _spreadPattern.PositionCount > 0)
        {
            for (var i = 0; i < _spreadPattern.PositionCount; i++)
            {
                var pellet = new ShotInfo(GetPelletDirection(_spreadPattern.UnitCirclePositions[i])) { Parent = shot };
                shot.Children.Add(pellet);
                Launch(pellet, isDud, isSilent, isVisible: i < MostVisibleBullets);
            }
        }
        else
        {
            Launch(shot, isDud, isSilent, isVisible: true);
        }
        CountFirstShot();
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

    private void Launch(ShotInfo shot, bool isDud, bool isSilent, bool isVisible)
    {
        var flight = new BulletFlight(_origin.Position, shot.Direction, _origin.Forward, _initBulletVelocity, _gravity)
        {
            NormalLayerMask = NormalLayerMask,
            TargetLayerMask = isDud ? 0 : TargetLayerMask,
            MissLayerMask = MissLayerMask,
        };
        // The first stretch counts at once: what is near is hit within the call that fired.
        if (flight.Advance(Time.FixedDelta, out var hit, out var isTarget))
        {
            Resolve(shot, hit, isTarget, isSilent, 0);
            return;
        }
        _bulletPool ??= GetPool();
        _bulletPool?.Get().Launch(this, _bulletPool, shot, flight, isSilent, isVisible, _barrel.Position);
    }

    private Vector3 GetPelletDirection(UnitCirclePositionInfo pellet)
    {
        if (_spread.Size == 0) return _origin.Forward;
        var point = pellet.Position;
        if (pellet.Spread != Vector2.Zero) point += GameRandom.InsideUnitCircle * pellet.Spread;
        var depth = 0.5f / MathF.Abs(MathF.Sin(_spread.Size * Maths.DegreesToRadians));
        return Maths.Normalize(_origin.TransformDirection(new Vector3(point, depth)));
    }

    private GenericObjectPool.ObjectPool<ProjectileBullet>? GetPool() => GenericObjectPool.ObjectPool<ProjectileBullet>.GetPool(
        _bullet.OrNone()?.Get<ProjectileBullet>(), PoolValues.RefillCount, PoolValues.StartingCapacity);
}
