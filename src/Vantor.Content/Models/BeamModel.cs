/*
 * Builds the beam weapon's body, iron sight and supporting hand out of rounded outlines, boxes and
 * rods, each mesh with a MeshBuilder of its own. The builder keeps the finish last chosen with Of,
 * so a shape takes whatever was set before it, and AddRails leaves another finish behind than it
 * found. The hand is written in the body's coordinates, so its numbers have to follow when the
 * rails move.
 */
using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>
/// The beam weapon: a short heavy body, and a bright core between two rails from which the beam leaves. In metres; the beam
/// goes along z. Side views are lists of (z, y) points.
/// </summary>
internal static class BeamModel
{
    /// <summary>
    /// On the axis of the glowing core, y 0.030, and level with the rails' tips at z 0.470; these
    /// belong together.
    /// </summary>
    public static readonly Vector3 Muzzle = new(0, 0.030f, 0.470f);
    public static readonly Vector3 Rail = new(0, 0.0760f, 0.070f);
    public static readonly Vector3 Sight = new(0, 0.092f, 0.010f);

    private static readonly Finish _core = new(Color.Parse("#BFD4FF"), Gloss: 0.2f, Glow: 1.1f);

    public static readonly Asset<Mesh> Body = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Polymer).AddSection(Rounded(
            [new(-0.0290f, -0.022f), new(0.0290f, -0.022f), new(0.0330f, 0.020f), new(0.0250f, 0.060f),
             new(-0.0250f, 0.060f), new(-0.0330f, 0.020f)], 0.008f, 3), -0.110f, 0.200f, 0.008f);
        // The side plates are stacked outward: this panel ends at 0.0345, the dark inlay at
        // 0.0352, the glowing cells at 0.0358. Each layer starts inside the one below, so no gap
        // shows and no two outer faces share a plane.
        model.Of(GunFinishes.Panel).AddExtrusionPair(Rounded(
            [new(-0.090f, 0.006f), new(-0.074f, 0.048f), new(0.110f, 0.048f), new(0.140f, 0.006f)], 0.006f), 0.0290f, 0.0345f, 0.002f);
        model.Of(GunFinishes.DullDark).AddExtrusionPair(Rounded(
            [new(-0.050f, 0.016f), new(-0.042f, 0.038f), new(0.084f, 0.038f), new(0.100f, 0.016f)], 0.004f), 0.0335f, 0.0352f, 0.0006f);
        model.Of(_core);
        for (var cell = 0; cell < 4; cell++)
        {
            // The cells are 0.024 long in all and start 0.031 apart. The last starts at 0.057 and
            // ends at 0.081, just short of the inlay's upper corner at 0.084, so a fifth would run
            // off it.
            var z = -0.036f + cell * 0.031f;
            model.AddExtrusionPair(Rounded([new(z, 0.021f), new(z + 0.004f, 0.033f), new(z + 0.024f, 0.033f), new(z + 0.020f, 0.021f)], 0.002f, 1), 0.0345f, 0.0358f, 0.0004f);
        }
        AddRails(model);
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.0665f, 0.040f), new(0.020f, 0.014f, 0.220f), 0.002f);
        model.Of(GunFinishes.DullDark).AddExtrusion(Rounded(
            [new(-0.034f, -0.018f), new(-0.072f, -0.122f), new(-0.034f, -0.130f), new(0.010f, -0.020f)], 0.010f), -0.0160f, 0.0160f, 0.006f);
        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(-0.105f, 0.052f), new(-0.27f, 0.040f), new(-0.27f, -0.060f), new(-0.235f, -0.060f), new(-0.15f, -0.012f), new(-0.105f, -0.012f)], 0.012f),
            -0.0200f, 0.0200f, 0.007f);
        return model.Build("Beam weapon", occlusionReach: 0.05f);
    });

    public static readonly Asset<Mesh> IronSight = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.078f, 0.420f), new(0.004f, 0.024f, 0.010f), 0.001f);
        // A hair wider than the post and set nearer the eye, so that the post does not swallow it.
        model.Of(GunFinishes.SightDot).AddBox(new(0, 0.0905f, 0.4145f), new(0.0042f, 0.0045f, 0.003f), 0.0006f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            model.Of(GunFinishes.Dark).AddBox(new(side * 0.008f, 0.083f, 0), new(0.005f, 0.020f, 0.010f), 0.001f);
        return model.Build("Beam sight");
    });

    public static readonly Asset<Mesh> Hand = new(() =>
    {
        var model = new MeshBuilder();
        // The palm reaches from 0.086 to 0.004 behind this point, so from z 0.188 to 0.270, where
        // the rails have begun.
        model.AddSupportingHand(new(0, -0.016f, 0.274f), halfWidth: 0.0265f);
        return model.Build("Beam hand", occlusionReach: 0.04f);
    });

    private static void AddRails(MeshBuilder model)
    {
        model.Of(GunFinishes.Steel);
        model.AddExtrusion(Rounded([new(0.190f, 0.050f), new(0.190f, 0.064f), new(0.420f, 0.062f), new(0.470f, 0.050f), new(0.450f, 0.046f)], 0.004f), -0.0150f, 0.0150f, 0.003f);
        model.AddExtrusion(Rounded([new(0.190f, 0.012f), new(0.190f, -0.014f), new(0.400f, -0.006f), new(0.470f, 0.010f), new(0.450f, 0.015f)], 0.004f), -0.0170f, 0.0170f, 0.003f);
        model.Of(_core).AddRod(new(0, 0.030f, 0.195f), new(0, 0.030f, 0.440f), 0.0065f, 0.0045f, 0.001f, 14);
        model.Of(GunFinishes.Dark);
        // The rings thin out toward the muzzle, from 0.0135 to 0.0103, yet stay thicker than the
        // core they enclose. Each is 0.012 long in steps of 0.040, so 0.028 of bright core shows
        // between two of them.
        for (var ring = 0; ring < 5; ring++)
            model.AddRod(new(0, 0.030f, 0.210f + ring * 0.040f), new(0, 0.030f, 0.222f + ring * 0.040f), 0.0135f - ring * 0.0008f, 0.0135f - ring * 0.0008f, 0.0015f, 16);
    }
}
