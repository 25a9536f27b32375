using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Modes;

/// <summary>
/// Plays a series of levels without the menu between them. Each is an ordinary level that is loaded beside this one's scene and
/// unloaded when its session has ended; their statistics are posted together after the last.
/// </summary>
public sealed partial class AssessmentController : Component, IAssessmentRun
{
    private const float StartDelay = 0.5f, LoadDelay = 0.25f, RevealDelay = 0.5f, LevelDelay = 1.5f, EndDelay = 2;

    private static readonly Color _defaultTitleColor = new(1, 0.3647059f, 0.3019608f);

    [Authored] internal AssessmentPresetsScriptableObject _assessmentPresets = null!;

    // In place of what the request says.
    [Authored] internal bool _overrideAssessmentMode;
    [Authored] internal string _overrideGameMode = "as-Clicking", _overrideName = "Clicking";
    [Authored] internal string? _overrideIV; // none: the configured one

    // Seen between the levels.
    [Authored] internal Camera _backupCam = null!;
    [Authored] internal SceneObject _InfiniteGrid = null!;
    [Authored] internal ScreenFader _screenFader = null!;

    [Authored] internal Transform _assessmentCanvas = null!; // its parent has the animator with "focus"
    [Authored] internal Transform _assessmentModesCanvas = null!;
    [Authored] internal AssessmentSubLevelHUD _cardTemplate = null!;
    [Authored] internal Label _assessmentTitle = null!, _assessmentLoading = null!;
    [Authored] internal Animator _assessmentLoadingAnimator = null!;

    private AssessmentPresetsScriptableObject.NamedPresetList? _namedPreset;
    private RequestParametersPreset[] _assessmentParametersPresets = [];
    private AssessmentSubLevelHUD[] _assessmentSubLevelHUDs = [];
    private int[] _assessmentScores = [];
    private string[] _assessmentJsonData = [];
    private int _playedAssessmentCounter;
    private string _modeName = "";
    private Animator _animator = null!;
    private Scene? _currentScene;
    private GameController? _gameController;

    /// <summary>The assessment's own code, while the request has that of a level.</summary>
    public string GameMode { get; private set; } = "";

    public int PlayedAssessmentCounter => _playedAssessmentCounter;
    public int PlayedAssessmentsCounter => _playedAssessmentCounter;

    /// <summary>Keeps the result of the current level and goes on to the next.</summary>
    public AssessmentData SetScore
    {
        set
        {
            (_assessmentScores[_playedAssessmentCounter], _assessmentJsonData[_playedAssessmentCounter]) = value;
            StartStep(LoadNextAssessmentScene());
        }
    }

    private AssessmentSubLevelHUD CurrentCard => _assessmentSubLevelHUDs[_playedAssessmentCounter];
    private RequestParametersPreset CurrentPreset => _assessmentParametersPresets[_playedAssessmentCounter];

    public SceneLoad Restart()
    {
        StopSteps();
        RestoreRequest();
        return LevelLoading.Load(Object.Scene.Name);
    }

    /// <summary>Shows the running level's score on its card.</summary>
    public void UpdateScore()
    {
        if (_assessmentSubLevelHUDs.Length == 0) Log.Error(nameof(_assessmentSubLevelHUDs));
        else if (!CurrentCard.IsAlive()) Log.Error("_assessmentSubLevelHUDs[_playedAssessmentCounter]");
        else if (!_gameController.IsAlive()) Log.Error(nameof(_gameController));
        else CurrentCard.Score = (int)_gameController.Score;
    }

    protected override void OnStarted()
    {
        Prepare();
        PrepareAssessmentHUD();
        StartStep(_assessmentParametersPresets.Length > 0 ? StartAssessment() : GiveUp());
    }

    protected override void OnUpdate()
    {
        if (_gameController.IsAlive() && Hud.Element(UIElementID.PauseMenu) is { Active: true }) _screenFader.Init(faded: false);
    }

    private void Prepare()
    {
        AppData.EnforceScreenState = true;
        var request = Instance.Parameters;
        _assessmentPostData = new(new(request.iv, request.build, request.gameInfo, request.characterInfo, [.. request.weapons], request.levelInfo), new([]));
        (_modeName, GameMode) = _overrideAssessmentMode ? (_overrideName, _overrideGameMode) : (request.levelInfo.name, request.levelInfo.game_mode);
        if (_overrideAssessmentMode) request.iv = _overrideIV ?? APIConstants.IV;

        var lists = _assessmentPresets.AssessmentLevelPresets;
        var name = GameModeUtility.GetGameModeName(GameMode);
        _namedPreset = lists.Find(list => list.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

        // Copies, for sessions write into their level and weapons.
        _assessmentParametersPresets =
            [.. ((_namedPreset ?? lists.FirstOrDefault())?.Object ?? []).Select(static preset => new RequestParametersPreset { Parameters = preset.Parameters.DeepCopy() })];
        (_assessmentScores, _assessmentJsonData) = (new int[_assessmentParametersPresets.Length], new string[_assessmentParametersPresets.Length]);
    }

    private void PrepareAssessmentHUD()
    {
        _screenFader.Init(faded: true);
        _animator = _assessmentCanvas.Parent!.Object.Get<Animator>()!;
        _animator.SetBool("focus", true);
        PageTexts.Show(_assessmentTitle, _namedPreset is null ? "Default" : _modeName);
        if (_namedPreset is null) _assessmentTitle.Color = _defaultTitleColor;

        Utils.DestroyAllChilderen(_assessmentModesCanvas);
        _assessmentSubLevelHUDs = [.. _assessmentParametersPresets.Select(AddCard)];
    }

    private AssessmentSubLevelHUD AddCard(RequestParametersPreset preset, int index)
    {
        var card = _cardTemplate.Object.Copy(_assessmentModesCanvas.Object).Get<AssessmentSubLevelHUD>()!;
        card.Transform.LocalScale = Vector3.One;
        card.Object.SetActive(true);
        (card.Index, card.Mode, card.Score) = (index + 1, preset.Parameters.levelInfo.name, null);
        return card;
    }

    private IEnumerator<Wait> StartAssessment()
    {
        yield return Wait.Seconds(StartDelay);
        CurrentCard.Highlight(true);
        ShowLoading(true);
        yield return Wait.Seconds(StartDelay);
        StartStep(LoadAndActivedAsyncScene());
    }

    private IEnumerator<Wait> LoadAndActivedAsyncScene()
    {
        var scene = CurrentPreset.Parameters.levelInfo.scene;
        if (!Scenes.Exists(scene) || scene.Equals(Object.Scene.Name, StringComparison.OrdinalIgnoreCase))
        {
            Log.Error($"AssessmentController >> \"{scene}\" is no level of the catalogue.");
            StartStep(GiveUp());
            yield break;
        }

        Instance.SetLevelParametersFromPreset(CurrentPreset);
        Instance.SetWeaponParameters(CurrentPreset.Parameters.weapons);
        MobileScriptableObjectHolder.Settings.CopyTo(Instance.Parameters);
        _animator.SetBool("focus", false);
        yield return Wait.Seconds(LoadDelay);

        SceneObject[] own = [.. Object.Scene.Roots];
        var load = LevelLoading.Load(scene, additional: true);
        load.Completed.Add(done => SetCurrentSceneAsActiveScene(done.Scene, own));
        while (!load.IsDone) yield return Wait.Frame;
        if (!_gameController.IsAlive())
        {
            StartStep(GiveUp());
            yield break;
        }

        if (Screen.IsFullScreen && MenuController.Instance is { FullscreenElementVisible: true } menu) menu.ToggleFullscreenElement(UIElementID.Fullscreen);
        yield return Wait.Seconds(RevealDelay);
        ShowLoading(false);
        if (_screenFader.IsFaded) _screenFader.ToggleFade(fadeOut: false);
    }

    /// <param name="own">What this scene had before. The rest, such as the player, the level has made, and must take with it.</param>
    private void SetCurrentSceneAsActiveScene(Scene? level, SceneObject[] own)
    {
        if (level is null || !this.IsAlive()) return;
        ShowBackdrop(false);
        Scenes.Active = _currentScene = level;
        foreach (var made in Object.Scene.Roots.Except(own).ToArray()) Scenes.Move(made, level);

        _gameController = Scenes.Find<GameController>();
        if (!_gameController.IsAlive()) return;
        _gameController.OnEndGame.Add(GetScore);
        _gameController.OnScoreUpdated.Add(UpdateScore);
        _gameController.OnStartGame.Add(() => _screenFader.Init(faded: false));
    }

    private IEnumerator<Wait> LoadNextAssessmentScene()
    {
        _animator.SetBool("focus", true);
        ShowLoading(true);
        _screenFader.ToggleFade(fadeOut: true);
        while (_screenFader.IsFading) yield return Wait.Frame;

        var unload = Scenes.Unload(_currentScene!);
        unload.Completed.Add(_ => ResetActiveScene());
        while (!unload.IsDone) yield return Wait.Frame;

        if (CurrentCard.Score == 0) CurrentCard.Score = Math.Max(_assessmentScores[_playedAssessmentCounter], 0);
        CurrentCard.LevelFinished = true;
        CurrentCard.Highlight(false);
        if (_playedAssessmentCounter == _assessmentParametersPresets.Length - 1)
        {
            StartStep(EndAssessment());
            yield break;
        }

        _playedAssessmentCounter++;
        CurrentCard.Highlight(true);
        yield return Wait.Seconds(LevelDelay);
        StartStep(LoadAndActivedAsyncScene());
    }

    private void ResetActiveScene()
    {
        ShowBackdrop(true);
        Scenes.Active = Object.Scene;
        AppData.EnforceScreenState = true;
    }

    /// <summary>There is nothing to play: back to the modes page, without a post.</summary>
    private IEnumerator<Wait> GiveUp()
    {
        _animator.SetBool("focus", true);
        PageTexts.Show(_assessmentLoading, "ERROR! REDIRECTING...");
        ShowLoading(true);
        yield return Wait.Seconds(EndDelay);
        RestoreRequest();
        if (MobileScriptableObjectHolder.Instance.OrNone() is { } holder) holder.ExitFromPlay = true;
        Scenes.Load(MobileScriptableObjectHolder.MenuScene);
    }

    private void RestoreRequest()
    {
        var opened = _assessmentPostData.playParams;
        (Instance.Parameters.iv, Instance.Parameters.levelInfo) = (opened.iv, opened.levelInfo);
        Instance.SetWeaponParameters(opened.weapons);
    }

    private void ShowBackdrop(bool isShown)
    {
        _backupCam.Enabled = isShown;
        _InfiniteGrid.SetActive(isShown);
    }

    private void ShowLoading(bool isShown)
    {
        _assessmentLoadingAnimator.SetBool("FadeIn", isShown);
        _assessmentLoadingAnimator.SetBool("FadeOut", !isShown);
    }

    /// <param name="Data">The level's statistics as JSON.</param>
    public readonly record struct AssessmentData(int Score, string Data);
}
