using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Models;

/// <summary>The player's gloves, made like the people of this world: firm shells with dark joints between them.</summary>
internal static class Glove
{
    /// <summary>How much of a finger's thickness the dark part between two shells has.</summary>
    private const float Core = 0.84f;

    /// <summary>A finger through its joints, from the knuckle to the tip.</summary>
    public static void AddFinger(this MeshBuilder hand, float radius, float tipRadius, params ReadOnlySpan<Vector3> joints)
    {
        var last = joints.Length - 2;
        for (var i = 0; i <= last; i++)
        {
            var (from, to) = (joints[i], joints[i + 1]);
            var (start, end) = (RadiusAt(i), RadiusAt(i + 1));
            hand.Of(GunFinishes.Cuff).AddCapsule(from, to, start * Core, end * Core, 16, 3);
            var along = Vector3.Normalize(to - from);
            var gap = start * 0.16f;
            hand.Of(GunFinishes.Glove);
            if (i < last) hand.AddPeg(from + along * gap, to - along * gap, start, end, start * 0.16f, end * 0.16f);
            else hand.AddPeg(from + along * gap, to + along * end, start, end, start * 0.16f, end, steps: 6);
        }

        float RadiusAt(int joint) => Maths.Lerp(radius, tipRadius, joint / (last + 1f));
    }

    /// <summary>The forearm, with a band where the glove ends.</summary>
    public static void AddForearm(this MeshBuilder hand, Vector3 wrist, Vector3 elbow, float radius = 0.028f)
    {
        var along = Vector3.Normalize(elbow - wrist);
        hand.Of(GunFinishes.Cuff).AddCapsule(wrist - along * 0.020f, wrist + along * 0.030f, radius * 0.90f, radius * 0.95f, 18, 3);
        hand.Of(GunFinishes.Glove).AddRod(wrist + along * 0.010f, wrist + along * 0.028f, radius * 1.06f, radius * 1.09f, 0.004f, 24);
        hand.AddRod(wrist + along * 0.034f, elbow, radius * 1.06f, radius * 1.5f, 0.005f, 24);
        hand.Of(GunFinishes.Panel).AddRod(wrist + along * 0.060f, wrist + along * 0.064f, radius * 1.13f, radius * 1.14f, 0.001f, 24);
    }

    /// <summary>
    /// The left hand under a fore-end: the palm below, the thumb on the near side, the fingers round the far one.
    /// </summary>
    /// <param name="under">Middle of the fore-end's underside, where the forefinger lies.</param>
    /// <param name="halfWidth">Half the fore-end's width.</param>
    public static void AddSupportingHand(this MeshBuilder hand, Vector3 under, float halfWidth)
    {
        var outer = hand.Place;
        hand.Place = Matrix4x4.CreateTranslation(under) * outer;
        var side = halfWidth + 0.010f;
        hand.Of(GunFinishes.Glove).AddSection(MeshBuilder.Rounded(
            [new(-side - 0.002f, -0.010f), new(-0.016f, -0.036f), new(0.014f, -0.036f), new(side, -0.016f), new(side - 0.010f, -0.002f), new(-side + 0.008f, -0.002f)], 0.010f, 4),
            -0.086f, -0.004f, 0.007f);
        hand.AddFinger(0.0132f, 0.0098f, new(-side + 0.014f, -0.024f, -0.080f), new(-side - 0.004f, 0.006f, -0.040f), new(-side - 0.001f, 0.020f, -0.006f), new(-side + 0.002f, 0.026f, 0.018f));
        for (var finger = 0; finger < 4; finger++)
        {
            var z = -0.076f + finger * 0.0232f;
            hand.AddFinger(0.0112f, 0.0090f, new(0.010f, -0.026f, z), new(side - 0.002f, -0.014f, z + 0.003f), new(side + 0.002f, 0.010f, z + 0.005f), new(side - 0.002f, 0.032f, z + 0.006f));
        }
        hand.AddForearm(new(-0.014f, -0.050f, -0.106f), new(-0.085f, -0.215f, -0.32f));
        hand.Place = outer;
    }
}
