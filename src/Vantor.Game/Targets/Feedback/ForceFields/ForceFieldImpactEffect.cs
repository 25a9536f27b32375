namespace Vantor.Targets;

/// <summary>The flash of a shot that strikes a force field; it fills the life time of its pooled object.</summary>
public sealed class ForceFieldImpactEffect : Component
{
    [Authored] internal Renderer[] _renderers = []; // none: all below it that can fade
    [Authored] internal WaitAndDisable _waitAndDisable = null!; // none: the one beside it
    [Authored] internal float _gradientInTime = 0.01f, _gradientOutTime = 0.1f;
    private float _time;

    /// <summary>0 is fully shown, 1 unseen.</summary>
    public float GradientModifier
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            foreach (var renderer in _renderers) renderer.SetFloat(ForceFieldEffect.GradientMaterialProperty, field);
        }
    } = 1;

    protected override void Validate()
    {
        _renderers = _renderers.OrAllWith(ForceFieldEffect.GradientMaterialProperty, this);
        if (!_waitAndDisable.IsAlive()) _waitAndDisable = Get<WaitAndDisable>()!;
    }

    protected override void OnEnabled()
    {
        _time = 0;
        GradientModifier = 1;
    }

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        var timeLeft = _waitAndDisable.WaitTime - _time;
        GradientModifier = _time < _gradientInTime ? 1 - _time / _gradientInTime : timeLeft < _gradientOutTime ? 1 - timeLeft / _gradientOutTime : 0;
    }
}
