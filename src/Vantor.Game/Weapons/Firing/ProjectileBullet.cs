using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>
/// A bullet in flight. Its true way starts at the eye; the bullet one sees comes out of the muzzle and joins it.
/// Each flight ends once, as a hit or as a miss.
/// </summary>
public sealed class ProjectileBullet : Component, IResettable
{
    private const float DefaultSpeed = 150;

    [Authored] internal float _allignmentDistance = 10; // way on which the visible bullet joins the true one
    [Authored] internal Transform? _visibleBullet;
    [Authored] internal float _lifeTime; // seconds; 0 is without end
    [Authored] internal Vector3 _dropOff = new(500, 250, -50);
    [Authored] internal Trail? _bulletTrail, _masterTrail; // a short one, and one of its whole way
    [Authored] internal bool _showBulletTrail = true, _showMasterTrail;
    [Authored] internal float _bulletTrailMinRequiredVelocity = 100; // slower bullets leave none; pellets always do
    private readonly Timer _bulletTimer = new();
    private BulletFlight _flight;
    private bool _isLaunched;
    private Errand? _errand;
    private Vector3 _muzzleOffset;

    /// <summary>The weapon's shot that a bullet carries, and the pool that it goes back to.</summary>
    /// <param name="IsSilent">It belongs to the shot that starts a session and counts for nothing.</param>
    internal readonly record struct Errand(ProjectileFiring Firing, GenericObjectPool.ObjectPool<ProjectileBullet> Pool, ShotInfo Shot, bool IsSilent);

    public Signal OnHit { get; } = new();
    public Signal OnMiss { get; } = new();

    /// <summary>The flight is over; raised after the hit or the miss.</summary>
    public Signal OnDestroy { get; } = new();

    /// <summary>Where it is given up: farthest across, farthest up or down, and the lowest height.</summary>
    public Vector3 DropOff { get => _dropOff; set => _dropOff = value; }
    public Vector3 CurrentPosition { get => _flight.Position; set => _flight.Position = value; }
    public Vector3 CurrentVelocity { get => _flight.Velocity; set => _flight.Velocity = value; }

    /// <summary>None means the world's.</summary>
    public Vector3? CustomGravity { get => _flight.Gravity; set => _flight.Gravity = value; }
    public float InitVelocity { get => _flight.Speed; set => _flight.Speed = value; }

    /// <summary>Whether its next flight can be seen.</summary>
    public bool ShowMesh { get; set; } = true;

    /// <summary>What it struck; empty until then, and when it struck nothing.</summary>
    public RayHit Hit { get; private set; }
    public float Mass { get; private set; }
    public float BulletTime => _bulletTimer.CurrentTime;
    public Vector3 InitPosition => _flight.Start;
    public float HorizontalDistance => _flight.HorizontalDistance;
    public float VerticalDistance => _flight.VerticalDistance;
    public float TotalDistance => Vector3.Distance(InitPosition, CurrentPosition);
    public int NormalLayerMask => _flight.NormalLayerMask;
    public int TargetLayerMask => _flight.TargetLayerMask;
    public int MissLayerMask => _flight.MissLayerMask;

    /// <summary>Launches it from the origin. It keeps its layers.</summary>
    public void Init(Transform origin, Vector3 direction, Transform muzzle, float velocity, float mass, Vector3? gravity, bool isPellet)
    {
        var flight = new BulletFlight(origin.Position, direction, velocity, gravity)
        {
            NormalLayerMask = NormalLayerMask,
            TargetLayerMask = TargetLayerMask,
            MissLayerMask = MissLayerMask,
        };
        Launch(flight, muzzle.Position, mass, isPellet, errand: null);
    }

    public void LayerMasks(int normal, int target, int miss) =>
        (_flight.NormalLayerMask, _flight.TargetLayerMask, _flight.MissLayerMask) = (normal, target, miss);

    /// <summary>Forgets who listened to its last flight.</summary>
    public void ResetValues()
    {
        OnHit.RemoveAll();
        OnMiss.RemoveAll();
        OnDestroy.RemoveAll();
    }

    /// <summary>Stops the clock of its flight.</summary>
    public void DestroyBullet() => _bulletTimer.Pause();

    internal void Launch(in BulletFlight flight, Vector3 muzzle, float mass, bool isPellet, Errand? errand)
    {
        (_flight, _errand, _isLaunched, Mass, Hit) = (flight, errand, true, mass, default);
        _bulletTimer.Start(true);
        FollowFlight();
        _muzzleOffset = Transform.InverseTransformPoint(muzzle);
        if (_visibleBullet.IsAlive())
        {
            _visibleBullet.LocalPosition = _muzzleOffset;
            _visibleBullet.Object.SetActive(ShowMesh);
        }
        var leavesTrails = isPellet || flight.Speed >= _bulletTrailMinRequiredVelocity;
        StartTrail(_bulletTrail, leavesTrails && _showBulletTrail);
        StartTrail(_masterTrail, leavesTrails && _showMasterTrail);
        Object.SetActive(true);
    }

    protected override void OnCreated()
    {
        if (!_isLaunched) _flight = new BulletFlight(Transform.Position, Transform.Forward, DefaultSpeed, null);
    }

    protected override void OnFixedUpdate()
    {
        if (_flight.Advance(Time.FixedDelta, out var hit, out var isTarget)) End(hit, isTarget);
        else FollowFlight();
    }

    protected override void OnUpdate() => _bulletTimer.Tick(Time.Delta);

    protected override void OnLateUpdate()
    {
        var hasLeft = CurrentPosition.Y < _dropOff.Z || HorizontalDistance > _dropOff.X || VerticalDistance > _dropOff.Y;
        if (hasLeft || (_lifeTime > 0 && BulletTime > _lifeTime)) End(_flight.NearMiss, isTarget: false);
        else if (_visibleBullet.IsAlive())
            _visibleBullet.LocalPosition = Maths.Lerp(_muzzleOffset, Vector3.Zero, BulletTime * _flight.Speed / _allignmentDistance);
    }

    private static void StartTrail(Trail? trail, bool isShown)
    {
        if (!trail.IsAlive()) return;
        trail.Clear();
        trail.Enabled = isShown;
    }

    private void FollowFlight()
    {
        Transform.Position = _flight.Position;
        Transform.Forward = _flight.Velocity;
    }

    private void End(in RayHit hit, bool isTarget)
    {
        Hit = hit;
        DestroyBullet();
        Object.SetActive(false);
        var errand = _errand;
        _errand = null;
        if (errand is { } shot && shot.Firing.IsAlive()) shot.Firing.Resolve(shot.Shot, hit, isTarget, shot.IsSilent, _flight.Seconds);
        (isTarget ? OnHit : OnMiss).Raise();
        OnDestroy.Raise();
        if (errand is { Pool: var pool }) pool.Return(this);
        else Object.Destroy();
    }
}
