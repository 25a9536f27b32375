namespace Vantor.Engine;

/// <summary>A package on its way into the cache. With nothing to fetch it has succeeded from the start.</summary>
public sealed class LevelDownload
{
    private readonly LevelPackage _package;
    private readonly bool _breaksOff;

    internal LevelDownload(LevelPackage package)
    {
        (_package, TotalBytes) = (package, package.Size);
        _breaksOff = TotalBytes > 0 && package.Failures > 0;
        if (_breaksOff) package.Failures--;
    }

    public long TotalBytes { get; }
    public long DownloadedBytes { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => TotalBytes > 0 ? (float)DownloadedBytes / TotalBytes : 1;

    public Exception? Error { get; private set; }

    /// <summary>Whether it has ended, one way or the other.</summary>
    public bool IsDone => Error is not null || DownloadedBytes >= TotalBytes;

    public override string ToString() => $"The download of {_package.Scene}";

    internal void Cancel() => Error = new OperationCanceledException($"{this} was given up.");

    internal void Advance(float seconds, bool isOffline)
    {
        var next = Math.Min(TotalBytes, DownloadedBytes + (long)MathF.Ceiling(_package.BytesPerSecond * seconds));
        if (isOffline || (_breaksOff && next > TotalBytes / 2)) Error = new IOException($"The download of {_package.Scene} broke off.");
        else if ((DownloadedBytes = next) == TotalBytes) _package.Size = 0;
    }
}
