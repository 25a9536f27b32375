/*
 * Connects the shared rewarded-video advert to the reports of its placement. Loading attaches the
 * handlers once, showing clears the reward mark, and closing reports AdClosed only when no reward
 * came before it, then loads the next advert.
 */
namespace Vantor.Online;

/// <summary>The advert that a player chooses to watch. Only one that ran to its end counts.</summary>
public sealed class RewardedVideoAdPlacement : AdPlacement
{
    private bool _rewarded;
    private bool _isListening;

    protected override Advert Advert => field ??= AdvertService.RewardedVideo;

    public override void CleanUp()
    {
        base.CleanUp();
        _isListening = false;
        Advert.Loaded -= OnLoaded;
        Advert.FailedToLoad -= OnFailedToLoad;
        Advert.Completed -= OnCompleted;
        Advert.Rewarded -= OnRewarded;
        Advert.Closed -= OnClosed;
    }

    public override void Show()
    {
        // Cleared before the showing, or a reward from the last one would suppress this one's
        // AdClosed.
        _rewarded = false;
        base.Show();
    }

    protected override void BeginLoad()
    {
        // A second subscription would run the handlers twice per event, so repeated loads keep the
        // first until CleanUp resets the flag.
        if (!_isListening)
        {
            _isListening = true;
            Advert.Loaded += OnLoaded;
            Advert.FailedToLoad += OnFailedToLoad;
            Advert.Completed += OnCompleted;
            Advert.Rewarded += OnRewarded;
            Advert.Closed += OnClosed;
        }
        Advert.Load(GetAdUnitId());
    }

    private void OnCompleted() => IsShowing = false;

    private void OnRewarded()
    {
        _rewarded = true;
        Report(ShowAdResult.AdWatched);
    }

    private void OnClosed()
    {
        IsShowing = false;
        if (!_rewarded) Report(ShowAdResult.AdClosed);
        Load();
    }
}
