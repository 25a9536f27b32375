using System.Net;

namespace Vantor.Engine;

/// <summary>
/// One HTTP request and, once done, its response. It ends exactly once, on a later frame than it was sent, with
/// an answer, an HTTP error (the service refused) or a network error (nobody answered in time).
/// </summary>
public sealed class WebRequest
{
    internal const string Form = "application/x-www-form-urlencoded";

    private readonly List<(string Name, string Value)> _headers = [];
    private volatile float _progress;

    private WebRequest(string method, string url)
    {
        Method = method;
        Url = url;
    }

    public string Method { get; }
    public string Url { get; }
    public IReadOnlyList<(string Name, string Value)> Headers => _headers;

    /// <summary>The request's body and its content type.</summary>
    public string Body { get; set; } = "";
    public string ContentType { get; private set; } = "text/plain";

    /// <summary>Real seconds after which the request gives up.</summary>
    public float Timeout { get; set; } = 30;

    /// <summary>0 to 1.</summary>
    public float Progress { get => _progress; internal set => _progress = value; }

    public bool IsDone { get; private set; }

    /// <summary>The HTTP status; 0 while there is no answer.</summary>
    public int Status { get; private set; }

    /// <summary>The answer's body, also of a refusal.</summary>
    public string Text { get; private set; } = "";

    public bool HasHttpError => Status >= 400;
    public bool HasNetworkError => IsDone && Status == 0;
    public bool IsSuccess => IsDone && !HasHttpError && !HasNetworkError;

    internal Action<WebRequest>? Done { get; private set; }

    /// <summary>Fields, even none, become the address's query.</summary>
    public static WebRequest Get(string url, IEnumerable<KeyValuePair<string, string>>? fields = null) =>
        new("GET", fields is null ? url : $"{url}?{Encode(fields)}");

    public static WebRequest Post(string url, IEnumerable<KeyValuePair<string, string>> form) =>
        new("POST", url) { Body = Encode(form), ContentType = Form };

    public static WebRequest Post(string url, string text) => new("POST", url) { Body = text };

    public void SetHeader(string name, string value)
    {
        _headers.RemoveAll(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        _headers.Add((name, value));
    }

    /// <summary>Sends it; the handler is called once, when it is done.</summary>
    public WebRequest Send(Action<WebRequest>? done = null)
    {
        Done = done;
        Run.Current.Web.Send(this);
        return this;
    }

    internal void End(WebResponse answer)
    {
        Status = answer.Status;
        Text = answer.Text;
        Progress = 1;
        IsDone = true;
    }

    private static string Encode(IEnumerable<KeyValuePair<string, string>> fields) =>
        string.Join('&', fields.Select(field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}"));
}

/// <summary>A service's HTTP response.</summary>
public sealed record WebResponse(int Status, string Text = "")
{
    /// <summary>Why nobody answered.</summary>
    internal string? Reason { get; private init; }

    /// <summary>How long an answer from inside the process takes, in the run's real time.</summary>
    public float AfterSeconds { get; init; }

    /// <summary>Nobody answers: a network error.</summary>
    public static WebResponse Unreachable(string reason) => new(0) { Reason = reason };
}

/// <summary>A request as a service inside the process sees it, with the fields of its query and its form.</summary>
public sealed record WebCall(string Method, string Path, IReadOnlyDictionary<string, string> Fields, string Body, IReadOnlyDictionary<string, string> Headers);
