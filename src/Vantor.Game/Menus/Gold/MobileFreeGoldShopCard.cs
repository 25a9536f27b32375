using Vantor.Localization;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The daily gift: its amount, and after it was taken the time until the next.</summary>
public sealed class MobileFreeGoldShopCard : MobileShopCard
{
    [Authored] internal Label _dailyAdvertTimeText = null!, _valueText = null!;
    private readonly Countdown _countdown = new();

    public override void UpdateCardView()
    {
        if (IsLoading) return;
        var wait = (float)_userRecord.FreeGoldTillReset.TotalSeconds;
        _colorCard.ColorDisplay.IsOverlayed = wait > 0;
        _colorCard.UpdateCardView();
        _button.Interactable = wait <= 0;
        _countdown.Cancel();
        if (wait > 0 && IsActiveAndEnabled) _countdown.Start(wait, ShowTime, ReadAnew);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _userRecord.OnFreeGoldTillResetUpdate += OnWaitChanged;
        _userRecord.OnFreeGoldRewardUpdate += ShowValue;
        ShowValue(_userRecord.FreeGoldReward);
        PlayFabGameManager.Instance.RequestGetDailyFreeGoldTitleData();
        PlayFabGameManager.Instance.RequestGetDailyFreeGoldUserData();
    }

    protected override void OnDisabled()
    {
        _userRecord.OnFreeGoldTillResetUpdate -= OnWaitChanged;
        _userRecord.OnFreeGoldRewardUpdate -= ShowValue;
        _countdown.Cancel();
    }

    private void OnWaitChanged(TimeSpan wait) => UpdateCardView();

    private void ShowValue(int gold) => PageTexts.Show(_valueText, PageTexts.Format("{0} Gold", Utils.ToFigure(gold)));

    private void ShowTime() => PageTexts.Show(_dailyAdvertTimeText, PageTexts.Format("{0}h: {1}m", _countdown.Hours, _countdown.Minutes));

    /// <summary>The record still holds the wait that has just run out.</summary>
    private void ReadAnew()
    {
        _userRecord.FreeGoldTillReset = TimeSpan.Zero;
        PlayFabGameManager.Instance.RequestGetDailyFreeGoldUserData();
    }
}
