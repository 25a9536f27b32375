/*
 * Initialize arms the timer, either at once or by listening for the first hit, and OnUpdate then
 * runs down the delay, compares the time alive with the limit and kills once. The time comes from
 * the killable itself if it tracks one, else from a count kept here. Disarm undoes both ways of
 * arming and runs before each new one.
 */
using Vantor.Damage;

namespace Vantor.Game;

/// <summary>Kills its object after a life time, counted from the spawn or from the first hit.</summary>
public sealed class AutoKillAfterSeconds : Component
{
    public enum StartMode { OnStart, OnHit }

    [Authored] internal float _delay; // seconds before the life time counts
    [Authored] internal float _timeUntilKill;
    [Authored] internal StartMode _startMode;
    [Authored] internal bool _autoStart;
    private Damageable? _damageable;
    private IKillable? _killable;
    private ITimeAliveTracker? _timeAliveTracker;
    private float _timeAlive;
    private float _delayLeft;
    private bool _isCounting;

    public float TimeUntilKill => _timeUntilKill;
    public float TimeAlive => _timeAliveTracker?.TimeAlive ?? _timeAlive;

    protected override void OnCreated()
    {
        _damageable = Get<Damageable>();
        _killable = Get<IKillable>();
        _timeAliveTracker = _killable as ITimeAliveTracker;
        // OnUpdate relies on this when it calls Kill without a check.
        if (!_damageable.IsAlive() || !_killable.IsAlive()) Enabled = false;
    }

    protected override void OnStarted()
    {
        if (_autoStart) Initialize(_timeUntilKill, _startMode, _delay);
    }

    /// <summary>
    /// Nothing here arms it again on enabling, so Initialize has to be called for another life.
    /// </summary>
    protected override void OnDisabled() => Disarm();

    protected override void OnUpdate()
    {
        if (!_isCounting) return;
        // On the own clock, a delay of 1 and a limit of 3 kill about 4 seconds after the countdown
        // starts. With a tracker the delay only holds back the comparison.
        if (_delayLeft > 0)
        {
            _delayLeft -= Time.Delta;
            return;
        }
        if (_timeAliveTracker is null) _timeAlive += Time.Delta;
        if (TimeAlive < _timeUntilKill) return;
        // Cleared before the kill, so that an Initialize called in response to it stays armed.
        _isCounting = false;
        _killable!.Kill();
    }

    /// <summary>Arms it anew; without a life time the former one stays.</summary>
    public void Initialize(float? timeUntilKill, StartMode startMode, float delay)
    {
        // Whatever an earlier life left behind would count on the same clock.
        Disarm();
        _delay = delay;
        _startMode = startMode;
        _timeAlive = 0;
        _timeUntilKill = timeUntilKill ?? _timeUntilKill;
        switch (startMode)
        {
            case StartMode.OnStart:
                StartCountdown();
                break;
            case StartMode.OnHit:
                if (!_damageable.IsAlive()) return;
                _damageable.OnDamageReceived.Add(OnFirstHit);
                // A hit that the damageable ignores starts the countdown too.
                _damageable.DamageIgnored.Add(OnFirstHit);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(startMode), startMode, "AutoKillAfterSeconds");
        }
    }

    private void OnFirstHit(DamageInfo damage)
    {
        // Stops listening, or each further hit would restart the delay.
        Disarm();
        StartCountdown();
    }

    private void StartCountdown()
    {
        _delayLeft = _delay;
        _isCounting = true;
    }

    private void Disarm()
    {
        _isCounting = false;
        if (!_damageable.IsAlive()) return;
        _damageable.OnDamageReceived.Remove(OnFirstHit);
        _damageable.DamageIgnored.Remove(OnFirstHit);
    }
}
