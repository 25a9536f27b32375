/*
 * Checks casting rays against triangles and keeping baked light in files. The ray tests set a
 * TriangleBvh against an answer found without its help: one-triangle trees tried in turn, or a
 * distance known beforehand. The light tests bake the small scene from Shelter through BakeCache
 * and then look at the files in a temporary folder to learn whether light was read or baked again.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class BakingTests
{
    [Fact]
    public void Rays_meet_the_same_triangle_as_if_all_were_tried()
    {
        var random = new Random(3);
        // Point gives coordinates within plus or minus its reach, so first corners spread over 16
        // units, and the loop below pulls the other two to 15 % of their distance.
        Vector3[] corners = [.. Enumerable.Range(0, 600).Select(i => Point(8) + (i % 3 == 0 ? default : Point(1)))];
        // The three corners of a triangle lie close together.
        for (var i = 0; i < corners.Length; i++) corners[i] = corners[i / 3 * 3] * (i % 3 == 0 ? 1 : 0.85f) + corners[i] * (i % 3 == 0 ? 0 : 0.15f);
        int[] all = [.. Enumerable.Range(0, corners.Length)];
        var bvh = new TriangleBvh(corners, all);
        // These share the whole corner array, so the vertex a lone triangle reports can be
        // compared with the big tree's.
        TriangleBvh[] alone = [.. Enumerable.Range(0, 200).Select(i => new TriangleBvh(corners, all.AsSpan(i * 3, 3).ToArray()))];

        var hits = 0;
        for (var ray = 0; ray < 2000; ray++)
        {
            var (from, way) = (Point(9), Vector3.Normalize(Point(1)));
            // Each hit shortens the reach for the triangles after it, so the last one accepted is
            // the nearest.
            var (nearest, met) = (12f, -1);
            foreach (var triangle in alone)
                if (triangle.Cast(from, way, nearest, out var distance, out var vertex)) (nearest, met) = (distance, vertex);

            Assert.Equal(met >= 0, bvh.Cast(from, way, 12, out var found, out var at));
            // After a miss this still expects -1, and the next line the full reach of 12.
            Assert.Equal(met, at);
            Assert.Equal(nearest, found);
            Assert.Equal(met >= 0, bvh.IsBlocked(from, way, 12));
            if (met >= 0) hits++;
        }
        // Keeps the comparison from passing on rays that nearly all miss or nearly all hit.
        Assert.InRange(hits, 100, 1900);

        Vector3 Point(float reach) => new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * (2 * reach);
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(-0f, -1, -0f)]
    public void A_ray_along_an_axis_meets_a_box(float x, float y, float z)
    {
        // The zeros of the second case are partly negative, and one divided by them is minus
        // infinity instead of plus.
        var (box, way) = (new MeshBuilder(), new Vector3(x, y, z));
        // The centre is 5 away and the box 2 thick, so its near face is met at 4.
        box.AddBox(way * 5 + new Vector3(0.3f, 0, 0), new(2));

        Assert.True(new TriangleBvh([.. box.Vertices.Select(static vertex => vertex.Position)], box.Indices).Cast(default, way, 12, out var distance, out _));
        Assert.Equal(4, distance, 1e-4f);
    }

    [Fact]
    public async Task Light_is_kept_and_a_damaged_file_made_again()
    {
        using var folder = new OwnFolder();
        var light = await new BakeCache(folder).LightOf(Shelter());
        var file = Assert.Single(Directory.GetFiles(folder));
        var written = File.GetLastWriteTimeUtc(file);

        // A new cache has nothing in memory; the unchanged write time shows that the file was read
        // and not written again.
        Assert.Equal(light.Floor, (await new BakeCache(folder).LightOf(Shelter())).Floor);
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));
        File.WriteAllBytes(file, new byte[5]);
        Assert.Equal(light.Floor, (await new BakeCache(folder).LightOf(Shelter())).Floor);
        Assert.True(new FileInfo(file).Length > 5);

        // Under the roof it is darker than out in the open.
        Assert.True(light.Floor[0] < light.Floor[^3] * 0.6f, $"{light.Floor[0]} against {light.Floor[^3]}");
    }

    [Fact]
    public async Task Packaged_light_serves_a_system_that_rounds_otherwise_but_no_other_place()
    {
        using OwnFolder package = new(), own = new();
        await new BakeCache(package).LightOf(Shelter());
        var file = Assert.Single(Directory.GetFiles(package));
        // Cuts the name at its last space, so the packaged file can only be found by what stands
        // before it.
        File.Move(file, file[..file.LastIndexOf(' ')] + ".light");

        await new BakeCache(own, package).LightOf(Shelter(height: 1.000001f));
        Assert.False(Directory.Exists(own) && Directory.GetFiles(own).Length > 0);
        await new BakeCache(own, package).LightOf(Shelter(height: 2));
        Assert.Single(Directory.GetFiles(own));
    }

    [Theory]
    [InlineData("#101224")]
    [InlineData("#2F5259")]
    [InlineData("#966A7A")]
    public async Task A_painted_surface_shows_its_colour_in_shade_and_in_the_open(string hex)
    {
        var (model, color) = (Shelter(), Color.Parse(hex));
        model.Details.Of(model.Showing(color)).AddSheet(new(0, 0.1f, 0), Vector3.UnitX, Vector3.UnitZ, [0, 20], [0, 1], Vector3.UnitY);

        var light = await new BakeCache(null).LightOf(model);

        // Light holds three 16-bit parts per corner; comparing as hex forgives differences too
        // small for the written colour.
        Assert.All(light.Details.Chunk(3), vertex => Assert.Equal(color.ToHex(), new Color(vertex[0] / 65535f, vertex[1] / 65535f, vertex[2] / 65535f).ToHex()));
    }

    /// <summary>Ground from under a roof out into the open.</summary>
    private static SceneryModel Shelter(float height = 1)
    {
        var model = new SceneryModel { Sky = new SkyLight(new(0.4f), new(0.6f)) };
        model.Floor.AddSheet(new(0, 0, -0.5f), Vector3.UnitX, Vector3.UnitZ, [0, 10, 20], [0, 1], Vector3.UnitY);
        // The roof reaches from -4 to 4, so of the ground's corners those at x = 0 lie under it
        // and those at 10 and 20 outside.
        model.Walls.AddBox(new(0, height, 0), new(8, 0.2f, 8));
        return model;
    }
}
