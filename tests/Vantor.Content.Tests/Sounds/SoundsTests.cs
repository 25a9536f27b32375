/*
 * Tests the game's sounds as sample data and as they are mixed. Every public static field of
 * Sounds is gathered by reflection and checked for clean ends and a sensible level; other tests
 * fire a shot with one volume turned down and compare the loudness of menu sounds with that of a
 * hit.
 */
using System.Reflection;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;

namespace Vantor.Content.Tests;

public sealed class SoundsTests
{
    /// <summary>
    /// A field holds either one asset or a collection of them. A public static field of any other
    /// type fails the cast, so new sounds are covered without a change here.
    /// </summary>
    private static IEnumerable<AudioClip> All() => typeof(Sounds).GetFields(BindingFlags.Static | BindingFlags.Public)
        .SelectMany(field => field.GetValue(null) is Asset<AudioClip> one ? [one] : (IEnumerable<Asset<AudioClip>>)field.GetValue(null)!)
        .Select(asset => asset.Value);

    [Fact]
    public void No_sound_clicks_at_its_ends_or_is_cut_off_at_the_top()
    {
        using var run = new TestRun();
        Assert.All(All(), clip =>
        {
            // Only the first Count samples belong to the clip.
            var samples = clip.Samples.AsSpan(0, clip.Count).ToArray();
            Assert.InRange(samples.Max(MathF.Abs), 0.02f, 0.9f);
            Assert.Equal(0, samples[0], 0.001f);
            // A loop goes on with its first sample, all others with silence.
            Assert.Equal(0, samples[^1], 0.005f);
            // An average away from zero would mean a constant offset.
            Assert.Equal(0, samples.Average(), 0.005f);
        });
    }

    /// <summary>
    /// Least and most bound the peak of the mix. Turning music down leaves the shot loud, turning
    /// weapons down leaves 0.1 to 0.3, and the master volume silences everything.
    /// </summary>
    [Theory]
    [InlineData(AudioMixerType.Music, 0.3f, 1)]
    [InlineData(AudioMixerType.Weapon, 0.1f, 0.3f)] // the countdown still ticks
    [InlineData(AudioMixerType.Master, 0, 0)]
    public void A_shot_goes_by_the_volumes_of_weapons_and_of_everything(AudioMixerType silent, float least, float most)
    {
        using var play = new Play("a-click-wall-1");
        SettingsUtils.SetVolume(silent, 0.0001f);
        AudioMixerManager.Instance!.ApplyStoredVolumes();
        // Fresh voices, so that nothing started before the shot is in the mix.
        play.Run.Audio.Voices = new Voices();
        play.Fire();
        var heard = new float[AudioClip.Rate / 5];
        play.Run.Audio.Voices.Mix(heard);
        Assert.InRange(heard.Max(MathF.Abs), least, most);
    }

    [Fact]
    public void Menus_stay_12_decibels_below_hits()
    {
        using var run = new TestRun();
        var hit = Loudness.Of(Sounds.HitTarget.Value.Samples);
        foreach (var clip in new[] { Sounds.Click, Sounds.Back }) Assert.Equal(hit - 12, Loudness.Of(clip.Value.Samples), 0.5f);
        Assert.Equal(0.04f, Sounds.Click.Value.Length, 0.001f);
    }
}
