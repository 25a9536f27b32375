using System.Diagnostics;
using System.Runtime;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>What one call costs.</summary>
internal readonly record struct Cost(double Nanoseconds, double Bytes);

/// <param name="Prepare">Sets the scene in a new run with the options, and answers with the call to measure.</param>
internal sealed record Benchmark(string Name, RunOptions Options, Func<Run, Action> Prepare)
{
    private const int Rounds = 201;
    private const double SecondsPerRound = 0.001, SecondsOfCalm = 0.5, LongestWarmUp = 10;

    /// <summary>The median of many short rounds: most of them fit between two interruptions, even on a busy machine.</summary>
    public Cost Measure()
    {
        using var run = new Run(Options);
        var call = Prepare(run);
        WarmUp(call);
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

    /// <summary>
    /// The compiler improves what runs often, in the background and by way of code that counts and is slower still. It is done
    /// when only what happens rarely is left to it.
    /// </summary>
    private static void WarmUp(Action call)
    {
        const int Stragglers = 10;
        var watch = Stopwatch.StartNew();
        long compiled;
        do
        {
            compiled = JitInfo.GetCompiledMethodCount();
            for (var until = watch.Elapsed.TotalSeconds + SecondsOfCalm; watch.Elapsed.TotalSeconds < until;)
                Time(call, 20);
        }
        while (JitInfo.GetCompiledMethodCount() - compiled > Stragglers && watch.Elapsed.TotalSeconds < LongestWarmUp);
    }

    private static double Time(Action call, int calls)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++)
            call();
        return (double)(Stopwatch.GetTimestamp() - start) / Stopwatch.Frequency;
    }
}
