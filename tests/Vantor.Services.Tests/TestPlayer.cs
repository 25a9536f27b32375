/*
 * Gives the tests a client that calls ServiceCore.Handle directly, without a network, and a base
 * class that prepares one signed-in player. Requests go through Send, which adds the ticket from
 * Login and the test clock's time. Ask builds on it for typed calls and fails the test on a
 * refusal, while Refusal, Post and Query let the test inspect one. Results travel separately as
 * encrypted documents, written by Post and read back by Query, Result and Score.
 */
using System.Text.Json;

namespace Vantor.Services.Tests;

/// <summary>A client that sends whatever the test wants.</summary>
public sealed class TestPlayer(TestServices services)
{
    public const string Spheres = "qp-flick-spheres-1";

    /// <summary>
    /// Null sends requests without a ticket, which is how tests act as someone who is not signed
    /// in.
    /// </summary>
    public LoginResult? Login { get; set; }
    /// <summary>
    /// Sent along with results and queries but independent of Login, so a test can claim another
    /// player's id.
    /// </summary>
    public string UserId { get; set; } = Guid.NewGuid().ToString();

    public Task<ServiceResponse> Send(string method, string path, IReadOnlyDictionary<string, string> fields) =>
        services.Core.Handle(new ServiceRequest(method, path, fields, Login?.SessionTicket, services.Now));

    public async Task<T> Ask<T>(BackendCall<T> call)
    {
        var response = await Send("POST", call.Path, call.Fields);
        // The response text becomes the failure message, so a refused call shows its reason.
        Assert.True(response.Status == 200, response.Text);
        Assert.True(Wire.TryRead<T>(response.Text, out var answer), response.Text);
        return answer;
    }

    /// <summary>Why the call is refused; none when it is not.</summary>
    public async Task<BackendErrorCode?> Refusal<T>(BackendCall<T> call) =>
        await Send("POST", call.Path, call.Fields) is { Status: >= 400 } response && Wire.TryRead<BackendError>(response.Text, out var error) ? error.Code : null;

    /// <summary>The change of gold as a text, or the function's other answer.</summary>
    public async Task<string> Run(string function, object? argument = null)
    {
        var result = (await Ask(BackendCalls.RunFunction(function, JsonSerializer.Serialize(argument ?? new object())))).ToString();
        // An answer that is no GoldBalance is returned as it is, such as "False" for a refused
        // reward.
        return Wire.TryRead<GoldBalance>(result, out var balance) ? FormattableString.Invariant($"{balance.BalanceChange}") : result;
    }

    public Task<string> Unlock(string skill, string mode, string version) => Run(CloudFunctions.UnlockGameMode, new { skill, mode, version });

    public Task<string> Claim(string id, string rewardType) => Run(CloudFunctions.ApplyAdReward, new { id, rewardType });

    public async Task<int> Gold() => (await Ask(BackendCalls.PlayerInfo(PayloadParts.Currency))).Currency![DataKeys.Gold];

    /// <summary>
    /// Null when the answer lacks the key.
    /// </summary>
    public async Task<string?> Data(string key) => (await Ask(BackendCalls.ReadOnlyData(key))).GetValueOrDefault(key)?.Value;

    public async Task<List<string>> Unlocked()
    {
        Assert.True(Wire.TryRead<List<GameMode>>(await Data(DataKeys.UnlockedModes), out var modes));
        return [.. from mode in modes from version in mode.Versions where version.Unlocked select $"{mode.GetKey()} {version.Name}"];
    }

    /// <summary>
    /// Trades a fresh token for the player it stands for, as a realtime login would. A refused
    /// token would come out as null here.
    /// </summary>
    public async Task<BattlePlayer> EnterBattle() => (await services.Core.CheckRealtimeToken(await Ask(BackendCalls.RealtimeToken()), services.Now))!;

    /// <summary>Posts a verification, or with statistics a result; answers with the status.</summary>
    public async Task<int> Post(string playId, string code, string? statistics = null)
    {
        // Statistics that begin with a bracket are an assessment's list of levels, and those are
        // sent without user data. A verification has null statistics, does not match the pattern
        // and so keeps its user data.
        var user = statistics is ['[', ..] ? "" : $$""" "userData":{"uuid":"{{UserId}}","target":"and"}, """;
        // The statistics go in as raw text, not serialized, so tests can send duplicate keys or
        // numbers written as strings.
        var document = $$"""
            {"playData":{ {{user}} "statistics":{{statistics ?? "null"}} },"playParams":{"levelInfo":{"game_mode":"{{code}}"},"gameInfo":{"playID":"{{playId}}"} } }
            """;
        return (await Send("POST", statistics is null ? ServicePaths.Verify : ServicePaths.Scores, Encrypted(document))).Status;
    }

    /// <summary>
    /// A new id for each play keeps it from being taken for a repeat. The verification must come
    /// first, since a result without one is neither ranked nor paid.
    /// </summary>
    public async Task Play(int score, string code = Spheres)
    {
        var id = Guid.NewGuid().ToString();
        Assert.Equal(200, await Post(id, code));
        Assert.Equal(200, await Post(id, code, JsonSerializer.Serialize(new { score })));
    }

    public Task<ServiceResponse> Query(string which, string code = Spheres) =>
        Send("GET", ServicePaths.Scores, new Dictionary<string, string> { ["last_or_best"] = which, ["game-mode-id"] = code, ["uuid"] = UserId });

    public async Task<JsonElement> Result(string which, string code = Spheres) => JsonElement.Parse((await Query(which, code)).Text).GetProperty("data");

    public async Task<(int Score, int Percentile)> Score(string which, string code = Spheres)
    {
        var data = await Result(which, code);
        return (data.GetProperty("user").GetProperty("score").GetInt32(), data.GetProperty("percentile").GetInt32());
    }

    /// <summary>
    /// Uses the same passphrase and vector that TestServices gives to the core; with others the
    /// core could not read the document.
    /// </summary>
    public static Dictionary<string, string> Encrypted(string document) =>
        new() { ["Value"] = CryptographyUtility.EncryptStringAES(document, TestServices.PassPhrase, TestServices.Vector) };
}

/// <summary>Tests that begin with the services and one player who is signed in.</summary>
public abstract class SignedInTests : IAsyncLifetime
{
    /// <summary>
    /// Set by InitializeAsync, which xUnit runs before each test, so a derived class cannot use
    /// these two in its constructor.
    /// </summary>
    protected TestServices Services { get; private set; } = null!;
    protected TestPlayer Player { get; private set; } = null!;

    public async Task InitializeAsync()
    {
        // The services must be open before anyone can sign in to them.
        Services = await TestServices.Open();
        Player = await Services.SignIn();
    }

    public async Task DisposeAsync() => await Services.DisposeAsync();
}
