/*
 * Sends requests to the network or to a function in the process, and hands their answers back
 * during the frame loop. Send turns each request into a task and adds it to the pending list,
 * whether it can succeed or not. OnBeforeUpdate goes through that list in the order of sending,
 * and ends the requests whose answer is there and due. Origins hold what requests to one server
 * share: headers, client, service and the last task, to which the next is chained where order
 * counts.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// The run's requests on their way. An origin can be routed to a function in the process, so that the game finds its
/// services without a network. Its answers come in order and, with a fixed frame time, after a fixed number of frames.
/// </summary>
public sealed class Web : Module
{
    private const int LargestAnswer = 16 << 20;

    private static readonly HttpClient _client = new() { Timeout = Timeout.InfiniteTimeSpan };   // each request has its own limit

    private readonly Dictionary<string, WebOrigin> _origins = [];
    private readonly List<Pending> _pending = [];
    private readonly CancellationTokenSource _runEnds = new();

    /// <summary>Nobody can be reached.</summary>
    public bool IsOffline { get; set; }

    /// <summary>The settings for the origin of an address, such as "https://stats.example.org".</summary>
    public WebOrigin Origin(string address) => Origin(new Uri(address));

    /// <summary>Sends every request to the origin to the function, which runs on another thread, one call at a time.</summary>
    public void Route(string origin, Func<WebCall, WebResponse> service)
    {
        var target = Origin(origin);
        // LastRequest is read at the time of the call, so each call is chained to the one before,
        // which keeps them to one at a time. The continuation runs even if the earlier call threw.
        target.Service = call => target.LastRequest.ContinueWith(_ => service(call), TaskScheduler.Default);
    }

    internal void Send(WebRequest request)
    {
        if (IsOffline || !Uri.TryCreate(request.Url, UriKind.Absolute, out var address))
        {
            // A failure known at once still goes through the pending list, so Done is not called
            // from within Send.
            var failure = WebResponse.Unreachable(IsOffline ? "The run is offline." : "The address makes no sense.");
            _pending.Add(new(request, null, Task.FromResult(failure), IsInProcess: false, Time.Frame, Time.UnscaledNow));
            return;
        }
        var origin = Origin(address);
        foreach (var (name, value) in origin.Headers) request.SetHeader(name, value);
        // The earlier task is picked up before LastRequest is replaced below, or the request would
        // wait for itself.
        var (client, before) = (origin.Client ?? _client, origin.KeepsOrder ? origin.LastRequest : Task.CompletedTask);
        var answer = origin.Service?.Invoke(CallOf(request, address)) ?? Task.Run(() => Fetch(request, address, client, before));
        origin.LastRequest = answer;
        _pending.Add(new(request, origin, answer, IsInProcess: origin.Service is not null, Time.Frame, Time.UnscaledNow));
    }

    protected override void OnBeforeUpdate()
    {
        for (var i = 0; i < _pending.Count;)
        {
            if (WaitsForEarlier(i) || FindAnswer(_pending[i]) is not { } answer)
            {
                i++;
                continue;
            }
            var request = _pending[i].Request;
            // Removed before it ends, because Done may send another request. That one joins the
            // end of the list and is left alone until a later frame.
            _pending.RemoveAt(i);
            End(request, answer);
        }
    }

    protected override void OnDispose() => _runEnds.Cancel();

    private WebOrigin Origin(Uri address)
    {
        // Scheme, host and port make the key; path and query don't count.
        var key = address.GetLeftPart(UriPartial.Authority).ToLowerInvariant();
        return _origins.TryGetValue(key, out var origin) ? origin : _origins[key] = new WebOrigin();
    }

    private static void End(WebRequest request, WebResponse answer)
    {
        if (answer.Reason is { } reason) Log.Info($"{request.Method} {request.Url} >> {reason}");
        request.End(answer);
        // An error in one callback is logged here, so that the other answers still get through.
        try
        {
            request.Done?.Invoke(request);
        }
        catch (Exception error)
        {
            Log.Error($"The answer of {request.Url}", error);
        }
    }

    /// <summary>An answer may come in just after its request was looked at; the next one must not overtake it.</summary>
    private bool WaitsForEarlier(int index)
    {
        if (_pending[index].Origin is not { } origin || (origin.Service is null && !origin.KeepsOrder)) return false;
        // An earlier request to the same origin holds this one back, unless its answer is in and
        // asks for a delay. If the first answer is due after 2 seconds and the second at once, the
        // second ends first.
        for (var i = 0; i < index; i++)
            if (_pending[i].Origin == origin && _pending[i].Answer is not { IsCompletedSuccessfully: true, Result.AfterSeconds: > 0 }) return true;
        return false;
    }

    private WebResponse? FindAnswer(Pending pending)
    {
        if (Time.Frame == pending.SentInFrame) return null;
        var (request, task) = (pending.Request, pending.Answer);
        var passed = Time.UnscaledNow - pending.SentAt;
        // Frames of a fixed length don't wait for other threads, so an answer that should be there is waited for.
        if (pending.IsInProcess && Run.Options.FixedFrameTime is not null) Task.WaitAny([task], TimeSpan.FromSeconds(request.Timeout));
        // Measured in the run's own time, whereas Fetch keeps its limit itself. An answer with a
        // delay of 5 seconds and a timeout of 3 is given up after 3.
        if (pending.IsInProcess && passed >= request.Timeout) return WebResponse.Unreachable("No answer in time.");
        if (!task.IsCompleted) return null;
        if (task.IsFaulted)
        {
            Log.Error(request.Url, task.Exception.InnerException!);
            return new WebResponse(500);
        }
        // The margin is for the rounding in summed frame times, which could otherwise put the
        // answer off by a frame.
        return passed >= task.Result.AfterSeconds - 1e-6 ? task.Result : null;
    }

    private static WebCall CallOf(WebRequest request, Uri address)
    {
        var fields = new Dictionary<string, string>();
        Decode(address.Query.TrimStart('?'), fields);
        // Comes after the query, so a field of the form replaces one of the same name in the
        // address.
        if (request.ContentType == WebRequest.Form) Decode(request.Body, fields);
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, value) in request.Headers) headers[name] = value;
        return new WebCall(request.Method, address.AbsolutePath, fields, request.Body, headers);
    }

    private static void Decode(string text, Dictionary<string, string> fields)
    {
        foreach (var field in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            // Split at the first equals sign only: "a=1=2&b" gives a the value "1=2" and b an
            // empty one. The last of equal names wins.
            var parts = field.Split('=', 2);
            fields[WebUtility.UrlDecode(parts[0])] = WebUtility.UrlDecode(parts.ElementAtOrDefault(1) ?? "");
        }
    }

    private async Task<WebResponse> Fetch(WebRequest request, Uri address, HttpClient client, Task before)
    {
        try
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(_runEnds.Token);
            // The limit covers the wait for the earlier request as well as the sending and
            // reading, and the end of the run triggers it too.
            limit.CancelAfter(TimeSpan.FromSeconds(request.Timeout));
            // It doesn't matter how the earlier request ended. If the limit strikes during this
            // wait nothing is thrown here, but SendAsync then gets a cancelled token.
            await before.WaitAsync(limit.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            using var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
            if (request.Method != "GET")
                message.Content = new StringContent(request.Body, Encoding.UTF8, MediaTypeHeaderValue.Parse(request.ContentType));
            // Headers that describe the body are refused by the message and go to its content
            // instead. A GET has no content, so there they are dropped.
            foreach (var (name, value) in request.Headers)
                if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
            // Returns once the headers are in, so that ReadText can count the body as it arrives.
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            return new WebResponse((int)response.StatusCode, await ReadText(request, response, limit.Token));
        }
        catch (OperationCanceledException)
        {
            return WebResponse.Unreachable("No answer in time.");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or NotSupportedException or FormatException)
        {
            return WebResponse.Unreachable(e.Message);
        }
    }

    private static async Task<string> ReadText(WebRequest request, HttpResponseMessage response, CancellationToken limit)
    {
        var length = response.Content.Headers.ContentLength ?? 0;
        using var body = await response.Content.ReadAsStreamAsync(limit);
        var text = new MemoryStream();
        var part = new byte[16 << 10];
        while (await body.ReadAsync(part, limit) is var count and > 0)
        {
            // Checked before writing, so the buffer never holds more than the limit. Fetch turns
            // the exception into an unreachable answer.
            if (text.Length + count > LargestAnswer) throw new IOException("The answer is too large.");
            text.Write(part, 0, count);
            // Without a stated length there is no progress to tell. 4096 bytes of 16384 give 0.25.
            if (length > 0) request.Progress = Math.Min((float)text.Length / length, 1);
        }
        // Writing left the position at the end, where the reader would find nothing.
        text.Position = 0;
        return new StreamReader(text, Encoding.UTF8).ReadToEnd();
    }

    /// <summary>
    /// Origin is null for a request that failed in Send, which therefore waits for no other.
    /// </summary>
    private sealed record Pending(WebRequest Request, WebOrigin? Origin, Task<WebResponse> Answer, bool IsInProcess, long SentInFrame, double SentAt);
}
