/*
 * Sends thousands of randomly damaged requests and realtime messages to a real server and checks
 * that it neither fails nor changes its data nor logs a secret. Sound requests are built first,
 * then MutateRequest damages them and Exchange sends each over a raw TLS connection and returns
 * the status. After that, eight signed-in talkers do the same with messages over sockets. Dump
 * reads the whole database before and after, so everything that rightly writes, such as signing
 * in, has to come before the first dump. The random numbers are seeded by position, so the order
 * in which parallel work runs does not alter the choices.
 */
using System.Collections.Concurrent;
using System.Net.Security;
using System.Net.Sockets;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using static Vantor.Services.ClientMessage;

namespace Vantor.Server.Tests;

public sealed class MutationTests : ServerTest
{
    private static readonly string[] _insertions = ["%00", "%ff%fe", "%ED%A0%80", "%", "&", "=", "\0", "\r\n", "\"", "'--", "{", "[[[[", "-1", "1e999", "../", "\u00ff"];

    /// <summary>None of the sound requests would change anything: the player has no gold, no gift due and nothing to post.</summary>
    [Fact]
    public async Task Mutated_requests_and_messages_bring_no_failure_no_change_and_no_secret_into_the_log()
    {
        ServerProcess.Prepare(Folder, title: """{"StartingGold":0,"Exceptions":{}}""");
        var server = await Start();
        using var player = await RemotePlayer.SignIn(server.Address);
        await player.Ask(BackendCalls.AddPassword("name", "a@b", "open sesame"));
        // Tokens are fetched here, before the dump, because signing in adds accounts.
        var talkers = new List<(RemotePlayer Player, string Token)>();
        for (var i = 0; i < 8; i++)
        {
            var talker = await RemotePlayer.SignIn(server.Address);
            talkers.Add((talker, await talker.Ask(BackendCalls.RealtimeToken())));
        }
        var before = await Dump();

        // With CreatesAccount off, a login whose secret or address is unknown, or becomes so by
        // mutation, adds no account.
        var stranger = new LoginOptions(PayloadParts.All, "SE", CreatesAccount: false);
        var post = new BackendCall<bool>(ServicePaths.Scores, ("Value", Convert.ToBase64String(new byte[64])));
        byte[][] requests =
        [
            Post(BackendCalls.DeviceLogin(stranger, new string('s', 40), "PC", "Linux")), Post(BackendCalls.EmailLogin(stranger, "c@d", "open sesame")),
            Post(RemotePlayer.Purchase(new GameMode { Skill = "flick", Mode = "wall" }, "Easy")), Post(BackendCalls.RunFunction(CloudFunctions.AddGold, """{"Value":5}""")),
            Post(BackendCalls.RunFunction(CloudFunctions.ApplyAdReward, """{"id":"battleWon","rewardType":"both"}""")), Post(BackendCalls.PlayerInfo(PayloadParts.All)),
            Post(BackendCalls.LeaderboardAroundPlayer(DataKeys.Rating, 20)), Post(BackendCalls.ReadOnlyData(DataKeys.Weapons)), Post(post),
            Request($"GET {ServicePaths.Scores}?last_or_best=best&game-mode-id=qp-flick-spheres-1&uuid=somebody", ""), Request($"GET {ServicePaths.Version}?client=1.2", ""),
            Request($"GET {ServicePaths.Realtime}", "", "Connection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n"),
        ];
        var statuses = new ConcurrentBag<string>();
        // Both the request and the seed follow from i: number 17 is request 5 of the 12, changed
        // by seed 17. Each request gets 250 variants.
        await Parallel.ForAsync(0, 3000, new ParallelOptions { MaxDegreeOfParallelism = 24 }, async (i, _) =>
            statuses.Add(await Exchange(server.Address, MutateRequest(requests[i % requests.Length], new Random(i)))));
        // 505 is the refusal of an unknown version of HTTP.
        Assert.DoesNotContain(statuses, status => status is ['5', ..] and not "505");
        // Guards the test itself: if every mutation were turned away at the first step, these
        // statuses would not all turn up and the other checks would prove little.
        Assert.Superset(new HashSet<string> { "101", "200", "400", "401", "403", "404" }, statuses.ToHashSet());

        // Alone in a room that offers no mode, so that a stray opponent makes no battle either.
        ClientMessage[] messages =
        [
            new Ping(1), new JoinLobby(BattleProtocol.MainLobby), new ListRooms("C0 BETWEEN 0 AND 100;C0 >= 5"), new JoinRandomRoom("C0 >= 5000", Fighter.Offer),
            new CreateRoom([]), new LeaveRoom(), new CloseRoom(), new SetPlayerProperties(new() { [BattleProtocol.Score] = 5, [BattleProtocol.Surrendered] = true }),
            new SetRoomProperties(new() { [BattleProtocol.BattleId] = "mine" }), BattleCalls.Make(BattleCalls.SelectMode, Vector2.One, 1),
            BattleCalls.Make(BattleCalls.GoToEndScreen), new Login(talkers[0].Token),
        ];
        // Eight talkers with at least 250 messages each, seeded 0 to 7.
        await Task.WhenAll(talkers.Select((talker, number) => Talk(talker.Player, talker.Token, new Random(number))));

        // Waits until the server has let go of all talkers, so that none of them is still at work
        // when the second dump is taken.
        await Until(async () => (await player.Get("/health")).Text == """{"status":"ok","players":0,"rooms":0}""");
        Assert.Equal(before, await Dump());
        server.TellToStop();
        // Exit also waits for the end of the error stream, so the log searched below is complete.
        Assert.Equal(0, await server.Exit());
        Assert.DoesNotMatch(" (fail|crit): ", server.Log);
        // The password is looked for by its second word only, because in a form its space is
        // escaped and the whole would not match.
        foreach (var secret in (string[])[player.Secret, player.Ticket!, talkers[0].Token, "sesame"]) Assert.DoesNotContain(secret, server.Log);

        byte[] Post<T>(BackendCall<T> call) => Request($"POST {call.Path}", string.Join('&', call.Fields.Select(field => $"{field.Key}={Uri.EscapeDataString(field.Value)}")));

        // The blank line before the body and the text "Length: 000" are what MutateRequest looks
        // for; change them only together.
        byte[] Request(string line, string body, string headers = "") => Encoding.ASCII.GetBytes(
            $"{line} HTTP/1.1\r\nHost: korvex\r\n{headers}{ServiceRequest.TicketHeader}: {player.Ticket}\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: 000\r\n\r\n{body}");

        async Task Talk(RemotePlayer talker, string token, Random random)
        {
            // Counts over all connections of this talker. A connection is used until a message on
            // it is unreadable, so the total may go beyond 250.
            for (var sent = 0; sent < 250;)
            {
                using var socket = await talker.Server.OpenSocket();
                // Log in, join the lobby and open a room, all unmutated, so that the messages
                // after them meet a player in a room.
                foreach (var opening in (ClientMessage[])[new Login(token), messages[1], messages[4]]) await Say(RealtimeWire.Write(opening));
                // The first that can't be read ends the connection.
                for (var isReadable = true; isReadable; sent++)
                {
                    var mutated = Mutate(RealtimeWire.Write(messages[random.Next(messages.Length)]), random, from: 0);
                    await Say(mutated);
                    // Asks the protocol's own reader whether the server could have read the
                    // message, and so whether to expect the connection to end.
                    isReadable = RealtimeWire.TryRead(mutated, out ClientMessage? _);
                }
                // Reads until the server closes the socket. If it does not, the token cancels the
                // read and the test fails.
                using var patience = new CancellationTokenSource(Fighter.Patience);
                while (await socket.ReceiveMessage(new byte[RealtimeWire.MaxServiceMessageSize], patience.Token) is not null)
                {
                }

                Task Say(byte[] bytes) => socket.SendAsync(bytes, System.Net.WebSockets.WebSocketMessageType.Binary, true, CancellationToken.None);
            }
        }
    }

    /// <summary>Half of them only in the body, and most with its true length, so that they get as far as the core.</summary>
    private static byte[] MutateRequest(byte[] request, Random random)
    {
        // Where the body starts, after the four bytes of the blank line. Without a body this
        // equals the length, and the whole request is mutated instead.
        var body = request.AsSpan().IndexOf("\r\n\r\n"u8) + 4;
        var text = Encoding.Latin1.GetString(Mutate(request, random, from: body < request.Length && random.Next(2) == 0 ? body : 0));
        // With 300 characters and the blank line at 240 the length is 56. If the mutation broke
        // the blank line, IndexOf gives -1 and the length is that of the text less 3. One in
        // twenty is wrong by -9 to 8.
        var length = text.Length - text.IndexOf("\r\n\r\n", StringComparison.Ordinal) - 4 + (random.Next(20) == 0 ? random.Next(-9, 9) : 0);
        // Latin-1 maps each byte to one character and back, so the mutated bytes come through
        // unchanged. Nothing is replaced when the mutation has hit this header.
        return Encoding.Latin1.GetBytes(text.Replace("Length: 000", FormattableString.Invariant($"Length: {length}")));
    }

    /// <summary>
    /// Makes one or two changes to a copy, at or after from, and stops early if nothing is left
    /// there. The array passed in stays as it was, which the parallel callers rely on.
    /// </summary>
    private static byte[] Mutate(byte[] sound, Random random, int from)
    {
        var bytes = sound.ToList();
        for (var changes = random.Next(1, 3); changes > 0 && bytes.Count > from; changes--)
        {
            var at = random.Next(from, bytes.Count);
            switch (random.Next(6))
            {
                // Cut off at the end of the list, where RemoveRange would otherwise throw.
                case 0: bytes.RemoveRange(at, Math.Min(random.Next(1, 9), bytes.Count - at)); break;
                case 1: bytes.InsertRange(at, Encoding.Latin1.GetBytes(_insertions[random.Next(_insertions.Length)])); break;
                // Up to 2999 more of the same byte, to reach limits of length.
                case 2: bytes.InsertRange(at, Enumerable.Repeat(bytes[at], random.Next(3000))); break;
                case 3: bytes[at] = (byte)random.Next(256); break;
                // Two of the six numbers end here, so a flipped bit is the most frequent change.
                default: bytes[at] ^= (byte)(1 << random.Next(8)); break;
            }
        }
        return [.. bytes];
    }

    /// <summary>The status of the answer; empty when the server has hung up, or still waits for the rest.</summary>
    private static async Task<string> Exchange(ServerAddress address, byte[] request)
    {
        var origin = new Uri(address.Origin);
        using var client = new TcpClient { NoDelay = true };
        await client.ConnectAsync(origin.Host, origin.Port);
        // Written by hand over TCP, because an HTTP client would refuse to send most of these. The
        // certificate is accepted by its fingerprint alone.
        await using var stream = new SslStream(client.GetStream(), false, (_, certificate, _, _) => ServerAddress.FingerprintOf(certificate!) == address.Fingerprint);
        await stream.AuthenticateAsClientAsync(origin.Host);
        try
        {
            await stream.WriteAsync(request);
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
            var answer = new byte[64];
            // The status stands at the very start, so one read of up to 64 bytes is enough.
            // Without a match the group is empty.
            return Regex.Match(Encoding.ASCII.GetString(answer, 0, await stream.ReadAsync(answer, patience.Token)), @"^HTTP/1\.1 (\d+)").Groups[1].Value;
        }
        catch (Exception error) when (Sockets.IsBroken(error))
        {
            return "";
        }
    }

    private Task<List<string>> Dump() => Tamper(async sql =>
    {
        var rows = new List<string>();
        // The table's name becomes part of the SQL text through Create, since a name cannot be
        // passed as a parameter.
        foreach (var table in await sql.Rows($"select name from sqlite_schema where type = 'table'", row => row.GetString(0)))
            rows.AddRange(await sql.Rows(FormattableStringFactory.Create($"select * from {table}"), row => $"{table}: {string.Join(' ', Enumerable.Range(0, row.FieldCount).Select(row.GetValue))}"));
        return rows;
    });
}
