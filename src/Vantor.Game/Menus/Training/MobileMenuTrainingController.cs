/*
 * Refreshes the cards from the user record whenever gold or unlocks change, and once on enabling,
 * to catch up with what happened while it wasn't listening. A press on a card goes through
 * ButtonSelectMode, which buys or opens the skill depending on the state in the card's CardInfo,
 * the same state that the refresh writes.
 */
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Menus.TrainingCardInfo;

namespace Vantor.Menus;

/// <summary>The training page: one card for each skill, kept in step with the player's unlocks and gold.</summary>
public sealed class MobileMenuTrainingController : Component
{
    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecord = null!;
    [Authored] internal List<TrainingCard> _trainingCards = [];

    /// <summary>Opens the skill's modes, or buys the skill.</summary>
    public void ButtonSelectMode(int skillId)
    {
        var card = _trainingCards.Find(card => (int)card.TrainingSkill == skillId);
        if (!card.IsAlive())
        {
            Log.Error($"TrainingModes: invalid enum! Given ID: {skillId}. TrainingModes ID range [0, 5]");
            return;
        }
        if (card.CardInfo.State == TrainingCardState.UnlockAble) card.Buy();
        // The state is read again after Buy. While the purchase awaits its answer it is Unlocking,
        // so the press ends here and the modes stay closed.
        if (card.CardInfo.State != TrainingCardState.Unlocked) return;

        var selection = _runTimeData.RunTimeMenuSelectedData;
        selection.SelectedSkill = card.TrainingSkill;
        // The remembered mode may lie beyond the skill's list: with 4 modes and a remembered 6,
        // this picks 3, the last.
        selection.SelectedModeID = Math.Min(selection.LastSelectedModes[skillId], _runTimeData.GetRunTimeLevelDataArray(card.TrainingSkill)!.Length - 1);
        MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.Modes);
    }

    protected override void OnEnabled()
    {
        UserRecord.OnTotalCoinChange += UpdateTrainingCards;
        UserRecord.OnPurchasedGameModesUpdate += ShowUnlocks;
        UpdateTrainingCards(UserRecord.TotalCoins);
    }

    protected override void OnDisabled()
    {
        UserRecord.OnTotalCoinChange -= UpdateTrainingCards;
        UserRecord.OnPurchasedGameModesUpdate -= ShowUnlocks;
    }

    /// <summary>
    /// The list goes unused because the refresh asks the record for the owned skills itself.
    /// </summary>
    private void ShowUnlocks(List<Utils.GameModeIndexPair> unlocked) => UpdateTrainingCards(UserRecord.TotalCoins);

    private void UpdateTrainingCards(int gold)
    {
        var owned = UserRecord.GetAllAvailableTrainingSkills();
        var prices = _expenseRecord.GetAllTrainingSkillsExchanges();
        foreach (var card in _trainingCards)
        {
            // Price and sale flag come before the state, since StateAt decides by them and
            // SetToggleState writes the price on the button.
            if (Array.Find(prices, price => price.Skill == card.TrainingSkill) is { } found) (card.CardInfo.Value, card.CardInfo.IsForSale) = (found.Value, true);
            // Ownership is tested first, so it opens even a card that is still Unlocking or has a
            // time lock.
            if (owned.Contains(card.TrainingSkill)) card.SetToggleState(TrainingCardState.Unlocked);
            // The gold is paid before the unlock is known; meanwhile the skill must not be for sale again.
            else if (card.CardInfo.State == TrainingCardState.Unlocking) continue;
            // A lock that ran out while nobody looked counts as open.
            else if (card.CanBeTimeLocked) card.SetTimeLock(UserRecord.GetTimeLockedModeTimeRemaining());
            else card.SetToggleState(StateAt(card.CardInfo, gold));
        }
    }

    /// <summary>
    /// A price below 1 opens the skill even if it isn't for sale. At a price of 500, 300 gold gives
    /// Locked; 500 gold gives UnlockAble, provided it is for sale.
    /// </summary>
    private static TrainingCardState StateAt(TrainingCardInfo price, int gold) =>
        price.Value < 1 ? TrainingCardState.Unlocked
        : price.Value > gold || !price.IsForSale ? TrainingCardState.Locked
        : TrainingCardState.UnlockAble;
}
