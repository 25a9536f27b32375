using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>
/// Base of every training mode, one in each level scene. It prepares HUD and player, keeps status and score, and ends the
/// session with its results. The mode decides when the session starts, what scores and when it ends.
/// </summary>
public abstract partial class GameController : Component, IScoreBaseTime
{
    [Authored] internal List<GameModeInstructionsInfo> _gameModeInstructionsInfoList = [];
    [Authored] internal CountdownUIStandardLocalizedStringHolder? _countdownStandardLocalizedStrings;
    [Authored] internal string _gameModeTitleOverride = "";
    [Authored] internal string _gameModeSubTitleOverride = "";
    [Authored] internal bool _instructsInLessons; // off, academy and assessment levels show no instructions
    [Authored] internal float _scoreBaseTime = 10;
    [Authored] internal bool _implementBulletRegenPerKill = true;
    [Authored] internal bool _LockPlayerMovementToWorldAxis;
    [Authored] internal float _countdownInSeconds = 3;
    [Authored] internal bool _skipStatsUiAnimations;
    [Authored] internal ScoreProvider? _scoreProvider;
    [Authored] internal List<IStatsProvider> _statsProviders = [];
    protected float _targetRemaining;
    protected int _numberOfFirstShots;
    protected InstructionsUI? _instructionsCanvas;
    protected CountdownUI? _countdownUI;
    protected StatsTracker _statsTracker = new();
    private GameStatus _gameStatus;
    private float _score;
    private float? _killratio;
    private bool _hasUsedCheatCode;
    private bool _waitingForEndGame;

    public enum GameStatus
    {
        NOT_STARTED,
        STARTED,
        ENDED,
    }

    /// <summary>Raised at every write of the status, also of the same one.</summary>
    public event Action<GameStatus>? StatusChanged;

    [field: Authored] public Signal OnStartGame { get; } = new();
    [field: Authored] public Signal OnEndGame { get; } = new();

    /// <summary>Raised at every write of the score once the session has started.</summary>
    [field: Authored] public Signal OnScoreUpdated { get; } = new();

    /// <summary>An ended session stays so.</summary>
    public GameStatus Status
    {
        get => _gameStatus;
        protected set
        {
            if (_gameStatus == GameStatus.ENDED && value != GameStatus.ENDED) return;
            _gameStatus = value;
            Run.Current.IsInSession = value == GameStatus.STARTED;
            StatusChanged?.Invoke(value);
        }
    }

    public GameModeUtility.GameModes GameMode { get; protected set; }
    public string GameModeName { get; protected set; } = "GameMode-Name";

    /// <summary>Seconds against which modes turn kill times into scores.</summary>
    public float ScoreBaseTime
    {
        get => _scoreBaseTime;
        set => _scoreBaseTime = value;
    }

    public virtual float CountdownInSeconds
    {
        get => _countdownInSeconds;
        set => _countdownInSeconds = value;
    }

    public PlayerController? Player { get; protected set; }

    public float Killratio
    {
        get => _killratio ?? 0;
        protected set => _killratio = value;
    }

    /// <summary>End without popup, end statistics and post.</summary>
    public bool SkipEndGame { get; set; }

    [field: Authored] public bool EnableStatsUI { get; set; } = true;

    /// <summary>Never below 0, and 1 in a session with a cheat code.</summary>
    public float Score
    {
        get => _hasUsedCheatCode ? 1 : _score;
        protected set
        {
            _score = Math.Max(0, value);
            if (Status == GameStatus.NOT_STARTED) return;
            if (StatsUI.IsAlive()) StatsUI.UpdateStat(StatKeys.Score, MathF.Round(Score), instantUpdate: false);
            OnScoreUpdated.Raise();
        }
    }

    /// <summary>Once raised, it stays for the session.</summary>
    public bool HasUsedCheatCode
    {
        get => _hasUsedCheatCode;
        set
        {
            if (!value) return;
            _hasUsedCheatCode = true;
            foreach (var provider in _statsProviders) (provider as ScoreProvider)?.Forfeit();
        }
    }

    protected StatsUI? StatsUI { get; private set; }

    /// <summary>Ends the session. Only the first call counts.</summary>
    public virtual void EndGame(bool postScore)
    {
        if (Status == GameStatus.ENDED) return;
        AllowPause(false);
        Status = GameStatus.ENDED;
        OnEndGame.Raise();
        Bus.Send(EventNames.ON_END_GAME, 0);
        if (SkipEndGame || GameMode == GameModeUtility.GameModes.Assessment)
        {
            Log.Info("GameController.EndGame() >> Assessment prevents regular game posting");
            StopSteps();
            return;
        }

        if (MenuController.IsExistInstance) MenuController.Instance.PushPopupElement(UIElementID.GameOverScreen);
        WriteEndStats();
        PostScore();
    }

    public void AddStatsProvider(IStatsProvider provider)
    {
        if (!_statsProviders.Contains(provider)) _statsProviders.Add(provider);
        if (_hasUsedCheatCode) (provider as ScoreProvider)?.Forfeit();
    }

    public void RemoveStatsProvider(IStatsProvider provider) => _statsProviders.Remove(provider);

    protected override void OnStarted()
    {
        AppData.EnforceScreenState = true;
        AudioMixerManager.Instance.OrNone()?.Initialize();
        AllowPause(RunTimeData is not { BattleMode: true });
        PrepareStatistics();
        PreparePlayer();
        SingletonParameters.Game.playID = Guid.NewGuid().ToString();
        ShowLoadTime();
        MobileController.Instance.OrNone()?.BeginPlay();
        ShowInstructions();
        Bus.Listen<float>(EventNames.ADD_SCORE, this, added => Score += added);

        // Last, for all above goes by the level as it was asked for, and the mode by the values of its scene.
        var provider = Scenes.Find<LevelInfoParameterProvider>();
        if (provider.IsAlive()) provider.ApplyParameters(ref SingletonParameters.Instance.Parameters.levelInfo);
    }

    protected override void OnDestroyed()
    {
        if (Status == GameStatus.STARTED) Run.Current.IsInSession = false;
        CleanUpStats();
    }

    /// <summary>Lets the first shot call <see cref="StartGame"/>, unless the session has started or ended by then.</summary>
    protected void StartAtFirstShot() => Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, this, _ =>
    {
        if (Status == GameStatus.NOT_STARTED) StartGame();
    });

    protected virtual void StartGame()
    {
        if (Status == GameStatus.ENDED) return;
        if (GameMode != GameModeUtility.GameModes.Assessment || Assessment is { PlayedAssessmentCounter: < 1 }) SendVerification();
        Status = GameStatus.STARTED;
        OnStartGame.Raise();
        Hud.SetActive(UIElementID.StatsUI, EnableStatsUI);
        if (!Player.IsAlive()) return;
        Player.MovementController.LockedToWorldAxis = _LockPlayerMovementToWorldAxis;
        Player.ForceADS = SingletonParameters.Level.forceAds;
    }

    /// <summary>Runs the countdown on the HUD. Modes schedule their first spawn by the same seconds.</summary>
    protected void StartCountdown(float seconds, LocalizedString? stringRef = null)
    {
        if (_countdownUI.IsAlive()) _countdownUI.Countdown(seconds, stringRef, showCounter: true);
    }

    /// <summary>Ends the session after scaled seconds; only the first one asked for counts.</summary>
    protected virtual IEnumerator<Wait> EndGameAfterSeconds(float time)
    {
        if (_waitingForEndGame) yield break;
        _waitingForEndGame = true;
        yield return Wait.Seconds(time);
        EndGame(false);
        if (GameMode == GameModeUtility.GameModes.Assessment)
            Log.Info("GameController.EndGameAfterSeconds() >> Assessment prevents regular game posting");
    }

    protected void CleanUpStats()
    {
        foreach (var provider in _statsProviders)
        {
            try
            {
                provider.Dispose();
            }
            catch (Exception error)
            {
                Log.Warning($"{provider}: {error.Message}");
            }
        }
    }
}
