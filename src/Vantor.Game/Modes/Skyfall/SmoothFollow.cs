namespace Vantor.Modes;

/// <summary>Trails a transform like a well-damped spring. It moves only when its owner says so.</summary>
public sealed class SmoothFollow : Component
{
    [Authored] internal Vector3 _offSetPosition = new(0, 5, -10); // in the target's own frame
    [Authored] internal bool _isVisible;

    private Vector3 _velocity;
    private Renderer? _renderer;

    [field: Authored] public Transform? Target { get; set; }

    /// <summary>Seconds by which it lags behind a target at a steady speed.</summary>
    [field: Authored] public float SmoothTime { get; set; } = 0.3f;

    public Vector3 OffSetPosition { get => _offSetPosition; set => _offSetPosition = value; }
    public Vector3 Velocity => _velocity;

    public bool IsVisible
    {
        get => _isVisible;
        set
        {
            _isVisible = value;
            SetVisibility();
        }
    }

    public void ManualUpdate()
    {
        if (Target.IsAlive())
            Transform.Position = Maths.SmoothDamp(Transform.Position, Target.TransformPoint(_offSetPosition), ref _velocity, SmoothTime);
    }

    /// <summary>Puts it somewhere, at rest.</summary>
    public void Place(Vector3 position) => (Transform.Position, _velocity) = (position, Vector3.Zero);

    protected override void OnCreated() => SetVisibility();

    private void SetVisibility()
    {
        if (!_renderer.IsAlive()) _renderer = Get<Renderer>();
        if (_renderer.IsAlive()) _renderer.Enabled = _isVisible;
    }
}
