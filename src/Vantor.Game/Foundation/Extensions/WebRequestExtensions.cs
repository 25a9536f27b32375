namespace Vantor.Foundation;

public static class WebRequestExtensions
{
    /// <summary>Makes a text the request's body; an empty one changes nothing.</summary>
    public static void SetData(this WebRequest request, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            request.Body = text;
    }

    public static void SetRequestHeaders(this WebRequest request, IEnumerable<(string Name, string Value)>? headers)
    {
        foreach (var (name, value) in headers ?? [])
            request.SetHeader(name, value);
    }

    public static void SendRequest(this WebRequest request, Action<WebRequest>? onComplete = null) => request.Send(onComplete);
}

/// <summary>A whole request in one call. The callback gets it when it is done, however it went.</summary>
public static class HTTPRequestUtility
{
    public static void SendPostRequest(string url, string? postData, IEnumerable<(string Name, string Value)>? headers, Action<WebRequest>? onComplete)
    {
        var request = WebRequest.Post(url, form: []);
        request.SetData(postData);
        request.SetRequestHeaders(headers);
        request.SendRequest(onComplete);
    }

    public static void SendGetRequest(string url, IEnumerable<(string Name, string Value)>? headers, Action<WebRequest>? onComplete)
    {
        var request = WebRequest.Get(url);
        request.SetRequestHeaders(headers);
        request.SendRequest(onComplete);
    }
}
