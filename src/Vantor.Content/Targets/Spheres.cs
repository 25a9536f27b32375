using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Look;

namespace Vantor.Targets;

/// <summary>Round targets that hang in the air.</summary>
static class Spheres
{
    static readonly Asset<Material> _material = new(() => new Material(Shade.Target, Palette.Target) { Name = "Sphere" });

    // Fragments of a hit fly fast enough to be seen 30 m away, and are gone before the next sphere is in the sights.
    static readonly ParticleStyle _burst = new()
    {
        Burst = 18, Lifetime = (0.16f, 0.30f), Speed = (3, 7), Size = (0.10f, 0.24f), Radius = 0.3f, Drag = 6, Stretch = 0.03f,
    };

    static readonly ParticleStyle _sparks = new() { Burst = 6, Lifetime = (0.10f, 0.18f), Speed = (1.5f, 3), Size = (0.06f, 0.12f), Radius = 0.5f };

    static readonly ParticleStyle _fading = new()
    {
        Burst = 10, Lifetime = (0.25f, 0.45f), Speed = (0.2f, 0.8f), Size = (0.10f, 0.20f), Radius = 0.4f, Gravity = 2,
    };

    /// <summary>Dies by one shot or when its time is up, and turns from green to red until then.</summary>
    public static readonly Asset<TimeOutTarget> Timed = new(() => Template.Make<TimeOutTarget>("Timed sphere", static (sphere, target) =>
    {
        sphere.Layer = Layers.Number("Target");
        sphere.Add<SphereCollider>();
        var ball = sphere.Add<BallRenderer>(b => b.Material = _material);
        sphere.Add<Glow>(glow => (glow.Source, glow.Material) = (ball, _material));
        target._renderer = ball;
        target._timeGradient = new Gradient((0, Color.Parse("#FF3B30")), (0.5f, Color.Parse("#FFB02E")), (1, Color.Parse("#38F09A")));
        (target._hitSound, target._deflectSound) = (Sounds.KillTarget, Sounds.Shield);
        (target._missSound, target._timeOutSound) = (Sounds.Miss, Sounds.TargetTimesOut);
        target._hitParticle = AddEffect(sphere, "Hit", _burst);
        target._missParticle = AddEffect(sphere, "Deflect", _sparks);
        target._timeoutParticle = AddEffect(sphere, "Time out", _fading);
    }));

    static ParticleEffect AddEffect(SceneObject sphere, string name, ParticleStyle style)
    {
        var effect = sphere.Child(name);
        effect.SetActive(false);
        return effect.Add<ParticleEffect>(e => (e.Style, e.PlaysOnStart) = (style, false));
    }
}
