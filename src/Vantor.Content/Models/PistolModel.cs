using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Models;

/// <summary>
/// The pistol and the hand that holds it. In metres; the barrel lies on the z axis, the grip behind the middle.
/// Side views are lists of (z, y) points.
/// </summary>
static class PistolModel
{
    public static readonly Vector3 Muzzle = new(0, 0.002f, 0.120f);
    public static readonly Vector3 Port = new(0.010f, 0.014f, 0.020f);

    public static readonly Vector3 Rail = new(0, 0.0155f, -0.040f);

    /// <summary>Between the rear sights, on the line to the front one.</summary>
    public static readonly Vector3 Sight = new(0, 0.0215f, -0.066f);

    /// <summary>What runs back with each shot.</summary>
    public static readonly Asset<Mesh> Slide = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Slide).AddSection(Rounded(
            [new(-0.0130f, -0.0085f), new(0.0130f, -0.0085f), new(0.0130f, 0.0085f), new(0.0085f, 0.0155f),
             new(-0.0085f, 0.0155f), new(-0.0130f, 0.0085f)], 0.002f, 2), -0.084f, 0.112f, 0.0022f);
        model.Of(GunFinishes.DullDark);
        for (var groove = 0; groove < 5; groove++)
        {
            var z = -0.074f + groove * 0.0066f;
            model.AddOutlinePair([new(z, -0.006f), new(z + 0.002f, 0.007f), new(z + 0.0048f, 0.007f), new(z + 0.0028f, -0.006f)], 0.0126f, 0.0133f, 0.0002f);
        }
        model.AddBox(new(0.0055f, 0.0112f, 0.020f), new(0.0150f, 0.0100f, 0.036f), 0.001f);
        model.Of(GunFinishes.Bolt).AddBox(new(0.0050f, 0.0110f, 0.012f), new(0.0146f, 0.0100f, 0.016f), 0.001f);
        model.Of(GunFinishes.Dark).AddBox(new(-0.0062f, 0.0188f, -0.070f), new(0.0060f, 0.0072f, 0.012f), 0.0008f);
        model.AddBox(new(0.0062f, 0.0188f, -0.070f), new(0.0060f, 0.0072f, 0.012f), 0.0008f);
        model.Of(GunFinishes.SightDot).AddBox(new(0, 0.0185f, 0.100f), new(0.0036f, 0.0066f, 0.0070f), 0.0007f);
        return model.Build("Pistol slide", occlusionReach: 0.02f);
    });

    public static readonly Asset<Mesh> Frame = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Steel).AddRod(new(0, 0.002f, 0.060f), new(0, 0.002f, 0.1165f), 0.0066f, 0.0066f, 0.0008f, 18);
        model.Of(GunFinishes.Dark).AddRod(new(0, 0.002f, 0.1160f), new(0, 0.002f, 0.1170f), 0.0044f, 0.0044f, 0.0001f, 14);
        model.Of(GunFinishes.Polymer).AddOutline(Rounded(
            [new(-0.090f, -0.0095f), new(-0.094f, -0.0160f), new(-0.074f, -0.0280f), new(0.040f, -0.0250f), new(0.102f, -0.0235f), new(0.104f, -0.0095f)], 0.003f),
            -0.0122f, 0.0122f, 0.0022f);
        AddGuard(model);
        model.Of(GunFinishes.DullDark).AddOutline(Rounded(
            [new(-0.076f, -0.018f), new(-0.098f, -0.112f), new(-0.058f, -0.122f), new(-0.026f, -0.024f)], 0.009f), -0.0142f, 0.0142f, 0.005f);
        model.Of(GunFinishes.Dark).AddOutline(Rounded(
            [new(-0.102f, -0.110f), new(-0.104f, -0.121f), new(-0.056f, -0.131f), new(-0.054f, -0.120f)], 0.003f), -0.0150f, 0.0150f, 0.002f);
        return model.Build("Pistol", occlusionReach: 0.04f);
    });

    public static readonly Asset<Mesh> Hand = new(() =>
    {
        var model = new MeshBuilder();
        AddHand(model);
        return model.Build("Pistol hand", occlusionReach: 0.04f);
    });

    static void AddGuard(MeshBuilder model)
    {
        ReadOnlySpan<Vector2> bow = [new(-0.022f, -0.027f), new(-0.014f, -0.049f), new(0.010f, -0.052f), new(0.026f, -0.045f), new(0.032f, -0.026f)];
        for (var i = 0; i + 1 < bow.Length; i++)
            model.AddCapsule(new(0, bow[i].Y, bow[i].X), new(0, bow[i + 1].Y, bow[i + 1].X), 0.0032f, 0.0032f, 8, 2);
        model.Of(GunFinishes.Dark).AddCapsule(new(0, -0.026f, 0.004f), new(0, -0.042f, 0.001f), 0.0026f, 0.0022f, 8, 2);
    }

    /// <summary>The palm lies on the far side, three fingers come round the front, the thumb points along the frame.</summary>
    static void AddHand(MeshBuilder model)
    {
        model.Of(GunFinishes.Glove);
        model.AddCapsule(new(0.0170f, -0.034f, -0.070f), new(0.0190f, -0.100f, -0.088f), 0.0175f, 0.0170f, 16);
        model.AddCapsule(new(0.0060f, -0.030f, -0.092f), new(0.0100f, -0.094f, -0.108f), 0.0165f, 0.0185f, 16);
        for (var finger = 0; finger < 3; finger++)
        {
            var (y, z, thick) = (-0.045f - finger * 0.0215f, -0.020f - finger * 0.0070f, 0.0112f - finger * 0.0006f);
            model.AddCapsule(new(0.0210f, y, z - 0.030f), new(0.0150f, y, z - 0.002f), thick, thick, 12, 4);
            model.AddCapsule(new(0.0150f, y, z - 0.002f), new(-0.0120f, y + 0.001f, z), thick, thick * 0.96f, 12, 4);
            model.AddCapsule(new(-0.0120f, y + 0.001f, z), new(-0.0215f, y + 0.002f, z - 0.024f), thick * 0.96f, thick * 0.86f, 12, 4);
        }
        model.AddCapsule(new(0.0190f, -0.026f, -0.052f), new(0.0160f, -0.0270f, -0.008f), 0.0105f, 0.0095f, 12, 4);
        model.AddCapsule(new(0.0160f, -0.0270f, -0.008f), new(0.0030f, -0.0330f, 0.010f), 0.0095f, 0.0080f, 12, 4);
        model.AddCapsule(new(-0.0020f, -0.026f, -0.094f), new(-0.0195f, -0.0230f, -0.066f), 0.0135f, 0.0112f, 12, 4);
        model.AddCapsule(new(-0.0195f, -0.0230f, -0.066f), new(-0.0195f, -0.0170f, -0.030f), 0.0112f, 0.0088f, 12, 4);

        Vector3 wrist = new(0.012f, -0.086f, -0.118f), elbow = new(0.060f, -0.235f, -0.33f);
        var along = Vector3.Normalize(elbow - wrist);
        model.AddCapsule(new(0.010f, -0.070f, -0.100f), wrist, 0.0235f, 0.0260f, 16);
        model.AddCapsule(wrist, elbow, 0.0265f, 0.0400f, 18);
        model.Of(GunFinishes.Cuff).AddRod(wrist + along * 0.020f, wrist + along * 0.032f, 0.0300f, 0.0306f, 0.002f);
    }
}
