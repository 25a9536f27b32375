using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>Replaces a file atomically: a crash, a full disk or a power cut leaves the old one or the new one.</summary>
internal static partial class AtomicFile
{
    /// <param name="create">Opens the file that is written before it takes the old one's place.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, Func<string, FileStream>? create = null)
    {
        // Outside the data folder, two games may write the same file.
        var fresh = $"{path}.{Environment.ProcessId}.new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            using (var file = create?.Invoke(fresh) ?? new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);   // the content must be on the disk before it gets the name
            }
            File.Move(fresh, path, overwrite: true);
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
    }

    /// <summary>Removes what a killed game left of its writes in a folder and those directly below it. Nobody may be writing there.</summary>
    public static void RemoveUnfinished(string folder)
    {
        var search = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 1, AttributesToSkip = FileAttributes.ReparsePoint };
        try
        {
            foreach (var path in Directory.GetFiles(folder, "*.new", search))
                if (UnfinishedName().IsMatch(path)) File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // They do no harm, and the next start tries again.
        }
    }

    /// <summary>An extension and a process number: the folder may hold files that aren't ours.</summary>
    [GeneratedRegex(@"\.[a-z]+\.[0-9]+\.new$")]
    private static partial Regex UnfinishedName();
}
