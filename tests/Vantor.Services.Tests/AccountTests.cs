/*
 * Checks what an account is given at its start, which credentials open it, which names it may bear
 * and how many of its events are kept. Player is signed in before each test, and a second identity
 * stands for another person where two are needed. Time passes only when a test sets Services.Now,
 * which lets tickets and tokens run out without waiting.
 */
namespace Vantor.Services.Tests;

public sealed class AccountTests : SignedInTests
{
    /// <summary>
    /// With CreatesAccount false an unknown credential has to be refused; a login that made a new
    /// account would hide the refusals tested below.
    /// </summary>
    private static readonly LoginOptions _options = new(PayloadParts.Profile, "", CreatesAccount: false);

    [Fact]
    public async Task A_new_account_has_its_gold_the_free_modes_and_a_row_on_the_board()
    {
        var payload = Player.Login!.Payload!;
        Assert.Equal(500, payload.Currency![DataKeys.Gold]);
        Assert.Equal(("", "SE", Services.Now), (payload.Profile!.DisplayName, payload.Profile.Locations[0].CountryCode, payload.Profile.Created));
        // These are the seven versions that are owned without a purchase. Custom is missing for
        // flick-spheres because it has a price there.
        Assert.Equal(["flick-spheres Easy", "flick-spheres Medium", "flick-spheres Hard", "click-wall Easy", "click-wall Medium", "click-wall Hard", "click-wall Custom"],
            await Player.Unlocked());
        Assert.StartsWith("""{"flick-spheres":1,"flick-humanoid":1,""", payload.ReadOnlyData![DataKeys.Weapons].Value, StringComparison.Ordinal);
        Assert.Equal("""{"AmountClaimed":0,"DateLastClaimed":"2030-05-16T12:00:00.000Z"}""", payload.ReadOnlyData[DataKeys.ProgressiveGold].Value);
        Assert.Null(await Player.Data(DataKeys.DailyGold));
        Assert.Equal(Player.Login.PlayerId, Assert.Single(await Player.Ask(BackendCalls.LeaderboardAroundPlayer(DataKeys.Rating, 1))).PlayerId);

        // The same identity must lead back to the same account, and another one to a different
        // account.
        Assert.Equal(Player.Login.PlayerId, (await Services.SignIn()).Login!.PlayerId);
        Assert.NotEqual(Player.Login.PlayerId, (await Services.SignIn("second")).Login!.PlayerId);
    }

    [Fact]
    public async Task Tickets_and_tokens_run_out_and_neither_serves_as_the_other()
    {
        var token = await Player.Ask(BackendCalls.RealtimeToken());
        Assert.Equal(Player.Login!.PlayerId, (await Services.Core.CheckRealtimeToken(token, Services.Now))!.PlayerId);
        Assert.Null(await Services.Core.CheckRealtimeToken(Player.Login.SessionTicket, Services.Now));
        // Nothing waits here: the check is handed a time six minutes ahead, and the clock itself
        // stays where it is.
        Assert.Null(await Services.Core.CheckRealtimeToken(token, Services.Now.AddMinutes(6)));
        // The token is still valid at this moment, so the refusal can only come from its being the
        // wrong kind.
        var impostor = new TestPlayer(Services) { Login = Player.Login with { SessionTicket = token } };
        Assert.Equal(BackendErrorCode.NotLoggedIn, await impostor.Refusal(BackendCalls.Time()));

        Services.Now = Services.Now.AddDays(3);
        Assert.Equal(BackendErrorCode.NotLoggedIn, await Player.Refusal(BackendCalls.Time()));
    }

    [Theory]
    [InlineData("Guest#-123456789", null)]
    [InlineData("Ada1815", null)]
    [InlineData("'; drop table account; --", BackendErrorCode.InvalidName)]
    [InlineData("ab", BackendErrorCode.InvalidName)]
    [InlineData("  a  ", BackendErrorCode.InvalidName)]
    [InlineData("abcdefghijklmnopqrstuvwxyz", BackendErrorCode.InvalidName)]
    [InlineData("<b>bold", BackendErrorCode.InvalidName)]
    [InlineData("two\nlines", BackendErrorCode.InvalidName)]
    [InlineData("Alice\u200B", BackendErrorCode.InvalidName)]
    [InlineData("Alice\u3164", BackendErrorCode.InvalidName)]
    [InlineData("Alice\uFE0F", BackendErrorCode.InvalidName)]
    [InlineData("\u0410lice", BackendErrorCode.InvalidName)]
    [InlineData(PracticePartner.Name, BackendErrorCode.InvalidName)]
    [InlineData("ALice", BackendErrorCode.Taken)]
    public async Task A_name_is_checked(string name, BackendErrorCode? refusal)
    {
        // The other player must have the name first, or the last case would find it free.
        await (await Services.SignIn("second")).Ask(BackendCalls.SetDisplayName("Alice"));
        Assert.Equal(refusal, await Player.Refusal(BackendCalls.SetDisplayName(name)));
        // After a refusal the name is still the empty one of a new account.
        Assert.Equal(refusal is null ? name : "", (await Player.Ask(BackendCalls.PlayerInfo(PayloadParts.Profile))).Profile!.DisplayName);
    }

    [Fact]
    public async Task A_password_or_a_custom_id_opens_the_account_and_no_secret_is_stored()
    {
        var customId = Guid.NewGuid().ToString();
        // The address is given with a capital and used below without it, so case must not matter
        // at the login.
        await Player.Ask(BackendCalls.AddPassword("me", "Me@example.org", "correct horse"));
        await Player.Ask(BackendCalls.LinkCustomId(customId, force: false));

        var other = await Services.SignIn("second");
        Assert.Equal(BackendErrorCode.Taken, await other.Refusal(BackendCalls.LinkCustomId(customId, force: false)));
        Assert.Equal(BackendErrorCode.WrongCredentials, await other.Refusal(BackendCalls.EmailLogin(_options, "me@example.org", "wrong horse")));
        // The same text is right as a custom id and wrong as a device's secret: the two kinds of
        // credential are kept apart.
        Assert.Equal(BackendErrorCode.WrongCredentials, await other.Refusal(BackendCalls.DeviceLogin(_options, customId, "", "")));
        Assert.Equal(Player.Login!.PlayerId, (await other.Ask(BackendCalls.EmailLogin(_options, "me@example.org", "correct horse"))).PlayerId);
        Assert.Equal(Player.Login.PlayerId, (await other.Ask(BackendCalls.CustomIdLogin(_options, customId))).PlayerId);

        var stored = await Services.Dump();
        // "horse" is part of the password, so its readable text would be found even if it were
        // stored inside something longer.
        Assert.All([customId, "horse", "first...", Player.Login.SessionTicket], secret => Assert.DoesNotContain(secret, stored, StringComparison.Ordinal));
    }

    [Fact]
    public async Task The_log_of_events_keeps_a_player_s_latest()
    {
        for (var i = 0; i < 230; i++) await Player.Ask(BackendCalls.WriteEvent("clicked", "{}"));
        // Of 230 events the latest 200 remain, numbered 31 to 230. The numbers go on counting and
        // are not given out anew.
        Assert.Equal([(31L, 200L)], await Services.Database.Read(sql => sql.Rows($"select min(number), count(*) from event", row => (row.GetInt64(0), row.GetInt64(1)))));
    }
}
