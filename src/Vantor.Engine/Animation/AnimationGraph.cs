namespace Vantor.Engine;

/// <summary>
/// An animator's state machine: its parameters, its states and the transitions between them. The first state is where it
/// starts.
/// </summary>
public sealed class AnimationGraph : IAsset
{
    private readonly Dictionary<string, ParameterKind> _parameters = [];
    private readonly List<State> _states = [];
    private readonly List<StateTransition> _transitions = [];

    internal enum ParameterKind { Float, Integer, Bool, Trigger }

    internal IReadOnlyDictionary<string, ParameterKind> Parameters => _parameters;
    internal List<State> States => _states;
    internal List<StateTransition> Transitions => _transitions;

    public AnimationGraph Floats(params ReadOnlySpan<string> names) => Declare(ParameterKind.Float, names);

    public AnimationGraph Integers(params ReadOnlySpan<string> names) => Declare(ParameterKind.Integer, names);

    public AnimationGraph Bools(params ReadOnlySpan<string> names) => Declare(ParameterKind.Bool, names);

    /// <summary>Parameters that stay set until they have led to another state.</summary>
    public AnimationGraph Triggers(params ReadOnlySpan<string> names) => Declare(ParameterKind.Trigger, names);

    /// <param name="behaviour">Makes, for each animator, something that hears when the state begins, goes on and ends.</param>
    public AnimationGraph Add(string state, Clip? clip = null, float speed = 1, Func<StateBehaviour>? behaviour = null)
    {
        _states.Add(new State(state, clip, speed, behaviour));
        return this;
    }

    /// <summary>Goes to a state when a trigger is set; from any state unless one is named.</summary>
    public AnimationGraph On(string trigger, string to, string? from = null, float blend = 0)
    {
        if (!_parameters.ContainsKey(trigger)) Declare(ParameterKind.Trigger, [trigger]);
        _transitions.Add(new StateTransition(from, to, blend, trigger, null, false));
        return this;
    }

    /// <summary>Goes to a state as soon as something is true of the animator.</summary>
    public AnimationGraph When(Func<Animator, bool> condition, string to, string from, float blend = 0)
    {
        _transitions.Add(new StateTransition(from, to, blend, null, condition, false));
        return this;
    }

    /// <summary>Goes on to another state when the clip of the first has ended.</summary>
    public AnimationGraph After(string state, string to, float blend = 0)
    {
        _transitions.Add(new StateTransition(state, to, blend, null, null, true));
        return this;
    }

    private AnimationGraph Declare(ParameterKind kind, ReadOnlySpan<string> names)
    {
        foreach (var name in names) _parameters[name] = kind;
        return this;
    }

    internal sealed record State(string Name, Clip? Clip, float Speed, Func<StateBehaviour>? Behaviour);

    internal sealed record StateTransition(string? From, string To, float Blend, string? Trigger, Func<Animator, bool>? Condition, bool AtEnd);
}

/// <summary>What an animator is doing at a moment.</summary>
/// <param name="Time">In lengths of the state's clip: the whole part counts the loops done.</param>
/// <param name="Length">Of the clip, in seconds.</param>
public readonly record struct StateInfo(string Name, float Time, float Length, float Speed, bool Loops);

/// <summary>Hears of one state of one animator.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, in StateInfo state) { }

    protected internal virtual void OnUpdate(Animator animator, in StateInfo state) { }

    protected internal virtual void OnExit(Animator animator, in StateInfo state) { }
}
