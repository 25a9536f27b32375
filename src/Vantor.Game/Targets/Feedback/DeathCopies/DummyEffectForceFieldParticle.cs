/*
 * Sweeps the force field's gradient from 1 down to 0 and back within _time, then reports Done and
 * leaves the object active.
 */
namespace Vantor.Targets;

/// <summary>A force field flashes around the copy.</summary>
public sealed class DummyEffectForceFieldParticle : DummyEffect
{
    [Authored] internal float _time = 0.1f;
    private readonly List<Renderer> _renderers = [];
    private float _elapsed = float.MaxValue;

    protected override void CopyFrom(DummyEffect source) => _time = ((DummyEffectForceFieldParticle)source)._time;

    public override void Activate()
    {
        // Gathered on the first run and kept for later lives of the pooled copy.
        if (_renderers.Count == 0) Object.GetAllInChildren(_renderers, includeInactive: true);
        _elapsed = 0;
        Show(1);
    }

    protected override void OnUpdate()
    {
        if (_elapsed == float.MaxValue) return;
        _elapsed += Time.Delta;
        // With _time 0.1 the gradient is 0.5 at 0.025 seconds, 0 at 0.05 and 1 at 0.1. A late
        // frame overshoots 1, which Show clamps.
        Show(Math.Abs(1 - 2 * _elapsed / _time));
        if (_elapsed < _time) return;
        _elapsed = float.MaxValue;
        Show(1);
        Done();
    }

    private void Show(float gradient)
    {
        foreach (var renderer in _renderers) renderer.SetFloat(ForceFieldEffect.GradientMaterialProperty, Maths.Clamp01(gradient));
    }
}
