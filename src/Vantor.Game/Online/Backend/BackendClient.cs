using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// Sends <see cref="BackendCalls"/> to the services' address, be they inside the game or on a server. Every call ends in
/// exactly one of its two callbacks, on a later frame; answers come in the order of their calls.
/// </summary>
public static class BackendClient
{
    private const float TimeLimit = 10;

    private static readonly PerRun<string?> _ticket = new(() => null);
    private static readonly PerRun<int> _openCalls = new(() => 0);
    private static readonly PerRun<bool> _hasMissedAnswer = new(() => false);

    /// <summary>Goes with every request to the services, those for statistics too. None before a login, and when it has run out.</summary>
    public static string? Ticket
    {
        get => _ticket.Value;
        internal set
        {
            _ticket.Value = value;
            if (value is null) Origin.Headers.Remove(ServiceRequest.TicketHeader);
            else Origin.Headers[ServiceRequest.TicketHeader] = value;
        }
    }

    /// <summary>A call is waiting for its answer.</summary>
    public static bool IsBusy => _openCalls.Value > 0;

    /// <summary>A call got no answer. It may have been carried out all the same, so the records may be out of date.</summary>
    internal static bool HasMissedAnswer
    {
        get => _hasMissedAnswer.Value;
        set => _hasMissedAnswer.Value = value;
    }

    private static WebOrigin Origin => Run.Current.Web.Origin(APIConstants.EndPoints.BackOffice);

    /// <summary>When the ticket has run out, the call is made once more with a new one.</summary>
    public static void Send<T>(BackendCall<T> call, Action<T>? onSuccess, Action<BackendError>? onError) =>
        Send(call, onSuccess, onError, mayRenew: typeof(T) != typeof(LoginResult));

    private static void Send<T>(BackendCall<T> call, Action<T>? onSuccess, Action<BackendError>? onError, bool mayRenew)
    {
        var (address, ticket) = (APIConstants.EndPoints.BackOffice, Ticket);
        if (!address.StartsWith("https://", StringComparison.OrdinalIgnoreCase))
        {
            FailLater(new BackendError(BackendErrorCode.NotAvailable, "secrets are only sent to an https address"), onError);
            return;
        }
        if (ticket is null && typeof(T) != typeof(LoginResult))
        {
            FailLater(BackendError.NotLoggedIn, onError);
            return;
        }

        Origin.KeepsOrder = true;
        var request = WebRequest.Post(Url.Combine(address, call.Path), call.Fields);
        request.Timeout = TimeLimit;
        _openCalls.Value++;
        request.Send(reply =>
        {
            _openCalls.Value--;
            if (reply.IsSuccess && Wire.TryRead<T>(reply.Text, out var answer))
            {
                onSuccess?.Invoke(answer);
                return;
            }
            var error = ErrorOf(reply);
            if (error.Code == BackendErrorCode.Unreachable) HasMissedAnswer = true;
            if (error.Code == BackendErrorCode.NotLoggedIn && mayRenew)
            {
                PlayFabAuthService.Renew(ticket, () => Send(call, onSuccess, onError, mayRenew: false));
                return;
            }
            if (error.Code == BackendErrorCode.NotLoggedIn && Ticket == ticket) Ticket = null;
            onError?.Invoke(error);
        });
    }

    /// <summary>Being offline is no fault of the game's, and only a warning.</summary>
    internal static void LogFailure(BackendError error, string text)
    {
        if (error.Code is BackendErrorCode.Unreachable or BackendErrorCode.NotLoggedIn or BackendErrorCode.TooOften) Log.Warning(text);
        else Log.Error(text);
    }

    internal static BackendError ErrorOf(WebRequest reply) =>
        reply.HasHttpError && Wire.TryRead<BackendError>(reply.Text, out var refusal) ? refusal
        : reply.HasNetworkError || reply.Status >= 500 ? new BackendError(BackendErrorCode.Unreachable, "the service can't be reached")
        : new BackendError(BackendErrorCode.UnreadableAnswer, "the service's answer can't be read");

    private static void FailLater(BackendError error, Action<BackendError>? onError)
    {
        if (onError is not null) MonoHook.Instance.InvokeNextFrame(() => onError(error));
    }
}
