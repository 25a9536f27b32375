/*
 * Drives a single Room through a battle between two players and checks what it delivers, when it
 * wants to be woken and how it ends. The script _battle is the shared backbone: tests play a slice
 * of it with Play, then send something unusual or let a deadline pass. Send hands each message to
 * the room at the time in _now and collects outcomes in _outcomes, while outcomes of Wake are read
 * from the returned step. Results are stated from the master's view. xUnit builds a new instance
 * for each case, so room, clock and outcomes start fresh.
 */
using System.Numerics;
using static Vantor.Services.BattleCalls;
using static Vantor.Services.BattleProtocol;
using static Vantor.Services.ClientMessage;

namespace Vantor.Services.Tests;

public sealed class RoomTests
{
    private const string Master = "master", Guest = "guest";

    /// <summary>
    /// The guest joins with _shared alone, so _mastersOwn is a mode that the master has and the
    /// guest lacks.
    /// </summary>
    private static readonly Vector2 _shared = new(0, 3), _mastersOwn = new(1, 3);

    /// <summary>A whole battle as honest clients fight it.</summary>
    private static readonly (string From, ClientMessage Message)[] _battle =
    [
        (Master, Make(OnMatchMakingFinished)), (Master, Make(SelectMode, _shared, 1)),
        (Guest, Make(ReadyForGameStartRPC)), (Master, Make(ReadyForGameStartRPC)), (Master, Make(StartSceneLoad, "Wall")),
        (Master, Make(OnPlayerFinishedLoadingLevel)), (Guest, Make(OnPlayerFinishedLoadingLevel)), (Master, Make(ActivateLevelRPC)),
        (Master, Set(Score, 900)), (Guest, Set(Score, 400)), (Master, Make(OnPlayerGameEnded)),
        (Guest, Set(Score, 1000)), (Guest, Make(OnPlayerGameEnded)), (Master, Make(GoToEndScreen)),
    ];

    /// <summary>
    /// After is the number of steps of _battle played before the forbidden message, so it is also
    /// the index of the step that would come next. With 6, for example, the master has loaded and
    /// the guest has not, which makes ActivateLevelRPC too early. Inserting a step into _battle
    /// shifts these numbers and those in the tests below.
    /// </summary>
    private static readonly Dictionary<string, (int After, string From, ClientMessage Message)> _forbidden = new()
    {
        ["the master's call"] = (0, Guest, Make(OnMatchMakingFinished)),
        ["an unknown call"] = (0, Master, new Invoke(new(ManagerView, "Quit"), CallTarget.AllViaServer)),
        ["a call on the wrong view"] = (0, Master, new Invoke(new(LevelView, OnMatchMakingFinished), CallTarget.AllViaServer)),
        ["a call for the other alone"] = (0, Master, Make(OnMatchMakingFinished) with { Target = CallTarget.Player, Actor = 2 }),
        ["arguments of another kind"] = (4, Master, Make(StartSceneLoad, 7)),
        ["a mode that the other lacks"] = (1, Master, Make(SelectMode, _mastersOwn, 0)),
        ["hard"] = (1, Master, Make(SelectMode, _shared, 2)),
        ["a second draw"] = (2, Master, Make(SelectMode, _shared, 0)),
        ["a reroll that nobody asked for"] = (2, Master, Make(RerollStartedRPC)),
        ["a bill for a reroll"] = (2, Master, Make(RequestRerollResponseRPC, true) with { Actor = 2 }),
        ["ready twice"] = (3, Guest, Make(ReadyForGameStartRPC)),
        ["a start before the other has loaded"] = (6, Master, Make(ActivateLevelRPC)),
        ["points before the start"] = (6, Master, Set(Score, 5000)),
        ["a rating"] = (0, Guest, Set(Rating, 3000)),
        ["other modes"] = (0, Guest, Set(AvailableModes, Array.Empty<Vector2>())),
        ["a score that overflows the lead"] = (9, Guest, Set(Score, int.MinValue)),
        ["a second load"] = (5, Master, Make(StartSceneLoad, "Wall")),
        ["a score in words"] = (9, Guest, Set(Score, "many")),
        ["a timer before anybody has finished"] = (10, Master, new SetRoomProperties(new() { [TimerEnd] = 0 })),
        ["the room's properties"] = (11, Guest, new SetRoomProperties(new() { [TimerEnd] = 0 })),
        ["an ending while ahead"] = (11, Master, Make(GoToEndScreen)),
        ["finishing twice"] = (11, Master, Make(OnPlayerGameEnded)),
        ["points after finishing"] = (12, Master, Set(Score, 5000)),
    };

    /// <summary>
    /// Outcomes are appended by Send alone, and tests use Single on them to prove that a battle is
    /// decided once.
    /// </summary>
    private readonly Room _room = new("battle");
    private readonly List<BattleOutcome> _outcomes = [];
    private DateTime _now = new(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc);

    public RoomTests()
    {
        // The order matters: the master is actor 1 and the guest actor 2, and the script's master
        // calls come from the first to join.
        _room.Join(new(1, Master, "A", 100), new() { [AvailableModes] = new[] { _mastersOwn, _shared }, [Rating] = 9000 }, _now);
        _room.Join(new(2, Guest, "B", 200), new() { [AvailableModes] = new[] { _shared } }, _now);
    }

    public static TheoryData<string> Forbidden => [.. _forbidden.Keys];

    /// <summary>
    /// An empty delivery list shows that nobody heard the message. Playing the rest of the script
    /// then shows that the state is intact, since each step must still be accepted and the battle
    /// must end as usual: 900 against 1000, a defeat for the master without forfeit. The
    /// int.MinValue case matters because 900 minus that value does not fit into an int.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forbidden))]
    public void What_a_client_may_not_say_reaches_nobody_and_changes_nothing(string what)
    {
        var (after, from, message) = _forbidden[what];
        Play(..after);
        Assert.Empty(Send(from, message));
        Play(after..);
        Assert.Equal((BattleResult.Defeat, false), _outcomes.Select(outcome => (outcome.Result, outcome.IsForfeit)).Single());
    }

    /// <summary>
    /// The master has finished with 900 against 400. It proposes the present moment as the timer's
    /// end, but the room announces its own, EndOfGameSeconds later.
    /// </summary>
    [Fact]
    public void The_last_thirty_seconds_are_the_room_s_own_and_it_ends_the_battle_when_the_master_does_not()
    {
        Play(..11);
        var end = _now.AddSeconds(EndOfGameSeconds);
        var timer = Send(Master, new SetRoomProperties(new() { [TimerEnd] = TimestampOf(_now) }))[0].Message;
        Assert.Equal(TimestampOf(end), Assert.IsType<ServiceMessage.RoomPropertiesChanged>(timer).Changes[TimerEnd]);

        _now = end;
        // A score sent exactly at the end is already too late. Had it counted, the guest would
        // have won by 1000 to 900.
        Assert.Empty(Send(Guest, Set(Score, 1000)));
        var step = _room.Wake(_room.WakeAt!.Value);
        Assert.Equal(BattleResult.Victory, step.Outcome!.Result);
        Assert.Equal([Master, Guest], step.Deliveries.Where(to => to.Message is ServiceMessage.Invoked { Call.Name: GoToEndScreen }).Select(to => to.PlayerId));
        // With the battle decided there is nothing left to wait for.
        Assert.Null(_room.WakeAt);
    }

    /// <summary>
    /// The master surrenders while leading by 900 to 400 and still loses by forfeit. The guest's
    /// later surrender and departure must not add a second outcome.
    /// </summary>
    [Fact]
    public void Asking_for_the_end_is_a_surrender_and_only_the_first_counts()
    {
        Play(..10);
        Assert.Contains(Send(Master, Make(EndGameRPC)), to => to is { PlayerId: Guest, Message: ServiceMessage.PlayerPropertiesChanged { Actor: 1 } });
        Assert.Empty(Send(Guest, Set(Surrendered, true)));
        Send(Guest, new LeaveRoom());
        Assert.Equal((BattleResult.Defeat, true), _outcomes.Select(outcome => (outcome.Result, outcome.IsForfeit)).Single());
    }

    /// <summary>
    /// The staller is whoever owes the next step of the script. After 3 the guest is ready and the
    /// master is not; after 6 the master has loaded and the guest has not. Counts 2 and 5 are left
    /// out because both players owe a step there; A_match_that_both_hold_up_is_void covers 2.
    /// </summary>
    [Theory]
    [InlineData(0, Master)]
    [InlineData(1, Master)]
    [InlineData(3, Master)]
    [InlineData(4, Master)]
    [InlineData(6, Guest)]
    [InlineData(7, Master)]
    public void Who_holds_up_the_start_loses_as_if_gone(int after, string staller)
    {
        Play(..after);
        var step = _room.Wake(_room.WakeAt!.Value);
        Assert.Equal((staller == Master ? BattleResult.Defeat : BattleResult.Victory, true), (step.Outcome!.Result, step.Outcome.IsForfeit));
        // The staller is told that it has left the room, and the other is told that a player has
        // gone.
        Assert.Equal(staller, step.Deliveries.Single(to => to.Message is ServiceMessage.RoomLeft).PlayerId);
        Assert.NotEqual(staller, step.Deliveries.Single(to => to.Message is ServiceMessage.PlayerLeft).PlayerId);
    }

    /// <summary>
    /// Each step is sent a tenth of a second before its deadline, and the next player must still
    /// get at least 30 seconds. The refused reroll sent just before is delivered to the room as
    /// chatter and must leave the deadline where it was.
    /// </summary>
    [Fact]
    public void Answering_at_the_last_moment_takes_no_time_from_the_other_and_chatter_gains_none()
    {
        Play(..2);
        Send(Guest, Make(RequestRerollRPC, 2));
        for (var step = 2; step < 8; step++)
        {
            var deadline = _room.WakeAt!.Value;
            Assert.True(deadline - _now >= TimeSpan.FromSeconds(30));
            _now = deadline.AddSeconds(-0.1);
            Send(Master, Make(RequestRerollResponseRPC, false) with { Actor = 2 });
            Assert.Equal(deadline, _room.WakeAt);
            Play(step..(step + 1));
        }
    }

    /// <summary>
    /// After two steps both still have to report ready. When neither does, there is no outcome,
    /// both are told that the room is void, and the listing shows no players.
    /// </summary>
    [Fact]
    public void A_match_that_both_hold_up_is_void()
    {
        Play(..2);
        var step = _room.Wake(_room.WakeAt!.Value);
        Assert.Equal(2, step.Deliveries.Count(to => to.Message is ServiceMessage.RoomVoid));
        Assert.Equal((null, true, 0), (step.Outcome, _room.IsEmpty, step.Listing!.Room.PlayerCount));
    }

    /// <summary>
    /// Leaving with OnlyIfAlone does nothing once a second player is in the room, so the master
    /// stays and nobody is notified.
    /// </summary>
    [Fact]
    public void Nobody_deserts_a_newcomer_by_searching_again()
    {
        Assert.Empty(Send(Master, new LeaveRoom(OnlyIfAlone: true)));
        Assert.True(_room.Has(Master));
    }

    private static SetPlayerProperties Set(string key, object value) => new(new() { [key] = value });

    /// <summary>
    /// An accepted step always delivers something, so an empty list here means that the room
    /// refused part of the script.
    /// </summary>
    private void Play(Range part) => Assert.All(_battle[part], step => Assert.NotEmpty(Send(step.From, step.Message)));

    private List<Delivery> Send(string from, ClientMessage message)
    {
        var step = _room.Receive(from, message, _now);
        if (step.Outcome is { } outcome) _outcomes.Add(outcome);
        return step.Deliveries;
    }
}
