/*
 * Runs the start-up page as one step sequence that OnEnabled begins and that ends in
 * OnPreLoadFinished or in Stop. DownloadSequence first waits for the dependencies and the sign-in,
 * then either finishes at once, goes on offline, or downloads level after level. A failed download
 * starts the whole sequence anew until the retries are used up; after that the retry button
 * remains. _loadingRoutine holds the running sequence, so that a restart can end it before the
 * next one begins.
 */
using Vantor.Localization;
using Vantor.Logging;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>The first page of a run: waits for the policy and the sign-in, fetches what is missing of the levels, and opens home.</summary>
public sealed class MobileStartUpLoader : Component
{
    private const float ManualRestartDelay = 0.25f;

    /// <summary>Before each download, so that its first line can be read.</summary>
    private const float PauseBeforeDownload = 0.1f;

    /// <summary>
    /// Static, so that the page, when opened again in the same run, skips the waits and the
    /// downloads and goes straight home.
    /// </summary>
    private static readonly PerRun<bool> _isPreLoadedDone = new(() => false);

    [Authored] internal MobileGamePresetsScriptableObject _presets = null!;
    [Authored] internal UITextLogger _logger = null!;

    /// <summary>From 0 to 100.</summary>
    [Authored] internal ProgressBar _slider = null!;

    /// <summary>Shown while the sequence has stopped.</summary>
    [Authored] internal SceneObject _retryButton = null!;

    [Authored] internal int _maxRetries = 5;

    /// <summary>Seconds after which the game goes on without the sign-in's answer.</summary>
    [Authored] internal float _signInTimeLimit = 5;

    private List<string> _levelToLoad = [];
    private ILandingSceneDependency[] _preSceneLoadingProviders = [];
    private Step? _loadingRoutine;
    /// <summary>
    /// Failed downloads since the page was enabled. Restarts leave the count alone, so that
    /// failures add up across them.
    /// </summary>
    private int _retries;

    public static bool IsPreLoadedDone => _isPreLoadedDone.Value;

    /// <summary>
    /// The names are brought into the form that the catalogue is asked with, the same as in
    /// LevelLoading.Load.
    /// </summary>
    public void GetAllScenes() => _levelToLoad = [.. _presets.GetAllScenes(allowDuplicates: false).Select(static scene => ContentBundleUtils.StandardizeSceneName(scene))];

    public void OnPreLoadFinished()
    {
        Show("PreLoading Done!", 100);
        _isPreLoadedDone.Value = true;
        MobileMainMenuController.Instance.OrNone()?.SwitchCanvas(MobileMainMenuController.MainMenuCanvas.Home);
    }

    /// <param name="counter">Which level it was.</param>
    /// <param name="subText">What could not be done with it.</param>
    public void TryRestartSceneFetching(int counter, string subText)
    {
        // With a limit of 5, the first four failures each restart the sequence and the fifth stops
        // it.
        if (++_retries >= _maxRetries)
        {
            Stop(PageTexts.Format("Retry failed {0}/{1}! Please check you internet connection and restart the application.", _retries, _maxRetries));
            return;
        }
        _logger.LogError(PageTexts.Format("Combat AI failed to {0} at {1} / {2}! Retry attempt {3}/{4}", subText, counter, _levelToLoad.Count - 1, _retries, _maxRetries));
        RestartDownloadSequence();
    }

    public void RestartDownloadSequence()
    {
        _loadingRoutine?.Stop();
        _retryButton.SetActive(false);
        // The sequence first waits for the end of the frame, so this field is set before the
        // sequence can reach Stop or a restart, which both use it.
        _loadingRoutine = StartStep(DownloadSequence());
    }

    public void ManualRestart()
    {
        _logger.LogError("Combat AI manual restart requested!");
        _retryButton.SetActive(false);
        // Counted in real time, so the delay doesn't depend on the speed of the game's clock.
        this.InvokeDelayed(RestartDownloadSequence, ManualRestartDelay, realtime: true);
    }

    protected override void OnEnabled()
    {
        // The retry count, the providers and the level list must be in place before the sequence
        // starts, since it reads them.
        Show("Waking up drill sergeants...", 0);
        _retries = 0;
        _preSceneLoadingProviders = ILandingSceneDependency.FindAll();
        GetAllScenes();
        RestartDownloadSequence();
    }

    private IEnumerator<Wait> DownloadSequence()
    {
        // The menu is still opening this page, and can't leave it yet.
        yield return Wait.EndOfFrame;
        if (!IsPreLoadedDone)
        {
            yield return Wait.For(AwaitDependencies());
            Show("Initializing mech overlords...", 0);
            var limit = Time.UnscaledNow + _signInTimeLimit;
            while (SignInEvents.IsAnswerAwaited && Time.UnscaledNow < limit) yield return Wait.Frame;
        }

        if (IsPreLoadedDone) OnPreLoadFinished();
        else if (Run.Current.Web.IsOffline) GoOnOffline();
        else yield return Wait.For(DownloadLevels());
    }

    private IEnumerator<Wait> AwaitDependencies()
    {
        var total = _preSceneLoadingProviders.Length;
        // Without providers the loop is never entered, which also keeps the percentage below from
        // dividing by zero. Starting at -1 makes even a count of 0 ready show once.
        for (var shown = -1; total > 0;)
        {
            var ready = _preSceneLoadingProviders.Count(static dependency => dependency.IsReady());
            // Written only when the count changes, not each frame; shown is updated inside the
            // call. With 1 of 3 ready the bar gets 100 / 3 = 33.
            if (ready != shown) Show(PageTexts.Format("Loading Ammo Runners: {0:#0}/{1:#0}", shown = ready, total), ready * 100 / total);
            if (ready == total) break;
            yield return Wait.Frame;
        }
    }

    private void GoOnOffline()
    {
        // The first level answers for the whole list: if it still has something to download the
        // page stops, otherwise, or with an empty list, the game goes on.
        if (_levelToLoad is [var first, ..] && LevelCatalogue.Current.GetDownloadSize(first) > 0)
        {
            MenuController.Instance.OrNone()?.PushPopupElement(UIElementID.MobileInternetRequiredPopUp);
            Stop("INTERNET REQUIRED TO DOWNLOAD ADDITIONAL CONTENT!");
            return;
        }
        _logger.Log("ALREADY DOWNLOADED THE ADDITIONAL CONTENT!");
        OnPreLoadFinished();
    }

    private IEnumerator<Wait> DownloadLevels()
    {
        var catalogue = LevelCatalogue.Current;
        // Numbered after the filter, so counter runs from 0 over the levels that the catalogue can
        // locate.
        foreach (var (counter, key) in _levelToLoad.Where(key => catalogue.Locate(key) is not null).Index())
        {
            // Nothing left to fetch. This also lets a restarted sequence pass over the levels that
            // are already there.
            if (catalogue.GetDownloadSize(key) <= 0) continue;
            _slider.CurrentValue = 0;
            yield return Wait.RealSeconds(PauseBeforeDownload);

            var download = catalogue.Download(key);
            var megabytes = ContentBundleUtils.ConvertBytesToMegabytes(download.TotalBytes);
            for (var shown = -1; !download.IsDone;)
            {
                // Cut to whole percents, so that the text is rebuilt at most once for each: 0.505
                // gives 50.
                var percent = (int)(download.Progress * 100);
                if (percent != shown)
                    Show(PageTexts.Format("Initializing Combat AI... {0} / {1} || {2:#0.00}MB", counter, _levelToLoad.Count - 1, megabytes), shown = percent);
                yield return Wait.Frame;
            }
            if (download.Error is null) continue;
            // Without a single byte received, the message says that the level wasn't found;
            // otherwise that it couldn't be processed.
            TryRestartSceneFetching(counter, download.DownloadedBytes == 0 ? "find" : "process");
            // By now a new sequence runs or the page has stopped. Going on would download further
            // levels beside it and report the loading as done.
            yield break;
        }
        OnPreLoadFinished();
    }

    private void Show(string message, int percent)
    {
        _logger.Log(message);
        _slider.CurrentValue = percent;
    }

    /// <summary>The page stays, until the player tries again.</summary>
    private void Stop(string message)
    {
        _logger.LogError(message);
        _loadingRoutine?.Stop();
        _loadingRoutine = null;
        _retryButton.SetActive(true);
    }
}
