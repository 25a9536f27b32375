using Vantor.Menus;

namespace Vantor.Frontend;

/// <summary>Carries the results of a session back to the menu, and the run-time record to everybody.</summary>
public sealed class MobileScriptableObjectHolder : Component
{
    /// <summary>The main menu.</summary>
    internal const string MenuScene = "S_Landing_Mobile_New";

    private static readonly PerRun<MobileScriptableObjectHolder?> _instance = new(() => null);
    private static readonly Asset<MobileGameRunTimeScriptableObject.MobileSettingsData> _defaultSettings = new(() => new());

    [Authored] internal MobileGameRunTimeScriptableObject _mobileGameManagerScriptableObject = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresets = null!;

    /// <summary>The holder, or none in a scene that was started on its own.</summary>
    public static MobileScriptableObjectHolder? Instance
    {
        get
        {
            if (!_instance.Value.IsAlive()) _instance.Value = Scenes.Find<MobileScriptableObjectHolder>();
            return _instance.Value;
        }
    }

    /// <summary>The player's settings; the usual ones in a scene that was started on its own.</summary>
    public static MobileGameRunTimeScriptableObject.MobileSettingsData Settings =>
        Instance is { } holder ? holder.MobileGameRunTimeData.RunTimeSettingsData : _defaultSettings.Value;

    public MobileGameRunTimeScriptableObject MobileGameRunTimeData => _mobileGameManagerScriptableObject;
    public MobileGamePresetsScriptableObject MobilePresets => _mobilePresets;

    /// <summary>The end statistics of the last session.</summary>
    public MobileGameRunTimeScriptableObject.MobileUserStats EndStats { get; set; } = new();

    /// <summary>The last session's result did not reach the statistics service.</summary>
    public bool PlayWasOffline { get; set; }

    /// <summary>The player left a session from the pause page.</summary>
    public bool ExitFromPlay { get; set; }

    /// <summary>A session has ended and the menu is to open with its results.</summary>
    public bool EndScene
    {
        get => MobileGameRunTimeData.EndPlay;
        set => MobileGameRunTimeData.EndPlay = value;
    }

    /// <summary>Writes what the menus remember to its file.</summary>
    public void SaveRunTimeData()
    {
        var name = MobilePresets.InitalSettings.InitFileName;
        Log.Info($"persistentData Path>> File {name} SAVED");
        new PersistentString(name, Json.Write(MobileGameRunTimeData)).Save();
        Preferences.Flush();
    }
}
