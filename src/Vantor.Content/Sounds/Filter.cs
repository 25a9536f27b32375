/*
 * Turns samples into filtered ones by five fixed coefficients and two remembered values, with Pass
 * working out the coefficients for LowPass and HighPass.
 */
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A second-order filter, sample by sample.</summary>
internal struct Filter(float b0, float b1, float b2, float a1, float a2)
{
    /// <summary>
    /// Carried from sample to sample, so every sound needs a Filter of its own, fed in order. A
    /// copy of the struct goes on separately.
    /// </summary>
    private float _first, _second;

    public static Filter LowPass(float hertz) => Pass(hertz, isHigh: false);

    public static Filter HighPass(float hertz) => Pass(hertz, isHigh: true);

    public float Next(float sample)
    {
        var result = b0 * sample + _first;
        _first = b1 * sample - a1 * result + _second;
        _second = b2 * sample - a2 * result;
        return result;
    }

    private static Filter Pass(float hertz, bool isHigh)
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * hertz / AudioClip.Rate);
        var width = sine / MathF.Sqrt(2);   // no bump at the edge
        // Low pass lets a constant level through unchanged; high pass brings it to 0, as edge / 2
        // - edge + edge / 2 cancels out.
        var edge = (isHigh ? 1 + cosine : 1 - cosine) / (1 + width);
        return new Filter(edge / 2, isHigh ? -edge : edge, edge / 2, -2 * cosine / (1 + width), (1 - width) / (1 + width));
    }
}
