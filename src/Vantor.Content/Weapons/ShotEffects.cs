using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>What a shot leaves in the air for a moment: fire at the muzzle, a streak, an empty case.</summary>
internal static class ShotEffects
{
    private static readonly Color _fire = Color.Parse("#FFD9A0");
    private static readonly Color _streak = Color.Parse("#DCE4FF");

    private static readonly ParticleStyle _ball = new()
    {
        Burst = 1, Lifetime = (0.045f, 0.045f), Speed = (0, 0), Size = (0.075f, 0.095f), EndSize = 0.7f, Drag = 0, Core = 0.05f,
    };

    private static readonly ParticleStyle _tongues = new()
    {
        Burst = 5, Lifetime = (0.030f, 0.048f), Speed = (1.6f, 3.2f), Size = (0.014f, 0.026f), EndSize = 0.6f, Spread = 38, Drag = 4,
        Stretch = 0.030f, Core = 0.15f,
    };

    /// <summary>Drawn with the weapon, so that it stands at the muzzle however wide the view is.</summary>
    public static readonly Asset<WaitAndDisable> MuzzleFlash = new(() => Template.Make<WaitAndDisable>("Muzzle flash", static (flash, timer) =>
    {
        timer.WaitTime = 0.05f;
        flash.Add<ParticleEffect>(fire => (fire.Style, fire.StartColor) = (_ball, _fire.WithAlpha(0.55f)));
        var flames = flash.Child("Tongues", tongues =>
        {
            tongues.Transform.LocalEulerAngles = new Vector3(90, 0, 0); // particles fly up their own axis
            tongues.Add<ParticleEffect>(fire => (fire.Style, fire.StartColor) = (_tongues, _fire));
        });
        flash.Add<CoveredFire>(fire => fire._flames = flames);
    }));

    /// <summary>A thin streak that is gone before the eye has caught it, but tells it where the shot went.</summary>
    public static readonly Asset<BulletTrail> Streak = new(() => Template.Make<BulletTrail>("Bullet trail", static (streak, trail) =>
    {
        (trail._speed, trail._bulletTailOffset) = (250, 0.05f);
        trail._lineRenderer = streak.Add<Line>(line =>
        {
            line.IsAdditive = true;
            line.Width = Curve.Linear((0, 0.004f), (0.2f, 0.016f), (1, 0.016f));
            (line.StartColor, line.EndColor) = (_streak.WithAlpha(0.5f), _streak.WithAlpha(0.9f));
        });
    }));

    private static readonly Color _beam = Color.Parse("#BFD4FF");

    /// <summary>Renewed by every frame of a beam, it flickers.</summary>
    public static readonly Asset<WaitAndDisable> BeamGlow = new(() => Template.Make<WaitAndDisable>("Beam glow", static (glow, timer) =>
    {
        timer.WaitTime = 0.02f;
        glow.Add<ParticleEffect>(light => (light.Style, light.StartColor) = (_ball with { Size = (0.06f, 0.09f) }, _beam.WithAlpha(0.5f)));
    }));

    /// <summary>The line that a beam weapon draws; it hangs below the muzzle until it is used.</summary>
    public static Line AddBeam(SceneObject muzzle) => muzzle.Child("Beam").Add<Line>(line =>
    {
        (line.IsAdditive, line.IsInWorld) = (true, true);
        line.Width = Curve.Linear((0, 0.010f), (0.15f, 0.030f), (1, 0.030f));
        (line.StartColor, line.EndColor) = (_beam, _beam);
    });

    private static readonly Asset<Mesh> _case = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(new Finish(Color.Parse("#8F7858"), Gloss: 0.6f)).AddRod(new(0, 0, -0.008f), new(0, 0, 0.008f), 0.0042f, 0.0038f, 0.0005f, 10);
        return model.Build("Case");
    });

    private static readonly Asset<Material> _brass = new(() => new Material(ShadingModel.Body) { Name = "Brass" });

    public static readonly Asset<Shell> Shell = new(() => Template.Make<Shell>("Shell", static (item, shell) =>
    {
        item.Layer = Layers.IgnoreRays; // a quick turn brings it before the muzzle, where it must not stop the next shot
        item.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_case, _brass));
        item.Add<SphereCollider>(c => (c.Radius, c.IsTrigger) = (0.012f, true));
        shell._body = item.Add<Body>();
        shell._audioSource = item.AddVoice();
        shell._audioSource.SpatialBlend = 1;
        shell._shellSounds = [Content.Sounds.Shell];
    }));

    /// <summary>A source on the weapons' channel.</summary>
    public static AudioSource AddVoice(this SceneObject part) =>
        part.Add<AudioSource>(static voice => voice.Group = AudioMixerManager.GameMixer.Value.Find(nameof(AudioMixerType.Weapon)));
}
