/*
 * Checks the training page's cards: how coins, a purchase under way and a time lock decide a
 * card's state. Each test calls Open, which swaps in small test data, clicks through to the page
 * and returns the running menu; the test then changes the shared player record, runs frames and
 * reads the card again. The state lives in static records such as SharedRecords and TrainingModes,
 * so Open has to fill them before the page is shown. The folder belongs to the test instance and
 * is deleted when xUnit disposes it.
 */
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Content.Tests.MenuVisit;
using static Vantor.Foundation.Utils;
using static Vantor.Menus.TrainingCardInfo.TrainingCardState;

namespace Vantor.Content.Tests;

public sealed class TrainingPageTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_card_follows_the_gold_and_is_bought_once()
    {
        // Zero lock time takes the time lock out of play, so only the missing 400 coins keep
        // Tracking shut.
        using var menu = Open(lockTime: 0);
        Assert.Equal(Locked, Card(TrainingSkills.Tracking).CardInfo.State);
        Assert.True(Says("Locked"));

        // Exactly the price that Open sets; the card takes notice in the next frame.
        SharedRecords.Player.Value.UpdateTotalCoins(400);
        menu.Frames(1);
        Assert.Equal(UnlockAble, Card(TrainingSkills.Tracking).CardInfo.State);
        // Nobody is signed in, so it fails; until the answer comes, nothing can be bought twice.
        Card(TrainingSkills.Tracking).Buy();
        Assert.Equal(Unlocking, Card(TrainingSkills.Tracking).CardInfo.State);
        Card(TrainingSkills.Tracking).Buy();
        menu.ExpectError("Busy Unlocking");
        menu.Frames(2);
        Assert.Equal(UnlockAble, Card(TrainingSkills.Tracking).CardInfo.State);

        menu.Click("Flicking");
        Assert.Equal(UIElementID.MobileMenuModes, MenuVisit.Shown);
    }

    [Fact]
    public void A_time_lock_counts_down_and_opens_also_while_nobody_looks()
    {
        // 5403 s is 1 h 30 min and 3 s, so the label drops to 29 min once more than three seconds
        // have run.
        using var menu = Open(lockTime: 5403);
        Assert.Equal(TimeLocked, Card(TrainingSkills.Survival).CardInfo.State);
        Assert.True(Says("Opens in 01 h 30 min"));
        menu.Frames(240);
        Assert.True(Says("Opens in 01 h 29 min"));

        menu.Press(Key.Escape);
        // The lock counts from the first sign-in, so 5402 of 5403 s leave one second: still locked
        // on opening, open after 60 frames.
        SharedRecords.Player.Value.SetFirstSignInTimeDontSave(Time.UtcNow.AddSeconds(-5402));
        menu.Click("Train");
        Assert.Equal(TimeLocked, Card(TrainingSkills.Survival).CardInfo.State);
        menu.Frames(60);
        Assert.Equal(Unlocked, Card(TrainingSkills.Survival).CardInfo.State);

        menu.Press(Key.Escape);
        // Going back to 5000 s leaves 403 s, so the card must lock again although it was open on
        // the last visit; at 6000 s it is open at once, without a wait.
        SharedRecords.Player.Value.SetFirstSignInTimeDontSave(Time.UtcNow.AddSeconds(-5000));
        menu.Click("Train");
        Assert.Equal(TimeLocked, Card(TrainingSkills.Survival).CardInfo.State);
        menu.Press(Key.Escape);
        SharedRecords.Player.Value.SetFirstSignInTimeDontSave(Time.UtcNow.AddSeconds(-6000));
        menu.Click("Train");
        Assert.Equal(Unlocked, Card(TrainingSkills.Survival).CardInfo.State);
    }

    /// <summary>
    /// Looked up afresh at each call, as the page is left and opened again within a test. Single
    /// throws unless exactly one card has the skill.
    /// </summary>
    private static TrainingCard Card(TrainingSkills skill) => Scenes.FindAll<TrainingCard>().Single(card => card.TrainingSkill == skill);

    /// <summary>The page of a player who has the first skill only.</summary>
    private MenuVisit Open(float lockTime)
    {
        var menu = new MenuVisit(_folder, () =>
        {
            var modes = TrainingModes.All.Value;
            TrainingModes.All.Value = new MobileGamePresetsScriptableObject
            {
                SkillNames = modes.SkillNames, DifficultyNames = modes.DifficultyNames,
                FlickingLevels = modes.FlickingLevels, TrackingLevels = modes.FlickingLevels, FunLevels = modes.FlickingLevels,
            };
            // The backend knows the real modes only.
            Scenes.Find<PlayFabAuthenticator>()!.Destroy();
            PlayFabGameManager.Instance._mobileGamePresets = TrainingModes.All;
            // Built after the modes are replaced, because the player record and the prices both
            // take TrainingModes.All.
            SharedRecords.Player.Value = new(TrainingModes.All, [new(0, TrainingSkills.Flicking)]) { TimeLockedModeLockTime = lockTime };
            SharedRecords.Prices.Value = new(TrainingModes.All)
            {
                ModePrices = [new() { Name = "Tracking-spheres", Values = new() { [Difficulties.Easy] = 400 } }],
            };
        });
        menu.Click("Train");
        return menu;
    }
}
