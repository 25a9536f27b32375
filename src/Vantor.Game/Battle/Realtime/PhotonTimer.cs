/*
 * Runs a countdown without sending ticks: StartTimer writes one end time into the room, and each
 * client works out the rest from the server's clock. Initialize has to come first, as it sets the
 * property's name and subscribes to room changes. The property's callback raises TimerStarted,
 * then OnUpdate raises Tick in each frame and TimerEnded when the time is up.
 */
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

/// <summary>A countdown that all clients of a room share: its end is a room property, on the service's clock.</summary>
public sealed class PhotonTimer : Component
{
    public const string TIMER_END_SUFFIX = BattleProtocol.TimerEndSuffix;

    private PhotonRoomCallBackListener? _roomCallBackListener;
    private string _timerEndProperty = TIMER_END_SUFFIX;
    private bool _initialized, _runningLastFrame;

    public event Action? TimerStarted;
    public event Action? TimerEnded;

    /// <summary>In each frame, with the seconds that are left.</summary>
    public event Action<double>? Tick;

    /// <summary>In seconds; -1 while there is no end time.</summary>
    public double TimeRemaining => EndTime is { } end ? Math.Max(unchecked(end - RealtimeClient.Current.ServerTimestamp) / 1000.0, 0) : -1;

    public bool IsRunning => TimeRemaining > 0;

    /// <summary>
    /// Null outside a room, and also when the property is missing or not an int.
    /// </summary>
    internal int? EndTime => RealtimeClient.Current.CurrentRoom?.Properties.GetValueOrDefault(_timerEndProperty) as int?;

    public void Initialize(string name)
    {
        _timerEndProperty = name + TIMER_END_SUFFIX;
        // A second call only changes the name; another listener would raise the events twice.
        if (!_initialized) (_roomCallBackListener = new()).RoomPropertiesUpdated += OnRoomPropertiesUpdated;
        _initialized = true;
    }

    public void StartTimer(double duration)
    {
        if (!_initialized) throw new InvalidOperationException("The timer needs to be initialized before it can be started!");
        if (duration < 0) throw new ArgumentOutOfRangeException(nameof(duration), "Duration cannot be less than zero!");
        var client = RealtimeClient.Current;
        if (!client.InRoom) throw new InvalidOperationException("Can't start a timer when not in a room!");
        // Milliseconds that may wrap past int.MaxValue: 2147483000 plus 2.5 seconds is stored as
        // -2147481796, and the unchecked subtraction in TimeRemaining still gives 2500.
        client.SetRoomProperty(_timerEndProperty, unchecked((int)(long)(client.ServerTimestamp + duration * 1000)));
    }

    protected override void OnUpdate()
    {
        var (remaining, wasRunning) = (TimeRemaining, _runningLastFrame);
        _runningLastFrame = remaining > 0;
        // Leaving the room in mid-countdown makes the remaining time -1, so that raises TimerEnded
        // too.
        if (_runningLastFrame) Tick?.Invoke(remaining);
        else if (wasRunning) TimerEnded?.Invoke();
    }

    protected override void OnDestroyed() => _roomCallBackListener?.Dispose();

    private void OnRoomPropertiesUpdated(Properties changes)
    {
        if (!changes.ContainsKey(_timerEndProperty)) return;
        TimerStarted?.Invoke();
        // Setting the flag here keeps OnUpdate from telling the end again: a duration of 0 raises
        // TimerStarted and TimerEnded right here.
        _runningLastFrame = IsRunning;
        if (!_runningLastFrame) TimerEnded?.Invoke();
    }
}
