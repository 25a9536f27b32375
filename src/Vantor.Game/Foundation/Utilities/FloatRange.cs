namespace Vantor.Foundation;

/// <summary>An interval; the start need not be below the end.</summary>
public struct FloatRange(float start, float end)
{
    private float _start = start;
    private float _end = end;

    public float Start
    {
        readonly get => _start;
        set => _start = value;
    }

    public float End
    {
        readonly get => _end;
        set => _end = value;
    }

    public readonly float Length => MathF.Abs(_end - _start);
}
