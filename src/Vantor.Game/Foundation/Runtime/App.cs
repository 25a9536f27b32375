namespace Vantor.Foundation;

/// <summary>The platform a build is made for.</summary>
public enum BuildPlatform
{
    WindowsPlayer = 2,
    iOS = 8,
    Android = 11,
    WebGL = 17,
}

/// <summary>Facts about the app that never change while it runs.</summary>
public static class App
{
    public const float TimeScale = 1;

    /// <summary>The game is the phone build, also where it runs in a desktop window.</summary>
    public static BuildPlatform BuildPlatform => BuildPlatform.Android;

    /// <summary>The released version, such as 1.4.2.</summary>
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);
}
