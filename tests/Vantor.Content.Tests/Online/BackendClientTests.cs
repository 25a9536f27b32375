/*
 * Sends the backend's requests through the real client and services, and checks the callbacks, the
 * shared records and the events that come out. The table of requests gives them one shape, so that
 * tests can run them by name through Outcome, which lets ten frames pass and returns the callbacks
 * as text. Most tests sign in first, because a request without a login ends in an error. Intercept
 * is set only after that, so that the login itself reaches the services.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Services;
using static Vantor.Content.Tests.OnlineRun;

namespace Vantor.Content.Tests;

public sealed class BackendClientTests : IDisposable
{
    private readonly OnlineRun _run = new();

    /// <summary>
    /// Fits requests with different callbacks to one pair of success and error. Backend is looked
    /// up when an entry is called, not when the table is built, so the same entry works for
    /// whichever run is current.
    /// </summary>
    private static readonly Dictionary<string, Action<Action, Action>> _requests = new()
    {
        ["unlock"] = (ok, error) => Backend.RequestUnlockGameMode(CustomSpheres, ok, error),
        ["upgrade"] = (ok, error) => Backend.RequestUpgradeWeapon(new Weapon(), ok, error),
        ["reroll"] = (ok, error) => Backend.RequestGoldChange(-50, _ => ok(), error),
        ["daily"] = (ok, error) => Backend.RequestDailyFreeGold(ok, error),
        ["timed"] = (ok, error) => Backend.RequestRewardProgressiveGold(ok, error),
        ["calendar"] = (ok, error) => Backend.RequestCheckProgressiveGoldStatus(ok, error),
        ["rating"] = (ok, error) => Backend.RequestUpdateBattleModeRanking(BattleResult.Draw, 0, 0, ok, error),
        ["board"] = (ok, error) => Backend.RequestGetLeaderboardGlobal(_ => ok(), error),
        ["name"] = (ok, error) => Backend.RequestUpdateDisplayName("Ada", _ => ok(), _ => error()),
        ["all"] = (ok, error) => Backend.RequestGetAllData(ok, error),
        ["reset"] = (ok, error) => PlayFabGameManager.RequestTimeUntilReset(_ => ok(), error),
        ["token"] = (ok, error) => PlayFabAuthService.RequestPhotonToken((_, _) => ok(), error),
    };

    public static TheoryData<string> Requests => [.. _requests.Keys];

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_login_fills_the_records_with_what_the_game_had_assumed()
    {
        var initialized = 0;
        PlayFabGameManager.OnInitialized += () => initialized++;
        // Taken before the login, so that it holds what the game assumes by itself. The modes are
        // compared as JSON text, which also covers their contents.
        var assumed = string.Concat(UserRecord.FreeGameModes.Select(mode => Json.Write(mode)));
        _run.SignIn();

        Assert.Equal((1, 500, 1, 3), (initialized, UserRecord.TotalCoins, UserRecord.RankPosition, UserRecord.DailyRewardClaim.ClaimsRemaining));
        Assert.Equal(assumed, string.Concat(UserRecord.PurchasedGameModes.Select(mode => Json.Write(mode))));
        Assert.True(UserRecord.HasDefaultPurchaseList);
        // The offers must come in the order of the enum and stop after its first seven values.
        Assert.Equal(Enum.GetValues<AdvertMenuType>()[..7], SharedRecords.Prices.Value.AdvertRewards.Select(offer => offer.AdvertType));
        foreach (var skill in Enum.GetValues<Utils.TrainingSkills>())
        {
            // The prices of a skill must run 0, 1, 2 and so on, one for each preset level, without
            // gaps or repeats.
            var modes = Enumerable.Range(0, Modes.TrainingModes.All.Value.GetPresetLevelDataArray(skill)!.Length);
            Assert.Equal(modes, SharedRecords.Prices.Value.GetAllGameModeExchangesFromSkill(skill).Select(price => price.GameMode.ModeIndex));
        }
        Assert.StartsWith("Guest#", UserRecord.NickName, StringComparison.Ordinal);
        Assert.True(UserRecord.SetFirstSignInTime(Time.UtcNow));
    }

    [Theory]
    [MemberData(nameof(Requests))]
    public void Wherever_the_connection_breaks_a_request_ends_in_one_callback(string name)
    {
        // Without a login the request fails before anything goes over the wire.
        Assert.Equal("error", _run.Outcome(_requests[name]));
        Assert.Empty(_run.Calls);

        // Breaks the connection after 0 to 6 answered calls. With none answered the request must
        // fail, and with six it must succeed, so no request in the table may need more than six.
        // In between either end is right, but "successerror" or an empty text is not.
        for (var answered = 0; answered <= 6; answered++)
        {
            using var run = new OnlineRun();
            run.SignIn();
            var last = run.Calls.Count + answered;
            // A call is added to Calls before Intercept is asked, so the count includes the call
            // in hand. If the login took 5 calls and 2 are to be answered, last is 7: calls 6 and
            // 7 get through and call 8 fails.
            run.Intercept = _ => run.Calls.Count > last ? WebResponse.Unreachable("No network") : null;
            Assert.Contains(run.Outcome(_requests[name]), (string[])(answered == 0 ? ["error"] : answered == 6 ? ["success"] : ["success", "error"]));
        }
    }

    [Fact]
    public void A_purchase_reaches_the_record_the_report_and_the_events()
    {
        _run.SignIn();
        Assert.Equal("success", _run.Outcome(_requests["unlock"]));
        Assert.True(OwnsCustomSpheres);
        Assert.Equal("success", _run.Outcome(_requests["upgrade"]));
        // A request to add 1000 gold is turned down, and no report below mentions it.
        Assert.Equal("error", _run.Outcome((ok, error) => Backend.RequestGoldChange(1000, _ => ok(), error)));
        _run.Outcome(_requests["daily"]);
        // The first upgrade was asked for at 400 gold and took nothing. The daily 200 lifts the
        // balance to 600, and now the upgrade takes its 500.
        _run.Outcome(_requests["upgrade"]);

        Assert.Equal(2, UserRecord.PurchasedWeaponPurchasedLevels.Find(weapon => weapon.GameModeCode == "flick-spheres")!.Level);
        // The reports follow the balance in order: 500 at the login, 400 after the unlock, 600
        // after the gift, 100 after the upgrade. The refused 1000 and the first upgrade leave no
        // line.
        Assert.Equal(["\"balance\":500,\"change\":500}", "\"balance\":400,\"change\":-100}", "\"balance\":600,\"change\":200}", "\"balance\":100,\"change\":-500}"], _run.GoldReports);
        // These events tell of the two purchases. The gift appears in the reports but not here.
        Assert.Equal(["Training Mode Unlocked -100", "Weapon Upgraded -500"],
            _run.Events(WriteEventType.ChangedGoldBalance).Select(body => $"{body.GetProperty("EventType")} {body.GetProperty("GoldBalanceChange")}"));
        Assert.Equal(2, Assert.Single(_run.Events(WriteEventType.UpgradedWeapon)).GetProperty("WeaponLevel").GetInt32());
    }

    [Theory]
    [InlineData("""{"Value":{}}""")]
    [InlineData("""{"Value":"done"}""")]
    [InlineData("""{"Value":null}""")]
    [InlineData("<html>")]
    public void An_unlock_reply_that_can_t_be_read_is_an_error(string reply)
    {
        _run.SignIn();
        // Status 200 makes the call itself look successful, so the error has to come from reading
        // the body.
        _run.Intercept = _ => new WebResponse(200, reply);
        Assert.Equal("error", _run.Outcome(_requests["unlock"]));
        Assert.Equal((500, false), (UserRecord.TotalCoins, OwnsCustomSpheres));
    }

    [Fact]
    public void Values_that_make_no_sense_leave_the_records_as_they_were()
    {
        _run.SignIn();
        var prices = SharedRecords.Prices.Value;
        var counts = Counts();
        // Text that is no JSON for the title's values, and JSON cut off in the middle for the
        // player's own.
        var title = new[] { DataKeys.ModePrices, DataKeys.UpgradeCosts, DataKeys.RerollCost, DataKeys.AdRewards, DataKeys.ProgressiveGold }.ToDictionary(key => key, _ => "abc");
        var own = new[] { DataKeys.UnlockedModes, DataKeys.Weapons }.ToDictionary(key => key, _ => new UserDataRecord("{\"old\":"));
        Backend.UpdateAll(new PlayerPayload(title, own, null, null));
        Assert.Equal(counts, Counts());
        // Ten frames let a conversion call and its answer come in, so the second comparison also
        // covers what that answer does to the records.
        _run.Frames(10);
        Assert.Contains(_run.Calls, call => call.Fields.GetValueOrDefault("name") == CloudFunctions.ConvertGameModeData);
        Assert.Equal(counts, Counts());

        // Only the first entry counts: its name matches BattleWon whatever the case, and it has a
        // base, which the other two lack.
        title[DataKeys.AdRewards] = """[{"name":"BATTLEWON","base":1},{"name":"3"},{"name":"BattleLost"}]""";
        // This value can be read but holds no mode that is known. Unlike unreadable text, it
        // replaces the list, which ends up empty.
        own[DataKeys.UnlockedModes] = new("""[{"skill":"flick","mode":"sph","versions":[{"name":"hard","unlocked":true}]}]""");
        Backend.UpdateAll(new PlayerPayload(title, own, null, null));
        Assert.Equal(AdvertMenuType.BattleWon, Assert.Single(prices.AdvertRewards).AdvertType);
        Assert.Empty(UserRecord.PurchasedGameModes);

        // Read anew at each call, so comparing two results shows whether an update has added or
        // dropped entries.
        int[] Counts() =>
            [prices.ModePrices.Count, prices.WeaponExchanges.Count, prices.BattleModeRerollCost, prices.AdvertRewards.Count, UserRecord.PurchasedGameModes.Count, UserRecord.PurchasedWeaponPurchasedLevels.Count];
    }

    [Fact]
    public void The_gifts_waits_go_by_the_backend_s_clock()
    {
        _run.SignIn();
        _run.Outcome(_requests["daily"]);
        // A claimed gift comes back at midnight UTC. The tolerance allows for the time that passes
        // between the two readings.
        Assert.Equal(Time.UtcNow.GetTimeUntilMidnight().TotalSeconds, UserRecord.FreeGoldTillReset.TotalSeconds, tolerance: 1);
        // Puts the last gift at 23:00 of the previous day. Midnight has passed since then, so no
        // wait may be left.
        Backend.UpdateDailyFreeGoldUserData(new Dictionary<string, UserDataRecord>
        {
            [DataKeys.DailyGold] = new(FormattableString.Invariant($$"""{"DateTimeReceived":"{{Time.UtcNow.Date.AddHours(-1):s}}"}""")),
        });
        _run.Frames(3);
        Assert.Equal(TimeSpan.Zero, UserRecord.FreeGoldTillReset);

        _run.Outcome(_requests["timed"]);
        _run.Seconds(30);
        _run.Outcome(_requests["calendar"]);
        // The wait between two timed claims is 120 seconds, so 90 are left after 30. One of the
        // three claims is used up.
        Assert.Equal((2, 90), (UserRecord.DailyRewardClaim.ClaimsRemaining, (int)Math.Round(UserRecord.DailyRewardClaim.TimeUntilNextClaim.TotalSeconds)));
        for (var i = 0; i < 2; i++)
        {
            _run.Seconds(120);
            Assert.Equal("success", _run.Outcome(_requests["timed"]));
        }
        // 500 to begin with, 200 from the daily gift and 666 from the three timed claims together
        // make 1366.
        Assert.Equal((0, 500 + 200 + 666), (UserRecord.DailyRewardClaim.ClaimsRemaining, UserRecord.TotalCoins));
        Assert.Equal(Time.UtcNow.GetTimeUntilMidnight().TotalSeconds, UserRecord.AdvertRewardsDailyResetTimeRemaining, tolerance: 1);
    }

    /// <summary>
    /// All 130 accounts have equal ratings. Place 7 is in the top 100 and needs no further rows.
    /// Place 115 gets 105 to 115, ten places above it and its own. Place 104 would reach back to
    /// 94, but those rows are already in the top 100, so its part begins at 101.
    /// </summary>
    [Theory]
    [InlineData(7, 0, 0)]
    [InlineData(104, 101, 110)]
    [InlineData(115, 105, 115)]
    public void The_board_shows_the_player_the_top_and_the_way_down_to_the_player(int place, int firstBelow, int lastBelow)
    {
        // At equal ratings the older account stands higher.
        for (var account = 1; account <= 130; account++)
        {
            // The order of creation decides the place, so signing in as account number place puts
            // the player exactly there. A fresh GUID makes each other login a new account.
            if (account == place) _run.SignIn();
            else BackendClient.Send(BackendCalls.CustomIdLogin(new(PayloadParts.None, "SE"), Guid.NewGuid().ToString()), null, null);
        }
        List<BattleModeLeaderboardUserData> rows = [];
        Backend.RequestGetLeaderboardGlobal(list => rows = list);
        _run.Frames(5);

        int[] below = firstBelow == 0 ? [] : [.. Enumerable.Range(firstBelow, lastBelow - firstBelow + 1)];
        // The player's own row comes first, and the same place turns up again further down in its
        // proper position.
        Assert.Equal([place, .. Enumerable.Range(1, 100), .. below], rows.Select(row => row.Position));
        Assert.Equal((UserRecord.NickName, place, "SE"), (rows[0].Name, UserRecord.RankPosition, rows[1].IsoCode));
    }

    [Fact]
    public void A_training_is_told_with_all_its_seconds_and_the_registration_once()
    {
        _run.SignIn();
        PlayFabEventManager.Instance.BeginTrainingEvent();
        // More than a minute, so a duration that gave only the seconds part, 30, would be noticed.
        // The half second is dropped.
        _run.Seconds(90.5);
        PlayFabEventManager.Instance.WriteEventPlayerFinishedTraining();
        // A second login to an account that exists must not report another registration.
        PlayFabAuthService.Authenticate();
        _run.Frames(10);
        // Ends the run before the events are read, so that those sent on closing count too. The
        // class disposes of the run again afterwards, so Dispose has to bear a second call.
        _run.Dispose();

        Assert.Equal(90, Assert.Single(_run.Events(WriteEventType.FinishedTraining)).GetProperty("Duration").GetInt32());
        Assert.Single(_run.Events(WriteEventType.RegisteredAccount));
        Assert.Equal(500, Assert.Single(_run.Events(WriteEventType.PlayedSession)).GetProperty("GoldBalanceBefore").GetInt32());
    }

    /// <summary>
    /// The default code has to stay the one the purchase test looks up among the weapon levels.
    /// </summary>
    private sealed record Weapon(string GameModeCode = "flick-spheres", string GameModeName = "Quick Spheres", string DisplayName = "Pistol") : IBattleWeapon;
}
