/*
 * Checks how long sounds live and how volumes reach the store. The playback tests share one clip
 * of two seconds and move simulated time to just before and just after the expected end, so their
 * figures depend on clip length, pitch and fitted time. The volume tests read results back through
 * the settings.
 */
namespace Vantor.Foundation.Tests;

public sealed class SoundTests
{
    private static readonly AudioClip _twoSeconds = new("Bang", new float[2 * AudioClip.Rate]);

    [Fact]
    public void A_pooled_source_goes_back_when_its_clip_has_played()
    {
        using var stage = new Stage();
        // At pitch 2 the clip lasts one second, so the source is still active at 0.9 and back in
        // the pool at 1.1.
        var template = Template.Make<AudioSource>("Source", (_, source) => (source.Pitch, source.Volume) = (2, 0.4f));

        var first = template.PlayClipAtPointPooled(_twoSeconds, Vector3.One);
        Assert.Equal((Vector3.One, 0.4f, true), (first.Transform.Position, first.Volume, first.IsPlaying));
        // The first source is still playing, so the pool must hand out another.
        Assert.NotSame(first, template.PlayClipAtPointPooled(_twoSeconds, Vector3.One));

        stage.Seconds(0.9);
        Assert.True(first.Object.ActiveSelf);
        stage.Seconds(0.2);
        Assert.False(first.Object.ActiveSelf);
        Assert.Same(first, template.PlayClipAtPointPooled(_twoSeconds, Vector3.Zero));
        Assert.Empty(stage.Warnings);
    }

    [Fact]
    public void A_one_shot_is_fitted_to_its_time_and_tells_when_it_is_over()
    {
        using var stage = new Stage();
        var source = new SceneObject().Add<AudioSource>();
        var shot = source.Object.Add<OneShotAudio>(audio => audio._audioSource = source);
        var ends = 0;
        // The two-second clip is fitted into half a second: no end at 0.4, exactly one by 0.7.
        shot.PlayAudio(_twoSeconds, time: 0.5f);
        Utils.AddOneShotListener(shot.OnAudioDone, () => ends++);
        stage.Seconds(0.4);
        Assert.Equal(0, ends);
        stage.Seconds(0.3);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_sound_of_its_own_lasts_as_long_as_its_clip()
    {
        using var stage = new Stage();
        // With 0 as fourth argument the sound goes on the shared holder, with 0.01 on an object of
        // its own. Half pitch stretches it to four seconds, and the holder outlives it.
        var flat = AudioSourceExtension.PlayClipAtPoint(_twoSeconds, Vector3.One, 1, 0, pitch: 0.5f);
        var placed = AudioSourceExtension.PlayClipAtPoint(_twoSeconds, Vector3.One, 1, 0.01f, pitch: 1);
        Assert.Equal(("TempAudioHolder", "Temp audio: Bang"), (flat.Object.Name, placed.Object.Name));

        stage.Seconds(2.1);
        Assert.True(flat.IsAlive());
        Assert.False(placed.IsAlive());
        stage.Seconds(2);
        Assert.False(flat.IsAlive());
        Assert.NotNull(Scenes.FindByName("TempAudioHolder"));
    }

    [Fact]
    public void The_earlier_master_volume_is_taken_over_once()
    {
        using var stage = new Stage();
        Preferences.SetFloat("pref_sound_main", 0.6f);
        new SceneObject().Add<AudioMixerManager>();
        Assert.Equal(0.6f, SettingsUtils.MasterVolume);
        // The value under the earlier key must not win again over a newer choice.
        SettingsUtils.MasterVolume = 0.3f;
        Assert.Equal(0.3f, SettingsUtils.MasterVolume);
    }

    /// <summary>
    /// The stored value is the slider's divided by the multiplier, except at the bottom: 2 of 100
    /// gives 0.02, but 1 of 100 gives 0.0001, which is -80 decibels. The floor keeps the logarithm
    /// finite.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0.0001f)]
    [InlineData(1, 0.01f, 0.01f)]
    [InlineData(100, 1, 0.0001f)]
    [InlineData(100, 2, 0.02f)]
    public void The_bottom_of_a_slider_is_silence(float multiplier, float value, float stored)
    {
        using var stage = new Stage();
        new SceneObject().Add<AudioMixerController>(page => page._sliderMultiplier = multiplier).UpdateEventVolume(value);
        Assert.Equal(stored, SettingsUtils.EventsVolume);
    }
}
