/*
 * Checks the sound mix by pulling samples straight out of Voices, with no device. The constructor
 * places a listener, the tests play sources with known clips, and Mix returns the samples that a
 * device would have asked for. Frames of the run and calls of Mix go separately: a frame passes on
 * places and time, Mix only renders. Clips of a constant level make each factor readable from the
 * output.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// Dividing a mixed sample by this gives the factor that was applied.
    /// </summary>
    private const float Level = 0.25f;

    private readonly TestRun _run = new();
    private readonly AudioMixer _mixer = new();

    public AudioTests()
    {
        _run.Run.Audio.Voices = new Voices();
        var ears = new SceneObject("Camera") { Tag = "MainCamera" };
        ears.Add<Camera>();
        ears.Transform.Position = new Vector3(0, 0, 5);
        ears.Transform.Forward = Vector3.UnitX;   // so that the listener's right is toward -z
        // One frame lets the audio take up where the listener is before anything plays.
        _run.Frame();
    }

    public void Dispose() => _run.Dispose();

    /// <summary>A steady sound shows in the mix as the factor it was multiplied with.</summary>
    private static AudioClip Steady(float seconds = 1) => new("Steady", Enumerable.Repeat(Level, (int)(seconds * AudioClip.Rate)).ToArray());

    private static AudioSource NewSource(AudioClip clip) => new SceneObject("Source").Add<AudioSource>(source => source.Clip = clip);

    /// <summary>
    /// Left and right take turns in the output, so there are two floats per frame: [^2] is the last
    /// on the left, [^1] the last on the right.
    /// </summary>
    private float[] Mix(int frames = 512)
    {
        var output = new float[frames * 2];
        _run.Run.Audio.Voices!.Mix(output);
        return output;
    }

    /// <summary>
    /// Beyond the near distance of 2 loudness falls as 2 / distance, so 8 gives 0.25, and it stops
    /// falling at 20. Half blended, that is 0.5 * 1 + 0.5 * 0.25 = 0.625. Sideways the squares of
    /// both ears add up to twice the squared loudness: at 4 the loudness is 0.5, and 0.194² +
    /// 0.680² is about 0.5. -6.0206 decibels halve the sound, and -80 is full silence.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 0, 0, 1, 1)]             // flat: the place does not count
    [InlineData(0, 0.5, -6.0206, 0, 0, 0.25, 0.25)]
    [InlineData(0, 1, -80, 0, 0, 0, 0)]
    [InlineData(0, 1, -79, 0, 0, 0.0001, 0.0001)]
    [InlineData(1, 1, 0, 8, 0, 0.25, 0.25)]       // ahead, four times the near distance away
    [InlineData(1, 1, 0, 0, -4, 0.194, 0.680)]    // to the right
    [InlineData(1, 1, 0, 0, 4, 0.680, 0.194)]
    [InlineData(1, 1, 0, 0, -100, 0.0387, 0.136)] // no quieter than at the far distance
    [InlineData(1, 1, 0, 0, 0, 1, 1)]             // inside the head
    [InlineData(0.5, 1, 0, 8, 0, 0.625, 0.625)]
    public void Loudness_follows_volume_group_and_place(
        float blend, float volume, float decibels, float ahead, float left, float expectedLeft, float expectedRight)
    {
        var source = NewSource(Steady());
        source.Transform.Position = new Vector3(ahead, 0, 5 + left);
        source.Volume = volume;
        source.SpatialBlend = blend;
        source.MinDistance = 2;
        source.MaxDistance = 20;
        source.Group = _mixer.Add("Hits", "hit level");
        // The level is found although its name was given in other capitals.
        Assert.True(_mixer.SetLevel("Hit Level", decibels));
        source.Play();
        // Changes are faded in to avoid clicks, so only the last samples of the block show the
        // settled factor.
        var output = Mix();
        Assert.Equal(expectedLeft, output[^2] / Level, 0.002f);
        Assert.Equal(expectedRight, output[^1] / Level, 0.002f);
    }

    [Theory]
    [InlineData(1, 480)]
    [InlineData(2, 960)]
    [InlineData(0.75, 360)]
    public void Pitch_changes_height_and_length(float pitch, int hertz)
    {
        var source = NewSource(new AudioClip("Sine", Enumerable.Range(0, AudioClip.Rate / 2).Select(i => MathF.Sin(i * 480 * MathF.Tau / AudioClip.Rate)).ToArray()));
        source.Pitch = pitch;
        source.Play();
        var output = Mix(AudioClip.Rate);
        var length = AudioClip.Rate / 2 / pitch;
        // Counts where the left side rises through zero. Half a second at 480 Hz holds 240 waves,
        // and it still does at another pitch, packed into a shorter or longer time.
        var waves = Enumerable.Range(1, (int)length - 1).Count(i => output[(i - 1) * 2] < 0 && output[i * 2] >= 0);
        Assert.Equal(hertz * length / AudioClip.Rate, waves, 1.5f);
        // Two frames of margin, then the clip must be over: with the count above, this pins its
        // length.
        Assert.All(output[((int)length * 2 + 4)..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void Nothing_clicks_when_sounds_move_stop_pause_and_go_on()
    {
        var source = NewSource(Steady(10));
        source.SpatialBlend = 1;
        source.Play();
        var heard = new List<float>();
        for (var i = 0; i < 60; i++)
        {
            // The source jumps between distances of 1 and 7, so the loudness has to change in
            // nearly each frame.
            source.Transform.Position = new Vector3(1 + i % 7, 0, 5);
            if (i == 20) source.Pause();
            if (i == 40) source.Resume();
            if (i == 50) source.Stop();
            _run.Frame();
            heard.AddRange(Mix(800).Where((_, index) => index % 2 == 0));
        }
        // Frame 30 lies in the pause, frame 45 after the resume, and the last sample after the
        // stop.
        Assert.Equal(0, heard[30 * 800]);
        Assert.NotEqual(0, heard[45 * 800]);
        Assert.Equal(0, heard[^1]);
        // A hard cut of this clip could jump by up to 0.25 from one sample to the next.
        Assert.True(heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max() < 0.002f);
    }

    [Fact]
    public void The_loudest_sounds_are_heard_and_the_sum_stays_in_range()
    {
        for (var i = 0; i < 100; i++) NewSource(Steady()).PlayOneShot(Steady(), 0.01f);
        var quiet = Mix()[^1];
        NewSource(Steady()).PlayOneShot(Steady(), 0.001f);
        // The newcomer is the quietest of 101, so it gets no voice and the sum stays as it was.
        Assert.Equal(quiet, Mix()[^1], 1e-6f);
        // Ten of these add up to 2.5, far above the range, so the sum has to be held below 1. The
        // first Mix lets it settle.
        for (var i = 0; i < 10; i++) NewSource(Steady()).PlayOneShot(Steady());
        Mix();
        Assert.InRange(Mix()[^1], 0.9f, 1);
    }

    [Fact]
    public void A_source_without_a_group_goes_by_the_volume_of_everything()
    {
        _run.Run.Audio.Master = _mixer.Master;
        // -20 decibels are a factor of 0.1.
        _mixer.Master.Level = -20;
        NewSource(Steady()).Play();
        Assert.Equal(0.1f, Mix()[^1] / Level, 0.002f);
    }

    [Fact]
    public void What_plays_is_heard_from_where_it_is_when_a_device_comes()
    {
        _run.Run.Audio.Voices = null;
        // The clip climbs to 0.5 in one second, so its value tells the place: after 30 frames,
        // half a second, it has reached 0.25. The short steady sound is over by then and must add
        // nothing.
        var source = NewSource(new AudioClip("Rising", Enumerable.Range(0, AudioClip.Rate).Select(i => (float)i / AudioClip.Rate / 2).ToArray()));
        source.Play();
        NewSource(Steady(0.2f)).Play();
        _run.Frames(30);
        _run.Run.Audio.Voices = new Voices();
        Assert.Equal(0.25f, Mix()[^1], 0.01f);
    }

    [Fact]
    public void Sounds_pass_with_the_runs_clock_also_when_paused_and_unheard()
    {
        _run.Run.Audio.Voices = null;
        Time.Scale = 0;
        var source = NewSource(Steady(0.5f));
        // Half a second at double pitch lasts 15 frames, so the sound still plays after 14 and has
        // ended after 16.
        source.Pitch = 2;
        source.Play();
        _run.Frames(14);
        Assert.True(source.IsPlaying);
        _run.Frames(2);
        Assert.False(source.IsPlaying);
        source.Loop = true;
        source.Play();
        _run.Frames(100);
        Assert.True(source.IsPlaying);
        source.Object.SetActive(false);
        Assert.Equal((false, 0), (source.IsPlaying, _run.Run.Audio.PlayingCount));
    }
}
