/*
 * Fills the score cell, percentile cell, list and ring for the selected mode and difficulty.
 * InitializeStatsPanel cancels a running request, resets the cells and asks the service; the
 * answer arrives in ShowScore, which reconciles it with the stored best, and DisplayStats then
 * picks ShowAnswer or SetOfflineStats by _apiStatus. Both end in ShowList. The selection fields
 * steer Mode, GameCode and StoredBest, so they must be set before these are read.
 */
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Services;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Session;

/// <summary>
/// Shows a mode's results: the player's last or best one as the statistics service knows it, or what the session itself has
/// counted when the service can't be reached.
/// </summary>
public sealed class StatsPanelController : Component
{
    private const string NoConnectionText = "NO NETWORK\nCONNECTION", NotSavedText = "Not saved in your account", NoPointsText = "No points this time";

    [Authored] internal MobileAPIHelper.ScoreCalling _scoreCalling;
    [Authored] internal StatsHolder _scoresStatsHolder = null!;
    [Authored] internal StatsHolder _percentileStatsHolder = null!;
    [Authored] internal StatsPanelContainer _statsPanelContainer = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresetsData = null!;
    [Authored] internal ScoreRing? _scoreRing;
    private APIStatus _apiStatus;
    private string _gameMode = "";
    private Utils.TrainingSkills _selectedSkill;
    private int _selectedMode;
    private Utils.Difficulties _selectedDifficulty;
    private MobileScoreData? _scoreData;
    private MobileScoreData? _earlierBest; // before the play that the panel was opened for
    private bool _isEarlierBestKnown;
    private Step? _currentCoroutine;

    /// <summary>The panel is filling itself.</summary>
    public bool InProgress { get; private set; }

    private bool IsCustomPlay => _selectedDifficulty == Utils.Difficulties.Custom;
    private bool ShowsLastPlay => _scoreCalling == MobileAPIHelper.ScoreCalling.Last;
    /// <summary>
    /// Also true with the connection back, if the play shown was made without it.
    /// </summary>
    private bool IsOffline => _mobileRunTimeData.APIstatus == APIStatus.NoConnection
        || (ShowsLastPlay && MobileScriptableObjectHolder.Instance is { PlayWasOffline: true });
    private TrainingModeData Mode => _mobilePresetsData.GetPresetLevelData(_selectedSkill, _selectedMode);
    /// <summary>
    /// A difficulty beyond the presets takes the last one: with 3 presets, index 4 reads index 2.
    /// An empty preset array throws.
    /// </summary>
    private string GameCode => Mode.ParametersPreset[Math.Min((int)_selectedDifficulty, Mode.ParametersPreset.Length - 1)].Parameters.levelInfo.game_mode;

    /// <summary>
    /// Hands out the array slot itself, so that ShowScore can store through it. A short array is
    /// grown even on a mere read: index 3 in an array of 2 makes it 4 long. The ref is taken after
    /// that, as Array.Resize moves the slots to a new array.
    /// </summary>
    private ref MobileScoreData? StoredBest
    {
        get
        {
            var record = _mobileRunTimeData.GetRunTimeLevelData(_selectedSkill, _selectedMode);
            var difficulty = (int)_selectedDifficulty;
            if (difficulty >= record.ScoreData.Length) Array.Resize(ref record.ScoreData, difficulty + 1);
            return ref record.ScoreData[difficulty];
        }
    }

    /// <summary>Shows a mode's results as soon as they are there.</summary>
    public void InitializeStatsPanel(Utils.TrainingSkills skill, int mode, Utils.Difficulties difficulty)
    {
        StopCall();
        InitializeStats(skill, mode, difficulty);
        // Comes after InitializeStats, which turns the percentile's HasValue off: ShowAnswer shows
        // a percentile only if that flag was on before.
        SetHideStats(false);
        GetAPIRequestScore();
    }

    /// <summary>Shows what a mode counts, without values.</summary>
    public void InitializeStatsPanelPreview(Utils.TrainingSkills skill, int mode, Utils.Difficulties difficulty)
    {
        StopCall();
        InitializeStats(skill, mode, difficulty);
        InProgress = false;
    }

    public void HideStats()
    {
        StopCall();
        SetHideStats(true);
        InProgress = false;
    }

    public void RevealStats()
    {
        StopCall();
        SetHideStats(false);
        InProgress = false;
    }

    /// <summary>
    /// Needed before the selection changes: a late answer for the old mode would otherwise reach
    /// ShowScore and could be stored as the best of the new one.
    /// </summary>
    public void StopCall()
    {
        _currentCoroutine?.Stop();
        _currentCoroutine = null;
    }

    public void GetAPIRequestScore()
    {
        StopCall();
        // A GotPost left from an earlier request must not count until the new answer is in.
        _apiStatus = _mobileRunTimeData.APIstatus == APIStatus.NoConnection ? APIStatus.NoConnection : APIStatus.NoPost;
        LoadingStats(true);
        if (ShowsLastPlay && MobileScriptableObjectHolder.Instance is { PlayWasOffline: true } holder)
        {
            // The service knows an older play as the last one.
            LoadingStats(false);
            SetOfflineStats(holder.EndStats);
            InProgress = false;
            return;
        }
        var player = AuthenticationUtility.GetUserID() ?? "";
        _currentCoroutine = StartStep(ShowsLastPlay
            ? MobileAPIHelper.RequestLastScore(player, _gameMode, ShowScore)
            : MobileAPIHelper.RequestBestScore(player, _gameMode, ShowScore));
    }

    /// <summary>Takes the service's answer.</summary>
    public void ShowScore(MobileScoreData? answer)
    {
        _currentCoroutine = null;
        if (answer is not null)
        {
            // The ring shows 100 minus this, so 0 becomes 1 and the player is ahead of 99 percent
            // at most.
            if (answer.HasPercentile) answer.percentile = Math.Max(1, answer.percentile);
            // Has to run before the slot below is written, or the play could become its own
            // earlier best.
            RememberEarlierBest();
            // The service may not know what was played without it: a worse result never takes the place of a better one.
            ref var best = ref StoredBest;
            // An equal score also replaces the record, so the newer answer's percentile is kept.
            // Where more points win, a stored 80 outlasts an answer of 60; a best-score panel then
            // shows the 80, a last-play panel still the 60.
            if (answer.user.score == best?.user.score || GameCodes.Beats(_gameMode, answer.user.score, best?.user.score ?? 0)) best = answer;
            else if (!ShowsLastPlay && best is not null) answer = best;
        }
        _scoreData = answer;
        _apiStatus = _mobileRunTimeData.APIstatus;
        DisplayStats();
        if (_percentileStatsHolder.HasValue) _percentileStatsHolder.HasValue = !IsCustomPlay;
        InProgress = false;
    }

    public void DisplayStats()
    {
        LoadingStats(false);
        switch (_apiStatus)
        {
            case APIStatus.GotPost:
                ShowAnswer();
                break;
            case APIStatus.NoPost or APIStatus.NoConnection when ShowsLastPlay:
                // The session itself knows what it has counted.
                SetOfflineStats(MobileScriptableObjectHolder.Instance.OrNone()?.EndStats ?? new MobileUserStats());
                break;
            case APIStatus.NoPost or APIStatus.NoConnection:
                var stored = StoredBest?.user ?? new MobileUserStats();
                SetOfflineStats(stored);
                // With neither points nor accuracy on record, the cell falls back to its
                // OverrideText instead of the icon that SetOfflineStats has just chosen.
                if (_apiStatus == APIStatus.NoConnection && stored is { score: <= 0, accuracy: < 0 })
                    (_scoresStatsHolder.HasValue, _scoresStatsHolder.UseOverrideIcon) = (false, false);
                break;
        }
    }

    /// <summary>Shows statistics that the service has not confirmed.</summary>
    public void SetOfflineStats(MobileUserStats stats)
    {
        FollowSelection();
        RememberEarlierBest();
        var isValid = stats.score > 0;
        _scoresStatsHolder.Value = isValid ? stats.score : null;
        (_scoresStatsHolder.HasValue, _scoresStatsHolder.UseOverrideIcon) = (isValid, !isValid);

        var isOffline = IsOffline;
        // ShowList passes this text to the ring as its note, so it is set before that call.
        if (isOffline) _percentileStatsHolder.OverrideText = AccountTrouble.IsKnown ? NotSavedText : NoConnectionText;
        else _percentileStatsHolder.Value = null;
        (_percentileStatsHolder.HasValue, _percentileStatsHolder.UseOverrideIcon) = (false, !isOffline);
        ShowList(stats, null);
    }

    public void LoadingStats(bool isLoading)
    {
        var isWaiting = isLoading && !IsCustomPlay;
        var isScoreMissing = !_scoresStatsHolder.HasValue || _scoresStatsHolder.Value == 0;
        // A score that is already there is not covered by a spinner. The container's setter also
        // gives its cells the opposite HasValue, so a call with false turns them on until ShowList
        // sets them by the score.
        _scoresStatsHolder.IsWaiting = _statsPanelContainer.IsWaiting = isWaiting && isScoreMissing;
        _percentileStatsHolder.IsWaiting = isWaiting;
    }

    public void SetHideStats(bool isHidden)
    {
        (_percentileStatsHolder.UseOverrideIcon, _percentileStatsHolder.HasValue) = (true, !isHidden);
        // Both setters write the cells' HasValue, so the second decides: hiding leaves it false,
        // revealing leaves it true, with the cells still marked as waiting until LoadingStats
        // clears that.
        _statsPanelContainer.IsWaiting = !isHidden;
        _statsPanelContainer.IsHidden = isHidden;
    }

    protected override void OnEnabled() => InProgress = false;

    protected override void OnDisabled() => InProgress = false;

    private void InitializeStats(Utils.TrainingSkills skill, int mode, Utils.Difficulties difficulty)
    {
        InProgress = true;
        LoadingStats(false);
        (_selectedSkill, _selectedMode, _selectedDifficulty) = (skill, mode, difficulty);
        _gameMode = GameCode;
        _scoreData = null;
        _apiStatus = _mobileRunTimeData.APIstatus;

        (_scoresStatsHolder.UseOverrideIcon, _scoresStatsHolder.HasValue) = (true, false);
        _percentileStatsHolder.Value = 100;
        (_percentileStatsHolder.UseOverrideIcon, _percentileStatsHolder.HasValue) = (true, false);
        // Nothing has been asked yet, so isAwaited keeps the empty record from bringing up the
        // note about no points.
        ShowList(new MobileUserStats(), null, isAwaited: true);
    }

    private void ShowAnswer()
    {
        var isValid = _scoreData is { user.score: > 0 };
        // Read before the assignment below, because setting Value can turn HasValue on by itself.
        var hadPercentile = _percentileStatsHolder.HasValue;
        if (_scoreData is not null) (_percentileStatsHolder.Value, _scoresStatsHolder.Value) = (_scoreData.percentile, _scoreData.user.score);
        (_scoresStatsHolder.HasValue, _scoresStatsHolder.UseOverrideIcon) = (isValid, !isValid);
        FollowSelection();
        (_percentileStatsHolder.HasValue, _percentileStatsHolder.UseOverrideIcon) =
            (isValid && hadPercentile && !IsCustomPlay && _scoreData!.HasPercentile, !isValid);
        ShowList(_scoreData?.user ?? new MobileUserStats(), _scoreData);
    }

    private void FollowSelection()
    {
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        (_selectedSkill, _selectedMode, _selectedDifficulty) = (selection.SelectedSkill, selection.SelectedModeID, selection.SelectedDifficulty);
    }

    /// <summary>Opening the panel anew must not compare a play with itself.</summary>
    private void RememberEarlierBest()
    {
        // Looks only once, even if it finds nothing, as the slot may hold the play itself
        // afterwards. With 80 stored and 95 just played, the first call keeps 80; a second would
        // find 95 and show no gain.
        if (_isEarlierBestKnown || !ShowsLastPlay) return;
        _isEarlierBestKnown = true;
        // If the panel shows another mode than the current level's, _earlierBest stays null and
        // the list has no comparison.
        if (Mode.IsPlayedAs(SingletonParameters.Level.game_mode) && StoredBest is { user.score: > 0 } best) _earlierBest = best;
    }

    private void ShowList(MobileUserStats stats, MobileScoreData? answer, bool isAwaited = false)
    {
        _statsPanelContainer.SetUserStats(stats, Mode.StatTypePresets, _earlierBest?.user);
        if (!_scoreRing.IsAlive()) return;
        var isOffline = answer is null && IsOffline;
        // Being offline outranks a lack of points, as it also explains why no percentile is shown.
        var note = isOffline ? _percentileStatsHolder.OverrideText : ShowsLastPlay && !isAwaited && stats.score <= 0 ? NoPointsText : null;
        // Custom play withholds the answer, so the ring is measured by the earlier best:
        // percentile 30 would light 0.7 of it, while a counting score of 60 after a best of 80
        // lights 0.75.
        _scoreRing.Show(GameCode, stats.score, _earlierBest?.user.score ?? 0, IsCustomPlay ? null : answer, note);
    }
}
