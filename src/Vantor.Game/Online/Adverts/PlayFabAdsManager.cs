using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// Runs one advert at a time and has the backend pay for it. While one is under way, further requests are ignored and not
/// called back; every one that was taken ends in its finish or its error action.
/// </summary>
public sealed class PlayFabAdsManager : SingletonMono<PlayFabAdsManager>
{
    private const float ResultDelay = 0.1f;

    [Authored] internal InterstitialAdPlacement _interstitialAdPlacement = new();
    [Authored] internal RewardedVideoAdPlacement _rewardedAdPlacement = new();
    [Authored] internal bool _useTestAds;
    [Authored] internal MobileUserRecordScriptableObject _mobileUserRecord = null!;

    /// <summary>Raised at the end of an advert that was given no finish action.</summary>
    [Authored] internal GameEvent? _onAdFinishedGameEvent;

    private AdvertPlacementData? _activeAdvertPlacementData;
    private Action? _onAdFinished, _onError;
    private bool _applyingBaseReward;
    private bool _adInProgress;
    private bool _isFallbackOpen;
    private int _interstitialAdFrequency;

    /// <summary>Raised when the backend has paid for a watched advert.</summary>
    public Signal BonusPaid { get; } = new();

    /// <summary>It has, for the latest advert that was asked for.</summary>
    public bool IsBonusPaid { get; private set; }

    public int TrainingLevelsPlayed => _mobileUserRecord.TrainingLevelsPlayed;
    public bool WillShowInterstitialAd => _interstitialAdFrequency >= 1 && TrainingLevelsPlayed % _interstitialAdFrequency == 0;

    protected override bool DontDestroyOnLoadSetting => true;

    private static PlayFabGameManager Backend => PlayFabGameManager.Instance;

    /// <summary>Below 1, an interstitial is never due.</summary>
    public void SetInterstitialAdFrequency(int frequency) => _interstitialAdFrequency = frequency;

    /// <summary>Pays for a finished session, after an interstitial when one is due.</summary>
    /// <param name="data">An offer for the end of a session.</param>
    /// <param name="onAdFinished">Something was paid.</param>
    /// <param name="onError">Nothing was.</param>
    public void ShowInterstitialAd(AdvertPlacementData? data, Action? onAdFinished = null, Action? onError = null)
    {
        if (Begin(data?.AdvertType == AdvertMenuType.StandardEndGame ? data : null, onAdFinished, onError) is not { } offer) return;
        if (WillShowInterstitialAd) Show(_interstitialAdPlacement, () => PaySession(offer));
        else PayBase(offer);
    }

    public void ShowRewardedAd(AdvertPlacementData? data, Action? onAdFinished = null, Action? onError = null)
    {
        if (Begin(data, onAdFinished, onError) is not { } offer) return;
        Show(_rewardedAdPlacement, () =>
        {
            Backend.RequestApplyAdReward(offer.AdvertType, AdRewardType.Bonus, () => OnPaid(offer, isWatched: true));
            TriggerAdFinished();
        });
    }

    /// <summary>An advert for the next of the day's timed gifts.</summary>
    public void ShowProgressiveAd(AdvertPlacementData? data, Action? onAdFinished = null, Action? onError = null)
    {
        if (Begin(data, onAdFinished, onError) is { } offer) Show(_rewardedAdPlacement, () => PayGift(offer));
    }

    /// <summary>Pays what an offer grants without an advert.</summary>
    /// <param name="onAnswer">Gets whether it was paid. It is not called for an offer that grants nothing.</param>
    public void TriggerAdvertPopup(AdvertPlacementData data, Action<bool>? onAnswer = null)
    {
        if (_applyingBaseReward || data.AdvertType == AdvertMenuType.InsufficientFunds) return;
        _applyingBaseReward = true;
        Backend.RequestApplyAdReward(data.AdvertType, AdRewardType.Base, () =>
        {
            _applyingBaseReward = false;
            OnPaid(data, isWatched: false);
            onAnswer?.Invoke(true);
        }, () =>
        {
            _applyingBaseReward = false;
            onAnswer?.Invoke(false);
        });
    }

    public void ShowFallBackAd()
    {
        _isFallbackOpen = true;
        if (Hud.Element(UIElementID.MobileAdvertFallbackPopUp).IsAlive()) MenuController.Instance!.PushPopupElement(UIElementID.MobileAdvertFallbackPopUp);
        else OnFallbackAdClosed();
    }

    /// <summary>Pays as if the advert had been shown.</summary>
    public void OnFallbackAdClosed()
    {
        if (!_isFallbackOpen) return;
        _isFallbackOpen = false;
        switch (_activeAdvertPlacementData)
        {
            case { AdvertType: AdvertMenuType.ProgressiveFreeGold } gift:
                PayGift(gift);
                break;
            case { AdvertType: AdvertMenuType.StandardEndGame } session:
                PaySession(session);
                break;
            case { AdvertType: >= AdvertMenuType.BattleWon and <= AdvertMenuType.BattleOpponentSurrendered } battle:
                Backend.RequestApplyAdReward(battle.AdvertType, AdRewardType.Bonus, () => FinishPaid(battle, isWatched: true), Fail);
                break;
            default:
                TriggerAdFinished();
                break;
        }
    }

    protected override void InternalInitialize()
    {
        PlayFabAuthService.OnLoginSuccess += OnLoginSuccess;
        Scenes.LoadCompleted.Add(OnSceneLoaded);
        _interstitialAdPlacement.SetUseTestAds(_useTestAds);
        _rewardedAdPlacement.SetUseTestAds(_useTestAds);
    }

    protected override void InternalOnDestroy()
    {
        PlayFabAuthService.OnLoginSuccess -= OnLoginSuccess;
        Scenes.LoadCompleted.Remove(OnSceneLoaded);
        _interstitialAdPlacement.CleanUp();
        _rewardedAdPlacement.CleanUp();
    }

    private static GoldChangeEventType EventOf(AdvertMenuType kind, bool isWatched) => kind switch
    {
        AdvertMenuType.StandardEndGame => isWatched ? GoldChangeEventType.TrainingAdWatched : GoldChangeEventType.TrainingFinished,
        AdvertMenuType.BattleWon => isWatched ? GoldChangeEventType.BattleWonAdWatched : GoldChangeEventType.BattleWon,
        AdvertMenuType.BattleLost => isWatched ? GoldChangeEventType.BattleLostAdWatched : GoldChangeEventType.BattleLost,
        AdvertMenuType.BattleDraw => isWatched ? GoldChangeEventType.BattleDrawAdWatched : GoldChangeEventType.BattleDraw,
        AdvertMenuType.BattleOpponentSurrendered => isWatched ? GoldChangeEventType.BattleOpponentSurrenderedAdWatched : GoldChangeEventType.BattleOpponentSurrendered,
        AdvertMenuType.InsufficientFunds => GoldChangeEventType.DailyAdWatched,
        AdvertMenuType.ProgressiveFreeGold => GoldChangeEventType.ProgressiveReward,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    private void OnLoginSuccess(LoginResult login) => AdvertService.Initialize(() =>
    {
        _interstitialAdPlacement.Initialize();
        _rewardedAdPlacement.Initialize();
    });

    /// <summary>The fallback popup went with its scene, and its button with it.</summary>
    private void OnSceneLoaded(Scene scene) => OnFallbackAdClosed();

    /// <returns>The offer, when it is taken.</returns>
    private AdvertPlacementData? Begin(AdvertPlacementData? data, Action? onAdFinished, Action? onError)
    {
        if (_adInProgress) return null;
        if (data is null)
        {
            onError?.Invoke();
            return null;
        }
        (_adInProgress, IsBonusPaid, _onAdFinished, _onError) = (true, false, onAdFinished, onError);
        return _activeAdvertPlacementData = data;
    }

    private void Show(AdPlacement placement, Action onWatched) => placement.ShowAd(result =>
    {
        // Or an advert that loads minutes later would open over a session.
        placement.Withdraw();
        TaskManager.WaitForSeconds(ResultDelay).Then(result switch
        {
            ShowAdResult.AdWatched => onWatched,
            ShowAdResult.AdClosed => TriggerAdFinished,
            ShowAdResult.FailedToLoad => ShowFallBackAd,
            _ => throw new ArgumentOutOfRangeException(nameof(result), result, null),
        });
    });

    /// <summary>The backend refuses both parts after an interstitial that was skipped; the session is still worth its own.</summary>
    private void PaySession(AdvertPlacementData offer) =>
        Backend.RequestApplyAdReward(offer.AdvertType, AdRewardType.Both, () => FinishPaid(offer, isWatched: true), () => PayBase(offer));

    private void PayBase(AdvertPlacementData offer) =>
        Backend.RequestApplyAdReward(offer.AdvertType, AdRewardType.Base, () => FinishPaid(offer, isWatched: false), Fail);

    private void PayGift(AdvertPlacementData offer) => Backend.RequestRewardProgressiveGold(() => FinishPaid(offer, isWatched: true), Fail);

    private void FinishPaid(AdvertPlacementData offer, bool isWatched)
    {
        OnPaid(offer, isWatched);
        TriggerAdFinished();
    }

    private void OnPaid(AdvertPlacementData offer, bool isWatched)
    {
        PlayFabEventManager.Instance.WriteEventPlayerChangedGoldBalance(EventOf(offer.AdvertType, isWatched));
        if (offer.AdvertType == AdvertMenuType.StandardEndGame && !isWatched) PlayFabEventManager.Instance.WriteEventPlayerFinishedTraining();
        if (!isWatched) return;
        IsBonusPaid = true;
        BonusPaid.Raise();
    }

    private void TriggerAdFinished() => End(_onAdFinished);

    private void Fail() => End(_onError);

    private void End(Action? action)
    {
        (_adInProgress, _onAdFinished, _onError) = (false, null, null);
        if (action is not null) action();
        else _onAdFinishedGameEvent?.Invoke();
    }
}
