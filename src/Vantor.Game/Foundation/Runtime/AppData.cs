namespace Vantor.Foundation;

/// <summary>The few flags and paths that belong to the whole app.</summary>
public static class AppData
{
    private static readonly PerRun<Values> _values = new(() => new Values());

    public enum Platform
    {
        Other = 0,
        Android = 1,
        iOS = 2,
        WebGL = 3,
        Standalone = 4,
        Steam = 5,
    }

    /// <summary>While set, the screen state is enforced: full screen, captured pointer, pause on leaving.</summary>
    public static bool EnforceScreenState
    {
        get => _values.Value.EnforceScreenState;
        set => _values.Value.EnforceScreenState = value;
    }

    /// <summary>Where level content is downloaded from.</summary>
    public static string RemoteLoadPath
    {
        get => _values.Value.RemoteLoadPath;
        set => _values.Value.RemoteLoadPath = value;
    }

    /// <summary>A cold start: the main menu has not been through its first start-up yet.</summary>
    public static bool MobileStartUp
    {
        get => _values.Value.MobileStartUp;
        set => _values.Value.MobileStartUp = value;
    }

    public static Platform TargetPlatform => Platform.Android;

    private sealed class Values
    {
        public bool EnforceScreenState = true;
        public bool MobileStartUp = true;
        public string RemoteLoadPath = Path.Combine(AppContext.BaseDirectory, "content");
    }
}
