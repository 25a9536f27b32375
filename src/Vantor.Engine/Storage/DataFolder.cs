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

    public static bool TryWrite(string name, string text) => Try("save", name, (files, name) =>
    {
        files.Write(name, text);
        return true;
    });

    /// <summary>True when the file was there and is gone.</summary>
    public static bool Delete(string name) => Try("delete", name, static (files, name) => files.Delete(name));

    /// <summary>Renames a file whose content makes no sense: defaults can take its place and nothing is lost for good.</summary>
    public static void SetAside(string name, string reason)
    {
        Log.Warning($"\"{name}\" is set aside as \"{name}.unreadable\": {reason}");
        Try("rename", name, static (files, name) =>
        {
            files.SetAside(name);
            return true;
        });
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
