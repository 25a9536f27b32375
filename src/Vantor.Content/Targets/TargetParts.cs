using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>What targets are put together from.</summary>
internal static class TargetParts
{
    public static readonly Asset<Material> Glowing = new(() => new Material(ShadingModel.Target, Palette.Target) { Name = "Target" });

    /// <summary>Cold and pale: not now.</summary>
    public static readonly Asset<Material> Shielded = new(() => new Material(ShadingModel.Target, Color.Parse("#7F92CE")) { Name = "Shielded target" });

    public static readonly ParticleStyle Burst = new()
    {
        Burst = 26, Lifetime = (0.16f, 0.42f), Speed = (1.6f, 6.5f), Size = (0.05f, 0.12f), Radius = 0.3f, Drag = 5, Stretch = 0.035f, Gravity = 2,
    };

    private static readonly ParticleStyle _flash = new()
    {
        Burst = 1, Lifetime = (0.10f, 0.10f), Speed = (0, 0), Size = (1.5f, 1.5f), EndSize = 1.5f, Drag = 0, Core = 0.1f,
    };

    /// <summary>Looks, solid and voice of a round target, 1 across.</summary>
    public static void AddSphere(this SceneObject item, Target target)
    {
        target._renderer = item.AddBall();
        item.AddVoice(target);
    }

    /// <summary>A glowing ball that can be hit.</summary>
    public static Renderer AddBall(this SceneObject item)
    {
        item.Layer = GameLayers.Target;
        item.Add<SphereCollider>(c => c.Surface = SurfaceMaterials.Target);
        var ball = item.Add<BallRenderer>(b => b.Material = Glowing);
        item.Add<Glow>(g => g.Source = ball);
        // Statistics ask which target the player goes for.
        item.Add<ActiveTargetDetectorTarget>(self => self._transforms = [item.Transform]);
        return ball;
    }

    /// <summary>The effects and sounds that every target needs.</summary>
    public static void AddVoice(this SceneObject item, Target target)
    {
        target._color = Palette.Target;
        target._hitSound = Sounds.KillTarget;
        target._deflectSound = Sounds.Shield;
        target._missSound = Sounds.Miss;
        target._hitParticle = item.AddBurst("Burst", Burst, Palette.Target);
        target._hitParticle.Object.Child("Flash").Add<ParticleEffect>(f => (f.Style, f.StartColor) = (_flash, Color.White.WithAlpha(0.45f)));
        target._missParticle = item.AddBurst("Deflection", Burst with { Burst = 8 }, Color.Parse("#8FB4FF"));
    }

    /// <summary>Lets the looks light up at once with a hit. It listens to a <see cref="Damageable"/> above it; others have to call it.</summary>
    public static EmissivePulse AddHitPulse(this SceneObject item, Renderer looks) =>
        item.Add<EmissivePulse>(p => (p._renderers, p._inTime, p._holdTime, p._outTime) = ([looks], 0, 0.03f, 0.12f));

    /// <summary>An effect that sleeps until it is called for.</summary>
    public static ParticleEffect AddBurst(this SceneObject item, string name, ParticleStyle style, Color color)
    {
        var burst = item.Child(name);
        burst.SetActive(false);
        return burst.Add<ParticleEffect>(effect => (effect.Style, effect.StartColor, effect.PlaysOnStart) = (style, color, false));
    }

    /// <summary>Tells when the player keeps the crosshair on the target.</summary>
    public static TargetTrackingMonitor AddTracking(this SceneObject item)
    {
        var detector = item.Add<LookAtDetector>(d => d._layerMask = Layers.Mask(GameLayers.Target, GameLayers.Scenery, GameLayers.Floor));
        return item.Add<TargetTrackingMonitor>(monitor =>
        {
            monitor._lookAtDetectors = [detector];
            monitor._trackingLossDetectionMode = TargetTrackingMonitor.TrackingLossDetectionMode.Always;
        });
    }
}
