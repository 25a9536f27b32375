using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>A static value that every run has for itself, made when it is first asked for.</summary>
public class PerRun<T>
{
    private readonly int _slot = RunSlots.Take();
    private readonly Func<T> _make;

    public PerRun(Func<T> make) => _make = make;

    public T Value
    {
        get => Find().Value;
        set => Find().Value = value;
    }

    /// <summary>The value in place, for counters and structs.</summary>
    public ref T Reference => ref Find().Value;

    private StrongBox Find()
    {
        ref var slot = ref Run.Current.Slot(_slot);
        if (slot is not null) return Unsafe.As<StrongBox>(slot);
        var made = new StrongBox { Value = _make() };
        // Making the value may have made the table grow, so the slot is looked up again.
        Run.Current.Slot(_slot) = made;
        return made;
    }

    private sealed class StrongBox
    {
        public T Value = default!;
    }
}

/// <summary>A template, material, preset or other shared thing: built on first use, once for each run.</summary>
public sealed class Asset<T>(Func<T> make) : PerRun<T>(make)
{
    public static implicit operator T(Asset<T> asset) => asset.Value;
}

/// <summary>Marks classes that copies of an object go on sharing.</summary>
public interface IAsset;

internal static class RunSlots
{
    private static int _taken = -1;

    public static int Take() => Interlocked.Increment(ref _taken);
}
