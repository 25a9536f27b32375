namespace Vantor.Engine;

/// <summary>
/// What the display keeps in the driver's memory for the current run's meshes, places and pictures. They belong to the
/// run, so they go with it.
/// </summary>
internal static class GpuResources
{
    private static readonly PerRun<List<IDisposable>> _kept = new(() => []);

    public static T Keep<T>(T upload) where T : IDisposable
    {
        _kept.Value.Add(upload);
        return upload;
    }

    public static void Free()
    {
        foreach (var upload in _kept.Value) upload.Dispose();
        _kept.Value.Clear();
    }
}
