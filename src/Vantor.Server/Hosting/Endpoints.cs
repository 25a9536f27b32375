/*
 * Answers the HTTP requests of the server. Answer first lets Screen refuse a request by its
 * caller, headers and path alone; what passes goes to the realtime service if it is a WebSocket on
 * that path, and otherwise to Handle, which gathers the fields and asks the core. Answers other
 * than sockets are written as JSON and counted by status. The health check shares one database
 * write among its callers, through a task kept under a lock.
 */
using System.Data.Common;
using System.Diagnostics;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.Logging;

namespace Vantor.Server;

/// <summary>Maps HTTPS onto the core, and hands sockets to the realtime service.</summary>
internal sealed class Endpoints(ServiceCore core, Database database, Gate gate, Players players, ServerMetrics metrics, ILogger<Endpoints> log)
{
    private const string Health = "/health", Form = "application/x-www-form-urlencoded";

    /// <summary>
    /// These are serialized once and shared between requests.
    /// </summary>
    private static readonly ServiceResponse
        _tooOften = new(429, Wire.Write(BackendError.TooOften)),
        _otherVersion = Refusal(400, BackendErrorCode.OtherTitle, "the server runs another version of the game"),
        _stopping = Refusal(503, BackendErrorCode.Unreachable, "the server is stopping"),
        _noDatabase = Refusal(503, BackendErrorCode.Unreachable, "the server's database has failed");

    /// <summary>
    /// Guards the task and its start time, which have to change together.
    /// </summary>
    private readonly Lock _checking = new();
    private Task? _check;
    /// <summary>
    /// A Stopwatch timestamp of when the check began, not of when it ended.
    /// </summary>
    private long _checkedAt;

    public async Task Answer(HttpContext context)
    {
        // Set before anything is decided, so that refusals and socket handshakes carry the version
        // too; headers can't be added once a response has begun.
        context.Response.Headers[ServerProtocol.Header] = ServerProtocol.Version;
        var caller = Gate.CallerOf(context);
        var refusal = Screen(context, caller);
        if (refusal is null && context.WebSockets.IsWebSocketRequest && context.Request.Path == ServicePaths.Realtime)
        {
            // Counted before the handshake, because Serve is awaited for as long as the socket is
            // in use. Returning earlier would end the request, and the socket with it.
            metrics.CountRequest(StatusCodes.Status101SwitchingProtocols);
            await players.Serve(await context.WebSockets.AcceptWebSocketAsync(), caller.Abort);
            return;
        }

        // A WebSocket request for another path comes here too, and is handled like a plain one.
        var response = refusal ?? await Handle(context.Request, caller);
        metrics.CountRequest(response.Status);
        // Encoded before the headers are set, since the content length counts bytes and not
        // characters.
        var body = Encoding.UTF8.GetBytes(response.Text);
        (context.Response.StatusCode, context.Response.ContentType, context.Response.ContentLength) = (response.Status, "application/json", body.Length);
        await context.Response.Body.WriteAsync(body);
    }

    /// <summary>The refusals for which nothing has to be read or looked up.</summary>
    private ServiceResponse? Screen(HttpContext context, Gate.Caller caller)
    {
        var path = context.Request.Path.Value;
        // The gate is asked before the version is compared, so requests from other versions pass
        // through it as well. It is told which paths cost a password hash.
        if (!gate.AdmitsRequest(caller, hashesPassword: path is ServicePaths.EmailLogin or ServicePaths.AddPassword)) return _tooOften;
        // The pattern needs at least one value: a request without the header passes, and one with
        // a different version is refused.
        if (context.Request.Headers[ServerProtocol.Header] is [var version, ..] && version != ServerProtocol.Version) return _otherVersion;
        // Those who are here keep their tickets, and are served to the end.
        var isNewPlayer = context.WebSockets.IsWebSocketRequest || path is ServicePaths.DeviceLogin or ServicePaths.CustomIdLogin or ServicePaths.EmailLogin;
        // While the node drains, the health path gets 503 as newcomers do, so a probe sees that
        // the node is leaving. Other requests go on to Handle.
        return players.IsDraining && (isNewPlayer || path == Health) ? _stopping : null;
    }

    private async Task<ServiceResponse> Handle(HttpRequest request, Gate.Caller caller)
    {
        var fields = new Dictionary<string, string>();
        try
        {
            // The query is read first, so a form field of the same name replaces its value.
            Decode(request.QueryString.Value, fields);
            // Only the start is compared, because a charset may follow the type. A body of another
            // type is left unread.
            if (request.ContentType?.StartsWith(Form, StringComparison.OrdinalIgnoreCase) == true)
            {
                using var reader = new StreamReader(request.Body, Encoding.UTF8, detectEncodingFromByteOrderMarks: false, leaveOpen: true);
                Decode(await reader.ReadToEndAsync(), fields);
            }
        }
        catch (BadHttpRequestException error) when (error.StatusCode == StatusCodes.Status413PayloadTooLarge)
        {
            // This case has to be caught first: BadHttpRequestException is an IOException, and the
            // next handler would turn it into a 400.
            return Refusal(error.StatusCode, BackendErrorCode.TooLarge, "the request is too large");
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            return Refusal(400, BackendErrorCode.Malformed, "the request has not come whole");
        }

        try
        {
            // Asked inside the try, so that a failed write in the check becomes the 503 below.
            if (request.Path == Health) return await CheckHealth();
            var ticket = request.Headers[ServiceRequest.TicketHeader];
            return await core.Handle(new ServiceRequest(request.Method, request.Path.Value ?? "", fields, ticket, DateTime.UtcNow) { Limits = caller });
        }
        catch (DbException error)
        {
            // The reason goes to the log only; the caller gets a fixed text.
            log.LogError("The database has failed: {Reason}", error.Message);
            return _noDatabase;
        }
    }

    private async Task<ServiceResponse> CheckHealth()
    {
        // Nothing is returned from here: a failure is thrown to each caller that awaits the shared
        // task.
        await CheckWriting();
        return new(200, FormattableString.Invariant($$"""{"status":"ok","players":{{metrics.Players}},"rooms":{{metrics.Rooms}}}"""));
    }

    /// <summary>Anybody may ask, so that one write a second serves all.</summary>
    private Task CheckWriting()
    {
        lock (_checking)
        {
            // A running check is joined however old it is; a finished one, even a failed one, is
            // reused until a second after its start. A check begun at 0 s and done at 0.1 s still
            // answers at 0.9 s, while a request at 1.2 s starts another. Task.Run keeps the
            // database work itself out of the lock.
            if (_check is null || (_check.IsCompleted && Stopwatch.GetElapsedTime(_checkedAt) > TimeSpan.FromSeconds(1)))
                (_check, _checkedAt) = (Task.Run(database.CheckWriting), Stopwatch.GetTimestamp());
            return _check;
        }
    }

    private static void Decode(string? text, Dictionary<string, string> fields)
    {
        // The indexer lets the last of several equal names win: "a=1&a=2" leaves a as "2". A null
        // text has no fields.
        foreach (var field in new QueryStringEnumerable(text)) fields[field.DecodeName().ToString()] = field.DecodeValue().ToString();
    }

    private static ServiceResponse Refusal(int status, BackendErrorCode code, string message) => new(status, Wire.Write(new BackendError(code, message)));
}
