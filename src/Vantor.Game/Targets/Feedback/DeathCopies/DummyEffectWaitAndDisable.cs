namespace Vantor.Targets;

/// <summary>The copy stays for as long as the source's timer says, and is then switched off.</summary>
public sealed class DummyEffectWaitAndDisable : DummyEffect
{
    [Authored] internal WaitAndDisable? _waitAndDisable; // none: the one beside it, or a new one
    [Authored] internal float _waitTime = 3;

    /// <summary>The timer must not run on the source, which it would switch off alive.</summary>
    protected override void Validate()
    {
        if (!_waitAndDisable.IsAlive() && !TryGet(out _waitAndDisable)) return;
        _waitAndDisable.Enabled = false;
        _waitTime = _waitAndDisable.WaitTime;
    }

    protected override void CopyFrom(DummyEffect source)
    {
        var other = (DummyEffectWaitAndDisable)source;
        _waitTime = other._waitAndDisable.IsAlive() ? other._waitAndDisable.WaitTime : other._waitTime;
    }

    public override void Activate()
    {
        if (!_waitAndDisable.IsAlive()) _waitAndDisable = Get<WaitAndDisable>() ?? Object.Add<WaitAndDisable>();
        _waitAndDisable.Enabled = false;
        _waitAndDisable.WaitTime = _waitTime;
        _waitAndDisable.Enabled = true;
        _waitAndDisable.OnDisabled.Remove(IsEffectDone);
        _waitAndDisable.OnDisabled.Add(IsEffectDone);
    }

    public void IsEffectDone()
    {
        _waitAndDisable.OrNone()?.OnDisabled.Remove(IsEffectDone);
        Done();
    }
}
