namespace Vantor.Agents;

/// <summary>Keeps the agent beside it frozen until a rule holds, then lets it go, once.</summary>
public abstract class AgentActivationCondition : Component
{
    protected IAgent _agent = null!;

    [field: Authored] public AgentActivatedEvent OnActivated { get; } = new();

    /// <summary>Switches all behaviour trees of the agent.</summary>
    public void SetBehaviourEnabled(bool enabled)
    {
        foreach (var owner in Object.Components.OfType<GraphOwner>()) owner.Enabled = enabled;
    }

    protected abstract void Setup();

    protected abstract bool CanAgentBeActivated();

    protected abstract void ActivateAgent();

    protected override void OnCreated() => _agent = Get<IAgent>() ?? throw new InvalidOperationException($"{this} needs an agent beside it.");

    protected override void OnStarted() => Setup();

    protected override void OnUpdate()
    {
        if (!CanAgentBeActivated()) return;
        ActivateAgent();
        OnActivated.Raise();
        Enabled = false;
    }
}

/// <summary>A condition that looks out for the player through a camera of its own, which draws nothing.</summary>
public abstract class PlayerSightCondition : AgentActivationCondition
{
    [Authored] internal int _environmentLayerMask; // what blocks the sight
    [Authored] internal Camera? _camera;
    protected RaycastRectangle _playerRectangle = null!;

    protected bool SeesPlayer => RaycastRectangle.VisibleFromCamera(_playerRectangle, _camera!, _environmentLayerMask);

    /// <summary>Freezes the agent, and finds what it takes to watch; where something is missing, the agent stays frozen.</summary>
    protected void BeginWaiting(bool isVisible)
    {
        _agent.AgentTransform.Object.SetActive(true);
        if (_agent.View.OrNone() is { } view) view.Visible = isVisible;
        SetBehaviourEnabled(false);

        if (Scenes.FindByTag(Tags.Player) is not { } player) GiveUp("Couldn't find player!");
        else if (!player.TryGet(out _playerRectangle!)) GiveUp("Couldn't get player component!");
        else if (!_camera.IsAlive()) GiveUp("Camera cannot be null!");
    }

    private void GiveUp(string reason)
    {
        Log.Error(reason);
        Enabled = false;
    }
}

/// <summary>The agent stands in plain view, and comes alive as soon as it can see any part of the player.</summary>
public sealed class ForwardSpawnCondition : PlayerSightCondition
{
    protected override void Setup() => BeginWaiting(isVisible: true);

    protected override bool CanAgentBeActivated()
    {
        _camera!.Transform.LookAt((_playerRectangle.Top.Position + _playerRectangle.Bottom.Position) / 2);
        return SeesPlayer;
    }

    protected override void ActivateAgent() => SetBehaviourEnabled(true);
}

/// <summary>
/// An ambush: the agent waits unseen, and appears when the player is before it at the right distance and no other encounter runs
/// or has only just ended.
/// </summary>
public sealed class BackwardSpawnCondition : PlayerSightCondition
{
    /// <summary>The band of distances is at least so deep.</summary>
    private const float LeastBand = 1;

    [Authored] internal float _minActivationDistance, _maxActivationDistance;
    [Authored] internal float _minActivationDelay = 0.25f, _maxActivationDelay = 0.75f; // seconds after another encounter
    private EncounterManager? _encounters;
    private float _actualMinActivationDistance, _activationDelay;
    private double _lastEncounterTime = double.NegativeInfinity;

    public bool EncounterActive => _encounters.IsAlive() && (_encounters.EncounterActive || Time.Now - _lastEncounterTime < _activationDelay);

    protected override void Setup()
    {
        var farthest = _maxActivationDistance - LeastBand;
        _actualMinActivationDistance = MathF.Min(GameRandom.Range(_minActivationDistance, farthest), farthest);
        _activationDelay = GameRandom.Range(_minActivationDelay, _maxActivationDelay);
        _encounters = EncounterManager.Instance;
        BeginWaiting(isVisible: false);
    }

    protected override bool CanAgentBeActivated()
    {
        var distance = Vector3.Distance(_playerRectangle.Transform.Position, Transform.Position);
        return distance >= _actualMinActivationDistance && distance < _maxActivationDistance && !EncounterActive && SeesPlayer;
    }

    protected override void ActivateAgent()
    {
        if (_agent.View.OrNone() is { } view) view.Visible = true;
        SetBehaviourEnabled(true);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_encounters.IsAlive() && _encounters.EncounterActive) _lastEncounterTime = Time.Now;
    }
}
