namespace Vantor.Engine;

/// <summary>The run's files and settings. Changed settings are saved behind the frame's back.</summary>
internal sealed class Storage : Module
{
    private const string PreferencesFile = "preferences.json";
    private const double SecondsBetweenSaves = 1;

    private readonly bool _goesWithRun;
    private Task _saving = Task.CompletedTask;
    private readonly Dictionary<string, byte[]> _writtenLater = [];
    private Task _savingFiles = Task.CompletedTask;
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

    /// <summary>Returns when every setting is on the disk, or false when one can't get there.</summary>
    public bool Flush()
    {
        FinishSaving();
        if (!Preferences.IsChanged)
            return true;
        Save();
        FinishSaving();
        return !Preferences.IsChanged;
    }

    public void WriteSecret(string name, string text) => SaveFile(() => Files.WriteSecret(name, text));

    public void WriteLater(string name, byte[] content)
    {
        _writtenLater[name] = content;
        SaveFile(() => Files.Write(name, content));
    }

    public byte[]? ReadBytes(string name) => _writtenLater.GetValueOrDefault(name) ?? Files.ReadBytes(name);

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
        if (_savingFiles.IsFaulted) FinishSavingFiles();
        if (!Preferences.IsChanged || !_saving.IsCompleted || Time.UnscaledNow < _nextSave)
            return;
        FinishSaving();
        Save();
    }

    protected override void OnDispose()
    {
        FinishSavingFiles();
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

    /// <summary>One after the other, so that the last write of a file is the one that stays.</summary>
    private void SaveFile(Action write) => _savingFiles = Task.WhenAll(_savingFiles, _savingFiles.ContinueWith(_ => write(), TaskScheduler.Default));

    private void FinishSavingFiles()
    {
        Task.WaitAny(_savingFiles);
        if (_savingFiles.Exception is { } failure) Log.Warning($"A file can't be saved: {failure.GetBaseException().Message}");
        _savingFiles = Task.CompletedTask;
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
