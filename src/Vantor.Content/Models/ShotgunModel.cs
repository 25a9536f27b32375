/*
 * Builds the shotgun's body, its iron sight, the fore-end and the hand on it as separate meshes in
 * one set of coordinates. The fore-end is apart from the body, so it can be moved along the tube
 * under the barrel without building anything again. Each asset's function fills its own
 * MeshBuilder, where the finish and the Place last set hold for the shapes that follow.
 */
using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>The shotgun. In metres; the barrel points along z, the grip is near the middle. Side views are lists of (z, y) points.</summary>
internal static class ShotgunModel
{
    /// <summary>
    /// On the barrel's axis at y 0.046, and 1 mm ahead of the dark disc that passes for the bore.
    /// </summary>
    public static readonly Vector3 Muzzle = new(0, 0.046f, 0.560f);
    public static readonly Vector3 Port = new(0.024f, 0.040f, 0.070f);
    /// <summary>
    /// Lies 1 mm above the rail, whose top is at 0.069 + 0.004 = 0.073; the sights' bases reach
    /// more than that below their own zero.
    /// </summary>
    public static readonly Vector3 Rail = new(0, 0.074f, 0.060f);

    /// <summary>On the line from the ring behind to the bead in front.</summary>
    public static readonly Vector3 Sight = new(0, 0.094f, 0.030f);

    public static readonly Asset<Mesh> Body = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Steel).AddSection(Rounded(
            [new(-0.0230f, -0.014f), new(0.0230f, -0.014f), new(0.0230f, 0.050f), new(0.0140f, 0.066f),
             new(-0.0140f, 0.066f), new(-0.0230f, 0.050f)], 0.004f, 2), -0.100f, 0.170f, 0.004f);
        model.Of(GunFinishes.Panel).AddExtrusionPair(Rounded(
            [new(-0.086f, 0.000f), new(-0.086f, 0.040f), new(0.010f, 0.040f), new(0.030f, 0.018f), new(0.030f, 0.000f)], 0.004f), 0.0212f, 0.0255f, 0.0018f);
        // Port, bolt and panel end at 0.0240, 0.0248 and 0.0255, each further out than the steel's
        // 0.0230, so that no faces share a plane and the bolt shows on the port.
        model.Of(GunFinishes.DullDark).AddExtrusionPair(Rounded(
            [new(0.042f, 0.022f), new(0.042f, 0.050f), new(0.120f, 0.050f), new(0.120f, 0.022f)], 0.003f), 0.0222f, 0.0240f, 0.0006f);
        model.Of(GunFinishes.Bolt).AddExtrusionPair(Rounded(
            [new(0.050f, 0.028f), new(0.050f, 0.046f), new(0.104f, 0.046f), new(0.104f, 0.028f)], 0.003f), 0.0232f, 0.0248f, 0.0008f);
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.069f, 0.040f), new(0.018f, 0.008f, 0.200f), 0.0012f);

        // Starts 10 mm inside the receiver, which ends at z 0.170, as the tube below does, so both
        // seem to come out of it.
        model.Of(GunFinishes.BrightSteel).AddRod(new(0, 0.046f, 0.160f), new(0, 0.046f, 0.552f), 0.0130f, 0.0125f, 0.0012f, 22);
        model.Of(GunFinishes.Dark).AddRod(new(0, 0.046f, 0.520f), new(0, 0.046f, 0.558f), 0.0158f, 0.0152f, 0.0018f, 22);
        model.AddRod(new(0, 0.046f, 0.5575f), new(0, 0.046f, 0.5590f), 0.0100f, 0.0100f, 0.0001f, 18);
        model.Of(GunFinishes.Steel).AddRod(new(0, 0.014f, 0.160f), new(0, 0.014f, 0.470f), 0.0122f, 0.0122f, 0.0012f, 20);
        model.Of(GunFinishes.Dark).AddRod(new(0, 0.014f, 0.462f), new(0, 0.014f, 0.484f), 0.0138f, 0.0120f, 0.002f, 20);
        // The clamp spans y 0.005 to 0.055 and so takes in both axes, the tube's at 0.014 and the
        // barrel's at 0.046. It begins at z 0.424, which leaves the fore-end 24 mm of room in
        // front.
        model.AddBox(new(0, 0.030f, 0.430f), new(0.024f, 0.050f, 0.012f), 0.003f);

        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(-0.095f, 0.056f), new(-0.30f, 0.046f), new(-0.30f, -0.066f), new(-0.27f, -0.068f), new(-0.14f, -0.010f), new(-0.095f, -0.006f)], 0.01f),
            -0.0180f, 0.0180f, 0.006f);
        model.Of(GunFinishes.DullDark).AddExtrusion(Rounded(
            [new(-0.040f, -0.012f), new(-0.080f, -0.112f), new(-0.044f, -0.122f), new(0.004f, -0.014f)], 0.010f), -0.0155f, 0.0155f, 0.006f);
        return model.Build("Shotgun", occlusionReach: 0.05f);
    });

    /// <summary>Ring and bead, for who aims without a sight.</summary>
    public static readonly Asset<Mesh> IronSight = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.070f, 0.536f), new(0.004f, 0.034f, 0.012f), 0.001f);
        model.Of(GunFinishes.SightDot).AddSphere(new(0, 0.0905f, 0.532f), 0.0034f, 12, 8);
        // The pipe is built round the y axis. The quarter turn lays it along z, and the move then
        // puts it at Sight; row vectors take the left matrix first, so swapping the two would turn
        // the offset as well.
        model.Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, Sight.Y, Sight.Z);
        model.Of(GunFinishes.Dark).AddPipe(default, 0.0115f, 0.004f, 0.0018f, 24, 0.0005f);
        // Without this reset the foot below would be turned and moved like the ring.
        model.Place = Matrix4x4.Identity;
        // Reaches from the rail's top at 0.073 up to 0.083, just past the ring's lowest point,
        // 0.094 - 0.0115 = 0.0825.
        model.AddBox(new(0, 0.078f, Sight.Z), new(0.008f, 0.010f, 0.008f), 0.001f);
        return model.Build("Ring sight");
    });

    /// <summary>The fore-end.</summary>
    public static readonly Asset<Mesh> Pump = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Polymer).AddSection(Rounded(
            [new(-0.0190f, -0.006f), new(0.0190f, -0.006f), new(0.0225f, 0.014f), new(0.0175f, 0.032f),
             new(-0.0175f, 0.032f), new(-0.0225f, 0.014f)], 0.005f, 3), 0.262f, 0.400f, 0.005f);
        model.Of(GunFinishes.DullDark);
        // Seven ribs, the last from 0.276 + 6 * 0.017 = 0.378 to 0.384, within the fore-end's
        // 0.400. They stand 0.7 mm out from its widest part, 0.0225.
        for (var rib = 0; rib < 7; rib++)
        {
            var z = 0.276f + rib * 0.017f;
            model.AddExtrusionPair(Rounded([new(z, 0.000f), new(z, 0.026f), new(z + 0.006f, 0.026f), new(z + 0.006f, 0.000f)], 0.002f, 1), 0.0212f, 0.0232f, 0.0005f);
        }
        return model.Build("Shotgun pump", occlusionReach: 0.04f);
    });

    /// <summary>How far from the fore-end the hand pushes shells in.</summary>
    public static readonly Vector3 LoadingGrip = new(0, -0.012f, -0.235f);

    public static readonly Asset<Mesh> Hand = new(() =>
    {
        var model = new MeshBuilder();
        // Set on the fore-end's underside, y -0.006, with its half width of 0.0225; keep these
        // equal. Moved by LoadingGrip, the hand comes to (0, -0.018, 0.139), just under the
        // receiver.
        model.AddSupportingHand(new(0, -0.006f, 0.374f), halfWidth: 0.0225f);
        return model.Build("Shotgun hand", occlusionReach: 0.04f);
    });
}
