/*
 * Builds the pistol as separate meshes for slide, frame, magazine and two hands, next to the
 * points that belong to them. They share one set of coordinates, so the parts fit together without
 * offsets, and a shape that is moved has to take its point along. Each asset is given a function
 * that fills a MeshBuilder of its own and ends with Build. Of sets the finish for the shapes after
 * it, so the order of calls decides the colours, even across the private helpers, which work on
 * the caller's builder.
 */
using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>
/// The pistol and the hand that holds it. In metres; the barrel lies on the z axis, the grip behind the middle.
/// Side views are lists of (z, y) points.
/// </summary>
internal static class PistolModel
{
    /// <summary>
    /// On the barrel's axis at y 0.002, and 3 mm ahead of the dark disc that ends at z 0.117.
    /// </summary>
    public static readonly Vector3 Muzzle = new(0, 0.002f, 0.120f);
    public static readonly Vector3 Port = new(0.010f, 0.014f, 0.020f);

    /// <summary>
    /// Level with the top of the dark pad on the slide, y 0.0155, so the two have to change
    /// together.
    /// </summary>
    public static readonly Vector3 Rail = new(0, 0.0155f, -0.040f);

    /// <summary>Between the rear sights, on the line to the front one.</summary>
    public static readonly Vector3 Sight = new(0, 0.0196f, -0.066f);

    /// <summary>What runs back with each shot: dark steel, pale cheeks, and the port in which the barrel shows.</summary>
    public static readonly Asset<Mesh> Slide = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Steel).AddSection(Rounded(
            [new(-0.0126f, -0.0085f), new(0.0126f, -0.0085f), new(0.0126f, 0.0078f), new(0.0082f, 0.0152f),
             new(-0.0082f, 0.0152f), new(-0.0126f, 0.0078f)], 0.0016f, 2), -0.084f, 0.112f, 0.0016f);
        // The cheeks start at 0.0122, inside the steel's half width of 0.0126, and end 1.2 mm
        // outside it, so no gap opens between them.
        model.Of(GunFinishes.Slide).AddExtrusionPair(Rounded(
            [new(-0.0815f, -0.0070f), new(-0.0815f, 0.0062f), new(0.0720f, 0.0062f), new(0.0780f, 0.0020f), new(0.1095f, 0.0020f), new(0.1095f, -0.0070f)], 0.0012f, 2),
            0.0122f, 0.0138f, 0.0009f);
        model.Of(GunFinishes.DullDark);
        // Slanted dark strips stand in for cuts: they reach 0.0141, 0.3 mm past the cheeks. The
        // sixth starts at -0.0775 + 5 * 0.0056 = -0.0495.
        for (var groove = 0; groove < 6; groove++)
        {
            var z = -0.0775f + groove * 0.0056f;
            model.AddExtrusionPair([new(z, -0.0056f), new(z + 0.0022f, 0.0050f), new(z + 0.0046f, 0.0050f), new(z + 0.0024f, -0.0056f)], 0.0132f, 0.0141f, 0.0003f);
        }
        model.AddSection([new(-0.0042f, 0.0148f), new(0.0042f, 0.0148f), new(0.0042f, 0.0155f), new(-0.0042f, 0.0155f)], -0.058f, 0.0005f, 0.0002f);
        model.AddExtrusion([new(0.002f, 0.0040f), new(0.002f, 0.0157f), new(0.040f, 0.0157f), new(0.040f, 0.0040f)], -0.0040f, 0.0142f, 0.0010f);
        // Its top at 0.0164 rises over the dark block's 0.0157, while its side at 0.0134 stays
        // within the block's 0.0142, so the pale metal comes out only at the top.
        model.Of(GunFinishes.Bolt).AddExtrusion([new(0.004f, 0.0060f), new(0.004f, 0.0164f), new(0.037f, 0.0164f), new(0.037f, 0.0060f)], -0.0026f, 0.0134f, 0.0016f);

        model.Of(GunFinishes.Slide).AddSection(Rounded(
            [new(-0.0086f, -0.0060f), new(0.0086f, -0.0060f), new(0.0086f, 0.0068f), new(0.0056f, 0.0112f), new(-0.0056f, 0.0112f), new(-0.0086f, 0.0068f)], 0.0016f, 2),
            -0.0852f, -0.0800f, 0.0008f);
        model.Of(GunFinishes.Dark).AddRod(new(0, 0.0016f, -0.0856f), new(0, 0.0016f, -0.0830f), 0.0030f, 0.0030f, 0.0004f, 16);
        AddSights(model);
        return model.Build("Pistol slide", occlusionReach: 0.02f);
    });

    public static readonly Asset<Mesh> Frame = new(() =>
    {
        var model = new MeshBuilder();
        // Only the last 4.5 mm stand out of the slide, which ends at 0.112. The rod begins 52 mm
        // behind that end, so the slide can run back that far before the barrel's rear shows.
        model.Of(GunFinishes.Steel).AddRod(new(0, 0.002f, 0.060f), new(0, 0.002f, 0.1165f), 0.0066f, 0.0066f, 0.0008f, 18);
        // No hole is cut: a narrower dark disc, 0.5 mm ahead of the steel, passes for the bore.
        model.Of(GunFinishes.Dark).AddRod(new(0, 0.002f, 0.1160f), new(0, 0.002f, 0.1170f), 0.0044f, 0.0044f, 0.0001f, 14);
        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(-0.090f, -0.0095f), new(-0.094f, -0.0160f), new(-0.074f, -0.0280f), new(0.040f, -0.0250f), new(0.102f, -0.0235f), new(0.104f, -0.0095f)], 0.003f),
            -0.0122f, 0.0122f, 0.0022f);
        // The guard's bow sets no finish and takes the polymer chosen above, so this call has to
        // stay behind it.
        AddGuard(model);
        model.Of(GunFinishes.DullDark).AddExtrusion(Rounded(
            [new(-0.076f, -0.018f), new(-0.098f, -0.112f), new(-0.058f, -0.122f), new(-0.026f, -0.024f)], 0.009f), -0.0142f, 0.0142f, 0.005f);
        return model.Build("Pistol", occlusionReach: 0.04f);
    });

    /// <summary>The way it takes out of the grip.</summary>
    public static readonly Vector3 MagazineWay = new(0, -0.245f, -0.054f);

    /// <summary>
    /// Modelled as it sits in the grip, whose half width of 0.0142 hides the body's 0.0088; the
    /// wider foot shows below. The sides lean back 0.019 over a drop of 0.086, the same slope as
    /// MagazineWay's 0.054 over 0.245, so it slides out along its own length.
    /// </summary>
    public static readonly Asset<Mesh> Magazine = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Steel).AddExtrusion(Rounded(
            [new(-0.070f, -0.030f), new(-0.089f, -0.116f), new(-0.062f, -0.122f), new(-0.044f, -0.036f)], 0.002f), -0.0088f, 0.0088f, 0.0014f);
        model.Of(GunFinishes.Dark).AddExtrusion(Rounded(
            [new(-0.102f, -0.110f), new(-0.104f, -0.121f), new(-0.056f, -0.131f), new(-0.054f, -0.120f)], 0.003f), -0.0150f, 0.0150f, 0.002f);
        return model.Build("Pistol magazine", occlusionReach: 0.02f);
    });

    /// <summary>The hand that pushes the magazine in.</summary>
    public static readonly Asset<Mesh> OtherHand = new(() =>
    {
        var model = new MeshBuilder();
        model.AddSupportingHand(new(0, -0.122f, -0.036f), halfWidth: 0.013f);
        return model.Build("Pistol's other hand", occlusionReach: 0.03f);
    });

    public static readonly Asset<Mesh> Hand = new(() =>
    {
        var model = new MeshBuilder();
        AddHand(model);
        return model.Build("Pistol hand", occlusionReach: 0.03f);
    });

    /// <summary>Two pale dots behind, a bright one in front: level with each other they are on target.</summary>
    private static void AddSights(MeshBuilder model)
    {
        // Side times 0.0062 is the middle, and the half width is added afterwards, so the lower
        // bound comes first on both sides: 0.0032 to 0.0092, and -0.0092 to -0.0032. That leaves a
        // gap of 6.4 mm for the front post, which is 3.8 mm wide.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            model.Of(GunFinishes.Dark).AddExtrusion(Rounded(
                [new(-0.0765f, 0.0140f), new(-0.0765f, 0.0222f), new(-0.0705f, 0.0222f), new(-0.0600f, 0.0140f)], 0.0008f, 1), side * 0.0062f - 0.0030f, side * 0.0062f + 0.0030f, 0.0007f);
            // The with expression makes a changed copy, so other shapes in the Panel finish do not
            // glow.
            model.Of(GunFinishes.Panel with { Glow = 0.25f }).AddBox(new(side * 0.0060f, 0.0190f, -0.0766f), new(0.0022f, 0.0022f, 0.0008f), 0.0003f);
        }
        model.Of(GunFinishes.Dark).AddExtrusion([new(0.0955f, 0.0140f), new(0.0955f, 0.0180f), new(0.1005f, 0.0180f), new(0.1065f, 0.0140f)], -0.0019f, 0.0019f, 0.0005f);
        model.Of(GunFinishes.SightDot).AddBox(new(0, 0.0195f, 0.0985f), new(0.0036f, 0.0050f, 0.0056f), 0.0007f);
    }

    private static void AddGuard(MeshBuilder model)
    {
        ReadOnlySpan<Vector2> bow = [new(-0.022f, -0.027f), new(-0.014f, -0.049f), new(0.010f, -0.052f), new(0.026f, -0.045f), new(0.032f, -0.026f)];
        // The points are (z, y), hence the swap. Five points give four capsules, and neighbours
        // share an end, where their round caps close the bend.
        for (var i = 0; i + 1 < bow.Length; i++)
            model.AddCapsule(new(0, bow[i].Y, bow[i].X), new(0, bow[i + 1].Y, bow[i + 1].X), 0.0032f, 0.0032f, 8, 2);
        model.Of(GunFinishes.Dark).AddCapsule(new(0, -0.026f, 0.004f), new(0, -0.042f, 0.001f), 0.0026f, 0.0022f, 8, 2);
    }

    /// <summary>The palm lies on the far side, three fingers come round the front, the thumb points along the frame.</summary>
    private static void AddHand(MeshBuilder model)
    {
        // The palm starts at x 0.0100, inside the grip's half width of 0.0142, so that hand and
        // grip meet without a gap.
        model.Of(GunFinishes.Glove).AddExtrusion(Rounded(
            [new(-0.046f, -0.026f), new(-0.096f, -0.024f), new(-0.116f, -0.052f), new(-0.124f, -0.104f), new(-0.080f, -0.114f), new(-0.036f, -0.100f), new(-0.026f, -0.050f)], 0.018f, 5),
            0.0100f, 0.0335f, 0.0095f);
        model.AddExtrusion(Rounded(
            [new(-0.080f, -0.026f), new(-0.100f, -0.020f), new(-0.117f, -0.040f), new(-0.127f, -0.104f), new(-0.098f, -0.108f), new(-0.084f, -0.062f)], 0.012f, 5),
            -0.0120f, 0.0240f, 0.0090f);
        model.Of(GunFinishes.Panel).AddExtrusion(Rounded(
            [new(-0.060f, -0.040f), new(-0.096f, -0.040f), new(-0.108f, -0.086f), new(-0.074f, -0.092f)], 0.007f, 4), 0.0325f, 0.0356f, 0.0016f);
        for (var finger = 0; finger < 3; finger++)
        {
            // Each finger sits 21.5 mm lower, 7 mm further back and 0.6 mm thinner than the last,
            // which keeps all three about 13 mm ahead of the grip's slanting front edge. The third
            // gets y -0.088, z -0.034 and 0.0098.
            var (y, z, thick) = (-0.045f - finger * 0.0215f, -0.020f - finger * 0.0070f, 0.0110f - finger * 0.0006f);
            model.AddFinger(thick, thick * 0.84f, new(0.0225f, y, z - 0.034f), new(0.0165f, y, z - 0.002f), new(-0.0120f, y + 0.001f, z), new(-0.0215f, y + 0.002f, z - 0.024f));
        }
        // The forefinger ends at z 0.010, just in front of the trigger, which lies near z 0.003 at
        // that height.
        model.AddFinger(0.0106f, 0.0082f, new(0.0200f, -0.027f, -0.056f), new(0.0170f, -0.0270f, -0.010f), new(0.0030f, -0.0330f, 0.010f));
        model.AddFinger(0.0132f, 0.0088f, new(0.0080f, -0.054f, -0.104f), new(-0.0150f, -0.0320f, -0.080f), new(-0.0205f, -0.0215f, -0.044f), new(-0.0190f, -0.0180f, -0.016f));
        model.AddForearm(new(0.012f, -0.100f, -0.128f), new(0.060f, -0.235f, -0.33f));
    }
}
