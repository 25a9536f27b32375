namespace Vantor.Parameters;

/// <summary>
/// Holds the one request record of the run, which says what to play. It is found or made on first use and lives
/// across scene loads. Every way to fill it ends with the level's overrides of the weapons; a text that can't be
/// used is refused as a whole, and what was there before stays.
/// </summary>
public sealed partial class SingletonParameters : Component
{
    private static readonly PerRun<SingletonParameters?> _instance = new(() => null);

    [Authored] internal DuplicateRemovalMode _duplicateRemovalMode = DuplicateRemovalMode.DestroyComponent;
    [Authored] internal RequestParameters _parameters = new();
    private string _json = "";

    /// <summary>What goes when a scene brings a second holder.</summary>
    public enum DuplicateRemovalMode
    {
        DestroyComponent,
        DestroyObject,
    }

    public static SingletonParameters Instance
    {
        get
        {
            if (_instance.Value.IsAlive()) return _instance.Value;
            var holder = Scenes.Find<SingletonParameters>();
            if (!holder.IsAlive()) holder = new SceneObject("RequestParametersHolder").Add<SingletonParameters>();
            _instance.Value = holder;
            return holder;
        }
    }

    public static LevelInfo Level
    {
        get => Instance._parameters.levelInfo;
        set => Instance._parameters.levelInfo = value;
    }

    public static GameInfo Game
    {
        get => Instance._parameters.gameInfo;
        set => Instance._parameters.gameInfo = value;
    }

    public static CharacterInfo Character
    {
        get => Instance._parameters.characterInfo;
        set => Instance._parameters.characterInfo = value;
    }

    public static List<WeaponInfo> Weapons
    {
        get => Instance._parameters.weapons;
        set => Instance._parameters.weapons = value;
    }

    public RequestParameters Parameters
    {
        get => _parameters;
        set => _parameters = value;
    }

    /// <summary>The last text that was applied.</summary>
    public string JSON
    {
        get
        {
            if (string.IsNullOrWhiteSpace(_json)) Log.Error("SingletonParameters >> JSON IS EMPITY!");
            return _json;
        }
    }

    /// <summary>Applies a request text, plain or in its encrypted envelope.</summary>
    public void SetParameters(string text)
    {
        var envelope = Json.Read<EncryptedParameters>(text);
        SetParametersFromJson(envelope.IsEncrypted ? envelope.Open() : text);
    }

    /// <summary>Applies an encrypted request; an envelope that holds none changes nothing.</summary>
    public void SetParameters(EncryptedParameters? envelope)
    {
        if (envelope is { IsEncrypted: true }) SetParametersFromJson(envelope.Open());
    }

    /// <summary>Makes this very record the live one.</summary>
    public void SetParameters(RequestParameters parameters)
    {
        ArgumentNullException.ThrowIfNull(parameters);
        _parameters = parameters;
        InitParams();
    }

    public void SetParametersFromJson(string text)
    {
        _parameters = Json.Read<RequestParameters>(text);
        _json = text;
        InitParams();
    }

    /// <summary>Applies a copy of the preset's record.</summary>
    public void SetParametersFromPreset(RequestParametersPreset preset) => SetParametersFromJson(preset.GetJSON());

    /// <summary>Shares the preset's level with it; game profile, character and weapons stay.</summary>
    public void SetLevelParametersFromPreset(RequestParametersPreset preset)
    {
        _parameters.levelInfo = preset.Parameters.levelInfo;
        ApplyOverrides();
    }

    /// <summary>Takes over the given weapon records themselves. Whoever holds the former list sees it empty.</summary>
    public void SetWeaponParameters(List<WeaponInfo> weapons)
    {
        List<WeaponInfo> taken = [.. weapons];
        _parameters.weapons.Clear();
        _parameters.weapons = taken;
        ApplyOverrides();
    }

    /// <summary>Applies the request in the file NAME.secret beside the program. Start the step on a component.</summary>
    public IEnumerator<Wait> GetParametersFromText(string fileName)
    {
        if (fileName.Length == 0 || fileName.AsSpan().ContainsAny("/\\:\0"))
        {
            Log.Error($"SingletonParameters >> \"{fileName}\" is no bare file name.");
            yield break;
        }

        var reading = Task.Run(() => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, fileName + ".secret")));
        yield return Wait.Until(() => reading.IsCompleted);
        if (reading.Exception is { } failure) Log.Error(failure.GetBaseException().Message);
        else SetParameters(reading.Result);
    }

    public void InitParams()
    {
        AppData.RemoteLoadPath = GetRemotePath();
        Log.Info("Remote Path: " + AppData.RemoteLoadPath);
        ApplyOverrides();
    }

    /// <summary>Writes what the level prescribes into every weapon.</summary>
    public void ApplyOverrides()
    {
        var level = _parameters.levelInfo;
        foreach (var weapon in _parameters.weapons)
        {
            if (!weapon.triggerMode.Contains("continuous", StringComparison.OrdinalIgnoreCase) && !string.IsNullOrWhiteSpace(level.triggerModeOverwrite))
                weapon.triggerMode = level.triggerModeOverwrite;
            if (level.clipSizeOverwrite >= 0) weapon.currentAmmo = level.clipSizeOverwrite;
            if (level.reloadTimeOverwrite >= 0) weapon.reloadTime = level.reloadTimeOverwrite;
            if (level.enableHasAdsOverwrite) weapon.attachment.hasAds = level.hasAdsOverwrite;
            if (level.playerAccelerationOverwrite > 0) weapon.playerSettings.acceleration = level.playerAccelerationOverwrite;
        }
    }

    /// <summary>Where this build's level content lies on the content store.</summary>
    public static string GetRemotePath()
    {
        var path = Url.Combine(Configuration.Current.ContentAddress, "/production/");
        path = Url.Combine(path, "levels");
        path = Url.Combine(path, AppData.TargetPlatform.ToString());
        return Url.Combine(path, App.Version);
    }

    protected override void OnCreated()
    {
        if (!_instance.Value.IsAlive() || _instance.Value == this)
            Object.KeepAcrossLoads();
        else if (_duplicateRemovalMode == DuplicateRemovalMode.DestroyObject)
            Object.Destroy();
        else
            Destroy();
    }

    /// <summary>A request as it travels. A plain one reads as an envelope too, for its record has an iv of its own.</summary>
    public sealed class EncryptedParameters
    {
        public string iv = "Default";
        public string value = "";

        public string IV => iv;
        public string EncryptedJSON => value;
        internal bool IsEncrypted => iv != "Default" && value != "";

        internal string Open() => CryptographyUtility.DecryptStringAES(value, APIConstants.KEY, iv);
    }
}
