namespace Vantor.Weapons;

/// <summary>A streak that races from the muzzle to where the shot ended, tail last.</summary>
public sealed class BulletTrail : Component
{
    [Authored] internal Line _lineRenderer = null!;
    [Authored] internal float _bulletTailOffset = 0.5f; // where the tail starts, ahead of the muzzle
    [Authored] internal float _speed = 760;
    [Authored] internal float _fallOffDistance = 0.5f; // where the line has its full width
    [Authored] internal Transform? _impactPositionObject;
    [Authored] internal Transform? _tailObject;
    private float _distance = 100;
    private float _timeLeft;
    private long _firstFrame;
    private Vector3 _tailPosition;

    internal GenericObjectPool.ObjectPool<BulletTrail>? Pool { get; set; }

    public float Intensity
    {
        get => _lineRenderer.StartColor.A;
        set => _lineRenderer.StartColor = _lineRenderer.StartColor.WithAlpha(Maths.Clamp01(value));
    }

    /// <summary>Shows the streak once, along the object's forward axis.</summary>
    public void Flash(float intensity, float distance)
    {
        // Closer than its tail there is nothing to draw, but the streak must not turn round.
        _distance = Math.Max(distance, _bulletTailOffset + 0.01f);
        var end = Vector3.UnitZ * _distance;
        SetTail(Vector3.UnitZ * _bulletTailOffset);
        _lineRenderer.SetPoint(1, end);
        if (_impactPositionObject.IsAlive()) _impactPositionObject.LocalPosition = end;
        var width = _lineRenderer.Width;
        width.MoveKey(1, width.Keys[1] with { Time = Math.Min(_fallOffDistance / _distance, 1) });
        Intensity = intensity;
        _timeLeft = _distance / _speed;
        _firstFrame = Time.Frame;
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (Time.Frame == _firstFrame) return; // the first picture shows it whole
        _timeLeft -= Time.Delta;
        if (_timeLeft > 0)
        {
            SetTail(Maths.MoveTowards(_tailPosition, Vector3.UnitZ * _distance, _speed * Time.Delta));
            return;
        }
        Object.SetActive(false);
        Pool?.Return(this);
    }

    private void SetTail(Vector3 position)
    {
        _tailPosition = position;
        _lineRenderer.SetPoint(0, position);
        if (_tailObject.IsAlive()) _tailObject.LocalPosition = position;
    }
}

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
        if (shot is null || _bulletTrailPool is not { } pool) return;
        var hands = GetInParents<Camera>();
        if (IsWeaponUnseen(hands)) return;
        var (muzzle, end) = (Transform.Position, FindEnd(shot));
        if (Camera.Main is { } eye && hands.IsAlive()) muzzle = eye.FindSameSpot(muzzle, hands);
        var trail = pool.Get(muzzle);
        trail.Pool = pool;
        trail.Transform.Forward = end - muzzle;
        trail.Flash(shot.IsFirstShot ? 1 : Run.Current.EffectsRandom.Range(0.3f, 1f), Vector3.Distance(muzzle, end));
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

/// <summary>Keeps one beam on while the trigger is held, from where the muzzle is seen to where the shots go.</summary>
public sealed class LaserTrailRenderer : BulletTrailRenderer
{
    [Authored] internal Line _lineRenderer = null!;
    [Authored] internal Transform? _startPivot, _endPivot;
    [Authored] internal AudioSource? _burnAudio, _triggerAudio;
    private float _distance;
    private bool _wasEnabled;

    protected override void OnCreated() => Show(false);

    protected override void OnStarted()
    {
        // The beam belongs to the world: what hangs on the weapon is drawn with the hands.
        _lineRenderer.Transform.SetParent((Transform?)null);
        _lineRenderer.Object.Layer = Layers.Default;
    }

    protected override void OnDisabled()
    {
        if (_wasEnabled) Switch(false);
    }

    protected override void OnDestroyed()
    {
        if (_lineRenderer.IsAlive()) _lineRenderer.Object.Destroy();
    }

    public override void SpawnTrail(AimTrailInfo? shot)
    {
        var isOn = shot is not null;
        if (isOn != _wasEnabled) Switch(isOn);
        if (shot is not null) _distance = shot.Distance;
    }

    // After the camera, which still turns when the shot has left.
    protected override void OnLateUpdate()
    {
        if (!_wasEnabled || Camera.Main is not { } eye) return;
        var start = Transform.Position;
        var hands = GetInParents<Camera>();
        _lineRenderer.Enabled = !IsWeaponUnseen(hands);
        if (hands.IsAlive()) start = eye.FindSameSpot(start, hands);
        var end = eye.ScreenToWorld(new Vector3(eye.PixelSize / 2, _distance));
        _lineRenderer.SetPoint(0, start);
        _lineRenderer.SetPoint(1, end);
        if (_endPivot.IsAlive()) _endPivot.Position = end;
    }

    private void Switch(bool isOn)
    {
        _wasEnabled = isOn;
        Show(isOn);
        if (isOn)
        {
            _triggerAudio.OrNone()?.Play();
            _burnAudio.OrNone()?.Play();
        }
        else
        {
            _burnAudio.OrNone()?.Stop();
        }
    }

    private void Show(bool isOn)
    {
        if (_lineRenderer.IsAlive()) _lineRenderer.Enabled = isOn;
        if (_startPivot.IsAlive()) _startPivot.Object.SetActive(isOn);
        if (_endPivot.IsAlive()) _endPivot.Object.SetActive(isOn);
    }
}
