namespace Vantor.Session;

/// <summary>
/// Base of the sessions that conditions end. The first shot starts them; the countdown's end and the end of play are
/// announced, and a second later the session is over.
/// </summary>
public abstract class ConditionEndedGameController : GameController
{
    private bool _hasEnded;

    protected override void OnStarted()
    {
        base.OnStarted();
        StartAtFirstShot();
    }

    protected override void StartGame()
    {
        base.StartGame();
        InitializeConditions();
        StartCountdown(CountdownInSeconds);
        this.InvokeDelayed(OnCountdownEnded, CountdownInSeconds);
    }

    protected abstract void InitializeConditions();

    /// <summary>The countdown is over and play begins.</summary>
    protected abstract void StartChecking();

    /// <summary>Play is over; the session ends a second later.</summary>
    protected virtual void OnPlayEnded()
    {
    }

    protected void EndPlay()
    {
        if (_hasEnded) return;
        _hasEnded = true;
        Bus.Send(EventNames.ON_END_CONDITION, true);
        OnPlayEnded();
        this.InvokeDelayed(() => EndGame(true), 1);
    }

    private void OnCountdownEnded()
    {
        Bus.Send(EventNames.ON_END_START_COOLDOWN, true);
        StartChecking();
    }
}
