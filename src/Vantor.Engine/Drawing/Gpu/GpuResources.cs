namespace Vantor.Engine;

/// <summary>
/// The GPU buffers and textures of the current run's meshes, scenery and camera textures. Each goes after what it was made
/// from, or with the run.
/// </summary>
internal static class GpuResources
{
    private static readonly PerRun<List<(WeakReference Source, IDisposable Upload)>> _kept = new(() => []);

    public static int Count => _kept.Value.Count;

    /// <param name="upload">Must not refer to its source.</param>
    public static T Keep<T>(object source, T upload) where T : IDisposable
    {
        _kept.Value.Add((new WeakReference(source), upload));
        return upload;
    }

    /// <summary>Frees those whose sources have been collected, such as the meshes that a level made for itself.</summary>
    public static void FreeOrphans() => _kept.Value.RemoveAll(static kept =>
    {
        if (kept.Source.IsAlive) return false;
        kept.Upload.Dispose();
        return true;
    });

    public static void Free()
    {
        foreach (var (_, upload) in _kept.Value) upload.Dispose();
        _kept.Value.Clear();
    }
}
