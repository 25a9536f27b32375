namespace Vantor.Online;

public enum SignInInteractivity
{
    NoPrompt,
    CanPromptOnce,
    CanPromptAlways,
}

public enum SignInStatus
{
    Success,
    Failed,
}

/// <summary>
/// Sign-in and boards for the modes' scores. It has no accounts of its own: the boards are the backend's, which fills them from
/// the results it has accepted. Every answer comes on a later frame.
/// </summary>
public sealed class GamesService
{
    private static readonly PerRun<GamesService> _current = new(() => new());

    private bool _wantsServerAuthCode;

    public static GamesService Current => _current.Value;

    /// <summary>Raised with the board that is to be shown, or with none for the list of all.</summary>
    public Signal<string?> LeaderboardAsked { get; } = new();

    public bool IsActive { get; private set; }
    public bool IsAuthenticated { get; private set; }

    /// <summary>What proves the player to the backend; none unless it was asked for and they are logged in there.</summary>
    public string? ServerAuthCode => _wantsServerAuthCode && IsAuthenticated ? BackendClient.Ticket : null;

    public void Activate(bool wantsServerAuthCode) => (IsActive, _wantsServerAuthCode) = (true, wantsServerAuthCode);

    /// <summary>There is never anything to ask the player.</summary>
    public void Authenticate(SignInInteractivity interactivity, Action<SignInStatus> onAnswer) => MonoHook.Instance.InvokeNextFrame(() =>
    {
        IsAuthenticated = IsActive;
        onAnswer(IsAuthenticated ? SignInStatus.Success : SignInStatus.Failed);
    });

    /// <summary>A number that a client names changes no board; the answer is whether the score is one that boards take.</summary>
    public void ReportScore(long score, string board, Action<bool> onAnswer) => MonoHook.Instance.InvokeNextFrame(() =>
        onAnswer(IsAuthenticated && score <= int.MaxValue && Services.GameCodes.Counts(board, (int)score)));
}
