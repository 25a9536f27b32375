/*
 * Runs the benchmarks whose names contain one of the arguments, or all without arguments, and
 * prints time and bytes per call. With "modes" first, it hands over to the mode table or the
 * partner table instead. The exit code is theirs, or 1 if no benchmark matches.
 */
using System.Globalization;
using Vantor.Bench;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// Has to be tested first, as the next pattern would take "--partner" for a word to look for.
if (args is ["modes", "--partner", .. var words]) return PartnerTableWriter.Write(words);
if (args is ["modes", .. var codes]) return ModeTable.Print(codes);

// Every set is constructed, even if none of its benchmarks is chosen; scenes are only built in
// Measure.
var benchmarks = typeof(BenchmarkSet).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(BenchmarkSet)))
    .OrderBy(type => type.Name)
    .SelectMany(type => ((BenchmarkSet)Activator.CreateInstance(type)!).All)
    .Where(benchmark => args.Length == 0 || args.Any(word => benchmark.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
    .ToArray();
if (benchmarks.Length == 0)
{
    Console.WriteLine($"No benchmark has {string.Join(" or ", args.Select(word => $"\"{word}\""))} in its name.");
    return 1;
}

var width = benchmarks.Max(benchmark => benchmark.Name.Length);
Console.WriteLine($"{"".PadRight(width)}  {"time",10}  {"bytes",8}");
foreach (var benchmark in benchmarks)
{
    var result = benchmark.Measure();
    // Bytes are rounded up, so even a rare allocation, say 0.01 bytes a call, shows as 1.
    Console.WriteLine($"{benchmark.Name.PadRight(width)}  {Format(result.Nanoseconds),10}  {Math.Ceiling(result.Bytes),8:0}");
}
return 0;

static string Format(double nanoseconds) => nanoseconds switch
{
    < 1e3 => $"{nanoseconds:0.0} ns",
    < 1e6 => $"{nanoseconds / 1e3:0.00} µs",
    _ => $"{nanoseconds / 1e6:0.00} ms",
};
