using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Vantor.Engine;

/// <summary>Baked light of a place: red, green and blue of each vertex.</summary>
internal sealed record BakedLight(ushort[] Floor, ushort[] Walls, ushort[] Ceiling, ushort[] Details);

/// <summary>
/// Keeps baked light in files named by a hash of all that it depends on, so that only the first load pays.
/// A file that is missing or damaged is simply made again.
/// </summary>
/// <remarks>
/// A file is called "subject mark.extension", where the mark is exact: a hash, or a build. Those that came with the program
/// have none. They were made for this very program, but another system, or the same method once it has been optimised, may round
/// the last bit of a vertex otherwise.
/// </remarks>
/// <param name="folder">Where new files go; none means nowhere.</param>
/// <param name="builtFolder">Files that came with the program.</param>
internal sealed class BakeCache(string? folder, string? builtFolder = null)
{
    /// <summary>Goes up when the way of baking changes.</summary>
    private const int Edition = 1;

    /// <summary>Why light can't be kept, if so.</summary>
    public string? Trouble { get; private set; }

    public string? Folder => folder;

    /// <summary>The path of a file that was made before, or came with the package, if there is one.</summary>
    public string? Find(string file)
    {
        foreach (var place in (ReadOnlySpan<string?>)[folder, builtFolder])
        {
            if (place is not null && Path.Combine(place, file) is var path && File.Exists(path)) return path;
        }
        if (builtFolder is null) return null;
        var packaged = Path.Combine(builtFolder, file[..file.LastIndexOf(' ')] + Path.GetExtension(file));
        return File.Exists(packaged) ? packaged : null;
    }

    /// <summary>A place's light, which is baked in the background from the first call on.</summary>
    public Task<BakedLight> LightOf(SceneryModel model) => model.Light ??= Task.Run(() => Light(model));

    private BakedLight Light(SceneryModel model)
    {
        var parts = new[] { model.Floor, model.Walls, model.Ceiling, model.Details };
        var subject = Subject(model.Name, parts.SelectMany(static part => part.Indices), parts.SelectMany(static part => part.Vertices, static (_, vertex) => vertex.Position));
        var values = Remember($"{subject} {Fingerprint(model, parts)}", parts.Sum(p => p.VertexCount) * 3, () => BakeLight(model, parts));
        var offset = 0;
        var light = parts.Select(part =>
        {
            var own = values.AsSpan(offset, part.VertexCount * 3).ToArray();
            offset += own.Length;
            return own;
        }).ToArray();
        return new BakedLight(light[0], light[1], light[2], light[3]);
    }

    /// <summary>The ambient occlusion of each vertex of a mesh, from 0 (enclosed) to 65535 (open).</summary>
    public ushort[] AmbientOcclusion(Mesh mesh)
    {
        using var hash = StartHash();
        Add<Vector3>(hash, mesh.Vertices);
        Add<Vector3>(hash, mesh.Normals);
        Add<int>(hash, mesh.Indices);
        Add(hash, mesh.OcclusionReach);
        return Remember($"{Subject(mesh.Name, mesh.Indices, mesh.Vertices)} {Finish(hash)}", mesh.Vertices.Length, () =>
            [.. LightBaker.AmbientOcclusion(mesh.Vertices, mesh.Normals, mesh.Indices, mesh.OcclusionReach).Select(ToShort)]);
    }

    private ushort[] Remember(string name, int count, Func<ushort[]> bake)
    {
        name += ".light";
        ushort[]? values = null;
        try
        {
            var bytes = Find(name) is { } path ? File.ReadAllBytes(path) : [];
            if (bytes.Length == count * sizeof(ushort)) return MemoryMarshal.Cast<byte, ushort>(bytes).ToArray();
            values = bake();
            if (folder is not null) AtomicFile.Write(Path.Combine(folder, name), MemoryMarshal.AsBytes<ushort>(values));
            return values;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Trouble = $"BakeCache >> Baked light can't be kept in {folder}: {error.Message}";
            return values ?? bake();
        }
    }

    private static ushort[] BakeLight(SceneryModel model, MeshBuilder[] parts)
    {
        // Details take light from all that stands but cast no shadow themselves.
        var standing = new MeshBuilder();
        foreach (var part in parts[..3]) standing.Append(part);
        var bvh = new TriangleBvh([.. standing.Vertices.Select(v => v.Position)], standing.Indices);
        return [.. parts.SelectMany(part => LightBaker.Light(model, part, bvh, standing.Vertices, part == model.Details ? 0.15f : 0))
            .SelectMany(color => new[] { ToShort(color.X), ToShort(color.Y), ToShort(color.Z) })];
    }

    /// <summary>Tells the shapes of one program apart, and comes out the same on every system.</summary>
    private static string Subject(string name, IEnumerable<int> indices, IEnumerable<Vector3> positions)
    {
        using var hash = StartHash();
        Add<char>(hash, FormattableString.Invariant($"{name} {positions.Sum(static position => (double)position.Length()):G4}"));
        Add<int>(hash, [.. indices]);
        return Finish(hash);
    }

    private static string Fingerprint(SceneryModel model, MeshBuilder[] parts)
    {
        using var hash = StartHash();
        foreach (var part in parts)
        {
            Add<MeshVertex>(hash, CollectionsMarshal.AsSpan(part.Vertices));
            Add<int>(hash, CollectionsMarshal.AsSpan(part.Indices));
        }
        Add<Lamp>(hash, CollectionsMarshal.AsSpan(model.Lamps));
        foreach (var line in model.Lines)
        {
            Add<Vector3>(hash, line.Points);
            Add(hash, (line.Wash, line.Reach));
        }
        var (sun, sky) = (model.Sun.GetValueOrDefault(), model.Sky.GetValueOrDefault());
        Add(hash, (sun.Direction, sun.Light, sun.Softness));
        Add(hash, (sky.Horizon, sky.Zenith, sky.Glow));
        Add(hash, (model.Bounce, model.Saturation));
        return Finish(hash);
    }

    private static IncrementalHash StartHash()
    {
        var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Add(hash, Edition);
        return hash;
    }

    private static void Add<T>(IncrementalHash hash, ReadOnlySpan<T> values) where T : unmanaged => hash.AppendData(MemoryMarshal.AsBytes(values));

    private static void Add<T>(IncrementalHash hash, T value) where T : unmanaged => Add(hash, new ReadOnlySpan<T>(in value));

    private static string Finish(IncrementalHash hash) => Convert.ToHexString(hash.GetHashAndReset(), 0, 12).ToLowerInvariant();

    private static ushort ToShort(float share) => (ushort)(Maths.Clamp01(share) * ushort.MaxValue + 0.5f);
}
