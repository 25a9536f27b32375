/*
 * Drives the dissolve value of the renderers below it over time, then switches the object off.
 * Activate, or a direct StartDissolve, sets the clock to zero; OnUpdate advances it and reports
 * the end through OnDissolved and then Done.
 */
namespace Vantor.Targets;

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
    /// The maximum value means idle, and OnUpdate then does nothing.
    /// </summary>
    private float _time = float.MaxValue;

    /// <summary>Raised once it has dissolved and switched its object off; its listeners go with it.</summary>
    public Signal OnDissolved { get; } = new();

    protected override void CopyFrom(DummyEffect source)
    {
        var other = (DummyEffectDissolve)source;
        (_invert, _dissolveDelay, _dissolveTime, _dissolveRange) = (other._invert, other._dissolveDelay, other._dissolveTime, other._dissolveRange);
    }

    public override void Activate()
    {
        StartDissolve();
        if (_renderers.Count == 0) Log.Error($"{this} finds no renderer to dissolve.");
    }

    public void StartDissolve()
    {
        _time = 0;
        Object.SetActive(true);
        _renderers.Clear();
        Object.GetAllInChildren(_renderers, includeInactive: true);
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (_time == float.MaxValue) return;
        _time += Time.Delta;
        // With a delay of 0.2 and a time of 0.5, the share at 0.45 seconds is 0.5; during the
        // delay it is negative. A time of zero jumps from 0 to 1 when the delay is over, without
        // dividing.
        var share = _dissolveTime > 0 ? (_time - _dissolveDelay) / _dissolveTime : _time >= _dissolveDelay ? 1 : 0;
        Show(share);
        if (share < 1) return;
        // Idle before the signals are raised, so a listener that starts a new dissolve does not
        // have its clock overwritten.
        _time = float.MaxValue;
        // Off before Done, because Dummy counts effects on an inactive object as ended and can
        // then release the copy.
        Object.SetActive(false);
        OnDissolved.Raise();
        OnDissolved.RemoveAll();
        Done();
    }

    private void Show(float share)
    {
        var value = Maths.Lerp(_dissolveRange.X, _dissolveRange.Y, _invert ? 1 - Maths.Clamp01(share) : share);
        foreach (var renderer in _renderers) renderer.SetFloat(DissolveMaterialProperty, value);
    }
}
