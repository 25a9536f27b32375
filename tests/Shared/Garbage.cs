namespace Vantor.Tests;

/// <summary>Measures what steady work leaves to the collector.</summary>
internal static class Garbage
{
    /// <summary>
    /// The bytes of the best of some rounds: code that is compiled anew while it runs leaves a little now and then, what the
    /// game makes itself shows in every round.
    /// </summary>
    public static long Of(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 5 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
