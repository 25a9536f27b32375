using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>
/// A bullet in flight. Its true way starts at the eye; the bullet one sees comes out of the muzzle and joins it.
/// Each flight ends once, as a hit or as a miss.
/// </summary>
public sealed class ProjectileBullet : Component
{
    [Authored] internal float _allignmentDistance = 10; // way on which the visible bullet joins the true one
    [Authored] internal Transform? _visibleBullet;
    [Authored] internal float _lifeTime; // seconds; 0 is without end
    [Authored] internal Vector3 _dropOff = new(500, 250, -50); // farthest across and up or down, and the lowest height
    [Authored] internal Trail? _bulletTrail;
    private readonly Timer _bulletTimer = new();
    private BulletFlight _flight;
    private ProjectileFiring? _firing;
    private GenericObjectPool.ObjectPool<ProjectileBullet>? _pool;
    private ShotInfo? _shot;
    private bool _isSilent; // belongs to the shot that starts a session and counts for nothing
    private Vector3 _muzzleOffset;

    public Vector3 CurrentPosition => _flight.Position;
    public Vector3 CurrentVelocity { get => _flight.Velocity; set => _flight.Velocity = value; }
    public float BulletTime => _bulletTimer.CurrentTime;

    protected override void OnCreated()
    {
        if (_shot is null) _flight = new BulletFlight(Transform.Position, Transform.Forward, Transform.Forward, 150, null);
    }

    internal void Launch(ProjectileFiring firing, GenericObjectPool.ObjectPool<ProjectileBullet> pool, ShotInfo shot, in BulletFlight flight,
        bool isSilent, bool isVisible, Vector3 muzzle)
    {
        (_firing, _pool, _shot, _flight, _isSilent) = (firing, pool, shot, flight, isSilent);
        _bulletTimer.Start(true);
        Transform.Position = flight.Position;
        Transform.Forward = flight.Velocity;
        _muzzleOffset = Transform.InverseTransformPoint(muzzle);
        if (_visibleBullet.IsAlive())
        {
            _visibleBullet.LocalPosition = _muzzleOffset;
            _visibleBullet.Object.SetActive(isVisible);
        }
        Object.SetActive(true);
        if (_bulletTrail.IsAlive()) _bulletTrail.Clear();
    }

    protected override void OnFixedUpdate()
    {
        if (_flight.Advance(Time.FixedDelta, out var hit, out var isTarget))
        {
            End(hit, isTarget);
            return;
        }
        Transform.Position = _flight.Position;
        Transform.Forward = _flight.Velocity;
    }

    protected override void OnUpdate() => _bulletTimer.Tick(Time.Delta);

    protected override void OnLateUpdate()
    {
        var hasLeft = _flight.Position.Y < _dropOff.Z || _flight.HorizontalDistance > _dropOff.X || _flight.VerticalDistance > _dropOff.Y;
        if (hasLeft || (_lifeTime > 0 && BulletTime > _lifeTime)) End(_flight.NearMiss, isTarget: false);
        else if (_visibleBullet.IsAlive())
            _visibleBullet.LocalPosition = Maths.Lerp(_muzzleOffset, Vector3.Zero, BulletTime * _flight.Speed / _allignmentDistance);
    }

    private void End(in RayHit hit, bool isTarget)
    {
        if (_firing.IsAlive() && _shot is not null) _firing.Resolve(_shot, hit, isTarget, _isSilent, BulletTime);
        if (_pool is not null) _pool.Return(this);
        else Object.Destroy();
    }
}
