using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// A short sound, put together from tones, struck things and puffs of noise. Times are in seconds; a decay is the time in
/// which a layer falls to a third.
/// </summary>
internal sealed class SoundSketch(float seconds)
{
    private const float Fade = 0.004f;
    private const float HighestPeak = 0.89f;   // -1 dB

    // How the overtones of struck things lie above the lowest one.
    private static readonly float[] _wood = [1, 2.57f, 4.2f];
    private static readonly float[] _glass = [1, 2.76f, 5.4f];
    private static readonly float[] _metal = [1, 1.48f, 2.09f, 3.44f];

    private readonly float[] _samples = new float[(int)(seconds * AudioClip.Rate)];
    private readonly Random _noise = new(7);   // the same sound every time

    /// <summary>A plain tone; with another height to end at, it slides there.</summary>
    public SoundSketch Tone(float hertz, float decay, float level = 1, float at = 0, float? to = null, float slide = 0.02f, float attack = 0.0005f)
    {
        var phase = 0f;
        var end = to ?? hertz;
        var way = hertz - end;
        var slides = Fall(slide);
        var shape = new Shape(attack, decay);
        foreach (ref var sample in From(at))
        {
            sample += level * shape.Next() * MathF.Sin(phase);
            phase += MathF.Tau * (end + way) / AudioClip.Rate;
            way *= slides;
        }
        return this;
    }

    /// <summary>A steady tone that swells and fades a few times; whole counts of both make the end lead into the beginning.</summary>
    public SoundSketch Hum(float hertz, float level, int swells = 0, float depth = 0)
    {
        var waves = MathF.Round(hertz * seconds);
        for (var i = 0; i < _samples.Length; i++)
        {
            var turn = MathF.Tau * i / _samples.Length;
            _samples[i] += level * (1 - depth * (0.5f + 0.5f * MathF.Cos(turn * swells))) * MathF.Sin(turn * waves);
        }
        return this;
    }

    public SoundSketch Wood(float hertz, float decay, float level = 1, float at = 0) => Struck(_wood, hertz, decay, level, at);

    public SoundSketch Glass(float hertz, float decay, float level = 1, float at = 0) => Struck(_glass, hertz, decay, level, at);

    public SoundSketch Metal(float hertz, float decay, float level = 1, float at = 0) => Struck(_metal, hertz, decay, level, at);

    /// <summary>A puff of noise between two heights.</summary>
    public SoundSketch Noise(float low, float high, float decay, float level = 1, float at = 0, float attack = 0.0005f)
    {
        var (lowPass, highPass) = (Filter.LowPass(high), Filter.HighPass(low));
        // A narrow band lets less noise through, which this makes up for.
        var gain = level * MathF.Sqrt(AudioClip.Rate / 2f / (high - low)) * 0.7f;
        var shape = new Shape(attack, decay);
        foreach (ref var sample in From(at))
            sample += gain * shape.Next() * highPass.Next(lowPass.Next(_noise.NextSingle() * 2 - 1));
        return this;
    }

    /// <summary>Presses the peaks together, which makes a sound dense and its attack soft.</summary>
    public SoundSketch Press(float amount)
    {
        foreach (ref var sample in _samples.AsSpan()) sample = MathF.Tanh(sample * amount);
        return this;
    }

    /// <summary>Takes away what is higher.</summary>
    public SoundSketch Soften(float hertz)
    {
        var filter = Filter.LowPass(hertz);
        foreach (ref var sample in _samples.AsSpan()) sample = filter.Next(sample);
        return this;
    }

    /// <summary>The finished clip, as loud as asked for (see <see cref="Loudness"/>), silent at both ends.</summary>
    public AudioClip Clip(string name, float loudness)
    {
        var fade = (int)(Fade * AudioClip.Rate);
        for (var i = 0; i < fade; i++) _samples[^(i + 1)] *= (float)i / fade;
        return Loop(name, loudness);
    }

    /// <summary>The finished clip without a fade at its end, for sounds whose end leads into their beginning.</summary>
    public AudioClip Loop(string name, float loudness)
    {
        var gain = MathF.Pow(10, (loudness - Loudness.Of(_samples)) / 20);
        var peak = 0f;
        foreach (var sample in _samples) peak = MathF.Max(peak, MathF.Abs(sample));
        gain = MathF.Min(gain, HighestPeak / peak);
        foreach (ref var sample in _samples.AsSpan()) sample *= gain;
        return new AudioClip(name, _samples);
    }

    /// <summary>By how much something shrinks from sample to sample that falls to a third in this time.</summary>
    private static float Fall(float time) => MathF.Exp(-1 / (time * AudioClip.Rate));

    private Span<float> From(float time) => _samples.AsSpan((int)(time * AudioClip.Rate));

    private SoundSketch Struck(float[] overtones, float hertz, float decay, float level, float at)
    {
        for (var i = 0; i < overtones.Length; i++)
            Tone(hertz * overtones[i], decay / overtones[i], level / (i + 1), at);
        return this;
    }

    /// <summary>Rises from 0 and dies away.</summary>
    private struct Shape(float attack, float decay)
    {
        private readonly float _rises = Fall(attack), _falls = Fall(decay);
        private float _missing = 1, _left = 1;

        public float Next()
        {
            var level = (1 - _missing) * _left;
            _missing *= _rises;
            _left *= _falls;
            return level;
        }
    }
}
