namespace Vantor.Foundation;

/// <summary>The beginning or the end of an animation state that is told over the bus.</summary>
public readonly record struct AnimationStateEventSettings(string EventName)
{
    public static implicit operator AnimationStateEventSettings(string eventName) => new(eventName);
}

/// <summary>A moment of an animation state that is told over the bus.</summary>
/// <param name="Time">Seconds into the state's clip.</param>
/// <param name="Repeat">Once in every loop, not only once for each stay in the state.</param>
public readonly record struct TimedAnimationStateEventSettings(string EventName, float Time, bool Repeat = false);

/// <summary>The payload of such an event. Animators have one layer.</summary>
public readonly record struct AnimationStateEventInfo(Animator Animator, StateInfo StateInfo, int LayerIndex = 0);

/// <summary>Tells over the bus when an animation state begins, when it ends and when moments in between have come.</summary>
public sealed class AnimationStateEventTrigger : StateBehaviour
{
    private readonly List<(TimedAnimationStateEventSettings Settings, int LoopCount)> _activeOnStateUpdateEvents = [];

    public IReadOnlyList<AnimationStateEventSettings> OnStateEnterEvents { get; init; } = [];
    public IReadOnlyList<AnimationStateEventSettings> OnStateExitEvents { get; init; } = [];
    public IReadOnlyList<TimedAnimationStateEventSettings> OnStateUpdateEvents { get; init; } = [];

    protected override void OnEnter(Animator animator, in StateInfo state)
    {
        foreach (var settings in OnStateUpdateEvents)
            _activeOnStateUpdateEvents.Add((settings, 0));
        SendAll(OnStateEnterEvents, animator, state);
    }

    protected override void OnUpdate(Animator animator, in StateInfo state)
    {
        var loops = (int)state.Time;
        var time = (state.Time - loops) * state.Length;
        for (var i = _activeOnStateUpdateEvents.Count - 1; i >= 0; i--)
        {
            var (settings, count) = _activeOnStateUpdateEvents[i];
            if (loops < count || time <= settings.Time)
                continue;

            // Settled before the event is sent: whoever hears it may send the animator elsewhere.
            if (settings.Repeat)
                _activeOnStateUpdateEvents[i] = (settings, count + 1);
            else
                _activeOnStateUpdateEvents.RemoveAt(i);
            Bus.Send(settings.EventName, new AnimationStateEventInfo(animator, state));
            i = Math.Min(i, _activeOnStateUpdateEvents.Count);
        }
    }

    protected override void OnExit(Animator animator, in StateInfo state)
    {
        _activeOnStateUpdateEvents.Clear();
        SendAll(OnStateExitEvents, animator, state);
    }

    private static void SendAll(IReadOnlyList<AnimationStateEventSettings> events, Animator animator, in StateInfo state)
    {
        foreach (var settings in events)
            Bus.Send(settings.EventName, new AnimationStateEventInfo(animator, state));
    }
}
