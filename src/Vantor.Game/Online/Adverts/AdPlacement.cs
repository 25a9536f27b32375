/*
 * Drives the load, show and retry cycle of an advert, while subclasses supply the advert, start
 * its loading and pass its events on. A request shows a loaded advert at once; otherwise it starts
 * a load and is remembered, so that OnLoaded can show it. A failed load schedules another.
 */
using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// PlayFabAdsManager pays for a watched advert, ends without pay on a closed one, and opens its
/// fallback when loading failed.
/// </summary>
public enum ShowAdResult
{
    FailedToLoad,
    AdWatched,
    AdClosed,
}

/// <summary>Keeps one kind of advert loaded, shows it, and reports how that went to one callback.</summary>
public abstract class AdPlacement
{
    private const int MaxLoadAttempts = 5;
    private const float LongestPause = 60;

    private string _activePlacementId = "";
    private OnAdShown? _adCallback;
    private bool _useTestAds;
    private int _currentLoadAttempt;
    private bool _tryingToShow;
    private bool _isAwaited;
    private float _pause = 1;
    private Step? _retry;

    public delegate void OnAdShown(ShowAdResult result);

    public AdUnitId AdUnitId { get; init; } = new();
    public bool IsShowing { get; protected set; }
    public bool CanShow => Advert is { IsLoaded: true };

    protected abstract Advert? Advert { get; }

    public string GetAdUnitId() => _useTestAds ? AdUnitId.TestId : AdUnitId.Id;

    public void SetUseTestAds(bool useTestAds) => _useTestAds = useTestAds;

    public void SetActivePlacementId(string placementId) => _activePlacementId = placementId;

    public void Initialize() => Load();

    public virtual void CleanUp() => _retry?.Stop();

    public void ShowAd(OnAdShown? callback)
    {
        // During a showing only the callback is replaced, so the newer caller gets the result.
        _adCallback = callback;
        if (!IsShowing) Show();
    }

    /// <summary>Takes a request back: nothing more is reported, and an advert that loads later stays unseen.</summary>
    public void Withdraw() => (_adCallback, _tryingToShow, _isAwaited) = (null, false, false);

    public virtual void Show()
    {
        _tryingToShow = _isAwaited = !CanShow;
        if (_tryingToShow)
        {
            Load();
            return;
        }
        IsShowing = true;
        Advert!.Show();
    }

    public void ReportAdActivity(AdActivity activity) => PlayFabGameManager.Instance.RequestReportAdActivity(_activePlacementId, activity);

    protected abstract void BeginLoad();

    protected void Load()
    {
        _retry?.Stop();
        // A loaded or showing advert must be left alone, since BeginLoad may destroy the current
        // one, as the interstitial's does.
        if (!CanShow && !IsShowing) BeginLoad();
    }

    protected void Report(ShowAdResult result) => _adCallback?.Invoke(result);

    protected void OnLoaded()
    {
        _pause = 1;
        if (_tryingToShow && CanShow) Show();
    }

    /// <summary>The pauses between tries double, but a player who waits for the advert isn't made to sit through them.</summary>
    protected void OnFailedToLoad()
    {
        // Counting from 0, the sixth failure in a row reports. The callback runs before the next
        // try is scheduled, and tries go on afterwards.
        if (_currentLoadAttempt >= MaxLoadAttempts)
        {
            (_currentLoadAttempt, _isAwaited) = (0, false);
            Report(ShowAdResult.FailedToLoad);
        }
        _currentLoadAttempt++;
        // Unawaited tries wait 1, 2, 4, 8, 16, 32 and then 60 seconds; awaited ones leave the
        // pause as it is.
        _retry = MonoHook.Instance.InvokeDelayed(Load, _isAwaited ? 0 : _pause, realtime: true);
        if (!_isAwaited) _pause = MathF.Min(_pause * 2, LongestPause);
    }
}
