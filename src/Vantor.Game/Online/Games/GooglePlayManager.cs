using Vantor.Records;

namespace Vantor.Online;

/// <summary>Signs in to the games service once the policy is accepted, reports each finished session's score and opens the boards.</summary>
public sealed class GooglePlayManager : Component
{
    private const string Tag = "[GOOGLE PLAY GAMES]: ";

    private static readonly PerRun<Action<SignInStatus>?> _onLoginAttempt = new(() => null);

    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeGameData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobileGamePresets = null!;

    public static event Action<SignInStatus>? OnGooglePlayLoginAttempt
    {
        add => _onLoginAttempt.Value += value;
        remove => _onLoginAttempt.Value -= value;
    }

    public bool IsAuthenticated => GamesService.Current.IsAuthenticated;

    private MobileGameRunTimeScriptableObject.MobileMenuSelectedData Selection => _mobileRunTimeGameData.RunTimeMenuSelectedData;
    private TrainingModeData SelectedMode => _mobileGamePresets.GetPresetLevelData(Selection.SelectedSkill, Selection.SelectedModeID);

    /// <summary>None for Custom, and for a mode that the table lacks.</summary>
    public string? GetCurrentLeaderboard() =>
        GooglePlayLeaderboards.GetLeaderboardId(Selection.SelectedSkill.ToString(), SelectedMode.Name, Selection.SelectedDifficulty.ToString());

    public void SignIn(SignInInteractivity interactivity)
    {
        if (!IsAuthenticated) GamesService.Current.Authenticate(interactivity, HandleAuthenticationFinished);
    }

    public void AddScoreToLeaderboard(int score, string? leaderboardId)
    {
        if (string.IsNullOrWhiteSpace(leaderboardId)) return;
        GamesService.Current.ReportScore(score, leaderboardId, isTaken =>
        {
            if (isTaken) Log.Info(FormattableString.Invariant($"{Tag}Successfully reported a score of {score}."));
        });
    }

    /// <summary>The backend ranks every mode's results, also those that nothing is reported for.</summary>
    public void OnLeaderboardButtonPressed() =>
        ShowLeaderboardUI(GetCurrentLeaderboard() ?? SelectedMode.PresetFor(Selection.SelectedDifficulty)?.Parameters.levelInfo.game_mode);

    /// <summary>Without an id, the list of all boards.</summary>
    public void ShowLeaderboardUI(string? leaderboardId = null) => GamesService.Current.LeaderboardAsked.Raise(leaderboardId);

    /// <summary>A secret: it belongs in no log.</summary>
    public string? ProcessServerAuthCode() => GamesService.Current.ServerAuthCode;

    protected override void OnCreated()
    {
        if (!IsAuthenticated) SignInEvents.PromiseAnswer();
    }

    protected override void OnStarted()
    {
        if (IsAuthenticated) return;
        if (!GamesService.Current.IsActive) GamesService.Current.Activate(wantsServerAuthCode: true);
        Bus.Listen<bool>(EventNames.ON_POLICY_REQUEST, this, OnPolicyRequest);
        // The menu may have started first.
        OnPolicyRequest(SignInEvents.LastPolicyRequest == true);
    }

    protected override void OnEnabled() => Bus.Listen<int>(EventNames.ON_MOBILE_SCORE, OnScore);

    protected override void OnDisabled() => Bus.Unlisten<int>(EventNames.ON_MOBILE_SCORE, OnScore);

    private static void HandleAuthenticationFinished(SignInStatus status)
    {
        Log.Info($"{Tag}Authentication result: {status}");
        _onLoginAttempt.Value?.Invoke(status);
        // Whatever the status: the start-up waits for this.
        Bus.Send(EventNames.ON_GOOGLE_LOG_IN, true);
    }

    private void OnPolicyRequest(bool isAccepted)
    {
        if (isAccepted) SignIn(SignInInteractivity.CanPromptOnce);
    }

    private void OnScore(int score)
    {
        if (IsAuthenticated) AddScoreToLeaderboard(score, GetCurrentLeaderboard());
    }
}
