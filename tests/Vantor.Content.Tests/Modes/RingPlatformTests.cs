/*
 * Checks with raycasts and renderer counts that a ring platform's floor, walls and pillars follow
 * its radius, and that a disabled ring has none of them. MakeRing places a copy of the pillar
 * template at height Top, and DropAt measures down to the floor from 1 above it.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;

namespace Vantor.Content.Tests;

public sealed class RingPlatformTests
{
    private const float Top = 50;

    /// <summary>
    /// Null means nothing on that layer within 30. Rounding to two places lets distances be
    /// compared exactly.
    /// </summary>
    private static float? Cast(Vector3 from, Vector3 direction, int layer) =>
        Physics.Raycast(from, direction, out var hit, 30, Layers.Mask(layer)) ? MathF.Round(hit.Distance, 2) : null;

    private static float? DropAt(float radius) => Cast(new(0, Top + 1, radius), -Vector3.UnitY, GameLayers.Floor);

    private static DynamicCirclePlatform MakeRing(float radius)
    {
        var ring = RingTemplates.OnPillars.Value.Copy();
        (ring.Radius, ring.Position) = (radius, new(0, Top, 0));
        return ring;
    }

    [Fact]
    public void A_rebuilt_ring_has_its_floor_walls_and_pillars_at_the_new_radius_only()
    {
        using var play = new Play("qp-track-sphere-1");
        var ring = MakeRing(40);
        Assert.Equal(1, DropAt(40));

        ring.Radius = 20;

        // The floor reaches 2 to either side of the radius, from 18 to 22, and nothing is left at
        // the old 40.
        Assert.Equal([null, 1, 1, null, null], new[] { 17.9f, 18.1f, 21.9f, 22.1f, 40 }.Select(DropAt));
        Assert.Equal(2, Cast(new(0, Top + 1.9f, 20), Vector3.UnitZ, GameLayers.TargetBlocker));
        Assert.Equal(2, Cast(new(0, Top + 1.9f, 20), -Vector3.UnitZ, GameLayers.TargetBlocker));
        // The walls stop a ray at 1.9 above the floor but not at 2.1.
        Assert.Null(Cast(new(0, Top + 2.1f, 20), Vector3.UnitZ, GameLayers.TargetBlocker));
        var pillars = ring.GetAllInChildren<MeshRenderer>().Where(renderer => renderer != ring.PlatformRenderer).ToList();
        Assert.Equal(13, pillars.Count);
        Assert.Equal(new Vector3(0, Top - 0.5f, 20), pillars[0].Transform.Position);
    }

    [Fact]
    public void A_ring_that_is_rebuilt_while_disabled_stays_away_until_it_is_enabled()
    {
        using var play = new Play("qp-track-sphere-1");
        var ring = MakeRing(10);

        ring.Enabled = false;
        ring.Radius = 20;
        Assert.Null(DropAt(20));
        Assert.Empty(ring.GetAllInChildren<Renderer>());

        ring.Enabled = true;
        Assert.Equal(1, DropAt(20));
        // The ring's own renderer and its 13 pillars.
        Assert.Equal(14, ring.GetAllInChildren<MeshRenderer>().Count);
    }
}
