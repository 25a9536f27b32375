namespace Vantor.Engine;

/// <summary>Replaces a file whole or not at all: a crash, a full disk or a power cut leaves the old one or the new one.</summary>
internal static class AtomicFile
{
    /// <param name="create">Opens the file that is written before it takes the old one's place.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, Func<string, FileStream>? create = null)
    {
        // Two games may share a folder.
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
}
