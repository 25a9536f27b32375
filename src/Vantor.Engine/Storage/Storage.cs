namespace Vantor.Engine;

/// <summary>The run's files and settings. Changed settings are saved behind the frame's back.</summary>
internal sealed class Storage : Module
{
    private const string PreferencesFile = "preferences.json";
    private const double SecondsBetweenSaves = 1;

    private readonly bool _goesWithRun;
    private Task _saving = Task.CompletedTask;
    private Task _savingSecrets = Task.CompletedTask;
    private double _nextSave;

    public Storage(string? folder)
    {
        _goesWithRun = folder is null;
        Files = new FileStore(folder ?? Path.Combine(Path.GetTempPath(), $"korvex-{Guid.NewGuid():N}"));
    }

    public FileStore Files { get; }

    public PreferenceTable Preferences { get; } = new();

    /// <summary>The new names of files that were set aside, until the player is told of them.</summary>
    public List<string> FilesSetAside { get; } = [];

    /// <summary>Returns when every setting is on the disk, or has failed to get there.</summary>
    public void Flush()
    {
        FinishSaving();
        if (!Preferences.IsChanged)
            return;
        Save();
        FinishSaving();
    }

    public void WriteSecret(string name, string text) => _savingSecrets = Task.WhenAll(_savingSecrets, Task.Run(() => Files.WriteSecret(name, text)));

    protected override void OnInstalled()
    {
        if (!DataFolder.TryLoad(PreferencesFile, out var text))
            return;
        try
        {
            Preferences.Read(text);
        }
        catch (JsonFormatException e)
        {
            DataFolder.SetAside(PreferencesFile, e.Message);
        }
    }

    protected override void OnFrameEnd()
    {
        if (_savingSecrets.IsFaulted) FinishSavingSecrets();
        if (!Preferences.IsChanged || !_saving.IsCompleted || Time.UnscaledNow < _nextSave)
            return;
        FinishSaving();
        Save();
    }

    protected override void OnDispose()
    {
        FinishSavingSecrets();
        if (!_goesWithRun)
            Flush();
        else if (Directory.Exists(Files.Root))
            Directory.Delete(Files.Root, recursive: true);
    }

    private void Save()
    {
        var text = Preferences.Write();
        Preferences.IsChanged = false;
        _nextSave = Time.UnscaledNow + SecondsBetweenSaves;
        _saving = Task.Run(() => Files.Write(PreferencesFile, text));
    }

    private void FinishSavingSecrets()
    {
        Task.WaitAny(_savingSecrets);
        if (_savingSecrets.Exception is { } failure) Log.Warning($"A secret can't be saved: {failure.GetBaseException().Message}");
        _savingSecrets = Task.CompletedTask;
    }

    private void FinishSaving()
    {
        try
        {
            _saving.GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Preferences.IsChanged = true;   // the next save tries again
            Log.Once(PreferencesFile, $"The settings can't be saved: {e.Message}");
        }
        _saving = Task.CompletedTask;
    }
}
