using System.Text;

namespace Vantor.Engine;

/// <summary>Named texts below one folder, each replaced whole or not at all. Knows no run, so any thread may use it.</summary>
internal sealed class FileStore(string root)
{
    private static readonly UTF8Encoding _utf8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Milliseconds to wait for a file that another program has open, such as a virus scanner or a backup.</summary>
    private const int Patience = 500;

    private readonly Lock _writing = new();
    private readonly HashSet<string> _failing = [];

    public string Root { get; } = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));

    /// <summary>Opens the file a text is written to before it takes the old one's place. Tests let the disk fail here.</summary>
    public Func<string, FileStream>? Create { get; set; }

    /// <summary>The full path; a name that leads out of the folder or names no file in it is refused.</summary>
    public string Find(string name)
    {
        if (name.Length > 0 && !name.Contains('\0') && !Path.IsPathRooted(name) && !Path.EndsInDirectorySeparator(name))
        {
            var path = Path.GetFullPath(Path.Combine(Root, name));
            if (path.StartsWith(Root + Path.DirectorySeparatorChar, StringComparison.Ordinal))
                return path;
        }
        throw new IOException("This is no name for a file of the data folder.");
    }

    public string? Read(string name) => Read(name, static path => File.ReadAllText(path, _utf8));

    public byte[]? ReadBytes(string name) => Read(name, File.ReadAllBytes);

    public void Write(string name, string text) => Write(name, _utf8.GetBytes(text));

    public void Write(string name, byte[] content)
    {
        var path = Find(name);
        lock (_writing)
        {
            // Frames wait too, so a file that stays locked is waited for only once.
            AtomicFile.Write(path, content, Create, _failing.Add(path) ? Patience : 0);
            _failing.Remove(path);
        }
    }

    public void WriteSecret(string name, string text)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // On Windows the user's own folders are closed to others.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        AtomicFile.Write(Find(name), _utf8.GetBytes(text), path => new FileStream(path, options), Patience);
    }

    public bool Delete(string name)
    {
        var path = Find(name);
        if (!File.Exists(path))
            return false;
        File.Delete(path);
        return true;
    }

    /// <summary>Gives the file a name that none has yet, for one set aside earlier may hold more; returns that name.</summary>
    public string SetAside(string name)
    {
        var kept = $"{name}.unreadable";
        for (var number = 2; File.Exists(Find(kept)); number++)
            kept = $"{name}.unreadable{number}";
        File.Move(Find(name), Find(kept));
        return kept;
    }

    private T? Read<T>(string name, Func<string, T> read) where T : class
    {
        var path = Find(name);
        if (!File.Exists(path)) return null;
        for (var end = Environment.TickCount64 + Patience; ; Thread.Sleep(20))
        {
            try
            {
                return read(path);
            }
            catch (IOException e) when (Environment.TickCount64 < end && DataFolderLock.IsSharingViolation(e))
            {
                // Again, then.
            }
        }
    }
}
