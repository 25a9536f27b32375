using System.Diagnostics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>
/// Benchmarks that belong together. A class derived from this is found by itself; its constructor adds them:
/// <c>Add("ray", run => { …set the scene…; return () => …the call to measure…; });</c>
/// </summary>
internal abstract class BenchmarkSet
{
    public List<Benchmark> All { get; } = [];

    /// <summary>Every benchmark gets a run of its own, whose frames last 1/50 s: one fixed step each.</summary>
    protected void Add(string name, Func<Run, Action> prepare) => All.Add(new Benchmark(name, prepare));
}

/// <summary>What one call costs.</summary>
internal readonly record struct Cost(double Nanoseconds, double Bytes);

internal sealed record Benchmark(string Name, Func<Run, Action> Prepare)
{
    private const int Rounds = 201;
    private const double SecondsPerRound = 0.001;

    /// <summary>The median of many short rounds: most of them fit between two interruptions, even on a busy machine.</summary>
    public Cost Measure()
    {
        using var run = new Run(new RunOptions { Seed = 1, FixedFrameTime = 1 / 50f });
        var call = Prepare(run);

        // The compiler improves what runs often, in the background; then the length of a round is settled.
        var watch = Stopwatch.StartNew();
        while (watch.Elapsed.TotalSeconds < 0.5)
            Time(call, 20);
        var calls = 1;
        while (Time(call, calls) < SecondsPerRound)
            calls *= 2;

        var times = new double[Rounds];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var round = 0; round < Rounds; round++)
            times[round] = Time(call, calls);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        return new Cost(times[Rounds / 2] / calls * 1e9, (double)bytes / calls / Rounds);
    }

    private static double Time(Action call, int calls)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++)
            call();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
