/*
 * Uses a fresh advert for each load, destroying the one before, whose events then cease.
 */
namespace Vantor.Online;

/// <summary>The advert between two pages. However it was closed, it counts as watched.</summary>
public sealed class InterstitialAdPlacement : AdPlacement
{
    private Advert? _interstitial;

    protected override Advert? Advert => _interstitial;

    public override void CleanUp()
    {
        base.CleanUp();
        _interstitial?.Destroy();
        _interstitial = null;
    }

    protected override void BeginLoad()
    {
        CleanUp();
        _interstitial = AdvertService.CreateInterstitial();
        _interstitial.Loaded += OnLoaded;
        _interstitial.FailedToLoad += OnFailedToLoad;
        _interstitial.Closed += OnClosed;
        _interstitial.Load(GetAdUnitId());
    }

    private void OnClosed()
    {
        // Cleared before Load, which does nothing while an advert is showing. The next advert is
        // thus already loading when the callback runs.
        IsShowing = false;
        Load();
        Report(ShowAdResult.AdWatched);
    }
}
