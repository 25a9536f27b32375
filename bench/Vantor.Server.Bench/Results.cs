/*
 * Every figure ends in Print, which writes one line and remembers whether any goal was missed.
 * Program turns that memory into the exit code.
 */
namespace Vantor.Server.Bench;

/// <summary>Prints each figure beside what is wanted of it, and how busy the machine was.</summary>
internal static class Results
{
    public static bool HaveMissed { get; private set; }

    public static void AtMost(string what, double value, double wanted, string unit) => Print(what, value, unit, $"at most {wanted}", value <= wanted);

    public static void AtLeast(string what, double value, double wanted, string unit) => Print(what, value, unit, $"at least {wanted}", value >= wanted);

    public static void Note(string what, double value, string unit) => Print(what, value, unit, "", isMet: true);

    public static void Fail(string what) => Print(what, double.NaN, "", "", isMet: false);

    /// <summary>
    /// Takes an element of the sorted list without interpolating: of 5 values the median is index
    /// 2, and of 2000 the 0.99 share is index 1979. No values give NaN, which fails both
    /// comparisons, so a goal without measurements is missed.
    /// </summary>
    public static double Percentile(this IEnumerable<double> values, double share) =>
        values.Order().ToList() is var sorted && sorted.Count > 0 ? sorted[(int)(share * (sorted.Count - 1))] : double.NaN;

    private static void Print(string what, double value, string unit, string wanted, bool isMet)
    {
        // Once set it stays set, so a later success doesn't hide a miss.
        HaveMissed |= !isMet;
        var load = File.Exists("/proc/loadavg") ? $"load {File.ReadAllText("/proc/loadavg").Split(' ')[0]}" : "";
        Console.WriteLine($"{what,-62}{value.ToString(value < 100 ? "0.##" : "0", null),8} {unit,-4}{wanted,-16}{(isMet ? "" : "MISSED"),-8}{load}");
    }
}
