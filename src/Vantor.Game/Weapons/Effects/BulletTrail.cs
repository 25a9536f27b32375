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
        if (Time.Frame == _firstFrame) return; // the first frame shows it whole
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
