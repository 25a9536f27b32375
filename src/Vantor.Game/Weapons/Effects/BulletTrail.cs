namespace Vantor.Weapons;

/// <summary>A streak that races from the muzzle to where the shot ended, tail last.</summary>
public sealed class BulletTrail : Component, IResettable
{
    [Authored] internal Line _lineRenderer = null!; // none: the one beside it
    [Authored] internal float _bulletTailOffset = 0.5f; // where the tail starts, ahead of the muzzle
    [Authored] internal float _speed = 760;
    [Authored] internal float _fallOffDistance = 0.5f; // where the line has its full width
    [Authored] internal Trail? _trail; // smoke behind the tail, which fades
    [Authored] internal float _trailLifeTimeDelay = 0.25f; // seconds for which it outlives the streak
    [Authored] internal Transform? _impactPositionObject;
    [Authored] internal Transform? _tailObject;
    private float _distance = 100;
    private float _lifetime, _timeElapsed;
    private (float Start, float End)? _trailAlphas;
    private long _firstFrame;

    internal GenericObjectPool.ObjectPool<BulletTrail>? Pool { get; set; }

    public Signal OnLifetimeEnd { get; } = new();

    public float Intensity
    {
        get => _lineRenderer.StartColor.A;
        set => _lineRenderer.StartColor = _lineRenderer.StartColor.WithAlpha(Maths.Clamp01(value));
    }

    /// <summary>Where the streak begins, in its own space.</summary>
    public Vector3 TailPosition
    {
        get;
        set => Place(0, _tailObject, field = value);
    }

    /// <summary>Where it ends.</summary>
    public Vector3 BulletPosition
    {
        get;
        set => Place(1, _impactPositionObject, field = value);
    }

    /// <summary>Shows the streak once, along the object's forward axis. What is not given stays as it was.</summary>
    public void Flash(float intensity, float? distance = null, float? speed = null)
    {
        _speed = speed ?? _speed;
        // Closer than its tail there is nothing to draw, but the streak must not turn round.
        _distance = Math.Max(distance ?? _distance, _bulletTailOffset + 0.01f);
        TailPosition = Vector3.UnitZ * _bulletTailOffset;
        BulletPosition = Vector3.UnitZ * _distance;
        var width = _lineRenderer.Width;
        width.MoveKey(1, width.Keys[1] with { Time = Math.Min(_fallOffDistance / _distance, 1) });
        Intensity = intensity;
        (_lifetime, _timeElapsed) = (_distance / _speed, 0);
        if (_trail.IsAlive())
        {
            _trail.Seconds = _lifetime += _trailLifeTimeDelay;
            FadeTrail();
        }
        _firstFrame = Time.Frame;
        Object.SetActive(true);
    }

    public void ResetValues() => OnLifetimeEnd.RemoveAll();

    protected override void Validate()
    {
        if (!_lineRenderer.IsAlive() && !TryGet(out _lineRenderer!)) Log.Error("BulletTrail >> Failed to find LineRender");
    }

    protected override void OnUpdate()
    {
        if (Time.Frame == _firstFrame) return; // the first frame shows it whole
        _timeElapsed += Time.Delta;
        FadeTrail();
        if (_timeElapsed < _lifetime)
        {
            TailPosition = Maths.MoveTowards(TailPosition, BulletPosition, _speed * Time.Delta);
            return;
        }
        Object.SetActive(false);
        OnLifetimeEnd.Raise();
        Pool?.Return(this);
    }

    private void FadeTrail()
    {
        if (!_trail.IsAlive()) return;
        var (start, end) = _trailAlphas ??= (_trail.StartColor.A, _trail.EndColor.A);
        var left = 1 - Maths.Clamp01(_timeElapsed / _lifetime);
        (_trail.StartColor, _trail.EndColor) = (_trail.StartColor.WithAlpha(start * left), _trail.EndColor.WithAlpha(end * left));
    }

    private void Place(int point, Transform? marker, Vector3 position)
    {
        _lineRenderer.SetPoint(point, position);
        if (marker.IsAlive()) marker.LocalPosition = position;
    }
}
