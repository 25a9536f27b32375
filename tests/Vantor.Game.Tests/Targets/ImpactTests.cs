/*
 * Checks effects that depend on where something happens: flashes and hums at points of impact,
 * glowing patches near a force field, and openings around targets. For impacts, Listen sets up a
 * manager that ties an effect to the shared surface, and Hit sends the event that a shot would
 * send. The other tests damage, move or switch off objects directly. All of them then step the
 * stage and read materials, positions or audio sources.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using static Vantor.Damage.DamageInfo;
using static Vantor.Targets.HitFeedbackEffectMap;

namespace Vantor.Targets.Tests;

/// <summary>What is seen and heard where shots land, and where targets come near a surface.</summary>
public sealed class ImpactTests : IDisposable
{
    private readonly Stage _stage = new(framesPerSecond: 100);
    /// <summary>
    /// Serves both as the surface of struck colliders and as the key in the effect map, so the two
    /// have to be this same instance.
    /// </summary>
    private readonly SurfaceMaterial _surface = new();
    /// <summary>
    /// Longer than any test that plays it, so a hum that ends was stopped and did not run out.
    /// </summary>
    private readonly AudioClip _hum = new("Hum", new float[AudioClip.Rate * 5]);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_flash_on_a_shield_sticks_to_it_lights_it_up_and_fades_with_its_life()
    {
        var shield = Template.Make("Shield", item =>
        {
            item.Add<SphereCollider>(sphere => sphere.Surface = _surface);
            item.Add<MeshRenderer>(skin => skin.Material = new Material(ShadingModel.Target));
            item.Add<EmissivePulse>();
        }).Copy();
        var flash = Template.Make<WaitAndDisable>("Flash", static (item, timer) =>
        {
            timer.WaitTime = 1;
            item.Child("Glow").Add<MeshRenderer>(glow => glow.Material = new Material(ShadingModel.Field));
            item.Add<ForceFieldImpactEffect>();
            item.Add<EmissiveShieldImpact>();
        });
        Listen(new EffectObject { Effect = flash, AttachToParent = true });

        // One round lasts 1.05 seconds, just over the flash's life of one second, so the second
        // round starts with no flash left.
        foreach (var point in (Vector3[])[Vector3.UnitX, Vector3.UnitY])
        {
            Hit(shield.Get<Collider>()!, shield.Transform.Position + point, DamageEffectType.PIERCING);
            // Moving the shield after the hit shows that the flash travels with it.
            shield.Transform.Position += Vector3.UnitZ;
            _stage.Seconds(0.15);
            var impact = Assert.Single(Scenes.FindAll<ForceFieldImpactEffect>());
            var glow = impact.GetInChildren<Renderer>()!;
            // The flash sits 0.01 off the surface along the normal, which Hit always sets to up,
            // even for the point on the side.
            Assert.Equal(0, Vector3.Distance(shield.Transform.Position + point + 0.01f * Vector3.UnitY, impact.Transform.Position), 1e-4f);
            Assert.Equal(3, shield.Get<Renderer>()!.Material.GetFloat("_EmissionPulse"));
            Assert.Equal(0, glow.Material.GetFloat("_GradientFactor"));
            _stage.Seconds(0.8);
            // At 0.95 seconds the fade is half done, though it had not begun at 0.15, so it
            // belongs to the end of the flash's life.
            Assert.Equal(0.5f, glow.Material.GetFloat("_GradientFactor"), 0.11f);
            _stage.Seconds(0.1);
            Assert.Empty(Scenes.FindAll<ForceFieldImpactEffect>());
        }
    }

    [Fact]
    public void A_beam_hums_on_a_surface_until_the_first_frame_without_it()
    {
        var wall = new SceneObject("Wall").Add<BoxCollider>(box => box.Surface = _surface);
        var loop = Listen(new EffectObject { AudioEffect = new() { HitClip = _hum, IsLooping = true } });
        for (var frame = 0; frame < 20; frame++)
        {
            Hit(wall, default, DamageEffectType.LASER);
            _stage.Frame();
        }
        // Twenty hits in twenty frames give 0.2 seconds of unbroken play; a hum restarted by each
        // hit would stay near zero.
        Assert.Equal(0.2f, loop.PlayTime, 0.025f);
        _stage.Frame();
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void The_hum_of_a_burnt_body_fades_out_and_is_whole_again_at_the_next_touch()
    {
        var loop = new SceneObject("Loop").Add<AudioSource>();
        var body = new SceneObject("Root").Child("Body", item =>
        {
            item.Add<Damageable>();
            item.Add<DamageSound>(sound => (sound._audioSourceTemplate, sound._audioLoopSource, sound._hitFeedbackEffectMap) = (loop, loop, new()
            {
                HitSoundsMap = new() { [DamageEffectType.LASER] = new() { HitClip = _hum, IsLooping = true, AudioClipOutroTime = 0.5f } },
            }));
        }).Get<Damageable>()!;
        // After 0.26 of the 0.5 seconds of outro the volume is about half. The second touch has to
        // start from full volume again, or it would end near silence.
        for (var touch = 0; touch < 2; touch++)
        {
            body.Damage(new DamageInfo(1, null, null, default, default, null, DamageEffectType.LASER));
            _stage.Seconds(0.26);
            Assert.Equal(0.5f, loop.Volume, 0.025f);
        }
        _stage.Seconds(0.3);
        Assert.False(loop.IsPlaying);
    }

    /// <summary>
    /// The reach is how far the target extends below its centre: half of the height of 3 for the
    /// capsule, and 0.5 for the plain one, which ignores the capsule's height.
    /// </summary>
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 1.5f)]
    public void A_force_field_brightens_as_a_target_nears_it_and_fades_when_that_is_gone(bool isCapsule, float reach)
    {
        var patch = Template.Make("Patch", static item =>
        {
            var face = item.Child("Face").Add<MeshRenderer>(glow => glow.Material = new Material(ShadingModel.Field)).Transform;
            item.Add<ForceFieldEffect>(effect => (effect._upPlane, effect._downPlane) = (face, face));
        });
        new SceneObject("Field").Add<ForceFieldManager>(field => field._effect = patch);
        var target = Template.Make("Target", item =>
        {
            item.Add<DynamicCapsuleTarget>(capsule => capsule._height = 3);
            if (isCapsule) item.Add<ForceFieldTargetSubscriberDynamicCapsule>();
            else item.Add<ForceFieldTargetSubscriber>();
        }).Copy();

        foreach (var (gap, gradient) in ((float, float?)[])[(4.1f, null), (2.25f, 0.5f), (0.3f, 0)])
        {
            // Adding the reach makes gap the free space between the target's lower end and the
            // field at y = 0, so both kinds expect the same gradients.
            target.Transform.Position = new(2, gap + reach, 0);
            _stage.Frame();
            // At a gap of 4.1 no effect exists, and the null from Find carries through the whole
            // chain to match the expected null.
            Assert.Equal(gradient, Scenes.Find<ForceFieldEffect>()?.GetInChildren<Renderer>()!.Material.GetFloat("_GradientFactor"));
        }
        var shown = Scenes.Find<ForceFieldEffect>()!;
        // The patch lies on the field straight below the target, not at the target's own height.
        Assert.Equal(new Vector3(2, 0, 0), shown.Transform.Position);
        target.SetActive(false);
        _stage.Seconds(0.25);
        // Half faded after 0.25 seconds; the next 0.3 take it past the end, where it is switched
        // off.
        Assert.Equal(0.5f, shown.GradientModifier, 0.05f);
        _stage.Seconds(0.3);
        Assert.False(shown.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_surface_opens_around_the_living_targets_of_its_own_group()
    {
        var wall = new SceneObject("Wall").Add<MeshRenderer>(skin => skin.Material = new Material(ShadingModel.Target));
        wall.Object.Add<DissolveMaterial>().DissolveGroup = 3;
        var points = Array.ConvertAll([3, 3, 5], static group => new SceneObject("Point").Add<DissolveMaterialTarget>(point => point._group = group));

        var counts = new List<float>();
        // The changes add up. Two of the three points start in the wall's group 3, then one moves
        // to group 5, then the other is switched off, which gives 2, 1 and 0.
        foreach (var change in (Action[])[() => { }, () => points[0].DissolveGroup = 5, () => points[1].Object.SetActive(false)])
        {
            change();
            _stage.Frame();
            counts.Add(wall.Material.GetFloat("_TargetCount"));
        }
        Assert.Equal([2, 1, 0], counts);
    }

    /// <summary>Has shots of any kind leave the effect on the surface, and answers the source of looping sounds.</summary>
    private AudioSource Listen(EffectObject effect)
    {
        var loop = new SceneObject("Impacts").Add<AudioSource>();
        loop.Object.Add<HitFeedbackDecalManager>(manager => (manager._audioLoopSource, manager._hitFeedbackEffectMap) = (loop, new()
        {
            DecalMap = new() { [DamageEffectType.PIERCING] = new() { [_surface] = effect }, [DamageEffectType.LASER] = new() { [_surface] = effect } },
        }));
        // Gives the manager a frame to start before a test sends its first hit.
        _stage.Frame();
        return loop;
    }

    private static void Hit(Collider struck, Vector3 point, DamageEffectType type) =>
        Bus.Send(EventNames.ON_HIT, new DamageInfo(1, struck.Transform, null, point, Vector3.UnitY, null, type) { TargetCollider = struck });
}
