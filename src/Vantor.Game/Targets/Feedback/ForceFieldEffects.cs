namespace Vantor.Targets;

/// <summary>One lit patch of a force field: two faces, a little apart.</summary>
public sealed class ForceFieldEffect : Component
{
    internal const string GradientMaterialProperty = "_GradientFactor";

    [Authored] internal Renderer[] _renderers = [];
    [Authored] internal Transform _upPlane = null!, _downPlane = null!;
    private float _gradientModifier = 1;
    private float _forceFieldWidth = 0.01f;

    /// <summary>0 is fully shown, 1 unseen.</summary>
    public float GradientModifier
    {
        get => _gradientModifier;
        set
        {
            _gradientModifier = Maths.Clamp01(value);
            foreach (var renderer in _renderers) renderer.SetFloat(GradientMaterialProperty, _gradientModifier);
        }
    }

    /// <summary>Distance of each face from the plane.</summary>
    public float ForceFieldWidth
    {
        get => _forceFieldWidth;
        set
        {
            if (Math.Abs(value - _forceFieldWidth) < 0.0001f) return;
            _forceFieldWidth = value;
            _upPlane.LocalPosition = new(0, value, 0);
            _downPlane.LocalPosition = new(0, -value, 0);
        }
    }

    public bool IsVisible => Object.ActiveInHierarchy && Math.Abs(_gradientModifier - 1) > 0.01f;

    protected override void OnStarted() => GradientModifier = _gradientModifier;
}

/// <summary>The flash of a shot that strikes a force field; it fills the life time of its pooled object.</summary>
public sealed class ForceFieldImpactEffect : Component
{
    [Authored] internal Renderer[] _renderers = [];
    [Authored] internal WaitAndDisable _waitAndDisable = null!;
    [Authored] internal float _gradientInTime = 0.01f, _gradientOutTime = 0.1f;
    private float _time;

    protected override void OnEnabled()
    {
        _time = 0;
        Show(1);
    }

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        var timeLeft = _waitAndDisable.WaitTime - _time;
        Show(_time < _gradientInTime ? 1 - _time / _gradientInTime : timeLeft < _gradientOutTime ? 1 - timeLeft / _gradientOutTime : 0);
    }

    private void Show(float gradient)
    {
        foreach (var renderer in _renderers) renderer.SetFloat(ForceFieldEffect.GradientMaterialProperty, Maths.Clamp01(gradient));
    }
}
