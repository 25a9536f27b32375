using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>
/// The run's named texts on disk. A file is replaced whole or not at all, so a crash, a full disk or a power cut leaves
/// the old text or the new one. Names may hold folders ("persistentData/userId.qorv") but never lead out of the folder.
/// Nothing here throws: what fails is logged and answered with false.
/// </summary>
public static class DataFolder
{
    private static FileStore Files => Run.Current.Storage.Files;

    /// <summary>The folder itself, without a separator at its end.</summary>
    public static string Path => Files.Root;

    /// <summary>The platform's usual place for what a program keeps about its user.</summary>
    public static string UsersOwn
    {
        get
        {
            var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            return System.IO.Path.Combine(home.Length > 0 ? home : System.IO.Path.GetTempPath(), "Korvex");
        }
    }

    public static bool Exists(string name) => Try("find", name, static (files, name) => File.Exists(files.Find(name)));

    public static bool TryRead(string name, [NotNullWhen(true)] out string? text)
    {
        string? read = null;
        Try("read", name, (files, name) => (read = files.Read(name)) is not null);
        text = read;
        return text is not null;
    }

    /// <summary>Reads a file that will be saved again. One that is there but can't be read is set aside, or that save would erase it.</summary>
    public static bool TryLoad(string name, [NotNullWhen(true)] out string? text)
    {
        if (TryRead(name, out text)) return true;
        if (Exists(name)) SetAside(name, "it can't be read");
        return false;
    }

    public static bool TryWrite(string name, string text) => Try("save", name, (files, name) =>
    {
        files.Write(name, text);
        return true;
    });

    /// <summary>Writes a file that only its owner can read. No frame waits for it; it is there when the run has ended.</summary>
    public static void WriteSecret(string name, string text) => Run.Current.Storage.WriteSecret(name, text);

    /// <summary>No frame waits for it; it is there when the run has ended, and <see cref="TryReadBytes"/> finds it at once.</summary>
    public static void WriteLater(string name, byte[] content) => Run.Current.Storage.WriteLater(name, content);

    public static bool TryReadBytes(string name, [NotNullWhen(true)] out byte[]? content)
    {
        byte[]? read = null;
        Try("read", name, (_, name) => (read = Run.Current.Storage.ReadBytes(name)) is not null);
        content = read;
        return content is not null;
    }

    /// <summary>True when the file was there and is gone.</summary>
    public static bool Delete(string name) => Try("delete", name, static (files, name) => files.Delete(name));

    /// <summary>
    /// Renames a file whose content makes no sense: defaults can take its place and nothing is lost for good. The player is
    /// told as soon as a popup can show.
    /// </summary>
    public static bool SetAside(string name, string reason) => Try($"set aside ({reason})", name, (files, name) =>
    {
        NoteSetAside(files.SetAside(name), reason);
        return true;
    });

    /// <summary>Has the player told of a file that its owner, such as a database, has set aside by itself.</summary>
    /// <param name="keptAs">Its new name in the folder.</param>
    /// <param name="reason">For the log.</param>
    public static void NoteSetAside(string keptAs, string reason)
    {
        Log.Warning($"A file is set aside as \"{keptAs}\": {reason}");
        Run.Current.Storage.FilesSetAside.Add(keptAs);
    }

    /// <summary>The new names of the files that were set aside since the last call, for whoever tells the player.</summary>
    public static string[] TakeFilesSetAside()
    {
        var waiting = Run.Current.Storage.FilesSetAside;
        var names = waiting.ToArray();
        waiting.Clear();
        return names;
    }

    private static bool Try(string what, string name, Func<FileStore, string, bool> work)
    {
        try
        {
            return work(Files, name);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Can't {what} \"{name}\": {e.Message}");
            return false;
        }
    }
}
