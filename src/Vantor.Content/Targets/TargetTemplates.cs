using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>Everything there is to shoot at that is not a person. Spheres are 1 across until they are given a size.</summary>
internal static class TargetTemplates
{
    /// <summary>Fresh ones are green, those about to go red, and all between as bright.</summary>
    private static readonly Asset<Gradient> _timeLeft = new(() => new Gradient(
        (0, Color.Parse("#FF3B30")), (0.25f, Color.Parse("#FF8A3C")), (0.5f, Color.Parse("#FFD23C")), (0.75f, Color.Parse("#B2F24A")), (1, Color.Parse("#38F09A"))));

    /// <summary>What is left of a target that nobody shot sinks and fades.</summary>
    private static readonly ParticleStyle _ash = new()
    {
        Burst = 12, Lifetime = (0.35f, 0.6f), Speed = (0.1f, 0.6f), Size = (0.06f, 0.14f), Radius = 0.3f, Drag = 2, Gravity = 2.5f, EndSize = 0.4f,
        IsAdditive = false, Core = 0.1f,
    };

    /// <summary>A sphere that stays until it has been shot.</summary>
    public static readonly Asset<Target> Sphere = new(() => Template.Make<Target>("Sphere", static (item, target) => item.AddSphere(target)));

    /// <summary>A sphere that dies on the first hit, or by itself when its time is up.</summary>
    public static readonly Asset<TimeOutTarget> TimedSphere = new(() => Template.Make<TimeOutTarget>("Timed sphere", static (item, target) =>
    {
        item.AddSphere(target);
        target._timeGradient = _timeLeft;
        var line = item.Child("Time left").Add<Line>(l => (l.IsInWorld, l.IsAdditive, l.StartWidth, l.EndWidth) = (true, false, 1, 1));
        item.Add<TimeLeftRing>(ring => (ring._target, ring._line) = (target, line));
        target._timeOutSound = Sounds.TargetTimesOut;
        target._timeoutParticle = item.AddBurst("Ash", _ash, Color.Parse("#8C5A6A").WithAlpha(0.5f));
    }));

    /// <summary>It takes three hits, lights up at each and shows how many are left.</summary>
    public static readonly Asset<Target> ToughSphere = new(() => Template.Make<Target>("Tough sphere", static (item, target) =>
    {
        item.AddSphere(target);
        target._health = item.Add<Health>(health => health._maxHealth = 300);
        target._getHealthFromDatabase = false;
        item.AddHealthPips(3, height: 0.8f);
        var pulse = item.AddHitPulse(target._renderer!);
        target.OnHit.Bind(pulse, static p => p.OnTriggerPulse());
    }));

    /// <summary>Shielded until the player keeps the crosshair on it.</summary>
    public static readonly Asset<TrackingTarget> TrackedSphere = new(() => Template.Make<TrackingTarget>("Tracked sphere", static (item, target) =>
    {
        item.AddSphere(target);
        (target._activeMaterial, target._inactiveMaterial) = (TargetParts.Glowing, TargetParts.Shielded);
        (target._canBeInvincible, target._playHitFXOnDeflect, target._doNotUpdateColor) = (true, true, true);
        target._trackingMonitor = item.AddTracking();
    }));

    /// <summary>Flies to a goal on a wave.</summary>
    public static readonly Asset<GoalTarget> GoalBall = new(() => Template.Make<GoalTarget>("Goal ball", static (item, target) =>
    {
        item.AddGoalBall(target, new WaveFunction(
            amplitude: 1, period: 0.5f, WaveMovementType.Helix, WaveMovementSpeedType.Constant, speed: 6, initSpeed: 6, acceleration: 0,
            WaveGrowthType.Constant, growth: 0, growthAmplitude: 0, ignoreFloor: false));
        target._scoreDisplay = item.AddScorePopup(); // for a level whose HUD does not tell what a save was worth
    }));

    /// <summary>Leaves a mark where a shot went just past it.</summary>
    public static readonly Asset<Target> WatchedSphere = new(() => Template.Make<Target>("Watched sphere", static (item, target) =>
    {
        item.AddSphere(target);
        target._missCollider = item.AddMissZone(radius: 1.1f);
    }));

    /// <param name="radius">How far around the middle a shot counts as a near miss, in sizes of the target.</param>
    public static TargetMissCollider AddMissZone(this SceneObject item, float radius)
    {
        var zone = item.Child("Near miss");
        zone.Layer = GameLayers.NearMiss;
        zone.Add<SphereCollider>(c => (c.Radius, c.IsTrigger) = (radius, true));
        return zone.Add<TargetMissCollider>(miss => (miss._missDecal, miss._missSound) = (HitEffects.NearMiss, Sounds.Miss));
    }
}
