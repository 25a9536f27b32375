namespace Vantor.DevTools;

/// <summary>Logs the chosen points of its own life.</summary>
public sealed class CallBackDebug : Component
{
    [Authored] public CallBackMethod MethodsToLog;

    [Flags]
    public enum CallBackMethod { Created = 1, Reset = 2, Started = 4, Enabled = 8, Disabled = 16, Destroyed = 32 }

    /// <exception cref="ArgumentException">The caller is not the name of a point.</exception>
    public void LogCallback(string caller)
    {
        if (!Enum.IsDefined(typeof(CallBackMethod), caller)) throw new ArgumentException("Unknown method name " + caller);
        if (MethodsToLog.HasFlag(Enum.Parse<CallBackMethod>(caller))) Log.Info($"Calling {caller} on {Object.Name}");
    }

    /// <summary>For a tool that resets components; the engine never does.</summary>
    public void Reset() => LogCallback(nameof(CallBackMethod.Reset));

    protected override void OnCreated() => LogCallback(nameof(CallBackMethod.Created));

    protected override void OnStarted() => LogCallback(nameof(CallBackMethod.Started));

    protected override void OnEnabled() => LogCallback(nameof(CallBackMethod.Enabled));

    protected override void OnDisabled() => LogCallback(nameof(CallBackMethod.Disabled));

    protected override void OnDestroyed() => LogCallback(nameof(CallBackMethod.Destroyed));
}
