namespace Vantor.Engine;

/// <summary>
/// The GPU buffers and textures of the current run's meshes, scenery and camera textures. They belong to the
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
