/*
 * Tests the player's record: coins, rank, name, bought modes and the time lock, and how they are
 * saved and loaded. Values lie in storage under PurchasedRecord keys, which the tests reach
 * through ProtectedSettings, or through Preferences for the raw text. A second record, or a second
 * load, shows what really reached the storage. The stage field is declared before the player, so
 * it is set up first.
 */
using Vantor.Foundation.Tests;
using Vantor.Records;
using static Vantor.Foundation.Utils;

namespace Vantor.Online.Tests;

public sealed class PlayerRecordTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly MobileUserRecordScriptableObject _player = new(new MobileGamePresetsScriptableObject());

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void What_was_saved_is_loaded_and_can_be_read_by_nobody_else()
    {
        _player.UpdateTotalCoins(1240);
        _player.UpdateTotalEloRank(512);
        _player.TrainingLevelsPlayed = 37;
        _player.ChangeUserID("Northbyte");
        _player.SetFirstSignInTime(new DateTime(2025, 10, 21, 19, 28, 5, DateTimeKind.Utc));
        _player.AddPurchasedGameMode(new(2, TrainingSkills.Flicking) { AvailableDifficulties = { [Difficulties.Hard] = true } });
        _player.SaveLocalData();
        // The raw text must not show the name, while the protected read gives back plain text;
        // 19:28:05 is stored as a twelve-hour time.
        Assert.DoesNotContain("Northbyte", Preferences.GetText("PurchasedRecord_Name"));
        Assert.Equal("10/21/2025 7:28:05 PM", ProtectedSettings.Read("PurchasedRecord_Signin"));

        // A new record holds none of the values set above, so a match proves they were stored and
        // read back.
        var loaded = new MobileUserRecordScriptableObject(new MobileGamePresetsScriptableObject());
        loaded.LoadLocalData();
        Assert.Equal((1240, 512, 37, "Northbyte"), (loaded.TotalCoins, loaded.EloRank, loaded.TrainingLevelsPlayed, loaded.NickName));
        Assert.Equal(_player.FirstStartUpTime, loaded.FirstStartUpTime);
        Assert.True(loaded.GetAllModeLockDictionaryFromSkill(TrainingSkills.Flicking)[2][Difficulties.Hard]);
        Assert.Empty(_stage.Warnings);
    }

    [Fact]
    public void A_new_player_is_a_guest_who_keeps_the_name()
    {
        _player.LoadLocalData();
        Assert.Matches("^Guest#[0-9]{1,6}$", _player.NickName);
        Assert.Equal((0, 0, true), (_player.TotalCoins, _player.EloRank, _player.IsFirstTimeUser));
        // Loading stores the made-up name at once, with no call to SaveLocalData, so the next load
        // finds the same guest.
        Assert.Equal(_player.NickName, ProtectedSettings.Read("PurchasedRecord_Name"));
    }

    [Fact]
    public void Gold_never_falls_below_nothing()
    {
        var heard = new List<int>();
        _player.OnTotalCoinChange += heard.Add;
        _player.UpdateTotalCoins(300);
        // 300 less 500 would be -200 and is held at 0. Listeners hear the held value, and
        // PreviousCoins keeps the 300 from before the change.
        _player.ModifyTotalCoins(-500);
        Assert.Equal([300, 0], heard);
        Assert.Equal((0, 300), (_player.TotalCoins, _player.PreviousCoins));
        _stage.ExpectError("OVERSPENDING THE AMOUNT OF COINS YOU SHOULD BE ALLOWED TO.");
    }

    [Fact]
    public void A_stored_value_that_nobody_can_read_counts_as_missing()
    {
        // Three ways to be unreadable: a total written without protection, a protected rank that
        // is no number, and a list of modes broken off after its bracket. Coins and rank become 0,
        // and the modes fall back to a list of one.
        Preferences.SetText("PurchasedRecord_Total", "1240");
        ProtectedSettings.Write("PurchasedRecord_Elo_Rank", "many");
        ProtectedSettings.Write("PurchasedRecord_Modes", "[");
        _player.LoadLocalData();
        Assert.Equal((0, 0, 1), (_player.TotalCoins, _player.EloRank, _player.PurchasedGameModes.Count));
        Assert.Equal(2, _stage.Warnings.Count);
        _stage.ExpectError("Failed to parse rank");
    }

    [Fact]
    public void The_time_lock_counts_from_the_first_sign_in_and_can_be_lifted_once()
    {
        var player = new MobileUserRecordScriptableObject(new MobileGamePresetsScriptableObject()) { TimeLockedModeLockTime = 3600 };
        Assert.True(player.SetFirstSignInTime(Time.UtcNow));
        // The first sign-in stands; a later call changes nothing and returns false, so the full
        // 3600 seconds are still counted from now.
        Assert.False(player.SetFirstSignInTime(Time.UtcNow.AddDays(1)));
        Assert.Equal(3600, player.GetTimeLockedModeTimeRemaining(), 1f);

        // From a clock that was ahead.
        ProtectedSettings.Write("PurchasedRecord_Signin", "10/21/2099 7:28:05 PM");
        player.LoadLocalData();
        // A sign-in in the future is replaced by the present and stored again; otherwise the lock
        // would last until 2099.
        Assert.Equal(3600, player.GetTimeLockedModeTimeRemaining(), 1f);
        Assert.DoesNotContain("2099", ProtectedSettings.Read("PurchasedRecord_Signin"));

        // A date long past lets the hour run out, and what remains stops at 0 instead of going
        // negative. The second override is refused.
        Assert.True(player.TryFirstSignInTimeOverride(new DateTime(2015, 10, 21, 7, 28, 0)));
        Assert.False(player.TryFirstSignInTimeOverride(Time.UtcNow));
        Assert.Equal(0, player.GetTimeLockedModeTimeRemaining());
    }

    [Fact]
    public void Lists_of_modes_compare_by_skill_only()
    {
        // The indices 0 and 3 differ and the lists still match, but a difference in the available
        // difficulties or in the number of entries does count.
        Assert.True(_player.ComparePurchaseLists([new(0, TrainingSkills.Tracking)], [new(3, TrainingSkills.Tracking)]));
        Assert.False(_player.ComparePurchaseLists([new(0, TrainingSkills.Tracking)],
            [new(3, TrainingSkills.Tracking) { AvailableDifficulties = { [Difficulties.Easy] = true } }]));
        Assert.False(_player.ComparePurchaseLists([], [new(0, TrainingSkills.Clicking)]));
        // A record that has loaded nothing already holds the default list.
        Assert.True(_player.HasDefaultPurchaseList);
    }
}
