/*
 * Produces a repeatable stream of numbers from four words of state. Reseed fills them from one
 * seed through Spread, and each call to Next advances them. All other draws are built on Next, so
 * the kind and order of calls decide what follows; saving and restoring State resumes the stream
 * at the same point.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Random numbers that a seed repeats (xoshiro128**).</summary>
public sealed class RandomGenerator
{
    private uint _a, _b, _c, _d;

    public RandomGenerator(uint seed) => Reseed(seed);

    public uint Seed { get; private set; }

    public RandomState State
    {
        get => new(_a, _b, _c, _d);
        // Seed keeps its old value here, so it need not describe the restored stream.
        set
        {
            (_a, _b, _c, _d) = (value.A, value.B, value.C, value.D);
            // All zeros would give zeros for ever.
            if ((_a | _b | _c | _d) == 0) _a = 1;
        }
    }

    /// <summary>0 to 1, both ends included.</summary>
    public float Value => (Next() >> 8) / 16777215f;

    public void Reseed(uint seed)
    {
        Seed = seed;
        var mix = (ulong)seed;
        _a = Spread(ref mix);
        _b = Spread(ref mix);
        _c = Spread(ref mix);
        _d = Spread(ref mix);
    }

    public uint Next()
    {
        var result = BitOperations.RotateLeft(_b * 5, 7) * 9;
        // Taken before _b changes below; the order of these steps defines the sequence.
        var shifted = _b << 9;
        _c ^= _a;
        _d ^= _b;
        _b ^= _c;
        _a ^= _d;
        _c ^= shifted;
        _d = BitOperations.RotateLeft(_d, 11);
        return result;
    }

    /// <summary>Both ends included.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>The upper end excluded; equal ends give that value.</summary>
    public int Range(int from, int below)
    {
        if (below == from) return from;
        // Swapped ends still exclude the second argument: Range(5, 2) becomes 3 to below 6, giving
        // 3, 4 or 5.
        if (below < from) (from, below) = (below + 1, from + 1);
        // The upper half of the 64-bit product scales the draw to the span without a remainder:
        // half of the full range times 10 gives 5.
        return from + (int)((ulong)Next() * (uint)(below - from) >> 32);
    }

    public Vector2 InsideUnitCircle()
    {
        var angle = Value * MathF.Tau;
        // The root spreads points evenly by area; a plain distance would crowd them at the centre.
        var distance = MathF.Sqrt(Value);
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance;
    }

    public Vector3 OnUnitSphere()
    {
        // Equal bands of height have equal area on a sphere, so an even height gives an even
        // spread.
        var height = Range(-1f, 1f);
        var angle = Value * MathF.Tau;
        var radius = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        return new Vector3(radius * MathF.Cos(angle), height, radius * MathF.Sin(angle));
    }

    /// <summary>
    /// Volume grows with the cube of the radius, hence the cube root.
    /// </summary>
    public Vector3 InsideUnitSphere() => OnUnitSphere() * MathF.Cbrt(Value);

    private static uint Spread(ref ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        var z = state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return (uint)((z ^ (z >> 31)) >> 32);
    }
}
