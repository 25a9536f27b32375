/*
 * Counts _waitTime down from Activate and calls Done at zero; OnUpdate runs the count only after
 * TryPrepare met a non-empty source list, and only until done.
 */
namespace Vantor.Targets;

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
