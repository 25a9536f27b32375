using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Look;
using Vantor.Places;

namespace Vantor.Targets;

/// <summary>Everything there is to shoot at that is not a person.</summary>
static class TargetTemplates
{
    static readonly Asset<Material> _glowing = new(() => new Material(Shade.Target, Palette.Target) { Name = "Target" });

    /// <summary>Fresh ones are green, those about to go red.</summary>
    static readonly Asset<Gradient> _timeLeft = new(() => new Gradient(
        (0, Color.Parse("#FF3B30")), (0.5f, Color.Parse("#FFC02E")), (1, Color.Parse("#38F09A"))));

    static readonly ParticleStyle _burst = new()
    {
        Burst = 26, Lifetime = (0.16f, 0.42f), Speed = (1.6f, 6.5f), Size = (0.05f, 0.12f), Radius = 0.3f, Drag = 5, Stretch = 0.035f, Gravity = 2,
    };

    static readonly ParticleStyle _flash = new()
    {
        Burst = 1, Lifetime = (0.10f, 0.10f), Speed = (0, 0), Size = (1.5f, 1.5f), EndSize = 1.5f, Drag = 0, Core = 0.1f,
    };

    /// <summary>What is left of a target that nobody shot sinks and fades.</summary>
    static readonly ParticleStyle _ash = new()
    {
        Burst = 12, Lifetime = (0.35f, 0.6f), Speed = (0.1f, 0.6f), Size = (0.06f, 0.14f), Radius = 0.3f, Drag = 2, Gravity = 2.5f, EndSize = 0.4f,
        IsLight = false, Core = 0.1f,
    };

    /// <summary>A sphere that dies on the first hit, or by itself when its time is up.</summary>
    public static readonly Asset<TimeOutTarget> TimedSphere = new(() => Template.Make<TimeOutTarget>("Timed sphere", static (item, target) =>
    {
        item.AddSphere(target);
        target._timeGradient = _timeLeft;
        target._timeOutSound = Sounds.TargetTimesOut;
        target._timeoutParticle = item.AddBurst("Ash", _ash, Color.Parse("#8C5A6A").WithAlpha(0.5f));
    }));

    /// <summary>A sphere that stays until it has been shot.</summary>
    public static readonly Asset<Target> Sphere = new(() => Template.Make<Target>("Sphere", static (item, target) => item.AddSphere(target)));

    /// <summary>Looks, solid and voice of a round target, 1 across.</summary>
    static void AddSphere(this SceneObject item, Target target)
    {
        item.Layer = Layers.Number("Target");
        item.Add<SphereCollider>(c => c.Surface = Substances.Target);
        target._renderer = item.Add<BallRenderer>(b => b.Material = _glowing);
        item.Add<Glow>(g => g.Source = target._renderer);
        item.AddVoice(target);
    }

    /// <summary>The effects and sounds that every target needs.</summary>
    static void AddVoice(this SceneObject item, Target target)
    {
        target._color = Palette.Target;
        target._hitSound = Sounds.KillTarget;
        target._deflectSound = Sounds.Shield;
        target._missSound = Sounds.Miss;
        target._hitParticle = item.AddBurst("Burst", _burst, Palette.Target);
        target._hitParticle.Object.Child("Flash").Add<ParticleEffect>(f => (f.Style, f.StartColor) = (_flash, Color.White.WithAlpha(0.45f)));
        target._missParticle = item.AddBurst("Deflection", _burst with { Burst = 8 }, Color.Parse("#8FB4FF"));
    }

    static ParticleEffect AddBurst(this SceneObject item, string name, ParticleStyle style, Color color)
    {
        var burst = item.Child(name);
        burst.SetActive(false);
        return burst.Add<ParticleEffect>(effect => (effect.Style, effect.StartColor, effect.PlaysOnStart) = (style, color, false));
    }
}
