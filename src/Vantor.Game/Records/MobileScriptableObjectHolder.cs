using Vantor.Game.Runtime;

namespace Vantor.Records;

/// <summary>
/// Carries the results of a session back to the menu, and the shared records to everybody. It is there from the start of a
/// run to its end.
/// </summary>
public sealed class MobileScriptableObjectHolder : Component
{
    internal const string MainMenuScene = "S_Landing_Mobile_New";

    private static readonly PerRun<string> _menuScene = new(() => MainMenuScene);
    private static readonly PerRun<MobileScriptableObjectHolder?> _instance = new(() => null);
    private static readonly Asset<MobileGameRunTimeScriptableObject.MobileSettingsData> _defaultSettings = new(() => new());

    [Authored] internal MobileGameRunTimeScriptableObject _mobileGameManagerScriptableObject = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresets = null!;
    private bool _isWarned;

    /// <summary>While the record holds the best scores of a server: those that its file keeps.</summary>
    private List<ServerRecords.ModeBests>? _localBests;

    /// <summary>The holder, or none in a scene that was started on its own.</summary>
    public static MobileScriptableObjectHolder? Instance => _instance.OrFound();

    /// <summary>The player's settings; the usual ones in a scene that was started on its own.</summary>
    public static MobileGameRunTimeScriptableObject.MobileSettingsData Settings =>
        Instance is { } holder ? holder.MobileGameRunTimeData.RunTimeSettingsData : _defaultSettings.Value;

    /// <summary>The menu that levels return to: the main menu, unless the run began with another.</summary>
    internal static string MenuScene
    {
        get => _menuScene.Value;
        set => _menuScene.Value = value;
    }

    public MobileGameRunTimeScriptableObject MobileGameRunTimeData => _mobileGameManagerScriptableObject;
    public MobileGamePresetsScriptableObject MobilePresets => _mobilePresets;

    /// <summary>The end statistics of the last session.</summary>
    public MobileGameRunTimeScriptableObject.MobileUserStats EndStats { get; set; } = new();

    /// <summary>The last session's result did not reach the statistics service.</summary>
    public bool PlayWasOffline { get; set; }

    /// <summary>The player left a session from the pause page.</summary>
    public bool ExitFromPlay { get; set; }

    /// <summary>The code of a level that was opened by its name and not chosen in the menu, until the menu has heard of it.</summary>
    public string? CodeOpenedByName { get; set; }

    /// <summary>A session has ended and the menu is to open with its results.</summary>
    public bool EndScene
    {
        get => MobileGameRunTimeData.EndPlay;
        set => MobileGameRunTimeData.EndPlay = value;
    }

    /// <summary>Writes what the menus remember to its file, and the settings to theirs.</summary>
    public void SaveRunTimeData()
    {
        WriteRunTimeData();
        if (!Preferences.Flush()) WarnOfLoss();
    }

    /// <summary>Writes what the menus remember to its file.</summary>
    public void WriteRunTimeData()
    {
        var name = MobilePresets.InitalSettings.InitFileName;
        if (new PersistentString(name, WithLocalBests(() => Json.Write(MobileGameRunTimeData))).Save()) Log.Info($"persistentData Path>> File {name} SAVED");
        else WarnOfLoss();
    }

    /// <summary>
    /// Takes over what the file says; a field that makes no sense stays as it was. False when there is no file, or one that is
    /// no record at all: that one is set aside.
    /// </summary>
    public bool LoadRunTimeData()
    {
        var name = MobilePresets.InitalSettings.InitFileName;
        if (PersistentString.LoadString(name)?.Value is not { } text) return false;
        Log.Info($"persistentData Path>> Loaded json /n {text} ");
        try
        {
            foreach (var misfit in WithLocalBests(() => Json.Salvage(MobileGameRunTimeData, text)))
                Log.Warning($"A field of \"{name}\" takes its default. {misfit}");
            Log.Info($"persistentData Path>> runtime data: /n {Json.Write(MobileGameRunTimeData)} ");
            return true;
        }
        catch (JsonFormatException e)
        {
            PersistentString.SetAside(name, e.Message);
            return false;
        }
    }

    /// <summary>The file knows nothing of servers, whose best scores are put aside while it is read or written.</summary>
    private T WithLocalBests<T>(Func<T> work)
    {
        if (_localBests is null) return work();
        var onServer = ServerRecords.Exchange(MobileGameRunTimeData, _localBests);
        ServerRecords.SaveBests(onServer);
        try
        {
            return work();
        }
        finally
        {
            _localBests = ServerRecords.Exchange(MobileGameRunTimeData, onServer);
        }
    }

    /// <summary>Once is enough: players may not care, or can't help it.</summary>
    internal void WarnOfLoss()
    {
        if (_isWarned) return;
        _isWarned = true;
        // The menu that is just opening can't show anything yet.
        this.InvokeNextFrame(TellOfLoss);
    }

    internal void TellOfLoss()
    {
        _isWarned = true;
        ErrorMessage.Show("Nothing can be saved",
            "The disk is full, or the game may not read and write its files. Results, gold and settings may be lost when you leave.",
            null, new ButtonData("Okay", IsImportant: true));
    }

    // Here and not in the menu: a run may begin with a level, which goes by the player's settings too.
    protected override void OnCreated()
    {
        // What the file lacks or has wrong is as a new player has it.
        MobileGameRunTimeData.TakeInitialSettings(MobilePresets.InitalSettings, ingame: false, isStartUp: true);
        if (LoadRunTimeData()) Log.Info("persistentData Path>> File found");
        else
        {
            MobileGameRunTimeData.ResetModeRuntimeData();
            MobileGameRunTimeData.InitalizeFirstStartUp(MobilePresets, ingame: false, isStartUp: true);
        }
        MobileGameRunTimeData.MatchLevels(MobilePresets);
        if (ServerRecords.Server is not null) _localBests = ServerRecords.Exchange(MobileGameRunTimeData, ServerRecords.LoadBests());
        // The window may be closed on any page.
        Run.Current.Quitting.Add(SaveRunTimeData);
    }
}
