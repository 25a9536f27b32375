/*
 * Checks what a target shows and sounds like when it is struck, by stepping a stage frame by frame
 * and reading the material or the audio sources afterwards. The first test follows one light pulse
 * through its whole course, and the second lands several hits within a single frame.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;

namespace Vantor.Targets.Tests;

public sealed class FeedbackTests
{
    [Fact]
    public void A_hit_target_lights_up_holds_and_fades()
    {
        using var stage = new Stage(framesPerSecond: 100);
        var renderer = new SceneObject("Target").Add<MeshRenderer>(r => r.Material = new Material(ShadingModel.Target));
        var pulse = renderer.Object.Add<EmissivePulse>(p => p._renderers = [renderer]);
        pulse.OnTriggerPulse();

        var seen = new List<float>();
        for (var i = 0; i < 35; i++)
        {
            stage.Frames(1);
            // At 100 frames per second, seen[i] is the glow i + 1 hundredths of a second after the
            // trigger.
            seen.Add(renderer.Material.GetFloat("_EmissionPulse"));
        }
        // Half of the peak of 3 after 0.05 seconds, so the light climbs and does not jump.
        Assert.Equal(1.5f, seen[4], 0.2f);
        Assert.All(seen[10..19], static value => Assert.Equal(3, value, 0.01f));
        Assert.InRange(seen[25], 0.5f, 2.5f);
        Assert.Equal(0, seen[^1]);
    }

    [Fact]
    public void Pellets_that_strike_together_share_their_loudness()
    {
        using var stage = new Stage();
        var clip = new AudioClip("Hit", new float[AudioClip.Rate]);
        var item = new SceneObject("Root").Child("Body", item =>
        {
            item.Add<Health>();
            item.Add<Damageable>();
            var template = item.Child("Voice").Add<AudioSource>();
            var loop = item.Child("Loop").Add<AudioSource>();
            item.Add<DamageSound>(sound =>
            {
                (sound._audioSourceTemplate, sound._audioLoopSource) = (template, loop);
                sound._hitFeedbackEffectMap = new HitFeedbackEffectMap
                {
                    HitSoundsMap = new() { [DamageInfo.DamageEffectType.PIERCING] = new() { HitClip = clip, Volume = 0.9f } },
                };
            });
        });
        stage.Frames(2);
        // No frame passes between these hits, which is what makes them count as striking together.
        for (var i = 0; i < 3; i++)
            item.Get<Damageable>()!.Damage(new DamageInfo(10, item.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        stage.Frames(1);

        var sources = new List<AudioSource>();
        Scenes.FindAll(sources);
        // Three voices share the volume of 0.9, so each plays at 0.3. Filtering by clip and
        // IsPlaying leaves out idle sources.
        Assert.Equal([0.3f, 0.3f, 0.3f], sources.Where(source => source.Clip == clip && source.IsPlaying).Select(static source => MathF.Round(source.Volume, 3)));
    }
}
