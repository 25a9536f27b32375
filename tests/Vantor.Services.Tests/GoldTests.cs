/*
 * Checks each way in which gold is spent or earned: versions of modes, weapon upgrades, timed
 * gifts and rewards for sessions. The calls answer with text: an amount, "True" for what is owned
 * already, or "False" for a refusal. Tests read the balance or the stored data afterwards, because
 * the answer alone does not show what was kept. Waits are played by moving the clock of Services.
 */
namespace Vantor.Services.Tests;

public sealed class GoldTests : SignedInTests
{
    /// <summary>
    /// A purchase answers with the change in gold, so a free version not yet owned gives "0" and
    /// one owned from the start "True". Names of versions are read without regard to case, but a
    /// number such as "0" is no version.
    /// </summary>
    [Theory]
    [InlineData("flick", "humanoid", "easy", "-25")]
    [InlineData("flick", "humanoid", "Medium", "-50")]
    [InlineData("flick", "spheres", "custom", "-100")]
    [InlineData("zombie", "tower", "easy", "0")]
    [InlineData("flick", "spheres", "hard", "True")]
    [InlineData("flick", "human", "easy", "False")]
    [InlineData("flick", "humanoid", "0", "False")]
    public async Task A_difficulty_is_paid_for_once(string skill, string mode, string version, string answer)
    {
        Assert.Equal(answer, await Player.Unlock(skill, mode, version));
        var gold = await Player.Gold();
        // Asking again must succeed without a second payment.
        Assert.Equal(answer == "False" ? "False" : "True", await Player.Unlock(skill, mode, version));
        Assert.Equal(gold, await Player.Gold());
        Assert.Equal(answer != "False", (await Player.Unlocked()).Contains($"{skill}-{mode} {version}", StringComparer.OrdinalIgnoreCase));
    }

    [Fact]
    public async Task Many_buyers_at_once_spend_only_what_is_there()
    {
        // This leaves 110, enough for one custom version at 100.
        await Player.Run(CloudFunctions.SubtractGold, new { Value = 390 });
        // The two modes left out would cost nothing here: one is owned already and the other is
        // free. Of all the rest, with 16 tries each, one purchase may succeed, which leaves 10
        // gold and 7 + 1 versions.
        var wishes = TestServices.Modes.Except(["click-wall", "zombie-tower"]).Select(mode => mode.Split('-'));
        await Task.WhenAll(from words in wishes from _ in Enumerable.Range(0, 16) select Task.Run(() => Player.Unlock(words[0], words[1], "custom")));
        Assert.Equal((10, 8), (await Player.Gold(), (await Player.Unlocked()).Count));
    }

    [Fact]
    public async Task A_weapon_of_an_owned_mode_goes_up_to_level_ten()
    {
        Assert.Equal("False", await Player.Run(CloudFunctions.UpgradeWeapon, new { gameMode = "flick-humanoid" }));
        // The first upgrade takes all 500 gold, so the next one has to fail.
        Assert.Equal("-500", await Player.Run(CloudFunctions.UpgradeWeapon, new { gameMode = "click-wall" }));
        Assert.Equal("False", await Player.Run(CloudFunctions.UpgradeWeapon, new { gameMode = "click-wall" }));

        await using var rich = await TestServices.Open(new Economy { StartingGold = 20_000 });
        var player = await rich.SignIn();
        // Levels start at 1, so nine of the twelve calls reach level 10, for 13,500 together, and
        // the other three must take nothing.
        for (var i = 0; i < 12; i++) await player.Run(CloudFunctions.UpgradeWeapon, new { gameMode = "click-wall" });
        Assert.Contains("\"click-wall\":10", await player.Data(DataKeys.Weapons), StringComparison.Ordinal);
        Assert.Equal(20_000 - 13_500, await player.Gold());
    }

    [Fact]
    public async Task The_gifts_keep_their_waits_and_start_again_at_midnight()
    {
        // The clock starts at 23:54, and the waits below add up to the 360 seconds until midnight.
        Services.Now = Services.Now.Date.AddDays(1).AddMinutes(-6);
        Assert.Equal(["200", "111"], await Both());
        // The second gift opens 120 seconds after the first: refused at 119, paid at 120. The
        // daily one waits for the next day.
        Services.Wait(119);
        Assert.Equal(["False", "False"], await Both());
        Services.Wait(1);
        Assert.Equal(["False", "222"], await Both());
        Services.Wait(120);
        Assert.Equal(["False", "333"], await Both());
        // It is now 23:59:59 and all three gifts are taken, so waiting no longer helps today.
        Services.Wait(119);
        Assert.Equal(["False", "False"], await Both());
        Assert.Equal("""{"DateTimeReceived":"2030-05-17T23:54:00.000"}""", await Player.Data(DataKeys.DailyGold));

        // One second before midnight the check keeps the count of 3; at midnight the same call
        // sets it to 0.
        await Player.Run(CloudFunctions.CheckProgressiveGold);
        Assert.Contains("\"AmountClaimed\":3", await Player.Data(DataKeys.ProgressiveGold), StringComparison.Ordinal);
        Services.Wait(1);
        await Player.Run(CloudFunctions.CheckProgressiveGold);
        Assert.Contains("\"AmountClaimed\":0", await Player.Data(DataKeys.ProgressiveGold), StringComparison.Ordinal);
        Assert.Equal(["200", "111"], await Both());

        // A clock that was ahead and is set back gives no second day, and takes none away.
        Services.Wait(-400 * 86400.0);
        // The ticket was issued under the later clock, so the player signs in again.
        Player.Login = (await Services.SignIn()).Login;
        await Player.Run(CloudFunctions.CheckProgressiveGold);
        Assert.Equal(["False", "False"], await Both());
        Services.Wait(86400);
        await Player.Run(CloudFunctions.CheckProgressiveGold);
        Assert.Equal(["200", "111"], await Both());

        async Task<List<string>> Both() => [await Player.Run(CloudFunctions.AddDailyGold), await Player.Run(CloudFunctions.RewardProgressiveGold)];
    }

    [Fact]
    public async Task A_session_pays_its_base_once_and_its_bonus_once_after_the_advert()
    {
        await Player.Play(100);
        // "both" is refused as a whole while the bonus is still closed, and the base stays open
        // for the next claim.
        Assert.Equal("False", await Player.Claim(Offers.Session, "both"));
        Assert.Equal("25", await Player.Claim(Offers.Session, "base"));
        Assert.Equal("False", await Player.Claim(Offers.Session, "base"));
        Services.Wait(4.9);
        Assert.Equal("False", await Player.Claim(Offers.Session, "bonus"));
        Services.Wait(0.1);
        // Five seconds after the play, "both" pays just what is left: the bonus of 50, without the
        // 25 paid before.
        Assert.Equal("50", await Player.Claim(Offers.Session, "both"));
        Assert.Equal("False", await Player.Claim(Offers.Session, "bonus"));

        await Player.Play(100);
        Services.Wait(5);
        Assert.Equal("75", await Player.Claim(Offers.Session, "both"));
    }
}
