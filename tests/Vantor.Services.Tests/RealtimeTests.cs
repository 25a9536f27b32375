/*
 * Checks the realtime side from the outside in: room filters and the lobby's search, the byte
 * format of messages, the hub's sign-in and flood limits, and the practice partner's scores. The
 * hub tests talk through the nested Client, which writes and reads real wire bytes, so they cover
 * the format as well. The lobby and the partner are called directly, with a time taken from
 * Services.Now. That clock stands still unless a test adds to it, and random choices use fixed
 * seeds, so a failure can be repeated.
 */
using System.Numerics;
using static Vantor.Services.ClientMessage;

namespace Vantor.Services.Tests;

public sealed class RealtimeTests : SignedInTests
{
    private static readonly Vector2 _mode = new(0, 3);

    private static Properties Modes => new() { [BattleProtocol.AvailableModes] = new[] { _mode } };

    /// <summary>
    /// Ranges are tried in the order of the text, and age decides only within a range. With "400
    /// AND 600" first, both "first" (590) and "second" (510) fit, and "first" wins because it was
    /// listed earlier. "odd" fails on its mode, "own" belongs to the searcher, "full" has two
    /// players and "closed" is not open, which is why 700 finds nothing.
    /// </summary>
    [Theory]
    [InlineData("C0 >= 0", "low")]
    [InlineData("C0 BETWEEN 400 AND 600;C0 >= 0", "first")]
    [InlineData("C0 BETWEEN 900 AND 950;C0 BETWEEN 510 AND 510", "second")]
    [InlineData("C0 BETWEEN 700 AND 700", null)]
    public void A_search_gets_the_oldest_open_room_of_its_first_range_that_has_one(string text, string? found)
    {
        var lobby = new Lobby();
        (RoomInfo, string)[] rooms =
            [(new("odd", 500, true, 1), "nobody's mode"), (new("own", 500, true, 1), "me"), (new("low", 10, true, 1), "a"), (new("full", 500, true, 2), "b"), (new("closed", 700, false, 1), "c"), (new("first", 590, true, 1), "d"), (new("second", 510, true, 1), "e")];
        foreach (var (room, creator) in rooms) lobby.Update(new(room, creator, [creator == "nobody's mode" ? new(99, 99) : _mode]), Services.Now);

        Assert.True(RoomFilter.TryParse(text, out var filter));
        // A searcher without modes matches no room, even though the filter may fit.
        Assert.Null(lobby.Reserve(filter, "odd", [], Services.Now));
        Assert.Equal(found, lobby.Reserve(filter, "me", [new(1, 1), _mode], Services.Now));
        // The first call has taken the free place, so the same search must not hand out that room
        // again.
        if (found is not null) Assert.NotEqual(found, lobby.Reserve(filter, "me", [_mode], Services.Now));
    }

    /// <summary>
    /// The whole text must parse: a trailing semicolon, a negative number, another column or a
    /// number beyond the range of int (2,147,483,647) refuses all of it. Four ranges are refused
    /// too, while the search test above gets two accepted.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("C0 >= 0 OR 1=1")]
    [InlineData("C0 >= -1")]
    [InlineData("C1 >= 0")]
    [InlineData("C0 >= 0;")]
    [InlineData("C0 >= 99999999999")]
    [InlineData("C0 >= 0;C0 >= 0;C0 >= 0;C0 >= 0")]
    public void A_filter_is_numbers_or_nothing(string text) => Assert.False(RoomFilter.TryParse(text, out _));

    [Fact]
    public void Mutated_messages_are_refused_or_mean_exactly_what_they_say()
    {
        var random = new Random(1);
        ClientMessage[] samples = [new Login("token"), new JoinRandomRoom("C0 >= 0", Modes), BattleCalls.Make(BattleCalls.SelectMode, _mode, 1), new LeaveRoom(true)];
        foreach (var sample in samples.Select(RealtimeWire.Write))
        {
            Assert.True(RealtimeWire.TryRead(sample, out ClientMessage? _));
            // One byte less or one byte more must be refused, so a message has to fill its buffer
            // exactly.
            Assert.False(RealtimeWire.TryRead(sample.AsMemory(..^1), out ClientMessage? _));
            Assert.False(RealtimeWire.TryRead((byte[])[.. sample, 0], out ClientMessage? _));
            for (var i = 0; i < 2000; i++)
            {
                byte[] bytes = [.. sample];
                bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
                // A changed byte may still give a valid message, but writing that message must
                // return the same bytes. This fails if the reader ignores a byte or accepts two
                // spellings of one value.
                if (RealtimeWire.TryRead(bytes, out ClientMessage? message)) Assert.Equal(bytes, RealtimeWire.Write(message));
            }
        }
    }

    [Fact]
    public async Task Nothing_is_done_without_the_backend_s_token()
    {
        var hub = new RealtimeHub(Services.Core, () => "room");
        // A wrong token, no login at all, and a good token with version 0. The Ping that follows
        // must go unanswered, as the Goodbye has to be the single message heard.
        foreach (var first in (ClientMessage[])[new Login("guessed"), new JoinLobby(BattleProtocol.MainLobby), new Login(await Token(), Version: 0)])
        {
            var client = new Client(hub, Services);
            await client.Send(first, new Ping(1));
            Assert.Equal(DisconnectCause.CustomAuthenticationFailed, Assert.IsType<ServiceMessage.Goodbye>(Assert.Single(client.Heard)).Cause);
        }
    }

    [Fact]
    public async Task A_flood_is_dropped_and_then_cut_off()
    {
        var client = new Client(new RealtimeHub(Services.Core, () => "room"), Services);
        // The clock does not move between these messages, so no allowance can come back with time.
        // Of 2001 messages some are answered, and the last thing heard is the Goodbye.
        await client.Send([new Login(await Token()), .. Enumerable.Repeat(new Ping(1), 2000)]);
        Assert.InRange(client.Heard.Count, 60, 200);
        Assert.IsType<ServiceMessage.Goodbye>(client.Heard[^1]);
    }

    /// <summary>
    /// Each player's score is what the table gives for that rating: halfway between 1000 and 2000
    /// for half the usual rating, 2000 for the usual one. Between 70 and 130 wins in 200 games
    /// count as about half. None of the four scores is a multiple of 70, so a tie cannot blur the
    /// count.
    /// </summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(PartnerScores.UsualRating / 2, 1500)]
    [InlineData(PartnerScores.UsualRating, 2000)]
    [InlineData(5000, 2950)]
    public void The_partner_is_beaten_about_half_of_the_time_by_a_player_of_its_rating(int rating, int playersScore)
    {
        var table = new Dictionary<(Vector2, int), PartnerScores> { [(_mode, 0)] = new(0, 70, new(1000, 5, 65), new(2000, 5, 65), new(3000, 5, 65)) };
        var wins = Enumerable.Range(0, 200).Count(seed =>
        {
            var partner = new PracticePartner(new(1, "me", "Me", rating), table, new Random(seed));
            partner.Receive(new ServiceMessage.Invoked(1, BattleCalls.Make(BattleCalls.SelectMode, _mode, 0).Call), Services.Now);
            partner.Receive(new ServiceMessage.Invoked(1, BattleCalls.Make(BattleCalls.ActivateLevelRPC).Call), Services.Now);
            List<int> scores = [];
            // Waking at 65 seconds makes everything due at once, and each call hands over one
            // message until none is left.
            while (partner.Wake(Services.Now.AddSeconds(65)) is { } message)
                if (message is SetPlayerProperties set) scores.Add((int)set.Changes[BattleProtocol.Score]);
            Assert.Equal(scores.Order(), scores);
            Assert.All(scores, static score => Assert.Equal(0, score % 70));
            return playersScore > scores[^1];
        });
        Assert.InRange(wins, 70, 130);
    }

    [Fact]
    public void Where_time_costs_points_the_partner_pays_for_all_that_it_takes()
    {
        // The three entries lie on the line that the assertion checks: 155 seconds give 200,000 -
        // 1000 * 150 = 50,000, and 35 seconds give 170,000.
        var table = new Dictionary<(Vector2, int), PartnerScores> { [(_mode, 0)] = new(200_000, 1, new(50_000, 5, 155), new(150_000, 5, 55), new(170_000, 5, 35)) };
        for (var seed = 0; seed < 200; seed++)
        {
            var (score, seconds) = (0, 0.0);
            var partner = new PracticePartner(new(1, "me", "Me", 0), table, new Random(seed));
            partner.Receive(new ServiceMessage.Invoked(1, BattleCalls.Make(BattleCalls.SelectMode, _mode, 0).Call), Services.Now);
            partner.Receive(new ServiceMessage.Invoked(1, BattleCalls.Make(BattleCalls.ActivateLevelRPC).Call), Services.Now);
            while (partner.WakeAt is { } time)
            {
                // Taken at every wake, not just at those that set a score, so the partner also
                // pays for time after its last points.
                seconds = (time - Services.Now).TotalSeconds;
                if (partner.Wake(time) is SetPlayerProperties set) score = (int)set.Changes[BattleProtocol.Score];
            }
            Assert.Equal(200_000 - 1000 * (seconds - 5), score, 1000.0);
        }
    }

    private Task<string> Token() => Player.Ask(BackendCalls.RealtimeToken());

    private sealed class Client
    {
        private readonly Func<ClientMessage, Task> _send;

        public Client(RealtimeHub hub, TestServices services)
        {
            // Bytes that cannot be read as a service message throw here, so a malformed answer
            // fails the test instead of being lost.
            var session = hub.Connect(bytes => Heard.Add(RealtimeWire.TryRead(bytes, out ServiceMessage? message) ? message : throw new InvalidDataException()), services.Now);
            _send = message => hub.Receive(session, RealtimeWire.Write(message), services.Now);
        }

        public List<ServiceMessage> Heard { get; } = [];

        public async Task Send(params ClientMessage[] messages)
        {
            foreach (var message in messages) await _send(message);
        }
    }
}
