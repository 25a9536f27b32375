namespace Vantor.Engine;

/// <summary>
/// Keeps a data folder to one game: a second would write its older records over those of the first. The lock is the
/// system's, on an open file, so it ends with the process however that ends; the file itself means nothing.
/// </summary>
internal sealed class DataFolderLock : IDisposable
{
    private const string FileName = "korvex.lock";

    // A game that has just been closed or killed needs a moment to let go.
    private const int Attempts = 10;
    private const int MillisecondsBetweenAttempts = 50;

    private readonly FileStream _file;

    private DataFolderLock(FileStream file) => _file = file;

    /// <summary>
    /// Locks the folder and clears it of saves that were never finished. None for a folder that can't be written: nothing
    /// can be overwritten there, and the game can be played all the same.
    /// </summary>
    /// <exception cref="StartException">Another game has the folder.</exception>
    public static DataFolderLock? Take(string folder)
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            try
            {
                Directory.CreateDirectory(folder);
                var file = new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
                AtomicFile.RemoveUnfinished(folder);
                return new DataFolderLock(file);
            }
            catch (IOException e) when (IsSharingViolation(e))
            {
                Thread.Sleep(MillisecondsBetweenAttempts);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }
        throw new StartException($"Korvex is already running on the data folder \"{Path.GetFullPath(folder)}\". "
            + "Close that game first, or give this one a folder of its own with --data DIR.");
    }

    public void Dispose() => _file.Dispose();

    /// <summary>ERROR_SHARING_VIOLATION on Windows, EWOULDBLOCK elsewhere.</summary>
    internal static bool IsSharingViolation(IOException error) =>
        error.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsLinux() ? 11 : 35);
}
