using Vantor.Frontend;
using Vantor.Online;

namespace Vantor.Menus;

/// <summary>A card whose button asks the backend for the daily gold.</summary>
public class MobileShopCard : Component
{
    [Authored] internal ColorCard _colorCard = null!;
    [Authored] internal Button _button = null!;
    [Authored] internal SceneObject _loadingOverlay = null!;
    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    private bool _hadGlow;

    /// <summary>Raised when the request has ended, well or badly.</summary>
    [field: Authored] public Signal UnlockTried { get; } = new();

    public bool IsLoading { get; private set; }

    public void GetOffer()
    {
        if (MobileMenuAction.CheckInternetRequirement() || IsLoading) return;
        SetLoading(true);
        PlayFabGameManager.Instance.RequestDailyFreeGold(EndRequest, EndRequest);
    }

    public void SetLoading(bool isLoading)
    {
        var display = _colorCard.ColorDisplay;
        if (isLoading && !IsLoading) _hadGlow = display.ShowGlow;
        IsLoading = isLoading;
        _loadingOverlay.SetActive(isLoading);
        _button.Interactable = !isLoading;
        display.IsOverlayed &= !isLoading;
        display.ShowGlow = !isLoading && (display.ShowGlow || _hadGlow);
        _colorCard.UpdateCardView();
    }

    public virtual void UpdateCardView()
    {
    }

    protected override void OnCreated()
    {
        this.EnsureComponent(ref _colorCard);
        this.EnsureComponent(ref _button);
    }

    protected override void OnEnabled() => UpdateCardView();

    private void EndRequest()
    {
        if (!this.IsAlive()) return;
        UnlockTried.Raise();
        SetLoading(false);
        UpdateCardView();
    }
}

/// <summary>A shop card with room for the day's adverts, which it leaves as authored.</summary>
public sealed class MobileDailyAdvertShopCard : MobileShopCard
{
    [Authored] internal Label? _dailyAdvertTimeText, _dailyAdvertRemainingText;
}
