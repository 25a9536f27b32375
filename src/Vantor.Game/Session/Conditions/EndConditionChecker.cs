/*
 * Defines the contract of an end condition and the component that weighs a list of them. The
 * checker subscribes to its conditions at creation; an owner then calls Initialize to show them
 * and StartChecking to let them count. Each report makes the checker count the reached conditions
 * afresh and compare that with the number required.
 */
namespace Vantor.Session;

/// <summary>One thing that may end a session.</summary>
public interface IEndCondition : IDisposable
{
    event Action? OnEndConditionReached;

    /// <summary>Once reached, it stays so.</summary>
    bool EndConditionReached { get; }

    /// <summary>Shows the condition, before the countdown.</summary>
    void Initialize();

    void StartChecking();
}

public enum EndConditionsRequired
{
    All,
    Any,
    Custom,
}

/// <summary>Watches a list of conditions and reports whenever one more is reached and enough of them are.</summary>
public sealed class EndConditionChecker : Component
{
    [Authored] internal bool _startOnCreation;
    [Authored] internal EndConditionsRequired _endConditionsRequired;
    [Authored] internal int _customEndConditionsRequired;
    [Authored] internal List<IEndCondition> _endConditions = [];

    public event Action? OnEndConditionsComplete;

    public void Initialize()
    {
        foreach (var condition in _endConditions) condition.Initialize();
    }

    public void StartChecking()
    {
        foreach (var condition in _endConditions) condition.StartChecking();
    }

    protected override void OnCreated()
    {
        foreach (var condition in _endConditions) condition.OnEndConditionReached += OnConditionReached;
        if (_startOnCreation) StartChecking();
    }

    protected override void OnDestroyed()
    {
        foreach (var condition in _endConditions) condition.Dispose();
    }

    private void OnConditionReached()
    {
        // Counts flags instead of reports, so a condition that reports repeatedly still counts
        // once. With Custom and 2 required of 3, the first condition's repeats leave this at 1
        // until another is reached.
        var reached = _endConditions.Count(static condition => condition.EndConditionReached);
        var required = _endConditionsRequired switch
        {
            EndConditionsRequired.All => _endConditions.Count,
            EndConditionsRequired.Any => 1,
            EndConditionsRequired.Custom => _customEndConditionsRequired,
            _ => throw new ArgumentOutOfRangeException(nameof(_endConditionsRequired), _endConditionsRequired, null),
        };
        // Raised again by every later report while enough are reached, so a listener that wants it
        // once must unsubscribe.
        if (reached >= required) OnEndConditionsComplete?.Invoke();
    }
}
