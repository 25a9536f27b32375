namespace Vantor.Foundation.Legacy;

// What scenes made for the desktop and browser builds may still hold.

/// <summary>An object for the desktop build only.</summary>
public sealed class NotStandaloneDependentObject : ConditionDependentObject
{
    protected override bool IsConditionMet() => App.BuildPlatform != BuildPlatform.WindowsPlayer;
}

/// <summary>An object for the desktop store's build only.</summary>
public sealed class SteamOnlyObject : ConditionDependentObject
{
    protected override bool IsConditionMet() => AppData.TargetPlatform != AppData.Platform.Steam;
}

public static class Fullscreen
{
    public static bool Enabled
    {
        get => Screen.IsFullScreen;
        set => Screen.IsFullScreen = value;
    }

    public static bool GetFullScreen() => Enabled;

    public static void SetFullScreen(bool isFullScreen) => Enabled = isFullScreen;
}

/// <summary>Keeps the name that the page round a browser build tells.</summary>
public sealed class BrowserInfoContainer : Component
{
    public string BrowserName { get; private set; } = "default";

    public void ReceiveBrowserName(string name) => BrowserName = name;
}

// These only mark their objects.
public sealed class FullScreen : Component;

public sealed class PlatformDependentImage : Component;

public sealed class DemoSelector : Component;

public sealed class LogicSceneUnPacker : Component;
