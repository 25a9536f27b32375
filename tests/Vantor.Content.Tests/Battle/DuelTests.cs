/*
 * Plays battles between the two games of a Duel and checks that both screens and both accounts
 * agree on the outcome, whoever leaves, cheats, stalls or loses the line. Most tests bring the
 * pair to some stage with Match, Score, Surrender or UntilLoading, disturb one side or its line,
 * and finish with AssertResult. Waiting and asking for accounts both step the two games, so the
 * order of steps matters. Several tests play on into another battle to show that nothing is left
 * over from the one before.
 */
using System.Numerics;
using Vantor.Battle;
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Services;
using static Vantor.Services.BattleResult;

namespace Vantor.Content.Tests;

public sealed class DuelTests : IDisposable
{
    /// <summary>What happens after the match, the host's result, and who is left to see a result.</summary>
    private static readonly Dictionary<string, (Action<Duel> Play, BattleResult OfHost, Func<Duel, Duel.Side>? Gone)> _endings = new()
    {
        ["both finish"] = (static duel =>
        {
            Score(duel, 900, 400);
            duel.Host.Finish();
            duel.Until(duel.Host, static () => MenuVisit.Says("Waiting for your opponent"));
            duel.Until(duel.Guest, static () => MenuVisit.Says("Your opponent has finished"));
            // The guest's points add up to 400 + 100 + 500 = 1000 against the host's 900, so the
            // host loses only if the last 500 count.
            duel.Guest.Score(100);
            duel.Seconds(0.01);
            // Too soon after the last for a message of its own, and yet it decides.
            duel.Guest.Score(500);
            duel.Guest.Finish();
        }, Defeat, null),
        ["the timer runs out"] = (static duel =>
        {
            Score(duel, 300, 400);
            duel.Guest.Finish();
            // The guest is done at 400 and the host never finishes by itself. Its late 200 make
            // 500, and the timer has to end the battle with that score counted.
            duel.Seconds(29);
            duel.Host.Score(200);
            Assert.True(duel.Host.Ask(static () => MenuVisit.Says("00:02")));
        }, Victory, null),
        ["a draw"] = (static duel =>
        {
            Score(duel, 500, 500);
            duel.Host.Finish();
            duel.Guest.Finish();
        }, Draw, null),
        ["the guest surrenders while ahead"] = (static duel => Surrender(duel, duel.Guest), Victory, null),
        ["the host surrenders while ahead"] = (static duel => Surrender(duel, duel.Host), Defeat, null),
        ["gone when just found"] = (static _ => { }, Victory, static duel => duel.Guest),
        ["gone in the carousel"] = (static duel => duel.UntilBoth(static () => MenuVisit.Says("Picking a random mode")), Defeat, static duel => duel.Host),
        ["gone in the countdown"] = (static duel => duel.UntilBoth(static () => MenuVisit.Says("3")), Victory, static duel => duel.Guest),
        ["gone in a reroll"] = (static duel =>
        {
            // The guest's request for another mode is pending when the host leaves, and that must
            // still be the host's defeat.
            duel.Click(duel.Guest, "Pick another");
            duel.Until(duel.Guest, static () => MenuVisit.Says("You asked for another mode"));
        }, Defeat, static duel => duel.Host),
        ["the slow loader goes"] = (UntilLoading, Victory, static duel => duel.Guest),
        ["the master goes while the other loads"] = (UntilLoading, Defeat, static duel => duel.Host),
        ["gone while ahead"] = (static duel => Score(duel, 900, 0), Defeat, static duel => duel.Host),
        ["gone from the end page"] = (static duel =>
        {
            // The result is settled before the host leaves, so leaving the end page must not turn
            // its victory into a defeat.
            Score(duel, 900, 0);
            duel.Host.Finish();
            duel.Guest.Finish();
            duel.Until(duel.Host, static () => EndPage is not null);
        }, Victory, static duel => duel.Host),
    };

    private readonly OwnFolder _folder = new();

    /// <summary>
    /// Only the names are handed to the test framework; the test looks up the steps by name.
    /// </summary>
    public static TheoryData<string> Endings => [.. _endings.Keys];

    /// <summary>
    /// Null until the end page is there. Like IsHome, it looks in the run that is entered.
    /// </summary>
    private static BattleModeEndScreenController? EndPage => Scenes.Find<BattleModeEndScreenController>();

    private static bool IsHome => MobileMainMenuController.Instance?.CurrentMainMenuCanvas == MobileMainMenuController.MainMenuCanvas.Home;

    public void Dispose() => _folder.Dispose();

    [Theory]
    [MemberData(nameof(Endings))]
    public void Screens_and_accounts_agree_and_the_next_battle_can_begin(string ending)
    {
        // The ending's steps run first, and only then does the leaver, if there is one, drop out.
        var (play, ofHost, gone) = _endings[ending];
        using var duel = new Duel(_folder);
        duel.Match();
        play(duel);
        var leaver = gone?.Invoke(duel);
        leaver?.Do(static () => BattleModeManager.Instance!.ExitBattleModeWithError("Gone"));
        duel.Seconds(1);
        // The error is claimed after the second that was given to it to appear.
        leaver?.Visit.ExpectError("Gone");

        AssertResult(duel, ofHost, leaver);
        // With both still there, each side's own score must be the other's idea of it.
        if (leaver is null) Assert.Equal((duel.Host.Play.LocalPlayer.Score, duel.Host.Play.OtherPlayer.Score), (duel.Guest.Play.OtherPlayer.Score, duel.Guest.Play.LocalPlayer.Score));

        // Nothing that was pending pulls anybody off their page.
        duel.Seconds(7);
        // The accounts are read again, so a result that was counted twice would show as two
        // battles played.
        AssertResult(duel, ofHost, leaver);
        duel.Match();
        duel.UntilPlaying();
        // The records of the second battle must start without the first one's score or surrender.
        Assert.Equal((0, false), (duel.Host.Play.OtherPlayer.Score, duel.Host.Play.OtherPlayer.Surrendered));
    }

    [Fact]
    public void One_reroll_is_granted_and_only_its_asker_pays()
    {
        using var duel = new Duel(_folder);
        var gold = duel.Host.Gold;
        duel.Match();
        duel.UntilBoth(static () => MenuVisit.Says("Pick another"));
        // Both press without a frame in between. The host's line is the faster one, 0.03 against
        // 0.15 seconds, so the host's request arrives first though the guest pressed first.
        duel.Click(duel.Guest, "Pick another");
        duel.Click(duel.Host, "Pick another");
        duel.Until(duel.Guest, static () => MenuVisit.Says("Your opponent asked for another mode"));
        duel.Seconds(3);
        // The one reroll is used up, so the button must not come back for the guest.
        Assert.False(duel.Guest.Ask(static () => MenuVisit.Says("Pick another")));

        duel.UntilPlaying();
        // Only the host, whose request was granted, pays the 50.
        Assert.Equal((gold - 50, gold), (duel.Host.Gold, duel.Guest.Gold));
        Assert.Equal(duel.Host.Play.Level, duel.Guest.Play.Level);
    }

    [Fact]
    public void A_cheating_master_changes_nothing_for_the_other()
    {
        using var duel = new Duel(_folder);
        duel.Match();
        duel.UntilBoth(static () => MenuVisit.Says("4"));
        // These messages skip the host's own battle code: a mode of its choice and a made-up
        // rating, sent while the countdown still runs.
        duel.Host.Send(BattleCalls.Make(BattleCalls.SelectMode, new Vector2(0, 1), 0));
        duel.Host.Send(new ClientMessage.SetPlayerProperties(new() { [BattleProtocol.Rating] = 3000 }));
        Score(duel, 900, 400);

        // The guest is now told to go to the end page, the timer is set to have run out, and one
        // call is repeated 500 times. The guest must be able to play on regardless.
        duel.Host.Send(BattleCalls.Make(BattleCalls.GoToEndScreen));
        duel.Host.Send(new ClientMessage.SetRoomProperties(new() { [BattleProtocol.TimerEnd] = 0 }));
        for (var i = 0; i < 500; i++) duel.Host.Send(BattleCalls.Make(BattleCalls.OnMatchMakingFinished));
        duel.Seconds(2);
        // 400 + 600 = 1000 beats the host's 900. The ratings checked in AssertResult also show
        // that the claimed 3000 had no effect.
        duel.Guest.Score(600);
        duel.Guest.Finish();
        duel.Host.Finish();
        AssertResult(duel, Defeat);
    }

    [Fact]
    public void Two_who_search_at_the_same_moment_find_each_other()
    {
        using var duel = new Duel(_folder);
        duel.Search(duel.Guest);
        // The head start makes up for the guest's slower line, so that neither finds the other's
        // room and both open one.
        duel.Seconds(0.75);
        duel.Search(duel.Host);
        duel.UntilBoth(static () => RealtimeClient.Current.CurrentRoom is not null);
        // A room has one master, so two masters mean two rooms. One of them has to be given up
        // before the two can meet, hence the longer wait below.
        Assert.True(duel.Host.Ask(static () => RealtimeClient.Current.IsMasterClient) && duel.Guest.Ask(static () => RealtimeClient.Current.IsMasterClient));
        duel.UntilBoth(static () => BattleRecords.Play.Value.Level is not null, atMost: 40);
    }

    [Fact]
    public void Players_without_a_mode_in_common_do_not_meet_and_search_on()
    {
        using var duel = new Duel(_folder);
        List<Utils.GameModeIndexPair> owned = [];
        duel.Guest.Do(() =>
        {
            // The modes are copied out before the list is cleared, to be put back later.
            owned.AddRange(SharedRecords.Player.Value.PurchasedGameModes);
            SharedRecords.Player.Value.PurchasedGameModes.Clear();
        });
        duel.Search(duel.Guest);
        duel.Until(duel.Guest, static () => RealtimeClient.Current.InRoom);
        duel.Search(duel.Host);
        duel.Until(duel.Host, static () => RealtimeClient.Current.InRoom);
        // Both are in a room by now, yet neither may know of an opponent.
        Assert.Equal((null, null), (duel.Host.Play.OtherPlayer.Nickname, duel.Guest.Play.OtherPlayer.Nickname));

        // Nobody presses anything after this, so they can meet only because both kept on
        // searching.
        duel.Guest.Do(() => SharedRecords.Player.Value.PurchasedGameModes.AddRange(owned));
        duel.UntilBoth(static () => BattleRecords.Play.Value.OtherPlayer.Nickname is not null, atMost: 60);
    }

    [Theory]
    [InlineData("on the same page")]
    [InlineData("at home")]
    public void A_second_press_while_the_first_is_under_way_begins_no_second_search(string place)
    {
        using var duel = new Duel(_folder);
        FightToEndPage(duel);
        duel.Guest.Do(static () =>
        {
            var backend = Run.Current.Web.Origin(APIConstants.EndPoints.BackOffice);
            // The old service is kept in a local; reading backend.Service inside the new one would
            // make it call itself.
            var service = backend.Service!;
            backend.Service = async call => await service(call) with { AfterSeconds = 1.5f };
        });
        duel.Click(duel.Guest, "Rematch");
        // Answers now take 1.5 seconds, so after one second the rematch is still under way when
        // the second button is pressed.
        duel.Seconds(1);
        if (place == "at home") duel.Guest.Do(static () => MobileMainMenuController.Instance!.ButtonBack());
        duel.Click(duel.Guest, place == "at home" ? "Battle" : "New battle");
        AssertWaitsInRoom(duel, duel.Guest);
    }

    [Fact]
    public void A_search_may_begin_while_the_last_battle_s_room_is_being_left()
    {
        using var duel = new Duel(_folder);
        FightToEndPage(duel);
        // This makes sure of the case: the guest is still in the old room as it presses.
        Assert.True(duel.Guest.Ask(static () => RealtimeClient.Current.InRoom));
        duel.Click(duel.Guest, "New battle");
        AssertWaitsInRoom(duel, duel.Guest);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_settled_result_outlives_the_connection(bool isCut)
    {
        using var duel = new Duel(_folder);
        FightToEndPage(duel);
        // Either the guest's own end is cut, or the server says goodbye. The end page has to stay
        // up in both cases.
        if (isCut) duel.Guest.Do(BattleModeManager.SimulateNetworkDisconnect);
        else duel.Guest.Hear(new ServiceMessage.Goodbye(DisconnectCause.DisconnectByServerLogic, "The server is stopping."));
        duel.Until(duel.Guest, static () => !RealtimeClient.Current.IsConnected);
        duel.Seconds(1);
        Assert.Equal(UIElementID.MobileBattleModeEndGame, duel.Guest.Ask(static () => MenuVisit.Shown));
    }

    [Fact]
    public void A_searcher_whom_the_stopping_server_sends_away_has_lost_nothing()
    {
        using var duel = new Duel(_folder);
        duel.Search(duel.Host);
        duel.Until(duel.Host, static () => RealtimeClient.Current.InRoom);

        // Both messages arrive in this order, so the search has already lost its room when the
        // goodbye comes. It must be reported as called off and not as a defeat.
        duel.Host.Hear(new ServiceMessage.RoomLeft());
        duel.Host.Hear(new ServiceMessage.Goodbye(DisconnectCause.DisconnectByServerLogic, "The server is stopping."));

        duel.Until(duel.Host, static () => MenuVisit.Says("The server is stopping."));
        Assert.True(duel.Host.Ask(static () => IsHome && MenuVisit.Says("Battle called off")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_cancels_as_an_opponent_is_found_is_told_that_it_was_a_defeat(bool isFound)
    {
        using var duel = new Duel(_folder);
        duel.Search(duel.Guest);
        duel.Until(duel.Guest, static () => RealtimeClient.Current.InRoom);
        if (isFound)
        {
            duel.Search(duel.Host);
            // The host has heard of the guest, while the news is still on its way down the guest's
            // slower line, so the guest can still press Cancel.
            duel.Until(duel.Host, static () => BattleRecords.Play.Value.OtherPlayer.Nickname is not null);
        }

        duel.Click(duel.Guest, "Cancel");
        duel.Seconds(4);

        Assert.Equal((isFound, true), duel.Guest.Ask(static () => (MenuVisit.Says("An opponent had just been found.\nThat counts as a defeat."), IsHome)));
        // The cancelled battle counts as one played and none won, and the rating stays at 0.
        // Without an opponent nothing is counted.
        Assert.Equal((0, isFound ? 1 : 0, 0), duel.AccountOf(duel.Guest));
    }

    [Fact]
    public void A_master_who_names_another_scene_and_then_stalls_loses_and_is_told_so()
    {
        using var duel = new Duel(_folder);
        duel.Match();
        duel.UntilBoth(static () => MenuVisit.Says("4"));
        // The host's own steps are stopped, so after naming the scene it does nothing more to
        // bring the battle about.
        duel.Host.Do(static () => BattleModeManager.Instance!.StopSteps());
        duel.Host.Send(BattleCalls.Make(BattleCalls.StartSceneLoad, "View home"));
        duel.Until(duel.Host, static () => MenuVisit.Says("Battle lost"), atMost: 95);
        // The host is passed as the leaver because it must end up at home, while the guest gets
        // the end page.
        AssertResult(duel, Defeat, duel.Host);
        duel.Match();
        duel.UntilPlaying();
    }

    [Fact]
    public void A_battle_that_neither_gets_ready_for_is_called_off_and_not_counted()
    {
        using var duel = new Duel(_folder);
        // Both lines swallow the call that reports a player as ready and answer that the room is
        // closed, so the service hears of neither player being ready.
        duel.Host.Answer = duel.Guest.Answer = static asked =>
            asked is ClientMessage.Invoke { Call.Name: BattleCalls.ReadyForGameStartRPC } ? new ServiceMessage.RoomClosed() : null; // lost on the way
        duel.Match();

        duel.UntilBoth(static () => MenuVisit.Says("Battle called off"), atMost: 95);

        Assert.Equal(((0, 0, 0), (0, 0, 0)), (duel.AccountOf(duel.Host), duel.AccountOf(duel.Guest)));
        // The lines must pass everything on again, or the next battle would fail in the same way.
        duel.Host.Answer = duel.Guest.Answer = null;
        duel.Match();
        duel.UntilPlaying();
    }

    [Theory]
    [InlineData("countdown")]
    [InlineData("loading")]
    [InlineData("one has finished")]
    public void A_room_that_the_server_loses_leads_home(string stage)
    {
        using var duel = new Duel(_folder);
        duel.Match();
        if (stage == "countdown") duel.UntilBoth(static () => MenuVisit.Says("3"));
        else if (stage == "loading") UntilLoading(duel);
        else Score(duel, 900, 400);
        if (stage == "one has finished") duel.Guest.Finish();

        duel.Host.Hear(new ServiceMessage.RoomVoid());
        duel.Guest.Hear(new ServiceMessage.RoomVoid());
        duel.Seconds(8);

        // With atMost 0 nothing is waited for: after the 8 seconds both must already be at home
        // with the message showing.
        duel.UntilBoth(static () => IsHome && MenuVisit.Says("Battle called off"), atMost: 0);
        duel.Match();
        duel.UntilPlaying();
    }

    [Fact]
    public void Who_waits_alone_in_a_lost_room_searches_on()
    {
        using var duel = new Duel(_folder);
        duel.Search(duel.Host);
        duel.Until(duel.Host, static () => RealtimeClient.Current.InRoom);
        var lost = duel.Host.Ask(static () => RealtimeClient.Current.CurrentRoom!.Name);

        duel.Host.Hear(new ServiceMessage.RoomVoid());
        // The service itself knows nothing of the invented loss, so the host is also taken out of
        // the room there.
        duel.Host.Send(new ClientMessage.LeaveRoom());

        // A room with another name proves that the search went on by itself.
        duel.Until(duel.Host, () => RealtimeClient.Current.CurrentRoom is { } room && room.Name != lost, atMost: 2);
    }

    [Fact]
    public void A_refused_room_ends_the_search_and_the_next_can_begin()
    {
        using var duel = new Duel(_folder);
        // Only the request to create a room is refused; all else reaches the service.
        duel.Host.Answer = static asked => asked is ClientMessage.CreateRoom ? new ServiceMessage.RoomRefused(RoomOperation.Create, RoomError.Unavailable, "No room") : null;

        duel.Search(duel.Host);
        duel.Until(duel.Host, static () => MenuVisit.Shown == UIElementID.ErrorMessage);

        duel.Host.Visit.ExpectError("No room");
        Assert.True(duel.Host.Ask(static () => IsHome));
        duel.Host.Answer = null;
        duel.Match();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_line_is_told_in_the_menu_and_so_is_the_defeat_if_it_was_one(bool hostSurrenders)
    {
        using var duel = new Duel(_folder);
        duel.Match();
        duel.UntilPlaying();
        duel.Guest.Do(static () =>
        {
            BattleModeManager.SimulateNetworkDisconnect();
            // This changes the guest's own copy of its rating only. The 10 or 0 expected at the
            // end shows that the service's figure has replaced it.
            SharedRecords.Player.Value.UpdateTotalEloRank(300);
        });
        if (hostSurrenders) duel.Host.Do(static () => Scenes.Find<BattleModeController>()!.Surrender());
        duel.Until(duel.Guest, static () => MobileMainMenuController.Instance is not null && MenuVisit.Shown == UIElementID.ErrorMessage);
        duel.Guest.Visit.ExpectError("ClientTimeout");
        // Time for the battle to be decided without the guest: the host wins unless it has
        // surrendered first.
        duel.Seconds(25);
        AssertResult(duel, hostSurrenders ? Defeat : Victory, duel.Guest);
        // Only a defeat is announced. If the host surrendered, the guest has won 10 and must not
        // read that it lost.
        Assert.Equal((hostSurrenders ? 10 : 0, !hostSurrenders), duel.Guest.Ask(static () => (SharedRecords.Player.Value.EloRank, MenuVisit.Says("Battle lost"))));
    }

    [Fact]
    public void A_minimised_game_is_dropped_from_the_carousel_but_one_without_the_focus_is_not()
    {
        using var duel = new Duel(_folder);
        duel.Match();
        // The host merely loses the focus and must stay in the battle, while the guest goes to the
        // background and is dropped, so the host wins.
        duel.Host.Do(() => duel.Host.Visit.Run.FocusChanged.Raise(false));
        duel.Guest.Do(() => duel.Guest.Visit.Run.BackgroundChanged.Raise(true));
        AssertResult(duel, Victory, duel.Guest);
        duel.Guest.Visit.ExpectError("ServerTimeout");
    }

    /// <summary>
    /// The host surrenders, so the guest has a victory on its end page, and its popups are closed
    /// to leave the buttons free.
    /// </summary>
    private static void FightToEndPage(Duel duel)
    {
        duel.Match();
        Surrender(duel, duel.Host);
        duel.Until(duel.Guest, static () => EndPage is not null);
        duel.Guest.Do(static () => MenuController.Instance!.DisableAllPopupElements());
    }

    private static void AssertWaitsInRoom(Duel duel, Duel.Side side)
    {
        duel.Until(side, static () => MenuVisit.Shown == UIElementID.MobileBattleModeMenu && RealtimeClient.Current.CurrentRoom is { PlayerCount: 1 });
        // Five more seconds would reveal a second search, which would move the guest out of its
        // room or page.
        duel.Seconds(5);
        Assert.Equal((true, UIElementID.MobileBattleModeMenu), side.Ask(static () => (RealtimeClient.Current.InRoom, MenuVisit.Shown)));
    }

    private static void Score(Duel duel, float host, float guest)
    {
        duel.UntilPlaying();
        duel.Host.Score(host);
        duel.Guest.Score(guest);
        // The points have to cross both lines before either side's next step relies on them.
        duel.Seconds(1);
    }

    private static void UntilLoading(Duel duel)
    {
        duel.UntilBoth(static () => Scenes.Find<AsynchronousSceneLoader>()!.LevelLoadInProgress);
        duel.Seconds(1);
        // Both are loading, and a second later the host still has no session, so no play has
        // begun.
        Assert.Null(duel.Host.Ask(static () => Duel.Session));
    }

    private static void Surrender(Duel duel, Duel.Side side)
    {
        duel.UntilPlaying();
        // The points put the side that gives up ahead, so the result must come from the surrender
        // and not from the score.
        side.Score(900);
        duel.Seconds(10);
        side.Do(static () => Scenes.Find<BattleModeHUDController>()!.OfferSurrender());
        // The offer needs a few frames to bring up the button that is then used.
        duel.Seconds(0.1);
        side.Do(static () => Scenes.Find<BattleModeSurrenderButtonController>()!.Surrender());
    }

    private static void AssertResult(Duel duel, BattleResult ofHost, Duel.Side? leaver = null)
    {
        // The guest's result mirrors the host's, and a draw is a draw for both. False sorts before
        // true, so the leaver is checked last, after the frames spent on the other side.
        foreach (var (side, result) in new[] { (duel.Host, ofHost), (duel.Guest, ofHost == Draw ? Draw : ofHost == Victory ? Defeat : Victory) }.OrderBy(each => each.Item1 == leaver))
        {
            // Rating, battles played and battles won, from a fresh account: a win gives 10, while
            // a defeat or a draw leaves 0 and still counts as played.
            var account = result == Victory ? (10, 1, 1) : (0, 1, 0);
            if (side != leaver)
            {
                duel.Until(side, static () => EndPage is not null);
                // This is the rating in the game's own records; the account asked for below is the
                // service's, and the two must agree.
                Assert.Equal((true, account.Item1), side.Ask(() => (MenuVisit.Says(result.ToString()), SharedRecords.Player.Value.EloRank)));
            }
            else Assert.True(side.Ask(static () => IsHome));
            Assert.Equal(account, duel.AccountOf(side));
        }
    }
}
