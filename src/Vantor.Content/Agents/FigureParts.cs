using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Models;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Agents;

/// <summary>
/// The body of any person that can be shot: drawn, walking by itself, with hit shapes on its joints and a flash where it is hit.
/// Hits go to the first receiver of damage on the agent's object; its <c>OnDamageReceived</c> has to be bound to <see cref="Flash"/>.
/// </summary>
internal sealed class FigureParts
{
    /// <summary>A little larger than life: it is what players aim at.</summary>
    public const float HeadScale = 1.2f;
    private const float ModelHeight = 1.8f;

    /// <param name="feet">Where the soles are, below the agent's origin.</param>
    public FigureParts(SceneObject agent, Material material, float height, float feet = 0)
    {
        Scale = height / ModelHeight;
        var figure = agent.Child("Figure");
        figure.Layer = GameLayers.Target;
        figure.Transform.LocalPosition = new Vector3(0, feet, 0);

        Gait = figure.AddPerson(material);
        Gait.Transform.LocalScale = new Vector3(Scale);
        Body = Gait.Get<MeshRenderer>()!;
        Body.Mesh = PersonModel.Headless;

        var head = Joint(PersonPart.Head).Object;
        head.Tag = Tags.EnemyHead;
        head.Transform.LocalScale = new Vector3(HeadScale);
        Head = head.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (PersonModel.Head, material));
        AgentParts.Hittable(head.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new(0, 0.113f, 0.008f), 0.131f)));
        head.Add<DamageableComponent>(part => part._damageableParentObject = agent);

        // The spine comes first: its middle is where one aims at a body.
        Trunk = Joint(PersonPart.Torso).Object;
        AgentParts.Hittable(Trunk.Add<CapsuleCollider>(spine => (spine.Center, spine.Radius, spine.Height) = (new(0, 0.2f, 0), 0.095f, 0.52f)));
        AgentParts.Hittable(Trunk.Add<LimbsCollider>(limbs => (limbs.Limbs, limbs.Reach) = ([.. Limbs()], 1.1f)));
        Trunk.Add<DamageableComponent>(part => part._damageableParentObject = agent);

        EyeLevel = figure.Child("Eye level");
        Figure = figure.Add<Figure>(f =>
        {
            (f._gait, f._eyeLevel, f._motor) = (Gait, EyeLevel.Transform, agent.Get<CharacterControllerMotor>());
            (f._standingEyeHeight, f._crouchingEyeHeight) = (1.66f * Scale, 1.15f * Scale);
        });
        Flash = figure.Add<HitFlash>(flash => flash._renderers = [Body, Head]);
    }

    /// <summary>Against a person of 1.8 m.</summary>
    public float Scale { get; }

    public Figure Figure { get; }
    public Gait Gait { get; }
    public HitFlash Flash { get; }

    /// <summary>Draws all but the head.</summary>
    public MeshRenderer Body { get; }

    /// <summary>Its object is the head's joint, with the head's hit shape.</summary>
    public MeshRenderer Head { get; }

    /// <summary>Has the hit shapes of all but the head.</summary>
    public SceneObject Trunk { get; }

    /// <summary>Goes down with the head in a crouch: the place for what hangs above it, and for the eyes.</summary>
    public SceneObject EyeLevel { get; }

    public Transform Joint(PersonPart part) => Gait.Joints[(int)part];

    private IEnumerable<Limb> Limbs()
    {
        var (torso, pelvis) = (Joint(PersonPart.Torso), Joint(PersonPart.Pelvis));
        yield return new(torso, new(0, 0.45f, -0.01f), new(0, 0.50f, -0.006f), 0.05f);
        yield return new(torso, new(-0.09f, 0.38f, 0), new(0.09f, 0.38f, 0), 0.088f);
        yield return new(pelvis, new(-0.04f, -0.025f, 0), new(0.04f, -0.025f, 0), 0.098f);

        for (var right = 0; right < 2; right++)
        {
            var side = right * 2 - 1;
            yield return new(torso, new(side * 0.055f, 0.24f, 0.008f), new(side * 0.07f, 0.34f, 0.006f), 0.114f);
            yield return new(torso, new(side * 0.022f, 0.02f, 0), new(side * 0.045f, 0.17f, 0.004f), 0.09f);

            yield return Along(PersonPart.LeftUpperArm, 0, 0.025f, 0.076f);
            yield return Along(PersonPart.LeftUpperArm, 0.09f, 0.27f, 0.053f);
            yield return Along(PersonPart.LeftForearm, 0.06f, 0.20f, 0.051f);
            yield return Along(PersonPart.LeftHand, 0.02f, 0.085f, 0.043f);
            yield return Along(PersonPart.LeftThigh, 0.05f, 0.15f, 0.092f);
            yield return Along(PersonPart.LeftThigh, 0.19f, 0.27f, 0.076f);
            yield return Along(PersonPart.LeftThigh, 0.32f, 0.42f, 0.057f);
            yield return Along(PersonPart.LeftShin, 0.06f, 0.16f, 0.068f);
            yield return Along(PersonPart.LeftShin, 0.21f, 0.38f, 0.047f);
            yield return new(Joint(PersonPart.LeftFoot + right), new(0, -0.035f, -0.04f), new(0, -0.048f, 0.145f), 0.048f);

            // Limbs hang down from their joints.
            Limb Along(PersonPart left, float from, float to, float radius) => new(Joint(left + right), new(0, -from, 0), new(0, -to, 0), radius);
        }
    }
}
