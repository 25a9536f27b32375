namespace Vantor.Foundation;

/// <summary>The platform a build is made for.</summary>
public enum BuildPlatform
{
    WindowsPlayer = 2,
    iOS = 8,
    Android = 11,
    WebGL = 17,
}

/// <summary>The app as a whole: what it is, and its last resorts.</summary>
public static class App
{
    public const float TimeScale = 1;

    /// <summary>The game is the phone build, also where it runs in a desktop window.</summary>
    public static BuildPlatform BuildPlatform => BuildPlatform.Android;

    /// <summary>The released version, such as 1.4.2.</summary>
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>Tells of an error that the app can't get over. Whether to go on is the caller's decision.</summary>
    public static void HardError(int errorCode, string? message = null)
    {
        Log.Error($"Unrecoverable error! Error code: {errorCode}.{(errorCode is >= 100 and <= 599 ? " HTTP Error." : "")}");
        if (message is not null)
            Log.Error("Error message: " + message);
    }

    public static void QuitWithOffsetExitCode(int exitCode)
    {
        Log.Info($"Exiting with code {exitCode}");
        Run.Current.Quit(exitCode + AppData.ExitCodeOffset);
    }
}
