namespace Vantor.Online;

/// <summary>
/// The last policy request and the last answer of the sign-in. Both are sent once, at moments that nobody can be sure to be
/// listening at; who comes late asks here.
/// </summary>
public static class SignInEvents
{
    private static readonly PerRun<State> _state = new(() => new());

    /// <summary>Whether the policy was accepted when the menu last said so; none before that.</summary>
    public static bool? LastPolicyRequest => _state.Value.LastPolicyRequest;

    /// <summary>A sign-in is going to answer and has not yet.</summary>
    public static bool IsAnswerAwaited => _state.Value is { IsAnswerPromised: true, HasAnswered: false };

    /// <summary>Begins to listen, for the whole run.</summary>
    public static void Keep()
    {
        var state = _state.Value;
        Bus.Listen<bool>(EventNames.ON_POLICY_REQUEST, isAccepted => state.LastPolicyRequest = isAccepted);
        Bus.Listen<bool>(EventNames.ON_GOOGLE_LOG_IN, _ => state.HasAnswered = true);
    }

    /// <summary>Said by a sign-in when it is created: the start-up is to wait for its answer.</summary>
    public static void PromiseAnswer() => _state.Value.IsAnswerPromised = true;

    private sealed class State
    {
        public bool? LastPolicyRequest;
        public bool IsAnswerPromised, HasAnswered;
    }
}
