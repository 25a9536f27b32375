/*
 * Runs the loads named on the command line, one after another, against the server program given as
 * the first argument. The exit code is 0 if every figure was met, 1 if one was missed or a load
 * broke off, and 2 for a word it doesn't know.
 */
using System.Globalization;
using Vantor.Server.Bench;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
var loads = new Dictionary<string, Func<Task>>
{
    ["start"] = RequestLoads.Start,
    ["requests"] = RequestLoads.AccountsAndPurchases,
    ["battles"] = BattleLoads.OnOneNode,
    ["idle"] = BattleLoads.Idle,
    ["boards"] = BoardLoads.WithAMillion,
    ["cluster"] = BattleLoads.OnTwoNodes,
    ["death"] = BattleLoads.Death,
};
if (args is not [var program, .. var words] || !words.All(loads.ContainsKey))
{
    Console.Error.WriteLine($"bench/server knows: {string.Join(", ", loads.Keys)}.");
    return 2;
}

// Set before the first load, since the loads start their servers without naming a program.
ServerProcess.Program = program;
foreach (var word in words)
{
    // A broken connection or a time-out counts as a miss and lets the next load run; other errors
    // end the program.
    try
    {
        await loads[word]();
    }
    catch (Exception error) when (Sockets.IsBroken(error) || error is TimeoutException or HttpRequestException)
    {
        Results.Fail($"{word} broke off: {error.Message}");
    }
}
return Results.HaveMissed ? 1 : 0;
