using Fields = System.Collections.Generic.IEnumerable<System.Collections.Generic.KeyValuePair<string, string>>;
using Headers = System.Collections.Generic.IEnumerable<(string Name, string Value)>;

namespace Vantor.Online;

/// <summary>Web requests as coroutines. The caller runs them; stopping one drops its answer.</summary>
public static class WebUtility
{
    /// <summary>Parameters, even none, become the query.</summary>
    public static IEnumerator<Wait> GetFromUrl(string url, Fields? parameters, Headers? headers, RequestCallbacks callbacks) =>
        Send(WebRequest.Get(url, parameters), headers, callbacks);

    /// <summary>Posts a form.</summary>
    public static IEnumerator<Wait> PostToUrl(string url, Fields parameters, Headers? headers, RequestCallbacks callbacks) =>
        SendPostToURL(WebRequest.Post(url, parameters), headers, callbacks);

    /// <summary>Posts a text as it is.</summary>
    public static IEnumerator<Wait> PostToUrl(string url, string postData, Headers? headers, RequestCallbacks callbacks) =>
        SendPostToURL(WebRequest.Post(url, postData), headers, callbacks);

    /// <summary>Posts an empty form, with the parameters as the query.</summary>
    public static IEnumerator<Wait> PostToUrlEncoded(string url, Fields? parameters, Headers? headers, RequestCallbacks callbacks) =>
        SendPostToURL(WebRequest.Post(WithQuery(url, parameters), form: []), headers, callbacks);

    public static IEnumerator<Wait> SendPostToURL(WebRequest request, Headers? headers, RequestCallbacks callbacks) => Send(request, headers, callbacks);

    public static void OpenURL(string url, Fields? optionalParameters = null) => Browser.Open(WithQuery(url, optionalParameters));

    private static string WithQuery(string url, Fields? parameters) => WebRequest.Get(url, parameters).Url;

    private static IEnumerator<Wait> Send(WebRequest request, Headers? headers, RequestCallbacks callbacks)
    {
        foreach (var (name, value) in headers ?? []) request.SetHeader(name, value);
        request.Send();
        while (!request.IsDone)
        {
            callbacks.OnRequestProgress?.Invoke(request.Progress);
            yield return Wait.Frame;
        }
        callbacks.OnRequestComplete?.Invoke(request);
    }

    /// <param name="OnRequestComplete">Gets the request when it has ended, well or badly.</param>
    /// <param name="OnRequestProgress">Gets 0 to 1 in every frame until then.</param>
    public readonly record struct RequestCallbacks(Action<WebRequest>? OnRequestComplete, Action<float>? OnRequestProgress = null);
}
