/*
 * Checks what the server does with its data folder, its certificate and its files when it starts,
 * and what it then tells about itself. Most tests prepare or damage a file in the folder, start
 * the server as a process of its own and judge it by its exit code, log or answers. A start that
 * fails surfaces as an InvalidOperationException whose message carries both code and log. The last
 * test runs a node inside the test process instead, because a MeterListener hears only the meters
 * of its own process.
 */
using System.Collections.Concurrent;
using System.Diagnostics.Metrics;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.Extensions.DependencyInjection;

namespace Vantor.Server.Tests;

public sealed class StartTests : ServerTest
{
    [Fact]
    public async Task The_first_start_makes_the_owners_files_and_the_next_goes_by_them()
    {
        // The base class has already put files in the folder; without them the server has to make
        // its own.
        Directory.Delete(Folder, recursive: true);
        var first = await Start();
        using var early = await RemotePlayer.SignIn(first.Address);
        first.TellToStop();
        Assert.Equal(0, await first.Exit());
        // Exactly read and write for the owner; any further permission fails the comparison.
        foreach (var secret in (string[])["certificate.pem", "services.db"])
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(Folder, secret)));

        var title = Path.Combine(Folder, "title.json");
        // Depends on how the server spells its file. If the text is not found, nothing is replaced
        // and the check for 77 below fails.
        await File.WriteAllTextAsync(title, (await File.ReadAllTextAsync(title)).Replace("\"StartingGold\": 500", "\"StartingGold\": 77"));
        var second = await Start();
        // The same fingerprint shows that the second start has used the certificate of the first.
        Assert.Equal(first.Address.Fingerprint, second.Address.Fingerprint);
        // The early player keeps the 500 it was given, and only the newcomer, who has no secret
        // yet, starts with 77.
        Assert.Equal((500, 77), (await GoldOf(early.Secret), await GoldOf(null)));

        async Task<int> GoldOf(string? secret)
        {
            using var player = await RemotePlayer.SignIn(second.Address, secret);
            return (await player.Ask(BackendCalls.PlayerInfo(PayloadParts.Currency))).Currency![DataKeys.Gold];
        }
    }

    [Theory]
    [InlineData("title.json", """{"DailyGold":-1}""", "DailyGold")]
    [InlineData("limits.json", """{"Conections":5}""", "Conections")]
    [InlineData("certificate.pem", "lost", "certificate.pem")]
    [InlineData("services.db", "this was never a database", "services.db")]
    public async Task A_file_that_makes_no_sense_is_named_and_left_alone(string name, string text, string complaint)
    {
        await File.WriteAllTextAsync(Path.Combine(Folder, name), text);
        var failure = await Assert.ThrowsAsync<InvalidOperationException>(() => Start());
        // The whole log has to be a single line that contains the complaint. The optional line
        // break at the end comes from the empty entry that closes the log.
        Assert.Matches($"^Exit code 2: [^\n]*{complaint}[^\n]*\n?$", failure.Message);
        // The server must not have repaired or overwritten the owner's file.
        Assert.Equal(text, await File.ReadAllTextAsync(Path.Combine(Folder, name)));
    }

    [Fact]
    public async Task A_damaged_page_is_found_at_the_start()
    {
        (await Start()).Kill();
        // Shows that the database can still be read after the kill, so the failure below comes
        // from the damage alone.
        Assert.NotNull(await Tamper(sql => sql.Number($"select max(number) from schema_step")));
        await using (var file = File.OpenWrite(Path.Combine(Folder, "services.db")))
        {
            // With pages of 4096 bytes this is the fourth, bytes 12288 to 16383. The header at the
            // start of the file stays intact, so it still looks like a database. The block closes
            // the file before the server opens it.
            file.Position = 3 * 4096;
            file.Write(new byte[4096]);
        }
        var failure = await Assert.ThrowsAsync<InvalidOperationException>(() => Start());
        Assert.Matches("^Exit code 2: [^\n]*services.db[^\n]*damaged[^\n]*\n?$", failure.Message);
    }

    [Fact]
    public async Task Health_tells_whether_anything_can_be_written_and_recovers_by_itself()
    {
        var server = await Start();
        using var visitor = new RemotePlayer(server.Address);
        // The trigger makes each insert into this table fail, which stands for a full disk while
        // reading still works.
        await Tamper(sql => sql.Execute($"create trigger full_disk before insert on schema_step begin select raise(abort, 'the disk is full'); end"));
        await Until(async () => (await visitor.Get("/health")).Status == 503);
        // The server is not restarted; it has to find out for itself that writing works again.
        await Tamper(sql => sql.Execute($"drop trigger full_disk"));
        await Until(async () => (await visitor.Get("/health")).Status == 200);
    }

    [Fact]
    public async Task A_client_tells_what_is_wrong_with_a_server_and_gets_no_account_there()
    {
        using var key = RSA.Create(2048);
        using var owners = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        var file = Path.Combine(Folder, "own.pem");
        // Key and certificate go into one file, which the option names.
        await File.WriteAllTextAsync(file, $"{key.ExportRSAPrivateKeyPem()}\n{owners.ExportCertificatePem()}");
        var server = await Start("--certificate", file);
        Assert.Equal(ServerAddress.FingerprintOf(owners), server.Address.Fingerprint);

        // A wrong fingerprint and none at all give the same trouble: without one, nothing vouches
        // for a self-signed certificate.
        await Fails(new(server.Address with { Fingerprint = new('0', 64) }), ServerTrouble.WrongCertificate);
        await Fails(new(server.Address with { Fingerprint = null }), ServerTrouble.WrongCertificate);
        await Fails(new(server.Address, protocol: "korvex-0"), ServerTrouble.OtherVersion);
        server.Kill();
        await Fails(new(server.Address), ServerTrouble.Unreachable);
        // Counted after all attempts, and straight from the file, as the server is gone by now.
        Assert.Equal(0, await Tamper(sql => sql.Number($"select count(*) from account")));

        // Tries both ways to the server: the sign-in has to fail and leave its reason in Trouble,
        // and a realtime connection by the same client has to report that it could not connect.
        static async Task Fails(ServerClient client, ServerTrouble trouble)
        {
            using var player = new RemotePlayer(client);
            await Assert.ThrowsAsync<HttpRequestException>(player.SignIn);
            Assert.Equal(trouble, client.Trouble);
            using var line = new SocketConnection(client);
            await Until(() => Task.FromResult(line.Failure == DisconnectCause.ExceptionOnConnect));
        }
    }

    [Fact]
    public async Task Health_and_metrics_count_players_rooms_and_requests()
    {
        await using var node = await Node.Start(ServerOptions.Parse(["--listen", "127.0.0.1:0", "--data", Folder]));
        var figures = new ConcurrentDictionary<string, long>();
        using var listener = new MeterListener();
        listener.InstrumentPublished = (instrument, _) =>
        {
            // Other nodes in this process may have meters of the same name; comparing the scope
            // with this node's own factory keeps their figures out.
            if (instrument.Meter.Name == ServerMetrics.MeterName && instrument.Meter.Scope == node.Services.GetService<IMeterFactory>()) listener.EnableMeasurementEvents(instrument);
        };
        // An int replaces the last figure, as for a current number of players, while a long is
        // added to the sum so far.
        listener.SetMeasurementEventCallback<int>((instrument, value, _, _) => figures[instrument.Name] = value);
        listener.SetMeasurementEventCallback<long>((instrument, value, _, _) => figures.AddOrUpdate(instrument.Name, value, (_, sum) => sum + value));
        listener.Start();

        using var visitor = new RemotePlayer(node.Address);
        using (Fighter master = await Fighter.Connect(node.Address), guest = await Fighter.Connect(node.Address))
        {
            await Fighter.Begin(master, guest);
            await Task.WhenAll(master.Finish(1), guest.Finish(2));
            Assert.Equal(new(200, """{"status":"ok","players":2,"rooms":1}"""), await visitor.Get("/health"));
            // Observable instruments report only when asked, so this has to come before the
            // figures are compared.
            listener.RecordObservableInstruments();
            Assert.Equal([("korvex.battles", 1), ("korvex.players", 2), ("korvex.requests", 7), ("korvex.rooms", 1)], figures.Select(figure => (figure.Key, figure.Value)).Order());
        }
        // Leaving the block disposes both fighters, but the server counts them out only once it
        // has noticed.
        await Until(async () => (await visitor.Get("/health")).Text == """{"status":"ok","players":0,"rooms":0}""");
        await node.Stop(CancellationToken.None);
    }
}
