namespace Vantor.Session;

/// <summary>
/// Watches a list of conditions that each shut themselves down once met. It can start by itself, so that a scene may use
/// one without a session controller.
/// </summary>
public sealed class ConditionChecker : Component
{
    [Authored] internal readonly Signal _onAnyConditionMet = new();
    [Authored] internal readonly Signal _onRequiredConditionsMet = new();
    [Authored] internal StartOn _startOn = StartOn.External;
    [Authored] internal GameEvent? _startOnEvent;
    [Authored] internal Required _conditionsRequired;
    [Authored] internal int _customAmountRequired;
    [Authored] internal List<ConditionBase> _conditions = [];
    private bool _hasStartedItself;

    public enum StartOn
    {
        AtCreation,
        WhenEnabled,
        AtSceneStart,

        /// <summary>An owner initialises the checker, the event starts it.</summary>
        GameEvent,

        /// <summary>An owner initialises and starts the checker.</summary>
        External,
    }

    public enum Required
    {
        All,
        Any,
        Custom,
        None,
    }

    public event Action? OnRequiredConditionsMet;

    public void Initialize()
    {
        if (_startOn == StartOn.GameEvent) _startOnEvent?.RegisterListener(OnStartEvent);
        foreach (var condition in _conditions)
        {
            condition.OnConditionMet += OnConditionMet;
            condition.Initialize();
        }
    }

    public void StartChecking()
    {
        foreach (var condition in _conditions) condition.StartChecking();
    }

    protected override void OnCreated() => StartAt(StartOn.AtCreation);

    protected override void OnEnabled() => StartAt(StartOn.WhenEnabled);

    protected override void OnStarted() => StartAt(StartOn.AtSceneStart);

    protected override void OnDestroyed()
    {
        _startOnEvent?.UnregisterListener(OnStartEvent);
        foreach (var condition in _conditions)
        {
            condition.OnConditionMet -= OnConditionMet;
            condition.StopChecking();
        }
    }

    private void StartAt(StartOn moment)
    {
        // It is enabled anew whenever its object is; the conditions begin once.
        if (moment != _startOn || _hasStartedItself) return;
        _hasStartedItself = true;
        Initialize();
        StartChecking();
    }

    private void OnStartEvent()
    {
        _startOnEvent?.UnregisterListener(OnStartEvent);
        StartChecking();
    }

    private void OnConditionMet()
    {
        _onAnyConditionMet.Raise();
        var met = _conditions.Count(static condition => condition.ConditionMet);
        var isEnough = _conditionsRequired switch
        {
            Required.All => met == _conditions.Count,
            Required.Any => met > 0,
            Required.Custom => met >= _customAmountRequired,
            Required.None => met == 0,
            _ => throw new ArgumentOutOfRangeException(nameof(_conditionsRequired), _conditionsRequired, null),
        };
        if (!isEnough) return;
        OnRequiredConditionsMet?.Invoke();
        _onRequiredConditionsMet.Raise();
    }
}
