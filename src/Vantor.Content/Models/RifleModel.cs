/*
 * Builds the rifle as one fixed mesh, with the magazine, the steadying hand and the iron sight
 * apart from it. All are drawn in the same coordinates, in the place they have on the whole
 * weapon, and the vectors are points or offsets in that space. Four private helpers add their
 * shapes to the one builder of the main mesh. Each chooses a finish before its first shape, so no
 * colour carries over from one helper to the next, but within a helper the order of calls matters.
 */
using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>
/// The rifle and the hand that steadies it. In metres; the barrel points along z, the grip is near the middle.
/// Side views are lists of (z, y) points.
/// </summary>
internal static class RifleModel
{
    /// <summary>
    /// On the barrel's axis at y 0.034, and 10 mm ahead of the dark sleeve that ends at z 0.690.
    /// </summary>
    public static readonly Vector3 Muzzle = new(0, 0.034f, 0.700f);
    public static readonly Vector3 Port = new(0.024f, 0.044f, 0.110f);
    /// <summary>
    /// Lies 0.3 mm below the tops of the rail's teeth, 0.0790 + 0.0028 = 0.0818, so that what
    /// stands on it leaves no gap.
    /// </summary>
    public static readonly Vector3 Rail = new(0, 0.0815f, 0.162f);

    /// <summary>In the notch behind, on the line to the front post.</summary>
    public static readonly Vector3 Sight = new(0, 0.0890f, -0.050f);

    public static readonly Asset<Mesh> Mesh = new(() =>
    {
        var model = new MeshBuilder();
        AddReceiver(model);
        AddHandguard(model);
        AddBarrel(model);
        AddStock(model);
        return model.Build("Rifle", occlusionReach: 0.05f);
    });

    /// <summary>
    /// The upper edge at y -0.030 lies inside the receiver, whose underside is near -0.038 here, so
    /// the joint stays covered. The foot is wider than the body, 0.0160 against 0.0135, and
    /// overlaps its lower end.
    /// </summary>
    public static readonly Asset<Mesh> Magazine = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Dark).AddExtrusion(Rounded(
            [new(0.098f, -0.030f), new(0.104f, -0.100f), new(0.122f, -0.172f), new(0.186f, -0.154f), new(0.168f, -0.090f), new(0.164f, -0.030f)], 0.006f),
            -0.0135f, 0.0135f, 0.003f);
        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(0.116f, -0.160f), new(0.120f, -0.182f), new(0.194f, -0.160f), new(0.188f, -0.140f)], 0.004f), -0.0160f, 0.0160f, 0.003f);
        return model.Build("Rifle magazine", occlusionReach: 0.03f);
    });

    /// <summary>The way it takes out of the rifle, and how far from its usual place the hand grips it.</summary>
    public static readonly Vector3 MagazineWay = new(0, -0.27f, 0.05f), MagazineGrip = new(0, -0.170f, -0.250f);

    public static readonly Asset<Mesh> Hand = new(() =>
    {
        var model = new MeshBuilder();
        // The place is on the handguard's underside, y -0.006, and the half width is the
        // handguard's own 0.0255; a change there has to be repeated here. With MagazineGrip added,
        // the hand comes to (0, -0.176, 0.202), at the front of the magazine's foot.
        model.AddSupportingHand(new(0, -0.006f, 0.452f), halfWidth: 0.0255f);
        return model.Build("Rifle hand", occlusionReach: 0.04f);
    });

    /// <summary>The notch behind and a bright tip on the front post, for who aims without a sight.</summary>
    public static readonly Asset<Mesh> IronSight = new(() =>
    {
        var model = new MeshBuilder();
        // The inner edges are at 0.0062 - 0.0025 = 0.0037 on each side, a notch of 7.4 mm for a
        // tip 4.2 mm wide. The boxes begin at y 0.0808, a little below the tops of the teeth.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            model.Of(GunFinishes.Dark).AddBox(new(side * 0.0062f, 0.0868f, -0.050f), new(0.0050f, 0.0120f, 0.010f), 0.0008f);
        // Only the bright tip is here. The post that carries it belongs to the main mesh and stays
        // when this sight is left out.
        model.Of(GunFinishes.SightDot).AddBox(new(0, 0.0880f, 0.5450f), new(0.0042f, 0.0050f, 0.003f), 0.0006f);
        return model.Build("Rifle sight");
    });

    private static void AddReceiver(MeshBuilder model)
    {
        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(-0.085f, 0.030f), new(-0.080f, -0.010f), new(0.030f, -0.018f), new(0.088f, -0.040f), new(0.172f, -0.036f),
             new(0.185f, -0.008f), new(0.262f, -0.002f), new(0.262f, 0.030f)], 0.007f), -0.0205f, 0.0205f, 0.0035f);
        // Reaches down to y 0.026, while the polymer below goes up to 0.030, so the two halves
        // overlap and no seam opens.
        model.Of(GunFinishes.Steel).AddSection(Rounded(
            [new(-0.0235f, 0.026f), new(0.0235f, 0.026f), new(0.0235f, 0.056f), new(0.0130f, 0.072f),
             new(-0.0130f, 0.072f), new(-0.0235f, 0.056f)], 0.003f, 2), -0.095f, 0.268f, 0.004f);

        // Light panels on the flanks, parted by the dark port with the bolt in it.
        model.Of(GunFinishes.Panel).AddExtrusionPair(Rounded(
            [new(0.176f, 0.031f), new(0.176f, 0.053f), new(0.258f, 0.053f), new(0.258f, 0.042f), new(0.246f, 0.031f)], 0.003f), 0.0215f, 0.0262f, 0.0018f);
        model.AddExtrusionPair(Rounded(
            [new(-0.080f, 0.031f), new(-0.080f, 0.053f), new(0.040f, 0.053f), new(0.058f, 0.031f)], 0.003f), 0.0215f, 0.0262f, 0.0018f);
        // The layers end at different depths, so that no two faces share a plane: steel 0.0235,
        // port 0.0243, bolt 0.0252, panels 0.0262. Keep that order, or the port covers the bolt.
        model.Of(GunFinishes.DullDark).AddExtrusionPair(Rounded(
            [new(0.074f, 0.034f), new(0.068f, 0.054f), new(0.168f, 0.054f), new(0.168f, 0.034f)], 0.002f), 0.0225f, 0.0243f, 0.0006f);
        model.Of(GunFinishes.Bolt).AddExtrusionPair(Rounded(
            [new(0.082f, 0.039f), new(0.082f, 0.050f), new(0.140f, 0.050f), new(0.140f, 0.039f)], 0.002f), 0.0236f, 0.0252f, 0.0008f);

        model.Of(GunFinishes.BrightSteel);
        // Multiplying x by side makes each pin point outwards. The pins start at 0.018, inside the
        // polymer's half width of 0.0205, so only their heads show.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            model.AddRod(new(side * 0.018f, 0.012f, 0.200f), new(side * 0.0232f, 0.012f, 0.200f), 0.0052f, 0.0052f, 0.0012f, 14);
            model.AddRod(new(side * 0.018f, 0.010f, -0.050f), new(side * 0.0232f, 0.010f, -0.050f), 0.0052f, 0.0052f, 0.0012f, 14);
            model.AddRod(new(side * 0.018f, 0.006f, 0.012f), new(side * 0.0240f, 0.006f, 0.012f), 0.0075f, 0.0070f, 0.0012f, 16);
            model.AddBox(new(side * 0.0245f, 0.006f, 0.024f), new(0.0032f, 0.0052f, 0.026f), 0.001f);
        }
    }

    private static void AddHandguard(MeshBuilder model)
    {
        model.Of(GunFinishes.Polymer).AddSection(Rounded(
            [new(-0.0150f, -0.006f), new(0.0150f, -0.006f), new(0.0255f, 0.010f), new(0.0255f, 0.050f), new(0.0150f, 0.066f),
             new(-0.0150f, 0.066f), new(-0.0255f, 0.050f), new(-0.0255f, 0.010f)], 0.003f, 2), 0.272f, 0.520f, 0.004f);
        model.Of(GunFinishes.DullDark);
        // The vents are dark plates, 0.4 mm proud of the handguard's 0.0255, not holes. The last
        // starts at 0.296 + 4 * 0.043 = 0.468 and ends at 0.502, short of the front edge at 0.520.
        for (var vent = 0; vent < 5; vent++)
        {
            var z = 0.296f + vent * 0.043f;
            model.AddExtrusionPair(Rounded(
                [new(z, 0.032f), new(z + 0.006f, 0.046f), new(z + 0.034f, 0.046f), new(z + 0.028f, 0.032f)], 0.003f, 2), 0.0246f, 0.0259f, 0.0005f);
        }
        model.Of(GunFinishes.Light).AddExtrusionPair(
            [new(0.300f, 0.0190f), new(0.300f, 0.0222f), new(0.505f, 0.0222f), new(0.505f, 0.0190f)], 0.0252f, 0.0264f, 0.0004f);

        // Runs from z -0.088 to 0.512 in one piece, and so bridges the 4 mm between receiver and
        // handguard.
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.0735f, 0.212f), new(0.020f, 0.007f, 0.600f), 0.0012f);
        // A tooth of 10 mm every 17.6 mm leaves gaps of 7.6 mm. The last has its middle at -0.080
        // + 33 * 0.0176 = 0.5008 and still ends on the rail.
        for (var tooth = 0; tooth < 34; tooth++)
            model.AddBox(new(0, 0.0790f, -0.080f + tooth * 0.0176f), new(0.0216f, 0.0056f, 0.0100f), 0.0011f);
    }

    private static void AddBarrel(MeshBuilder model)
    {
        // Starts 10 mm inside the handguard, which hides the open end; no barrel is drawn further
        // back.
        model.Of(GunFinishes.BrightSteel).AddRod(new(0, 0.034f, 0.510f), new(0, 0.034f, 0.640f), 0.0085f, 0.0085f, 0.001f, 18);
        model.Of(GunFinishes.Dark).AddBox(new(0, 0.040f, 0.548f), new(0.022f, 0.034f, 0.026f), 0.003f);
        model.AddExtrusion(Rounded(
            [new(0.540f, 0.055f), new(0.546f, 0.088f), new(0.553f, 0.088f), new(0.560f, 0.055f)], 0.002f), -0.0020f, 0.0020f, 0.0008f);
        model.AddRod(new(0, 0.034f, 0.620f), new(0, 0.034f, 0.690f), 0.0130f, 0.0125f, 0.0022f);
        model.Of(GunFinishes.BrightSteel);
        // Bright rings on the dark sleeve, 8 mm long and 18 mm apart from start to start. The last
        // ends at 0.676, before the sleeve does at 0.690.
        for (var rib = 0; rib < 3; rib++)
            model.AddRod(new(0, 0.034f, 0.632f + rib * 0.018f), new(0, 0.034f, 0.640f + rib * 0.018f), 0.0146f, 0.0146f, 0.0012f);
    }

    private static void AddStock(MeshBuilder model)
    {
        model.Of(GunFinishes.DullDark).AddExtrusion(Rounded(
            [new(-0.028f, -0.010f), new(-0.066f, -0.120f), new(-0.028f, -0.128f), new(0.014f, -0.014f)], 0.010f), -0.0150f, 0.0150f, 0.006f);
        model.Of(GunFinishes.Steel).AddBox(new(0, -0.045f, 0.050f), new(0.012f, 0.0044f, 0.068f), 0.001f);
        // Starts at z -0.09, 5 mm inside the receiver's rear end at -0.095, so the stock joins it
        // without a gap.
        model.Of(GunFinishes.Polymer).AddExtrusion(Rounded(
            [new(-0.09f, 0.066f), new(-0.28f, 0.062f), new(-0.28f, -0.050f), new(-0.24f, -0.050f), new(-0.13f, 0.012f), new(-0.09f, 0.022f)], 0.01f),
            -0.0170f, 0.0170f, 0.006f);
    }
}
