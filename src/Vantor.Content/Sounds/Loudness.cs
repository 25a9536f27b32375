using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// How loud a short sound seems: its energy within a tenth of a second, high tones counting more and low ones less, in
/// decibels below a full square wave.
/// </summary>
internal static class Loudness
{
    private const int Window = AudioClip.Rate / 10;

    public static float Of(ReadOnlySpan<float> samples)
    {
        // The two filters of the usual broadcast measure, for 48,000 samples a second.
        var head = new Filter(1.5351249f, -2.6916962f, 1.1983928f, -1.6906593f, 0.73248077f);
        var low = new Filter(1, -2, 1, -1.9900475f, 0.99007225f);
        var energy = new float[samples.Length + 1];
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = low.Next(head.Next(samples[i]));
            energy[i + 1] = energy[i] + heard * heard;
        }
        var most = 0f;
        for (var end = 1; end <= samples.Length; end++) most = MathF.Max(most, energy[end] - energy[Math.Max(0, end - Window)]);
        return 10 * MathF.Log10(most / Window + 1e-12f);
    }
}
