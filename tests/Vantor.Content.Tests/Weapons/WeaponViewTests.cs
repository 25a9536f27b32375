/*
 * Measures how much of the view each of four weapons covers at the hip, with three choices of
 * sight. Cover projects the vertices of a weapon's enabled meshes onto a grid of cells, and Fill
 * marks the cells whose middles lie inside a triangle. The test then limits the covered share and
 * the distance to the crosshair, and checks that the cells stay within the areas that Sampling
 * takes to be covered. Change a weapon's shape or place and those areas may have to change with
 * it.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Levels.Tests;
using Vantor.Player;
using Vantor.Spawning;

namespace Vantor.Weapons.Tests;

/// <summary>What a weapon at the hip hides of a 16:9 view, found by laying its triangles on a grid.</summary>
public sealed class WeaponViewTests
{
    /// <summary>
    /// The ratio must stay 16:9. Lengths are in cells, with (0, 0) in a corner and the crosshair at
    /// (160, 90).
    /// </summary>
    private const int Columns = 320, Rows = 180;

    [Theory]
    [InlineData(0)] // their own sights
    [InlineData(1)]
    [InlineData(2)]
    public void No_weapon_hides_much_of_the_view_or_anything_near_the_crosshair(int sight)
    {
        using var play = new Play("Gallery targets", setup: request =>
        {
            request.weapons = [WeaponRecords.Pistol(), WeaponRecords.Shotgun(), WeaponRecords.Rifle(), WeaponRecords.Beam()];
            foreach (var weapon in request.weapons) weapon.attachment.modelID = sight;
        });
        var inventory = Scenes.Find<GunSelection>()!;
        var camera = Scenes.Find<FirstPersonPlayerView>()!._weaponCamera;
        // Gathers the complaints, so that one run reports on all the weapons instead of stopping
        // at the first.
        var tooLarge = new List<string>();
        foreach (var weapon in inventory.Weapons)
        {
            play.Seconds(1);
            var covered = Cover(weapon, camera);
            // Of 57,600 cells, the limit of 0.06 allows 3,456.
            var share = covered.Count / (float)(Columns * Rows);
            // Divided by the height of the view, so 0.25 means 45 cells. Min throws on an empty
            // set, so a weapon that covers nothing fails the test as well.
            var clearance = covered.Min(static cell => (cell - new Vector2(Columns, Rows) / 2).Length()) / Rows;
            if (share > 0.06f || clearance < 0.25f)
                tooLarge.Add($"{weapon.Parameters.name} covers {share:P1}, {clearance:F3} heights from the crosshair.");
            // Weapons with their own sights must also fit into the BareWeapon areas.
            var unknown = covered.Where(cell => !IsWithin(Sampling.Weapon, cell) || (sight == 0 && !IsWithin(Sampling.BareWeapon, cell))).ToList();
            if (unknown.Count > 0)
                tooLarge.Add($"{weapon.Parameters.name} covers cells that are taken to be free, from {unknown.Aggregate(Vector2.Min)} to {unknown.Aggregate(Vector2.Max)}.");
            inventory.SwitchToNextWeapon();
        }
        Assert.True(tooLarge.Count == 0, string.Join('\n', tooLarge));
    }

    private static bool IsWithin(CoveredArea[] areas, Vector2 cell) => areas.Any(area => area.On(new Vector2(Columns, Rows)).Contains(cell));

    /// <summary>The middles of the cells that it covers.</summary>
    private static HashSet<Vector2> Cover(GunFunctionality weapon, Camera camera)
    {
        var covered = new HashSet<Vector2>();
        // The distance of the picture plane in cells: at a field of view of 90 degrees it is 90 /
        // tan 45° = 90.
        var focus = Rows / 2f / MathF.Tan(camera.FieldOfView / 2 * Maths.DegreesToRadians);
        foreach (var part in weapon.GetAllInChildren<MeshRenderer>().Where(static part => part.Enabled))
        {
            var points = Array.ConvertAll(part.Mesh!.Vertices, vertex =>
            {
                var seen = camera.Transform.InverseTransformPoint(part.Transform.TransformPoint(vertex));
                // Depth is held at the near plane or beyond, because a vertex at or behind the
                // camera would divide by zero or land mirrored.
                return new Vector2(seen.X, seen.Y) * focus / MathF.Max(seen.Z, camera.Near) + new Vector2(Columns, Rows) / 2;
            });
            foreach (var corners in part.Mesh.Indices.Chunk(3)) Fill(covered, points[corners[0]], points[corners[1]], points[corners[2]]);
        }
        return covered;
    }

    private static void Fill(HashSet<Vector2> covered, Vector2 a, Vector2 b, Vector2 c)
    {
        // Clips the triangle's bounding box to the grid, so parts outside the view add no cells.
        var from = Vector2.Max(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Zero);
        var to = Vector2.Min(Vector2.Max(a, Vector2.Max(b, c)), new(Columns, Rows));
        // Steps through the middles of cells: from 10.7 it starts at 10.5, and the side test drops
        // a middle that lies outside.
        for (var y = MathF.Floor(from.Y) + 0.5f; y < to.Y; y++)
            for (var x = MathF.Floor(from.X) + 0.5f; x < to.X; x++)
            {
                var cell = new Vector2(x, y);
                // Inside, the three signs agree and add up to 3 or -3, whichever way the triangle
                // winds. A middle exactly on an edge gives a 0 and is not counted.
                if (Math.Abs(Side(a, b, cell) + Side(b, c, cell) + Side(c, a, cell)) == 3) covered.Add(cell);
            }

        static int Side(Vector2 from, Vector2 to, Vector2 point) => Math.Sign(Vector2.Cross(to - from, point - from));
    }
}
