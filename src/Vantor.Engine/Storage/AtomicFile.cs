using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>Replaces a file atomically: a crash, a full disk or a power cut leaves the old one or the new one.</summary>
internal static partial class AtomicFile
{
    /// <param name="path">Its folder is made when there is none.</param>
    /// <param name="content">All that the file will hold.</param>
    /// <param name="create">Opens the file that is written before it takes the old one's place.</param>
    /// <param name="patience">For how many milliseconds to try while another program has either file open.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, Func<string, FileStream>? create = null, int patience = 0)
    {
        // Outside the data folder, two games may write the same file.
        var fresh = $"{path}.{Environment.ProcessId}.new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            Fill(fresh, content, create);
            if (!TryRename(fresh, path, patience)) Fill(path, content, create);
        }
        finally
        {
            TryDelete(fresh);
        }
    }

    private static void Fill(string path, ReadOnlySpan<byte> content, Func<string, FileStream>? create)
    {
        using var file = create?.Invoke(path) ?? new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
        file.Write(content);
        file.Flush(flushToDisk: true);   // the content must be on the disk before it gets the name
    }

    /// <summary>False where no file has the name yet. There is nothing to harm then, and the content may go there directly.</summary>
    private static bool TryRename(string fresh, string path, int patience)
    {
        for (var end = Environment.TickCount64 + patience; ; Thread.Sleep(20))
        {
            try
            {
                File.Move(fresh, path, overwrite: true);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (Environment.TickCount64 < end) continue;
                if (!File.Exists(path)) return false;
                throw;
            }
        }
    }

    private static void TryDelete(string fresh)
    {
        try
        {
            File.Delete(fresh);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The next start removes it.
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
