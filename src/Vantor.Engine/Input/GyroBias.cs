using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Every gyroscope reports a little turning while it lies still, and the view would drift with it. This learns that
/// amount whenever the pad rests, which it knows by samples steadier than any hand, and takes it away.
/// </summary>
internal sealed class GyroBias
{
    private const float RestSeconds = 0.5f;
    private const float RestSpread = 0.02f;

    /// <summary>More than this is no fault of the sensor but somebody turning evenly.</summary>
    private const float LargestBias = 0.15f;

    private Vector3 _bias;
    private Vector3 _lowest = new(float.MaxValue);
    private Vector3 _highest = new(float.MinValue);
    private Vector3 _sum;
    private int _count;
    private float _seconds;

    public Vector3 Remove(Vector3 rate, float seconds)
    {
        _lowest = Vector3.Min(_lowest, rate);
        _highest = Vector3.Max(_highest, rate);
        _sum += rate;
        _count++;
        _seconds += seconds;
        var isSteady = (_highest - _lowest).Length() < RestSpread && _highest.Length() < LargestBias;
        if (isSteady && _seconds >= RestSeconds) _bias = _sum / _count;
        if (!isSteady || _seconds >= RestSeconds) Restart();
        return rate - _bias;
    }

    private void Restart()
    {
        _lowest = new(float.MaxValue);
        _highest = new(float.MinValue);
        _sum = default;
        _count = 0;
        _seconds = 0;
    }
}
