/*
 * Speaks to the backend over HTTP as one player and turns its answers into typed results. SignIn
 * logs in with Secret and keeps the ticket, which Send then attaches to each later request. Ask
 * builds on Send and throws unless the answer is good, whereas Send hands back whatever status
 * came, for tests that expect a refusal. Fighter uses the same object for its token and its
 * socket.
 */
using System.Text.Json;

namespace Vantor.Server.Tests;

/// <summary>A client of the backend, with a connection of its own.</summary>
internal sealed class RemotePlayer(ServerClient server) : IDisposable
{
    /// <summary>
    /// A handler for each player means a connection pool for each, so players in a test do not
    /// share connections.
    /// </summary>
    public RemotePlayer(ServerAddress address) : this(new ServerClient(address, handler: new SocketsHttpHandler()))
    {
    }

    public ServerClient Server => server;
    /// <summary>
    /// Random for each object but constant afterwards, so that signing in again with the same
    /// object sends the same secret.
    /// </summary>
    public string Secret { get; set; } = Guid.NewGuid().ToString("N");
    /// <summary>
    /// Can be set from outside, which lets a second client act for the same player at another node
    /// without a login.
    /// </summary>
    public string? Ticket { get; set; }
    public string PlayerId { get; private set; } = "";

    public BackendCall<LoginResult> Login => BackendCalls.DeviceLogin(new(PayloadParts.All, "SE"), Secret, "PC", "Linux");

    /// <summary>With a new account, unless the secret is given.</summary>
    public static async Task<RemotePlayer> SignIn(ServerAddress address, string? secret = null)
    {
        var player = new RemotePlayer(address);
        // Has to happen before SignIn, because Login reads the secret when the call is made.
        player.Secret = secret ?? player.Secret;
        await player.SignIn();
        return player;
    }

    public static BackendCall<FunctionResult> Purchase(GameMode mode, string version) =>
        BackendCalls.RunFunction(CloudFunctions.UnlockGameMode, JsonSerializer.Serialize(new { skill = mode.Skill, mode = mode.Mode, version }));

    public async Task SignIn()
    {
        var login = await Ask(Login);
        (Ticket, PlayerId) = (login.SessionTicket, login.PlayerId);
    }

    public async Task<ServiceResponse> Send(HttpMethod method, string path, HttpContent? content = null)
    {
        using var request = new HttpRequestMessage(method, path) { Content = content };
        // Before the first login there is no ticket, and the request goes out without the header.
        if (Ticket is not null) request.Headers.Add(ServiceRequest.TicketHeader, Ticket);
        // Gives up after the same 40 seconds as a Fighter that waits for a message.
        using var patience = new CancellationTokenSource(Fighter.Patience);
        using var response = await server.Http.SendAsync(request, patience.Token);
        return new ServiceResponse((int)response.StatusCode, await response.Content.ReadAsStringAsync());
    }

    public Task<ServiceResponse> Get(string path) => Send(HttpMethod.Get, path);

    public Task<ServiceResponse> Send<T>(BackendCall<T> call) => Send(HttpMethod.Post, call.Path, new FormUrlEncodedContent(call.Fields));

    /// <summary>
    /// A status other than 200 and a text that cannot be read as T both end in the exception, which
    /// carries the path and the answer.
    /// </summary>
    public async Task<T> Ask<T>(BackendCall<T> call) => await Send(call) is var response && response.Status == 200 && Wire.TryRead<T>(response.Text, out var answer)
        ? answer
        : throw new InvalidOperationException($"{call.Path}: {response}");

    public async Task<(int Rating, int Played)> Record()
    {
        var profile = (await Ask(BackendCalls.PlayerInfo(PayloadParts.Profile))).Profile!;
        // Single throws unless the profile has exactly one statistic, the rating. The number of
        // battles is read from JSON text that the profile carries in AvatarUrl.
        return (profile.Statistics.Single().Value, JsonElement.Parse(profile.AvatarUrl!).GetProperty("BattlesPlayed").GetInt32());
    }

    public void Dispose() => server.Dispose();
}
