using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Models;

/// <summary>A rounded piece of a zombie, in the space of its joint. The same pieces are drawn and hit.</summary>
/// <param name="Tag">Of the collider that it belongs to.</param>
internal readonly record struct ZombiePiece(PersonPart Part, Vector3 From, Vector3 To, float Radius, float EndRadius, Finish Finish, string Tag);

/// <summary>A zombie on the joints of a person of 1.8 m: skin in the renderer's colour, rags, bare bones, claws and burning eyes.</summary>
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

    private static readonly Asset<Mesh> _head = new(() => WithLowDetail("Zombie's head", AddHead));

    private readonly float _girth;
    private readonly int _spikes;

    /// <param name="girth">1 is gaunt, 1.6 a mountain.</param>
    /// <param name="spikes">Of bone, on each shoulder.</param>
    public ZombieModel(float girth, int spikes)
    {
        (_girth, _spikes) = (girth, spikes);
        Body = new(() =>
        {
            var body = WithLowDetail("Zombie", AddBody);
            body.Shadow = body.LowDetail!.Shadow = BuildShadow();
            return body;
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

    private static Mesh WithLowDetail(string name, Action<MeshBuilder, bool> sculpt)
    {
        var (near, far) = (new MeshBuilder(), new MeshBuilder());
        sculpt(near, true);
        sculpt(far, false);
        var mesh = near.Build(name);
        mesh.LowDetail = far.Build($"{name} far");
        return mesh;
    }

    private Mesh BuildShadow()
    {
        var shadow = new MeshBuilder();
        AddPieces(shadow, sides: 4, isCoarse: true);
        shadow.Joint = (int)PersonPart.Head;
        shadow.AddSphere(HeadCenter, HeadRadius, 6, 3);
        return shadow.Build("Zombie's shadow");
    }

    private void AddPieces(MeshBuilder model, int sides, bool isCoarse)
    {
        foreach (var piece in Pieces())
        {
            model.Joint = (int)piece.Part;
            model.Of(piece.Finish);
            if (isCoarse) model.AddCoarseCapsule(piece.From, piece.To, piece.Radius, piece.EndRadius, sides);
            else model.AddCapsule(piece.From, piece.To, piece.Radius, piece.EndRadius, sides, capSteps: 2);
        }
    }

    private void AddBody(MeshBuilder model, bool isNear)
    {
        AddPieces(model, sides: isNear ? 9 : 6, isCoarse: !isNear);
        var (g, legs) = (_girth, MathF.Sqrt(_girth));
        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            model.Joint = (int)PersonPart.Torso;
            for (var spike = 0; spike < _spikes; spike++)
            {
                var root = new Vector3(side * (0.13f + 0.035f * spike) * g, 0.34f + 0.07f * g - 0.02f * spike, -0.03f);
                AddThorn(model.Of(_bone), root, root + new Vector3(side * (0.03f + 0.04f * spike), 0.15f, -0.02f), 0.028f);
            }
            if (!isNear) continue;

            // The left side of the chest has rotted down to the ribs.
            for (var rib = 0; rib < (right == 0 ? 4 : 2); rib++)
            {
                var y = 0.22f + 0.042f * rib;
                model.Of(_bone).AddCapsule(new(side * 0.012f, y + 0.02f, 0.094f * g), new(side * (0.085f + 0.01f * rib) * g, y, 0.082f * g), 0.011f, 0.009f, 4, 1);
            }

            model.Joint = (int)PersonPart.LeftHand + right;
            for (var claw = -1; claw <= 1; claw++)
                AddThorn(model.Of(_bone), new(claw * 0.026f * g, -0.09f, 0), new(claw * 0.045f * g, -0.16f - 0.04f * g, -0.04f), 0.015f * g);

            // What is left of the trouser legs.
            model.Joint = (int)PersonPart.LeftShin + right;
            for (var shred = 0; shred < 5; shred++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * shred / 5);
                var round = new Vector3(cosine, 0, sine) * legs;
                AddThorn(model.Of(_rags), round * 0.035f, round * 0.062f - Vector3.UnitY * (0.13f + 0.05f * ((shred * 2 + right) % 3)), 0.036f * legs);
            }
        }
    }

    private static void AddThorn(MeshBuilder model, Vector3 root, Vector3 tip, float radius) => model.AddCoarseCapsule(root, tip, radius, 0.003f, 4);

    private static void AddHead(MeshBuilder head, bool isNear)
    {
        var sides = isNear ? 14 : 8;
        head.Of(_skin).AddLoft(
            [
                new(-0.035f, 0, 0, 0, 0.05f), new(-0.028f, 0.05f, 0.05f, 0, 0.05f), new(0.03f, 0.08f, 0.095f, 0, 0.025f), new(0.09f, 0.112f, 0.118f, 0, 0.01f),
                new(0.15f, 0.112f, 0.12f, 0, 0.01f), new(0.2f, 0.072f, 0.08f, 0, 0.005f), new(0.222f, 0, 0),
            ], sides, isNear ? 2 : 1);
        head.Of(_hollow).AddBox(new(0, 0.02f, 0.105f), new(0.075f, 0.055f, 0.04f), 0.012f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            head.Of(_hollow).AddSphere(new(side * 0.046f, 0.115f, 0.093f), 0.038f, sides / 2 + 1, 4);
            head.Of(_eyes).AddSphere(new(side * 0.049f, 0.113f, 0.12f), 0.018f, sides / 2, 3);
            if (!isNear) continue;
            head.Of(_rot).AddCapsule(new(side * 0.012f, 0.14f, 0.124f), new(side * 0.082f, 0.162f, 0.092f), 0.014f, 0.012f, 5, 1);
            AddThorn(head.Of(_bone), new(side * 0.018f, 0.044f, 0.123f), new(side * 0.018f, 0.016f, 0.128f), 0.009f);
        }
    }
}
