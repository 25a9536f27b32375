using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Look;
using Vantor.Content.Models;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;
using static Vantor.Agents.WallAgent;

namespace Vantor.Content.Agents;

/// <summary>The targets of a wall that stands in the world's x-y plane, and the frame they bounce in.</summary>
internal static class WallTemplates
{
    /// <summary>
    /// Targets feel each other and the frame with long prisms that stand straight out of the wall: those touch exactly when their
    /// outlines do, however the agent shifts them along their length.
    /// </summary>
    private const float SensorLength = 8;
    private const float FrameThickness = 2, FrameDepth = 4;

    private static readonly Asset<Material> _shade = new(() => new Material(ShadingModel.Flat, new Color(0, 0, 0.01f, 0.62f)) { Name = "Shade" });

    /// <summary>The agent plays its effects at half its own size.</summary>
    private static readonly ParticleStyle _burst = TargetParts.Burst with { Size = (0.12f, 0.26f), Speed = (3, 11), Radius = 0.7f };

    /// <summary>A tile, a disk or a sphere, as its record says; 1 across until it is given a size.</summary>
    public static readonly Asset<WallAgent> Target = new(() => Template.Make<WallAgent>("Wall target", static (item, target) =>
    {
        item.AddMind(WallGraphs.Move);
        target.Health = item.Add<Health>();
        item.Add<AgentMotionDetector>();
        item.AddTracking(motor: null)._trackingLossDetectionMode = TargetTrackingMonitor.TrackingLossDetectionMode.Always;
        item.Add<ActiveTargetDetectorTarget>(self => self._transforms = [item.Transform]);

        var bodies = item.Child("Bodies");
        bodies.Layer = GameLayers.Target;
        (target._bodyPartParent, target._enforceUniformScale, target._canShield) = (bodies.Transform, true, false);
        target._BodyPartsLists = [.. Enum.GetValues<WallAgentType>().Select(type => AddBody(target, type))];
        (target._activeMaterial, target._inactiveMaterial) = (TargetParts.Glowing, TargetParts.Shielded);

        var (plate, fill) = bodies.AddBar("Life time", width: 80, height: 10);
        plate.Transform.LocalPosition = new Vector3(0, -0.66f, -0.05f);
        target.lifeTimeBar = plate.Add<ProgressBar>(bar => (bar._image, bar._colorGradient) = (fill, Gradient.Between(Palette.Loss, Palette.Text2)));
        target._showLifeTimebar = true;

        (target._hitParticles, target.HitParticleColor) = (item.AddBurst("Burst", _burst, Palette.Target), Palette.Target);
        target.MissParticleColor = TargetParts.Shielded.Value.Color;
        target._missParticles = item.AddBurst("Deflection", TargetParts.Burst with { Burst = 10 }, target.MissParticleColor);
        (target._hitSound, target._missSound, target._deflectSound) = (Sounds.KillTarget, Sounds.TargetTimesOut, Sounds.Shield);
        (target._playHitFXOnHit, target._playHitFXOnDeflect) = (false, true); // the level shows and sounds every hit
    }));

    /// <summary>Gives a wall's centre the "bounds" in which its targets roam, and around that an unseen frame.</summary>
    /// <param name="kills">The frame kills every target, not only those whose record says so.</param>
    public static void AddWallFrame(this SceneObject pivot, Vector2 size, bool kills = false)
    {
        AddBox("bounds", default, size).IsTrigger = true;
        foreach (var side in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            var across = Vector2.Abs(side);
            var edge = (size + new Vector2(2 * FrameThickness)) * (Vector2.One - across) + across * FrameThickness;
            AddBox("Frame", side * (size + new Vector2(FrameThickness)) / 2, edge).Object.Tag = kills ? Tags.KillZone : Tags.CollisionZone;
        }

        BoxCollider AddBox(string name, Vector2 middle, Vector2 extent)
        {
            var box = pivot.Child(name);
            box.Layer = GameLayers.TargetBlocker;
            box.Transform.LocalPosition = new Vector3(middle, 0);
            return box.Add<BoxCollider>(collider => collider.Size = new Vector3(extent, FrameDepth));
        }
    }

    /// <summary>The shapes are 2 across.</summary>
    private static BodyPartsList AddBody(WallAgent target, WallAgentType type)
    {
        var variant = target._bodyPartParent.Object.Child(type.ToString());
        variant.Transform.LocalScale = new Vector3(0.5f);
        var body = variant.Child("Body");
        var sensor = body.Child("Sensor");
        (sensor.Layer, sensor.Tag) = (GameLayers.TargetBlocker, Tags.Enemy);
        sensor.Add<DeadZoneComponent>(zone => zone.collisionTags.Add(Tags.KillZone));
        sensor.Add<CollisionComponent>();
        if (type == WallAgentType.Tiles) sensor.Add<BoxCollider>(box => box.Size = new Vector3(1.88f, 1.88f, SensorLength));
        else sensor.Add<CapsuleCollider>(rod => (rod.Radius, rod.Height) = (1, SensorLength));

        Renderer looks;
        if (type == WallAgentType.Sphere)
        {
            body.Transform.LocalEulerAngles = new Vector3(0, 90, 0); // its sensor is shifted along x
            looks = body.Add<BallRenderer>(ball => (ball.Radius, ball.Material) = (1, TargetParts.Glowing));
            AgentParts.Hittable(body.Add<SphereCollider>(ball => ball.Radius = 1));
        }
        else
        {
            var (shape, outline) = type == WallAgentType.Tiles ? (TargetShapes.Tile, TargetShapes.TileSolid) : (TargetShapes.Disc, TargetShapes.DiscSolid);
            looks = body.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (shape, TargetParts.Glowing));
            AgentParts.Hittable(body.Add<MeshCollider>(solid => solid.Mesh = outline));
        }
        if (type != WallAgentType.Tiles) sensor.Transform.Up = Vector3.UnitZ;

        body.AddLookAtDetector();
        body.Add<DamageableComponent>(part => part._damageableParentObject = target.Object);
        target.OnDamageReceived.Bind(body.AddHitPulse(looks), static pulse => pulse.OnTriggerPulse());
        var halo = variant.Child("Halo");
        halo.Transform.LocalPosition = new Vector3(0, 0, 0.18f); // seen from the side it cuts neither the face nor much of the wall
        halo.Add<Glow>(glow => (glow.Radius, glow.Reach, glow.Strength, glow.Source) = (1, 2.1f, 0.6f, looks));
        variant.Add<Streak>(streak => (streak.Radius, streak.Seconds, streak.Source) = (1, 0.3f, looks));
        variant.AddWallShade(_shade, behind: 0.25f, isRound: type != WallAgentType.Tiles);
        return new BodyPartsList(new Agent.BodyParts(HitPartical: null, Head: null, body.Transform), type);
    }
}
