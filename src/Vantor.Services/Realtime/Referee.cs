using System.Numerics;

namespace Vantor.Services;

/// <summary>
/// Follows a battle from the moment its room is full: lets each call pass only in its turn, and decides who has won.
/// Whether a reported score was really shot it cannot know.
/// </summary>
internal sealed class Referee(string battleId, Seat first, Seat second, DateTime start)
{
    // For each step before the level, counted from the one before: so nobody can use up the other's time.
    private static readonly TimeSpan TimeToAnswer = TimeSpan.FromSeconds(30), TimeToLoad = TimeSpan.FromSeconds(90);

    // For the master to call the end, before the referee does it.
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(2);

    private readonly Vector2[] _modes = BattleProtocol.CommonModes([first.Properties, second.Properties]);
    private Stage _stage;
    private bool _hasRerolled;
    private DateTime _lastStep = start;
    private DateTime? _endsAt;

    private enum Stage
    {
        Matched,
        Drawing,
        Selected,
        Loading,
        Playing,
        Over,
    }

    public BattleOutcome? Outcome { get; private set; }

    /// <summary>When the time of the slower player is up; none until one has finished.</summary>
    public DateTime? TimerEnd { get; private set; }

    public bool IsPlaying => _stage == Stage.Playing;

    /// <summary>When the room has to step in: to call the end of a battle that is being played, else to put out who holds it up.</summary>
    public DateTime? Deadline => _stage switch
    {
        Stage.Over => null,
        Stage.Playing => _endsAt + Grace,
        Stage.Loading when !first.HasLoaded || !second.HasLoaded => _lastStep + TimeToLoad,
        _ => _lastStep + TimeToAnswer,
    };

    /// <summary>Whom a match that isn't in its level yet is waiting for; none when it is waiting for both.</summary>
    public Seat? Awaited => _stage switch
    {
        Stage.Selected => AwaitedOf(first.IsReady, second.IsReady),
        Stage.Loading => AwaitedOf(first.HasLoaded, second.HasLoaded),
        _ => first,
    };

    public bool TakesScore(Seat seat, DateTime now) => IsPlaying && !seat.HasFinished && !(now >= _endsAt);

    /// <summary>Whether the call may pass now. One that does is taken into account.</summary>
    public bool Admit(Seat sender, ClientMessage.Invoke message, DateTime now)
    {
        if (!Follow(sender, message, now)) return false;
        // All other calls pass once in their stage, so they can't be repeated to gain time.
        if (message.Call.Name != BattleCalls.RequestRerollResponseRPC) _lastStep = now;
        return true;
    }

    /// <summary>False when it comes too late, or before there is a level to surrender in.</summary>
    public bool Surrender(Seat seat, DateTime now)
    {
        if (!IsPlaying || Outcome is not null) return false;
        Decide(seat, isForfeit: true);
        _endsAt = now;
        return true;
    }

    /// <summary>Who goes loses.</summary>
    public void Leave(Seat seat)
    {
        if (_stage != Stage.Over) Decide(seat, isForfeit: true);
        Enter(Stage.Over);
    }

    private bool Follow(Seat sender, ClientMessage.Invoke message, DateTime now)
    {
        switch (message.Call.Name, _stage)
        {
            case (BattleCalls.OnMatchMakingFinished, Stage.Matched):
                return Enter(Stage.Drawing);
            case (BattleCalls.SelectMode, Stage.Drawing) when message.Call.Arguments is [Vector2 mode, >= 0 and < BattleProtocol.Difficulties] && _modes.Contains(mode):
                first.IsReady = second.IsReady = false;
                return Enter(Stage.Selected);
            case (BattleCalls.ReadyForGameStartRPC, Stage.Selected) when !sender.IsReady:
                return sender.IsReady = true;
            case (BattleCalls.RequestRerollRPC, Stage.Drawing or Stage.Selected or Stage.Loading) when !sender.WantsReroll:
                return sender.WantsReroll = true;
            case (BattleCalls.RequestRerollResponseRPC, _):
                return (message.Actor == first.Actor ? first : second).WantsReroll;
            case (BattleCalls.RerollStartedRPC, Stage.Selected) when !_hasRerolled && (first.WantsReroll || second.WantsReroll):
                _hasRerolled = true;
                return Enter(Stage.Drawing);
            case (BattleCalls.StartSceneLoad, Stage.Selected) when first.IsReady && second.IsReady:
                return Enter(Stage.Loading);
            case (BattleCalls.OnPlayerFinishedLoadingLevel, Stage.Loading) when !sender.HasLoaded:
                return sender.HasLoaded = true;
            case (BattleCalls.ActivateLevelRPC, Stage.Loading) when first.HasLoaded && second.HasLoaded:
                return Enter(Stage.Playing);
            case (BattleCalls.EndGameRPC, Stage.Playing):
                return true;
            case (BattleCalls.OnPlayerGameEnded, Stage.Playing) when !sender.HasFinished && Outcome is null:
                sender.HasFinished = true;
                TimerEnd ??= now.AddSeconds(BattleProtocol.EndOfGameSeconds);
                _endsAt = first.HasFinished && second.HasFinished ? now : TimerEnd;
                return true;
            case (BattleCalls.GoToEndScreen, Stage.Playing) when now >= _endsAt:
                Decide(first.Score == second.Score ? null : first.Score < second.Score ? first : second, isForfeit: false);
                return Enter(Stage.Over);
            default:
                return false;
        }
    }

    // When both have done their part, the next call is the master's.
    private Seat? AwaitedOf(bool isFirstDone, bool isSecondDone) => isSecondDone ? first : isFirstDone ? second : null;

    private void Decide(Seat? loser, bool isForfeit) => Outcome ??= new BattleOutcome(
        battleId, first.Player, second.Player, loser is null ? BattleResult.Draw : loser == first ? BattleResult.Defeat : BattleResult.Victory, isForfeit);

    private bool Enter(Stage stage)
    {
        _stage = stage;
        return true;
    }
}
