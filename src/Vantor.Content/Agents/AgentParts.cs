using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Agents;

/// <summary>What agents are put together from.</summary>
internal static class AgentParts
{
    public const float Radius = 0.32f;

    /// <summary>Metres in a unit of the bars that hang in the world.</summary>
    private const float BarUnit = 0.01f;

    public static readonly Asset<Gradient> HealthLeft = new(() => new Gradient(
        (0, Palette.Loss), (0.33f, Palette.Loss), (0.34f, Palette.Go), (1, Palette.Go)));

    /// <summary>The tree, and the variables it shares with the agent.</summary>
    public static void AddMind(this SceneObject agent, BehaviourGraph graph)
    {
        agent.Layer = GameLayers.TargetController;
        agent.Add<Blackboard>();
        agent.Add<GraphOwner>(owner => owner.Graph = graph);
    }

    /// <param name="feet">Where the soles are, below the agent's origin.</param>
    public static CharacterControllerMotor AddWalking(this SceneObject agent, float height, float feet = 0) => agent.Add<CharacterControllerMotor>(motor =>
    {
        motor._controller = agent.Add<Walker>(walker => (walker.Radius, walker.Height, walker.Center) = (Radius, height, new(0, feet + height / 2, 0)));
        motor._groundMask = GameLayers.SolidMask | Layers.Mask(GameLayers.InvisibleFloor);
        (motor._gravity, motor._useAcceleration, motor._allowAirStrafing) = (16, true, true); // at the earth's pull a jump hangs in the air
        (motor._standingHeight, motor._crouchingHeight, motor._jumpHeight) = (height, 1, 1);
        motor.Speed = 5; // crouching goes at half of this, whatever a record says later
    });

    /// <summary>Makes a collider a hit shape, which nothing bumps into.</summary>
    public static void Hittable(Collider collider) => (collider.IsQueryOnly, collider.Surface) = (true, SurfaceMaterials.Target);

    /// <summary>Tells when the crosshair rests on any of the given parts, and how the player copes with turns.</summary>
    public static TargetTrackingMonitor AddTracking(this SceneObject agent, AgentMotor? motor, params SceneObject[] parts) =>
        agent.Add<TargetTrackingMonitor>(monitor => (monitor._motor, monitor._lookAtDetectors) = (motor, [.. parts.Select(AddLookAtDetector)]));

    public static LookAtDetector AddLookAtDetector(this SceneObject part) =>
        part.Add<LookAtDetector>(detector => detector._layerMask = Layers.Mask(GameLayers.Target) | GameLayers.SolidMask);

    /// <param name="above">What it hangs above; the agent gives it its height.</param>
    public static HealthBarUI AddHealthBar(this SceneObject above, Health health)
    {
        var (canvas, fill) = above.AddBar("Health bar", width: 80, height: 11);
        var bar = canvas.Add<HealthBarUI>(b => (b._healthBar, b._valueGradient, b._health) = (fill, HealthLeft, health));
        canvas.Add<HiddenByScenery>(h => (h._plate, h._subject) = (canvas.Get<Canvas>()!.Rect, above.Transform));
        health.OnHealthChanged.Bind(bar, static (b, changed, loss) => b.OnHealthChanged(changed, loss));
        return bar;
    }

    /// <summary>A plate in the world that faces the camera, with an image to be filled. Its size is in centimetres.</summary>
    public static (SceneObject Plate, Image Fill) AddBar(this SceneObject parent, string name, float width, float height)
    {
        var plate = parent.Child(name);
        plate.Layer = Layers.Default;
        plate.Transform.LocalScale = new Vector3(BarUnit);
        plate.Add<TextToCamera>();
        var canvas = plate.Add<Canvas>(c => c.IsInWorld = true).Size(width, height);
        canvas.Rect.Pivot = new Vector2(0.5f);
        var rim = height * 0.2f;
        var fill = canvas.Image(Palette.Panel.WithAlpha(0.85f), height / 2).Fill().Image(Palette.Go, height / 2 - rim).Fill(rim);
        (fill.IsFilled, fill.FillAmount) = (true, 1);
        return (plate, fill);
    }

    /// <summary>Lets a death leave a ghost and be heard.</summary>
    public static void AddGhost(this SceneObject agent, Signal<DamageInfo> death)
    {
        death.Bind(agent.Add<DeathGhost>(g => (g._ghost, g._setting) = (Ghosts.Brief, EffectSettings.DyingBodies)), static ghost => ghost.Leave());
        AudioClip sound = Sounds.KillTarget; // made now, not at the first kill
        death.Bind(agent, (dead, damage) =>
        {
            if (damage.EffectType != DamageInfo.DamageEffectType.ENVIRONMENT)
                AudioSourceExtension.PlayClipAtPoint(sound, dead.Transform.Position, 1, 0, 1, mixerGroup: AudioMixerManager.Instance.OrNone()?.HitsAudioMixer);
        });
    }
}
