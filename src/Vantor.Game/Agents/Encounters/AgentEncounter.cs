using Vantor.Damage;

namespace Vantor.Agents;

/// <summary>An encounter is never <see cref="Paused"/> itself: a pause only stops its timers.</summary>
public enum EncounterStatus { NotTriggered, Paused, TimedOut, Triggered, Ended }

/// <summary>One timed meeting of the player and an agent, from the moment its activation condition lets it go until its death.</summary>
public sealed class AgentEncounter
{
    /// <summary>While this variable of the agent's blackboard is true, the encounter's time stands still.</summary>
    public const string ENCOUNTER_PAUSED_VARIABLE = "EncounterPaused";

    private readonly MonoTimer _timeOutTimer;
    private readonly MonoTimer _targetDeathTimer = MonoTimer.Create(float.PositiveInfinity);
    private readonly MonoTimer _updateTimer = MonoTimer.Create(float.PositiveInfinity);
    private bool _lastFramePauseStatus;

    public AgentEncounter(NewAgent agent, float encounterTime)
    {
        Agent = agent;
        _timeOutTimer = MonoTimer.Create(encounterTime);
        _timeOutTimer.OnFinish += OnTargetTimeout;
        _updateTimer.OnTick += PollPause;
        agent.OnAgentDeath.AddOnce(OnTargetDeath);
        agent.Get<AgentActivationCondition>()?.OnActivated.AddOnce(OnTargetActivated);
    }

    public event EventHandler<AgentDeathEventData>? OnAgentDeath;

    /// <summary>Once: with 0 at the time-out, or with what a kill before it is worth.</summary>
    public event EventHandler<ScoreData>? OnScore;

    public event EventHandler? OnStatusChanged;

    public NewAgent Agent { get; }

    public EncounterStatus Status
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStatusChanged?.Invoke(this, EventArgs.Empty);
        }
    }

    private void OnTargetActivated()
    {
        if (Status == EncounterStatus.Ended) return;
        Status = EncounterStatus.Triggered;
        _updateTimer.Activate();
        RunClocks(true);
    }

    private void PollPause()
    {
        var isPaused = Agent.BlackBoard.IsAlive() && Agent.BlackBoard.Get<bool>(ENCOUNTER_PAUSED_VARIABLE);
        if (isPaused != _lastFramePauseStatus) RunClocks(!isPaused);
        _lastFramePauseStatus = isPaused;
    }

    private void RunClocks(bool areRunning)
    {
        Switch(_targetDeathTimer);
        if (Status != EncounterStatus.TimedOut) Switch(_timeOutTimer);

        void Switch(MonoTimer timer)
        {
            if (areRunning) timer.Activate();
            else timer.Pause();
        }
    }

    private void OnTargetTimeout()
    {
        OnScore?.Invoke(this, new ScoreData(0));
        Status = EncounterStatus.TimedOut;
    }

    private void OnTargetDeath(DamageInfo damage)
    {
        _updateTimer.Pause();
        RunClocks(false);
        OnAgentDeath?.Invoke(this, new AgentDeathEventData(damage, _targetDeathTimer.CurrentTime));
        if (Status != EncounterStatus.TimedOut)
            OnScore?.Invoke(this, new ScoreData(Utils.CalculateScoreFromKillTime(_timeOutTimer.CurrentTime, _timeOutTimer.TimeLimit)));
        Status = EncounterStatus.Ended;
    }

    /// <param name="KillTime">Seconds since the activation.</param>
    public sealed record AgentDeathEventData(DamageInfo DamageInfo, float KillTime);

    public sealed record ScoreData(float Score);
}
