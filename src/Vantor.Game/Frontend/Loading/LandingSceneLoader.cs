/*
 * Loads the level named in the shared parameters and logs its progress. LoadScene starts one
 * sequence: it waits for the dependencies found at creation, checks whether the first scene is
 * downloadable, and then goes on with LoadOne or LoadTwo. Both start their loads through Begin and
 * end in SceneLoaded or in Fail, which goes back to the menu. A single level replaces the loading
 * scene, whereas a level of two is added beside it and the loading scene is unloaded in between.
 */
using Vantor.Logging;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>
/// A loading page that loads the requested level and says how far it is. The level is a scene of the program, downloadable
/// content, or an environment and a logic scene of either kind, which end up as one.
/// </summary>
public sealed class LandingSceneLoader : Component
{
    /// <summary>Between the names of a level's two scenes.</summary>
    public const char SEPARATOR = '.';

    private const float ReadyProgress = 0.9f;
    private const float SecondsToReadFailure = 3;

    /// <summary>Holds this component. It outlives its scene while a level of two is loaded.</summary>
    [Authored] internal Transform _loadingPage = null!;

    [Authored] internal UITextLogger _logger = null!;
    [Authored] internal bool useOverride;
    [Authored] internal string overrideScene = "S_Academy_Speed_Goalkeeper_v2";
    /// <summary>
    /// Collected once in OnCreated, so a dependency that appears later is not waited for.
    /// </summary>
    private ILandingSceneDependency[] _preSceneLoadingProviders = [];
    private Scene _loadingScene = null!;
    private bool _isContentBundleScene;
    private Step? _sequence;

    /// <summary>Raised when the level is there.</summary>
    public Signal SceneLoaded { get; } = new();

    public void LoadScene()
    {
        if (_sequence is { IsDone: false }) return;
        if (useOverride) SingletonParameters.Level.scene = overrideScene;
        // An empty name starts nothing. The split stops at two pieces, so A.B.C becomes A and B.C.
        if (SingletonParameters.Level.scene is { Length: > 0 } name) _sequence = StartStep(LoadSequence(name.Split(SEPARATOR, 2)));
    }

    protected override void OnCreated() => (_preSceneLoadingProviders, _loadingScene) = (ILandingSceneDependency.FindAll(), Scenes.Active);

    private IEnumerator<Wait> LoadSequence(string[] scenes)
    {
        _logger.Log("Crushing it with Korvex!");
        // LoadTwo unloads the scene this page stands in, and the page must live on to finish the
        // sequence.
        if (scenes.Length > 1) _loadingPage.Object.KeepAcrossLoads();
        yield return Wait.For(AwaitDependencies());

        _logger.Log("Fetching Simulation...!");
        yield return Wait.Frame;
        _isContentBundleScene = LevelCatalogue.Current.Locate(scenes[0]) is not null;
        if (!_isContentBundleScene) _logger.Log("Fetching Arena...");
        yield return Wait.Frame;
        yield return Wait.For(scenes is [var environment, var logic] ? LoadTwo(environment, logic) : LoadOne(scenes[0]));
    }

    private IEnumerator<Wait> AwaitDependencies()
    {
        var total = _preSceneLoadingProviders.Length;
        // Starting shown at -1 gets even a count of 0 logged; after that only a change is. Without
        // dependencies, 0 < 0 ends the loop at once.
        for (int shown = -1, ready; (ready = _preSceneLoadingProviders.Count(static dependency => dependency.IsReady())) < total; shown = ready)
        {
            if (ready != shown) Say($"Initializing Combat AI's... {ready:#0}/{total:#0}");
            yield return Wait.Frame;
        }
        _logger.Log("Initialized Combat AI's!");
        yield return Wait.Frame;
    }

    private IEnumerator<Wait> LoadOne(string scene)
    {
        if (!Scenes.Exists(scene))
        {
            yield return Wait.For(Fail("LandingSceneLoader >> asyncOperation == null! Failed to find Scene."));
            yield break;
        }
        var load = Begin(scene, additional: false);
        // Holds the scene back until the loop below has logged its last messages.
        load.AllowActivation = false;
        // The level takes this component's place, so the load itself tells of its end.
        var loaded = SceneLoaded;
        load.Completed.Add(done =>
        {
            if (done.Error is null) loaded.Raise();
        });

        if (load.Download is not null) yield return Wait.For(AwaitDownload(load));
        for (var shown = -1; !load.IsDone;)
        {
            var percent = (int)MathF.Round(load.Progress * 100);
            // The text itself stores the new value in shown, so that an unchanged percentage is
            // not logged again. Downloads were already reported by AwaitDownload.
            if (percent != shown && load.Download is null) Say($"Loading Arena... {shown = percent:#0}%");
            if (load is { Progress: >= ReadyProgress, AllowActivation: false })
            {
                if (load.Download is null) _logger.Log("Initialized Combat AI's!");
                _logger.Log("Deploying Player!");
                load.AllowActivation = true;
            }
            yield return Wait.Frame;
        }
        // The error is read without a check, because a level that loads takes this component and
        // its step away before this point.
        yield return Wait.For(Fail(load.Error!.Message));
    }

    private IEnumerator<Wait> LoadTwo(string environment, string logic)
    {
        var load = Begin(environment, additional: true);
        yield return Wait.For(AwaitDownload(load));
        while (!load.IsDone) yield return Wait.Frame;
        if (load.Scene is { } place)
        {
            // The environment takes over as the active scene before the loading scene, which was
            // active at creation, is unloaded.
            Scenes.Active = place;
            _logger.Log("Requesting Air Drop...!");
            var unload = Scenes.Unload(_loadingScene);
            for (var shown = -1; !unload.IsDone;)
            {
                var percent = (int)(unload.Progress * 100);
                if (percent != shown) Say($"Requesting Air Drop... {shown = percent:#0}/100 ");
                yield return Wait.Frame;
            }

            // The variable is reused, so the check at the end sees the error of whichever load
            // came last.
            load = Begin(logic, additional: true);
            _logger.Log("Deploying Player!");
            while (!load.IsDone) yield return Wait.Frame;
            if (load.Scene is { } play) Scenes.Merge(play, place);
        }

        if (load.Error is { } error) yield return Wait.For(Fail(error.Message));
        else SceneLoaded.Raise();
        // Last of all, because destroying the page ends this component, and Fail has to run to its
        // end first.
        _loadingPage.Object.Destroy();
    }

    /// <summary>
    /// The catalogue is used only if the level's first scene and this one are both in it; otherwise
    /// the scene comes from the program.
    /// </summary>
    private SceneLoad Begin(string scene, bool additional) => _isContentBundleScene && LevelCatalogue.Current.Locate(scene) is not null
        ? LevelCatalogue.Current.LoadScene(scene, additional)
        : Scenes.Load(scene, additional);

    private IEnumerator<Wait> AwaitDownload(SceneLoad load)
    {
        // Without a download the loop is passed at once. The cast cuts off, so 0.999 shows as 99%.
        for (var shown = -1; load.Download is { IsDone: false } download;)
        {
            var percent = (int)(download.Progress * 100);
            if (percent != shown) Say($"Downloading Arena... {shown = percent:#0}% ({ContentBundleUtils.ConvertBytesToMegabytes(download.TotalBytes):#0.00}MB)");
            yield return Wait.Frame;
        }
        if (load.Download?.Error is null) _logger.Log("Loading Arena...");
    }

    /// <summary>Says what went wrong, and returns to the menu.</summary>
    private IEnumerator<Wait> Fail(string reason)
    {
        _logger.LogError(reason);
        // Real seconds pass even when game time is stopped.
        yield return Wait.RealSeconds(SecondsToReadFailure);
        var menu = Scenes.Load(MobileScriptableObjectHolder.MenuScene);
        while (!menu.IsDone) yield return Wait.Frame;
    }

    private void Say(FormattableString message) => _logger.Log(FormattableString.Invariant(message));
}
