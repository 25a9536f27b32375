/*
 * Plays out what a death copy does before it goes, with one base class for the shared state and a
 * subclass for each kind. TryPrepare comes first: it clears IsDone and pulls settings from the
 * source through CopyFrom. Activate then starts the effect, OnUpdate advances those that take
 * time, and Done ends the run by raising OnDone.
 */
namespace Vantor.Targets;

/// <summary>Something that a death copy plays out before it goes.</summary>
public abstract class DummyEffect : Component
{
    public bool IsDone { get; private set; }
    public Signal OnDone { get; } = new();
    internal bool IsPrepared { get; private set; }

    /// <summary>Takes over the settings of the source's effect of the same kind; without one the effect keeps its own.</summary>
    internal bool TryPrepare(List<DummyEffect> sourceEffects)
    {
        // One source effect of whatever kind is enough to count as prepared; an empty list gives
        // false, and the timed wait then stands still.
        IsPrepared = sourceEffects.Count > 0;
        IsDone = false;
        // The types must match exactly, which is what lets each CopyFrom cast its source without a
        // check.
        if (sourceEffects.Find(effect => effect.GetType() == GetType()) is { } source) CopyFrom(source);
        return IsPrepared;
    }

    /// <summary>Starts the effect on the copy.</summary>
    public abstract void Activate();

    protected abstract void CopyFrom(DummyEffect source);

    protected void Done()
    {
        // Set before the signal goes out, so that a listener asking IsDone already sees true.
        IsDone = true;
        OnDone.Raise();
        // Listeners serve one run only and must be added again before the next, or a reused copy
        // would call the old ones as well.
        OnDone.RemoveAll();
    }
}

/// <summary>The copy dissolves.</summary>
public sealed class DummyEffectDissolve : DummyEffect
{
    private const string DissolveMaterialProperty = "_Dissolve";

    [Authored] internal bool _invert;
    [Authored] internal float _dissolveDelay;
    [Authored] internal float _dissolveTime = 0.5f;
    [Authored] internal System.Numerics.Vector2 _dissolveRange = new(0, 1);
    private readonly List<Renderer> _renderers = [];
    /// <summary>
    /// float.MaxValue means at rest; OnUpdate does nothing until StartDissolve sets it to 0.
    /// </summary>
    private float _time = float.MaxValue;

    protected override void CopyFrom(DummyEffect source)
    {
        var other = (DummyEffectDissolve)source;
        (_invert, _dissolveDelay, _dissolveTime, _dissolveRange) = (other._invert, other._dissolveDelay, other._dissolveTime, other._dissolveRange);
    }

    public override void Activate()
    {
        if (_renderers.Count == 0) Object.GetAllInChildren(_renderers, includeInactive: true);
        if (_renderers.Count == 0) Log.Error($"{this} finds no renderer to dissolve.");
        StartDissolve();
    }

    public void StartDissolve()
    {
        _time = 0;
        Object.SetActive(true);
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (_time == float.MaxValue) return;
        _time += Time.Delta;
        // Negative during the delay, then 0 to 1: with a delay of 0.2 and a time of 0.5, 0.45
        // seconds give 0.5. A time of 0 avoids the division and jumps from 0 to 1 when the delay
        // is over.
        var share = _dissolveTime > 0 ? (_time - _dissolveDelay) / _dissolveTime : _time >= _dissolveDelay ? 1 : 0;
        Show(share);
        if (share < 1) return;
        // Back to rest before Done, so a listener that starts the dissolve again is not
        // overwritten.
        _time = float.MaxValue;
        Done();
    }

    private void Show(float share)
    {
        // Inverted, the range is walked from Y to X: for (0, 1) a share of 0.25 gives 0.75.
        var value = Maths.Lerp(_dissolveRange.X, _dissolveRange.Y, _invert ? 1 - Maths.Clamp01(share) : share);
        foreach (var renderer in _renderers) renderer.SetFloat(DissolveMaterialProperty, value);
    }
}

/// <summary>The copy has the size that the target's capsule had when it died.</summary>
public sealed class DummyEffectDynamicCapsule : DummyEffect
{
    [Authored] internal DynamicCapsule? _body;

    protected override void CopyFrom(DummyEffect source)
    {
        // If either capsule is missing, the copy keeps the size it has.
        if (((DummyEffectDynamicCapsule)source)._body is not { } from || !from.IsAlive() || !_body.IsAlive()) return;
        _body.Center = from.Center;
        _body.Height = from.Height;
        _body.Radius = from.Radius;
        if (_body.BaseTransform.IsAlive() && from.BaseTransform.IsAlive()) _body.BaseTransform.Position = from.BaseTransform.Position;
    }

    /// <summary>
    /// The work was done in CopyFrom, so OnDone is raised within this call; listeners have to be
    /// added before it.
    /// </summary>
    public override void Activate() => Done();
}

/// <summary>The copy stays for a time.</summary>
public sealed class DummyEffectWaitAndDisable : DummyEffect
{
    [Authored] internal float _waitTime = 3;
    private float _timeLeft;

    protected override void CopyFrom(DummyEffect source) => _waitTime = ((DummyEffectWaitAndDisable)source)._waitTime;

    public override void Activate() => _timeLeft = _waitTime;

    protected override void OnUpdate()
    {
        if (IsDone || !IsPrepared) return;
        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0) Done();
    }
}

/// <summary>A force field flashes around the copy.</summary>
public sealed class DummyEffectForceFieldParticle : DummyEffect
{
    [Authored] internal float _time = 0.1f;
    private readonly List<Renderer> _renderers = [];
    private float _elapsed = float.MaxValue;

    protected override void CopyFrom(DummyEffect source) => _time = ((DummyEffectForceFieldParticle)source)._time;

    public override void Activate()
    {
        if (_renderers.Count == 0) Object.GetAllInChildren(_renderers, includeInactive: true);
        _elapsed = 0;
        Show(1);
    }

    protected override void OnUpdate()
    {
        if (_elapsed == float.MaxValue) return;
        _elapsed += Time.Delta;
        // Falls from 1 to 0 at half time and rises again, 0 being fully shown: with a _time of
        // 0.1, 0.025 seconds give 0.5, 0.05 give 0 and 0.075 give 0.5.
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
