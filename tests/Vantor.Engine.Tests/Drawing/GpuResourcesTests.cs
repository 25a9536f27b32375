/*
 * Checks that GpuResources disposes of an upload once its mesh has been collected, and of those
 * still in use only when everything is freed.
 */
using System.Runtime.CompilerServices;

namespace Vantor.Engine.Tests;

public sealed class GpuResourcesTests
{
    [Fact]
    public void An_upload_goes_after_its_mesh_and_not_before()
    {
        using var run = new TestRun();
        var mesh = new Mesh();
        var (used, orphan) = (GpuResources.Keep(mesh, new Upload()), UploadForgottenMesh());

        GC.Collect();
        GpuResources.FreeOrphans();
        Assert.Equal((0, 1), (used.Disposals, orphan.Disposals));

        GpuResources.Free();
        Assert.Equal((1, 1), (used.Disposals, orphan.Disposals));
        GC.KeepAlive(mesh);
    }

    /// <summary>
    /// Kept out of line so that no reference to the mesh lingers in the caller's frame, which could
    /// keep it alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static Upload UploadForgottenMesh() => GpuResources.Keep(new Mesh(), new Upload());

    private sealed class Upload : IDisposable
    {
        public int Disposals { get; private set; }

        public void Dispose() => Disposals++;
    }
}
