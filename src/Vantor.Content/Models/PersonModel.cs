/*
 * Sculpts a person as stiff parts, each written in the space of its own joint, and packs them into
 * one mesh. Build makes a Sculptor round a fresh MeshBuilder and hands it to AddAll, AddBody or
 * the head alone; the Sculptor's methods then add trunk, limbs and head. The builder holds the
 * current joint, finish and placement, and these stay in force until changed, so the order of
 * calls within a method matters. Part sets joint and finish together, while a bare Of changes the
 * finish and stays on the same joint.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Models;

/// <summary>The stiff parts a person is made of, in the order of their joints.</summary>
internal enum PersonPart
{
    /// <summary>
    /// The values are the joint numbers stored in the mesh, and they index the joint array of
    /// whoever shows it. Two orders must hold: a parent comes before its children, and each right
    /// part directly follows its left one.
    /// </summary>
    Pelvis, Torso, Head,
    LeftUpperArm, RightUpperArm, LeftForearm, RightForearm,
    LeftThigh, RightThigh, LeftShin, RightShin, LeftFoot, RightFoot,
    LeftHand, RightHand,
}

/// <summary>
/// A person 1.8 m tall: shells in the renderer's colour, dark joints, a pale head with a dark band.
/// Each part is lofted from rounded rings round its joint and never bends.
/// </summary>
internal static class PersonModel
{
    private static readonly Finish _shell = new(Color.White, Gloss: 0.35f, Tint: 1);
    private static readonly Finish _joint = new(Color.Parse("#262A3E"));
    private static readonly Finish _core = new(Color.White, Gloss: 0.2f, Glow: 0.55f);
    private static readonly Finish _face = new(Color.Parse("#F6E2DA"), Gloss: 0.15f);
    private static readonly Finish _band = new(Color.Parse("#141624"), Gloss: 0.6f);
    private static readonly Finish _eyes = new(Color.Parse("#FFECE2"), Gloss: 0.2f, Glow: 0.3f);

    /// <summary>
    /// Simple capsules stand in for the body when it casts its shadow; pelvis, hands and feet have
    /// none of their own. The entries use _shell, which must stay declared above, because static
    /// fields are set in the order they are written.
    /// </summary>
    private static readonly MeshCapsule[] _shadow =
    [
        Bone(PersonPart.Torso, -0.12f, 0.36f, 0.14f), Bone(PersonPart.Head, 0.05f, 0.17f, 0.11f),
        Bone(PersonPart.LeftUpperArm, 0, -0.28f, 0.055f), Bone(PersonPart.RightUpperArm, 0, -0.28f, 0.055f),
        Bone(PersonPart.LeftForearm, 0, -0.32f, 0.05f), Bone(PersonPart.RightForearm, 0, -0.32f, 0.05f),
        Bone(PersonPart.LeftThigh, 0, -0.43f, 0.08f), Bone(PersonPart.RightThigh, 0, -0.43f, 0.08f),
        Bone(PersonPart.LeftShin, 0, -0.43f, 0.06f), Bone(PersonPart.RightShin, 0, -0.43f, 0.06f),
    ];

    public static readonly Asset<Mesh> Mesh = new(() => Build("Person", AddAll));

    /// <summary>Round enough for a portrait.</summary>
    public static readonly Asset<Mesh> CloseUp = new(() => Build("Person close up", sides: 48, smoothness: 8, AddAll));

    /// <summary>For people whose head has a renderer of its own; the shadow is whole.</summary>
    public static readonly Asset<Mesh> Headless = new(() => Build("Person's body", AddBody));

    /// <summary>In the space of the head's joint.</summary>
    public static readonly Asset<Mesh> Head = new(() => Build("Person's head", static person => person.AddHead()));

    /// <summary>The mesh for near people, with a coarser one for far ones and the shadow behind it.</summary>
    private static Mesh Build(string name, Action<Sculptor> sculpt)
    {
        // The named sides and smoothness pick the other overload, which sculpts one mesh. A mesh
        // made by calling that one directly, such as CloseUp, gets neither the coarser version nor
        // this shadow.
        var near = Build(name, sides: 12, smoothness: 2, sculpt);
        near.LowDetail = Build($"{name} far", sides: 8, smoothness: 1, sculpt);
        // Both levels of detail share one array, so a change to it would show in both.
        near.Shadow = near.LowDetail.Shadow = _shadow;
        return near;
    }

    private static Mesh Build(string name, int sides, int smoothness, Action<Sculptor> sculpt)
    {
        // The Sculptor is a struct and is copied when passed on, but the copies hold the same
        // builder, so all parts end up in one mesh.
        var person = new Sculptor(new MeshBuilder(), sides, smoothness);
        sculpt(person);
        return person.Builder.Build(name);
    }

    /// <summary>
    /// The capsule lies on the joint's own y axis, with heights measured from the joint; limbs
    /// therefore run to negative values.
    /// </summary>
    private static MeshCapsule Bone(PersonPart part, float from, float to, float radius) =>
        new(Vector3.UnitY * from, Vector3.UnitY * to, radius, radius, _shell, (int)part);

    private static void AddAll(Sculptor person)
    {
        AddBody(person);
        person.AddHead();
    }

    private static void AddBody(Sculptor person)
    {
        person.AddTrunk();
        // -1 is the left side and 1 the right. The same number picks the joint in Part and mirrors
        // the sideways shifts of the rings.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            person.AddArm(side);
            person.AddLeg(side);
        }
    }

    /// <summary>Adds parts with a given number of vertices.</summary>
    private readonly record struct Sculptor(MeshBuilder Builder, int Sides, int Smoothness)
    {
        /// <summary>
        /// For pieces that are thin or mostly covered: 12 sides become 10, 8 stay 8, and the
        /// close-up's 48 also come down to 10.
        /// </summary>
        private int FewSides => Math.Min(10, Sides);

        public void AddTrunk()
        {
            // A ring gives its height, its half width and half depth, then its shifts sideways and
            // forward. Rings of no width at both ends close the shape, and the next ring lies very
            // near them, which makes the ends almost flat.
            Part(PersonPart.Torso, 0, _shell).AddLoft(
                [new(0.07f, 0, 0), new(0.072f, 0.085f, 0.070f, 0, 0, 2.6f), new(0.12f, 0.122f, 0.090f, 0, 0.002f, 2.6f), new(0.24f, 0.160f, 0.112f, 0, 0.010f, 2.7f),
                 new(0.36f, 0.178f, 0.112f, 0, 0.006f, 2.8f), new(0.43f, 0.150f, 0.090f, 0, -0.006f, 2.6f), new(0.465f, 0.085f, 0.062f, 0, -0.010f, 2.3f),
                 new(0.475f, 0, 0, 0, -0.01f)], Sides + 6, Smoothness);
            // The dark waist belongs to the torso's joint too. It reaches up to 0.11 while the
            // shell starts at 0.07, so the overlap hides the shell's lower end.
            Builder.Of(_joint).AddLoft(
                [new(-0.06f, 0, 0), new(-0.055f, 0.085f, 0.070f, 0, 0, 2.4f), new(0.02f, 0.098f, 0.076f, 0, 0, 2.4f), new(0.10f, 0.105f, 0.078f, 0, 0, 2.4f),
                 new(0.11f, 0, 0)], Sides, Smoothness);
            // The neck keeps the dark finish and starts at 0.43, inside the chest, whose shell
            // closes at 0.475.
            Builder.AddLoft(
                [new(0.43f, 0, 0), new(0.432f, 0.055f, 0.055f, 0, -0.012f), new(0.50f, 0.046f, 0.048f, 0, -0.006f), new(0.56f, 0.045f, 0.048f), new(0.565f, 0, 0)],
                FewSides, 1);
            Builder.Of(_core).AddBox(new(0, 0.315f, 0.112f), new(0.040f, 0.040f, 0.024f), 0.008f);
            Part(PersonPart.Pelvis, 0, _shell).AddLoft(
                [new(-0.115f, 0, 0), new(-0.11f, 0.060f, 0.065f, 0, 0, 2.4f), new(-0.05f, 0.130f, 0.096f, 0, -0.004f, 2.6f), new(0.01f, 0.128f, 0.092f, 0, -0.002f, 2.6f),
                 new(0.045f, 0.108f, 0.080f, 0, 0, 2.5f), new(0.05f, 0, 0)], Sides + 2, Smoothness);
        }

        public void AddHead()
        {
            // One ring more than there are steps: a smoothness of 1 gives 6 rings, 2 gives 9 and 8
            // gives 33. The minimum of 5 keeps the far head round and the division below away from
            // zero.
            var rings = new Ring[Math.Max(5, Smoothness * 4) + 1];
            for (var i = 0; i < rings.Length; i++)
            {
                // Walks half a circle from the chin to the crown. The first ring has height -0.012
                // and no width, the middle one height 0.112 and full width, the last height 0.236
                // and again no width.
                var (sine, cosine) = MathF.SinCos(MathF.PI * i / (rings.Length - 1));
                rings[i] = new Ring(0.112f - 0.124f * cosine, 0.111f * sine, 0.118f * sine, 0, 0.002f);
            }
            // Smoothness is already spent on the number of rings, so the loft itself gets 1.
            Part(PersonPart.Head, 0, _face).AddLoft(rings, Sides + 4, 1);
            // Shifted forward by 0.016, the band stands out in front, at about 0.13 against the
            // face's 0.12, and sinks into the head at the back. Its first and last rings are
            // narrower than the head, which hides the ends, as they do not close to a point.
            Builder.Of(_band).AddLoft(
                [new(0.095f, 0.090f, 0.095f, 0, 0.016f), new(0.096f, 0.1085f, 0.1155f, 0, 0.016f), new(0.155f, 0.1060f, 0.1125f, 0, 0.016f),
                 new(0.156f, 0.090f, 0.095f, 0, 0.016f)], Sides + 6, 1);
            Builder.Of(_eyes).AddBox(new(0, 0.126f, 0.124f), new(0.070f, 0.013f, 0.016f), 0.004f);
        }

        public void AddArm(int side)
        {
            Part(PersonPart.LeftUpperArm, side, _joint).AddLoft(
                [new(0.074f, 0, 0), new(0.068f, 0.030f, 0.034f, side * -0.004f), new(0.032f, 0.069f, 0.071f, 0, 0, 2.2f), new(-0.030f, 0.072f, 0.072f, side * 0.004f, 0, 2.2f),
                 new(-0.072f, 0.063f, 0.064f, side * 0.003f, 0, 2.1f), new(-0.076f, 0.040f, 0.044f, side * 0.003f)], Sides, Smoothness);
            // Still on the upper arm's joint, as is the elbow below; only the finish changes. The
            // sleeve starts at -0.066, above the end of the dark shoulder at -0.076, so no gap
            // opens between them.
            Builder.Of(_shell).AddLoft(
                [new(-0.066f, 0.040f, 0.042f, side * 0.003f), new(-0.068f, 0.0585f, 0.060f, side * 0.003f, 0, 2.1f), new(-0.120f, 0.052f, 0.055f, side * 0.002f, 0, 2.1f),
                 new(-0.200f, 0.043f, 0.048f), new(-0.232f, 0.036f, 0.040f), new(-0.236f, 0, 0)], Sides, Smoothness);
            Builder.Of(_joint).AddLoft(
                [new(-0.215f, 0, 0), new(-0.22f, 0.034f, 0.036f), new(-0.285f, 0.036f, 0.036f), new(-0.32f, 0, 0)], FewSides, Math.Min(2, Smoothness));
            Part(PersonPart.LeftForearm, side, _shell).AddLoft(
                [new(-0.018f, 0, 0), new(-0.02f, 0.036f, 0.040f), new(-0.075f, 0.052f, 0.055f, side * 0.003f, 0, 2.2f), new(-0.150f, 0.044f, 0.046f, 0, 0, 2.2f),
                 new(-0.225f, 0.031f, 0.035f, 0, 0, 2.3f), new(-0.232f, 0, 0)], Sides, Smoothness);
            Part(PersonPart.LeftHand, side, _joint).AddLoft(
                [new(0.02f, 0, 0), new(0.015f, 0.024f, 0.026f), new(-0.030f, 0.026f, 0.042f, 0, 0.002f, 2.5f), new(-0.080f, 0.029f, 0.044f, 0, 0.008f, 2.6f),
                 new(-0.115f, 0.024f, 0.032f, 0, 0.014f, 2.4f), new(-0.125f, 0, 0, 0, 0.014f)], FewSides, Math.Min(2, Smoothness));
        }

        public void AddLeg(int side)
        {
            Part(PersonPart.LeftThigh, side, _shell).AddLoft(
                [new(0.035f, 0, 0), new(0.030f, 0.050f, 0.060f), new(-0.030f, 0.084f, 0.092f, side * 0.004f, 0, 2.2f), new(-0.130f, 0.082f, 0.092f, side * 0.004f, 0.004f, 2.2f),
                 new(-0.270f, 0.064f, 0.070f, 0, 0.004f, 2.1f), new(-0.360f, 0.052f, 0.056f, 0, 0.004f, 2.1f), new(-0.375f, 0, 0, 0, 0.004f)], Sides, Smoothness);
            // The knee moves with the thigh and begins 0.02 above the end of its shell.
            Builder.Of(_joint).AddLoft(
                [new(-0.355f, 0, 0), new(-0.36f, 0.046f, 0.050f), new(-0.43f, 0.048f, 0.050f), new(-0.475f, 0, 0)], FewSides, Math.Min(2, Smoothness));
            Part(PersonPart.LeftShin, side, _shell).AddLoft(
                [new(0.012f, 0, 0, 0, 0.02f), new(0.010f, 0.034f, 0.030f, 0, 0.026f), new(-0.030f, 0.054f, 0.056f, 0, 0.006f, 2.2f), new(-0.120f, 0.060f, 0.068f, 0, -0.010f, 2.1f),
                 new(-0.250f, 0.044f, 0.050f, 0, -0.006f, 2.1f), new(-0.355f, 0.034f, 0.038f, 0, 0, 2.2f), new(-0.362f, 0, 0)], Sides, Smoothness);
            Builder.Of(_joint).AddLoft(
                [new(-0.35f, 0, 0), new(-0.355f, 0.028f, 0.032f), new(-0.42f, 0.030f, 0.034f), new(-0.43f, 0, 0)], FewSides, 1);
            // The foot is lofted lying down: its rings run from heel to toe.
            Part(PersonPart.LeftFoot, side, _shell);
            // The quarter turn sends a ring's height forward and its forward shift downward. At
            // the ring of 0.040 the sole lies at -(0.042 - 0.002) - 0.035 = -0.075, and at 0.175
            // it is -(0.018 + 0.022) - 0.035, the same: shift and half depth have to change
            // together to keep the sole flat.
            Builder.Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, -0.035f, 0);
            Builder.AddLoft(
                [new(-0.085f, 0, 0), new(-0.080f, 0.030f, 0.026f, 0, 0.010f, 2.6f), new(-0.030f, 0.043f, 0.046f, 0, -0.006f, 2.7f), new(0.040f, 0.047f, 0.042f, 0, -0.002f, 2.8f),
                 new(0.120f, 0.050f, 0.028f, 0, 0.013f, 2.8f), new(0.175f, 0.038f, 0.018f, 0, 0.022f, 2.6f), new(0.190f, 0, 0, 0, 0.024f)], Math.Min(12, Sides), Smoothness);
            // The placement would otherwise also lay down whatever is sculpted next, such as the
            // right arm after the left leg.
            Builder.Place = Matrix4x4.Identity;
        }

        /// <summary>Chooses the joint for what follows; the right side's parts come right after the left side's.</summary>
        private MeshBuilder Part(PersonPart part, int side, Finish finish)
        {
            // Callers name the left part, or a middle one with side 0. LeftThigh is 7, so side -1
            // gives 7 and side 1 gives 8, RightThigh.
            Builder.Joint = (int)part + (side > 0 ? 1 : 0);
            return Builder.Of(finish);
        }
    }
}
