namespace Vantor.Foundation;

/// <summary>The few flags and paths that belong to the whole app.</summary>
public static class AppData
{
    public const string PRODUCTION_ENVIRONMENT = "production";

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

    /// <summary>Added to the code that <see cref="App.QuitWithOffsetExitCode"/> is given.</summary>
    public static int ExitCodeOffset
    {
        get => _values.Value.ExitCodeOffset;
        set => _values.Value.ExitCodeOffset = value;
    }

    public static Platform TargetPlatform => GetDefaultPlatform();
    public static string Environment => GetDefaultEnvironment();

    /// <summary>Where a build puts the level content that is to be published.</summary>
    public static string RemoteBuildPath => $"ServerData/{TargetPlatform}/{App.Version}";

    // What a launcher would hand over; this build starts without one.
    public static string PublicRSAKey => "";
    public static string AccessToken => "";
    public static bool PlayVerified => false;

    public static string GetDefaultEnvironment() => PRODUCTION_ENVIRONMENT;

    public static Platform GetDefaultPlatform() => Platform.Android;

    private sealed class Values
    {
        public bool EnforceScreenState = true;
        public bool MobileStartUp = true;
        public int ExitCodeOffset;
        public string RemoteLoadPath = Path.Combine(AppContext.BaseDirectory, "content");
    }
}
