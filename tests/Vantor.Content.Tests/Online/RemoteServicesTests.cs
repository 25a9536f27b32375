using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;

namespace Vantor.Content.Tests;

public sealed class RemoteServicesTests
{
    private static readonly string _someFingerprint = new('a', 64);

    [Fact]
    public void A_server_knows_the_modes_in_the_order_of_the_presets()
    {
        using var run = new OnlineRun();
        var modes = TrainingModes.All.Value.GetPairsByCode().Keys;
        Assert.True(modes.SequenceEqual(ServerProtocol.Modes), $"ServerProtocol.Modes must be: \"{string.Join("\", \"", modes)}\"");

        // Results of other codes are not kept.
        var presets = Enum.GetValues<Utils.TrainingSkills>().SelectMany(static skill => TrainingModes.All.Value.GetPresetLevelDataArray(skill)!).SelectMany(static mode => mode.ParametersPreset);
        Assert.All(presets, static preset => Assert.Contains(GameCodes.ModeKey(preset.Parameters.levelInfo.game_mode), ServerProtocol.Modes));
    }

    [Theory]
    [InlineData(ServerTrouble.Unreachable, "The server does not answer")]
    [InlineData(ServerTrouble.WrongCertificate, "This is not your server")]
    [InlineData(ServerTrouble.WrongCertificate, "The server's certificate is not valid", false)]
    [InlineData(ServerTrouble.OtherVersion, "The server runs another version")]
    public void A_server_that_cannot_be_used_gives_one_message_and_then_home(ServerTrouble trouble, string title, bool hasFingerprint = true)
    {
        using var folder = new OwnFolder();
        using var server = new LaterServer();
        var address = trouble == ServerTrouble.WrongCertificate ? server.Address with { Fingerprint = hasFingerprint ? _someFingerprint : null } : server.Address;
        if (trouble == ServerTrouble.Unreachable) server.Dispose();
        using var menu = new MenuVisit(folder, server: address.ToString());

        menu.Until(() => Waited() && MenuVisit.Says(title), atMost: 120);
        menu.Frames();
        menu.Click("Okay");
        var end = Time.UnscaledNow + 5;
        menu.Until(() => Waited() && Time.UnscaledNow > end);

        Assert.Equal(UIElementID.MobileMenuHome, MenuVisit.Shown);
        Assert.Single(menu.Warnings, warning => warning.Contains(title));
        Assert.Equal(trouble == ServerTrouble.OtherVersion, server.HasHeardRequest);

        // The network doesn't keep up with frames that take no time.
        static bool Waited()
        {
            if (BackendClient.IsBusy) Thread.Sleep(5);
            return true;
        }
    }

    [Fact]
    public void Each_server_has_its_own_records_and_secrets()
    {
        using var folder = new OwnFolder();
        string?[] servers = [null, $"https://127.0.0.1:1#{_someFingerprint}", $"https://127.0.0.1:1#{new string('b', 64)}"];
        var secrets = new List<string>();
        foreach (var (number, server) in servers.Index())
        {
            using var menu = new MenuVisit(folder, hasAccepted: false, server: server);
            Assert.Equal((0, "", 0), (OnlineRun.UserRecord.EloRank, PlayFabAuthService.RememberMeId, Best()?.user.score ?? 0));
            Best() = new() { user = new() { score = 7000 + number } };
            OnlineRun.UserRecord.UpdateTotalEloRank(100 + number);
            OnlineRun.UserRecord.SaveLocalData();
            PlayFabAuthService.RememberMeId = $"remembered at {number}";
            secrets.Add(DeviceSecret.ForLogin!);
        }
        Assert.Distinct(secrets);

        // A server that has moved is still the same.
        foreach (var (number, server) in servers.Index())
        {
            using var menu = new MenuVisit(folder, hasAccepted: false, server: server?.Replace(":1#", ":2#"));
            Assert.Equal((100 + number, $"remembered at {number}", secrets[number]), (OnlineRun.UserRecord.EloRank, PlayFabAuthService.RememberMeId, DeviceSecret.ForLogin));
            Assert.Equal(7000 + number, Best()!.user.score);
        }

        static ref MobileGameRunTimeScriptableObject.MobileScoreData? Best() => ref SharedRecords.RunTime.Value.TrackingLevels[1].ScoreData[2];
    }

    /// <summary>Answers everything as a server of another version.</summary>
    private sealed class LaterServer : IDisposable
    {
        private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
        private readonly X509Certificate2 _certificate =
            new CertificateRequest("CN=Later", ECDsa.Create(ECCurve.NamedCurves.nistP256), HashAlgorithmName.SHA256).CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddDays(1));

        public LaterServer()
        {
            _listener.Start();
            Address = new($"https://{_listener.LocalEndpoint}", ServerAddress.FingerprintOf(_certificate));
            _ = Task.Run(async () =>
            {
                while (true) _ = Answer(await _listener.AcceptTcpClientAsync());
            });
        }

        public ServerAddress Address { get; }
        public bool HasHeardRequest { get; private set; }

        public void Dispose() => _listener.Dispose();

        private async Task Answer(TcpClient client)
        {
            await using var stream = new SslStream(client.GetStream());
            await stream.AuthenticateAsServerAsync(_certificate);
            while (await stream.ReadAsync(new byte[8192]) > 0)
            {
                HasHeardRequest = true;
                await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 400 Bad Request\r\n{ServerProtocol.Header}: later\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"));
            }
        }
    }
}
