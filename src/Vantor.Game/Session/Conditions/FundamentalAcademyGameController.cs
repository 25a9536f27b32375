/*
 * Connects a ConditionChecker, taken from the same object or added to it, to the course of the
 * session: it is initialised before the countdown and started after it, and its event ends play.
 */
using Vantor.Session;

namespace Vantor.Scripts.Controllers;

/// <summary>A session that a <see cref="ConditionChecker"/> ends. Its statistics stand still from then on.</summary>
public class FundamentalAcademyGameController : ConditionEndedGameController
{
    private ConditionChecker _conditionChecker = null!;

    /// <summary>Play is over.</summary>
    public void InvokeEndGame()
    {
        // The checker can raise this again when a further condition is met, for instance if any
        // one is enough, so the first time ends the subscription.
        _conditionChecker.OnRequiredConditionsMet -= InvokeEndGame;
        EndPlay();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _conditionChecker = Object.Get<ConditionChecker>() ?? Object.Add<ConditionChecker>();
    }

    protected override void InitializeConditions() => _conditionChecker.Initialize();

    protected override void StartChecking()
    {
        _conditionChecker.OnRequiredConditionsMet += InvokeEndGame;
        _conditionChecker.StartChecking();
    }

    protected override void OnPlayEnded() => CleanUpStats();
}
