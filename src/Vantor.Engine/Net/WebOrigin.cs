namespace Vantor.Engine;

/// <summary>How a run treats all its requests to one scheme, host and port.</summary>
public sealed class WebOrigin
{
    /// <summary>Go with every request to this origin, and to no other.</summary>
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Answers in place of the network. It is called on the run's thread as the request is sent, and must do its work on
    /// another one, without touching the run.
    /// </summary>
    public Func<WebCall, Task<WebResponse>>? Service { get; set; }

    /// <summary>Takes the place of the usual client, for an origin whose certificate is checked in a way of its own.</summary>
    public HttpClient? Client { get; set; }

    /// <summary>Over the network too, a request sets out only when the one before it has ended.</summary>
    public bool KeepsOrder { get; set; }

    internal Task LastRequest { get; set; } = Task.CompletedTask;
}
