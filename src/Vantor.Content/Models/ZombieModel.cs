using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Models;

/// <summary>A rounded piece of a zombie, in the space of its joint. The same pieces are drawn and hit.</summary>
/// <param name="Tag">Of the collider that it belongs to.</param>
internal readonly record struct ZombiePiece(PersonPart Part, Vector3 From, Vector3 To, float Radius, float EndRadius, Finish Finish, string Tag)
{
    public MeshCapsule Capsule => new(From, To, Radius, EndRadius, Finish, (int)Part);
}

/// <summary>
/// A zombie on the joints of a person of 1.8 m: skin in the renderer's colour, rags, bare bones, claws and burning eyes. They come
/// by the dozen, and so are made of capsules alone.
/// </summary>
internal sealed class ZombieModel
{
    public const float HeadRadius = 0.128f;
    public static readonly Vector3 HeadCenter = new(0, 0.095f, 0.015f);

    private static readonly Finish _skin = new(Color.White, Gloss: 0.1f, Tint: 1);
    private static readonly Finish _rot = new(new Color(0.72f, 0.72f, 0.72f), Gloss: 0.1f, Tint: 1);
    private static readonly Finish _rags = new(Color.Parse("#4F5A72"), Gloss: 0);
    private static readonly Finish _bone = new(Color.Parse("#F2EBCF"), Gloss: 0.2f);
    private static readonly Finish _hollow = new(Color.Parse("#15170F"), Gloss: 0);
    private static readonly Finish _eyes = new(Color.Parse("#FFB12E"), Glow: 1);

    private static readonly Asset<Mesh> _head = new(() => new Mesh { Name = "Zombie's head", Capsules = [.. HeadCapsules()] });

    private readonly float _girth;
    private readonly int _spikes;

    /// <param name="girth">1 is gaunt, 1.6 a mountain.</param>
    /// <param name="spikes">Of bone, on each shoulder.</param>
    public ZombieModel(float girth, int spikes)
    {
        (_girth, _spikes) = (girth, spikes);
        Body = new(() => new Mesh
        {
            Name = "Zombie",
            Capsules = [Hips(), .. Pieces().Where(static piece => piece.Part != PersonPart.Pelvis).Select(static piece => piece.Capsule), .. Details(right: 0), .. Details(right: 1)],
            Shadow = [.. ShadowCapsules()],
        });
    }

    /// <summary>In the space of its joint.</summary>
    public static Mesh Head => _head;

    /// <summary>Without the head; its shadow is whole.</summary>
    public Asset<Mesh> Body { get; }

    /// <summary>From the spine to the joint of an arm.</summary>
    public float ShoulderWidth => 0.06f + 0.145f * _girth;

    public IEnumerable<ZombiePiece> Pieces()
    {
        var (g, legs) = (_girth, MathF.Sqrt(_girth));
        yield return new(PersonPart.Torso, new(0, 0.02f, 0.02f * (g - 1)), new(0, 0.2f, 0), 0.078f * g * legs, 0.09f * g, _rot, Tags.EnemyLeftBody);
        yield return new(PersonPart.Torso, new(0, 0.42f, -0.01f), new(0, 0.55f, 0), 0.055f * g, 0.045f, _rot, Tags.EnemyRightBody);
        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            var (body, leg) = right == 0 ? (Tags.EnemyLeftBody, Tags.EnemyLeftLeg) : (Tags.EnemyRightBody, Tags.EnemyRightLeg);
            yield return new(PersonPart.Torso, new(side * 0.035f * g, 0.24f, 0.005f), new(side * 0.075f * g, 0.36f, -0.01f), 0.095f * g, 0.1f * g, _skin, body);
            yield return new(PersonPart.Pelvis, new(0, -0.02f, 0), new(side * 0.055f * g, -0.03f, 0), 0.098f * legs, 0.095f * legs, _rags, leg);
            yield return Hanging(PersonPart.LeftUpperArm, 0, 0.26f, 0.062f * g, 0.038f * g, _skin, body);
            yield return Hanging(PersonPart.LeftForearm, 0.03f, 0.24f, 0.046f * g, 0.032f * g, _skin, body);
            yield return Hanging(PersonPart.LeftHand, 0.03f, 0.07f, 0.04f * g, 0.046f * g, _rot, body);
            yield return Hanging(PersonPart.LeftThigh, 0.02f, 0.39f, 0.086f * legs, 0.062f * legs, _rags, leg);
            yield return Hanging(PersonPart.LeftShin, 0.04f, 0.39f, 0.055f * legs, 0.034f * legs, _skin, leg);
            yield return new(PersonPart.LeftFoot + right, new(0, -0.03f, -0.02f), new(0, -0.04f, 0.13f), 0.042f * legs, 0.038f * legs, _rot, leg);

            ZombiePiece Hanging(PersonPart left, float from, float to, float radius, float endRadius, Finish finish, string tag) =>
                new(left + right, new(0, -from, 0), new(0, -to, 0), radius, endRadius, finish, tag);
        }
    }

    /// <summary>Their halves are hit apart, but lie mostly inside each other.</summary>
    private MeshCapsule Hips()
    {
        var halves = Pieces().Where(static piece => piece.Part == PersonPart.Pelvis).ToArray();
        return halves[0].Capsule with { From = halves[1].To, Radius = halves[1].EndRadius };
    }

    /// <summary>Shadows darken each other where they overlap, so the trunk is one piece here. Arms and what is small cast none: a crowd would pay for them.</summary>
    private IEnumerable<MeshCapsule> ShadowCapsules() => Pieces()
        .Where(static piece => piece.Part is >= PersonPart.LeftThigh and <= PersonPart.RightShin)
        .Select(static piece => piece.Capsule)
        .Append(new(new(0, 0.04f, 0), new(0, 0.33f, 0), 0.11f * _girth, 0.16f * _girth, _skin, (int)PersonPart.Torso))
        .Append(new(default, HeadCenter * 2, HeadRadius, HeadRadius, _skin, (int)PersonPart.Head));

    /// <summary>What one side has that is seen but not hit.</summary>
    private IEnumerable<MeshCapsule> Details(int right)
    {
        var (g, legs, side) = (_girth, MathF.Sqrt(_girth), right * 2 - 1);
        for (var spike = 0; spike < _spikes; spike++)
        {
            var root = new Vector3(side * (0.13f + 0.035f * spike) * g, 0.34f + 0.07f * g - 0.02f * spike, -0.03f);
            yield return Thorn(root, root + new Vector3(side * (0.03f + 0.04f * spike), 0.15f, -0.02f), 0.026f, _bone, PersonPart.Torso);
        }

        // The left side of the chest has rotted down to the ribs.
        for (var rib = 0; rib < (right == 0 ? 4 : 2); rib++)
        {
            var y = 0.22f + 0.042f * rib;
            yield return new(
                new(side * 0.012f, y + 0.02f, 0.096f * g), new(side * (0.085f + 0.01f * rib) * g, y, 0.086f * g), 0.01f, 0.008f, _bone, (int)PersonPart.Torso);
        }

        for (var claw = -1; claw <= 1; claw++)
            yield return Thorn(new(claw * 0.026f * g, -0.09f, 0), new(claw * 0.045f * g, -0.16f - 0.04f * g, -0.04f), 0.013f * g, _bone, PersonPart.LeftHand + right);

        // What is left of the trouser leg.
        for (var shred = 0; shred < 2; shred++)
        {
            var (sine, cosine) = MathF.SinCos(side * (0.5f + 2.4f * shred));
            var round = new Vector3(sine, 0, cosine) * legs;
            yield return Thorn(round * 0.02f, round * 0.056f - Vector3.UnitY * (0.13f + 0.05f * ((shred + right) % 3)), 0.046f * legs, _rags, PersonPart.LeftShin + right);
        }
    }

    private static IEnumerable<MeshCapsule> HeadCapsules()
    {
        yield return new(new(0, 0.108f, 0.01f), new(0, 0.02f, 0.052f), 0.116f, 0.058f, _skin);
        yield return new(new(-0.018f, 0.024f, 0.092f), new(0.018f, 0.024f, 0.092f), 0.029f, 0.029f, _hollow);
        foreach (var side in new[] { -1, 1 })
        {
            yield return Ball(new(side * 0.044f, 0.113f, 0.09f), 0.038f, _hollow);
            yield return Ball(new(side * 0.049f, 0.113f, 0.118f), 0.017f, _eyes);
            yield return new(new(side * 0.012f, 0.138f, 0.122f), new(side * 0.078f, 0.16f, 0.088f), 0.013f, 0.011f, _rot);
            yield return Thorn(new(side * 0.018f, 0.042f, 0.117f), new(side * 0.018f, 0.016f, 0.124f), 0.008f, _bone);
        }

        static MeshCapsule Ball(Vector3 center, float radius, Finish finish) => new(center, center, radius, radius, finish);
    }

    private static MeshCapsule Thorn(Vector3 root, Vector3 tip, float radius, Finish finish, PersonPart part = 0) => new(root, tip, radius, 0.002f, finish, (int)part);
}
