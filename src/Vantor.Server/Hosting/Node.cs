/*
 * Builds, runs and stops one server process. Start reads the owner's files, opens the database,
 * registers the services, joins the cluster and only then opens the port; the failures it expects
 * come out as StartException. The node it returns knows the address and certificate fingerprint
 * that players need. Its holder calls Stop to let battles end, then DisposeAsync to release the
 * host and the database.
 */
using System.Data.Common;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Vantor.Server;

/// <summary>One running server: the services' core behind a TLS port, and a silo for its rooms.</summary>
internal sealed class Node(WebApplication app, Database database, ServerAddress address) : IAsyncDisposable
{
    public ServerAddress Address => address;

    public IServiceProvider Services => app.Services;

    /// <exception cref="StartException">A file, a port, the database or Redis is not as it must be.</exception>
    public static async Task<Node> Start(ServerOptions options)
    {
        var folder = new ServerFolder(options.DataFolder);
        // Read before the database is opened, so that a bad file ends the start early.
        var (certificates, limits, economy) = (folder.ReadCertificates(options.CertificateFile), folder.ReadLimits(), folder.ReadEconomy());
        var database = await OpenDatabase(options, folder);

        // The empty builder brings no logging, server or configuration sources of its own, which
        // is why they are added by hand below.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        AddLogging(builder.Logging);
        // Players is registered once as itself and once as a hosted service that fetches the same
        // instance. Registering the type directly as a hosted service would make a second one,
        // whose state the endpoints would not see. The core is made by a factory, so it is built
        // only when first asked for.
        builder.Services
            .AddSingleton<IHostLifetime, UnmanagedLifetime>()
            .AddSingleton(limits).AddSingleton<Gate>()
            .AddSingleton(database).AddSingleton(services => MakeCore(database, economy, services.GetRequiredService<ILogger<ServiceCore>>()))
            .AddMetrics().AddSingleton<ServerMetrics>()
            .AddSingleton<Players>().AddHostedService(static services => services.GetRequiredService<Players>())
            .AddSingleton<Endpoints>();
        // UseKestrelCore leaves out the HTTPS configuration, so that is added next.
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration()
            .UseSockets(static sockets => sockets.MaxReadBufferSize = sockets.MaxWriteBufferSize = Limits.BufferSize)
            .ConfigureKestrel(kestrel => Listen(kestrel, options.Listen, certificates));
        // Has to come before Build, after which no more services can be registered.
        await Cluster.Join(builder, options);

        var app = builder.Build();
        // Zero turns off the keep-alive frames that the framework would send by itself.
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero });
        // This Run adds the last step of the request pipeline and does not start the server.
        // Fetching Endpoints here also builds the core, so a missing game setting ends the start
        // before the port opens.
        app.Run(app.Services.GetRequiredService<Endpoints>().Answer);
        try
        {
            await app.StartAsync();
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            throw new StartException($"The server can't listen: {error.Message}");
        }

        var host = options.Listen.Address is var own && (own.Equals(IPAddress.Any) || own.Equals(IPAddress.IPv6Any)) ? Dns.GetHostName() : own.ToString();
        // The port is read back from the running server, because with port 0 the system has chosen
        // it. Single holds as long as Listen opens just one endpoint.
        var origin = new UriBuilder(Uri.UriSchemeHttps, host, new Uri(app.Urls.Single()).Port).Uri.GetLeftPart(UriPartial.Authority);
        // The first certificate is the one that the port serves, so its fingerprint is what
        // players will see.
        return new Node(app, database, new ServerAddress(origin, ServerAddress.FingerprintOf(certificates[0])));
    }

    /// <inheritdoc cref="Players.Drain"/>
    public async Task Stop(CancellationToken hurry)
    {
        // Draining comes first, while the host still serves those who are playing. The token is
        // passed to the drain alone; the host then has up to ten seconds of its own to stop
        // gracefully.
        await Services.GetRequiredService<Players>().Drain(hurry);
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        await app.StopAsync(patience.Token);
    }

    public async ValueTask DisposeAsync()
    {
        // The host goes first, since its services use the database.
        await app.DisposeAsync();
        // The container does not dispose an instance that was handed to it ready-made, so this has
        // to be done here.
        await database.DisposeAsync();
    }

    private static async Task<Database> OpenDatabase(ServerOptions options, ServerFolder folder)
    {
        try
        {
            // A connection string selects PostgreSQL. Without one, PrepareDatabase sees to it that
            // the file exists with narrow rights before SQLite opens it.
            return options.Database is { } shared ? await PostgresDatabase.Open(shared) : await SqliteDatabase.Open(folder.PrepareDatabase());
        }
        catch (Exception error) when (error is DbException or IOException or InvalidDataException or NotSupportedException or SocketException)
        {
            // Names PostgreSQL rather than the connection string, which may hold a password.
            throw new StartException($"{(options.Database is null ? folder.DatabaseFile : "PostgreSQL")} can't be used: {error.Message}");
        }
        catch (ArgumentException)
        {
            // An ArgumentException is what a connection string that can't be parsed leads to; an
            // example helps its owner more than the parser's message.
            throw new StartException("--database needs a connection string, such as \"Host=db;Database=korvex;Username=korvex\".");
        }
    }

    private static ServiceCore MakeCore(Database database, Economy economy, ILogger log)
    {
        var game = ServerFolder.ReadGameSettings();
        return new ServiceCore(database, new ServiceOptions
        {
            Title = new TitleData(economy, ServerProtocol.Modes),
            PassPhrase = game["PassPhrase"] ?? throw new StartException("korvex.json has no PassPhrase."),
            InitializationVector = game["InitializationVector"] ?? throw new StartException("korvex.json has no InitializationVector."),
            Version = typeof(Node).Assembly.GetName().Version!.ToString(3),
            RandomBytes = RandomNumberGenerator.GetBytes,
            Warn = text => log.LogWarning("{Difference}", text),
        });
    }

    // All of it goes to the error stream, which leaves the output to the line for players.
    private static void AddLogging(ILoggingBuilder logging) => logging
        .SetMinimumLevel(LogLevel.Warning)
        .AddFilter("Vantor", LogLevel.Information)
        // A failed start is told in one line, without the host's stack trace.
        .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical)
        // Or every request would get a trace that nobody reads.
        .AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.None)
        .AddConsole(static console => console.LogToStandardErrorThreshold = LogLevel.Trace)
        .AddSimpleConsole(static console => (console.SingleLine, console.UseUtcTimestamp, console.TimestampFormat) = (true, true, "yyyy-MM-dd HH:mm:ss "));

    private static void Listen(KestrelServerOptions kestrel, IPEndPoint point, X509Certificate2Collection certificates)
    {
        kestrel.AddServerHeader = false;
        // A longer body makes reading it throw, which Endpoints answers with 413.
        kestrel.Limits.MaxRequestBodySize = Limits.MaxBodySize;
        // The shifts give 2,048 bytes for the request line and 4,096 for all headers together.
        // Kestrel refuses longer ones itself, before Endpoints is called.
        kestrel.Limits.MaxRequestLineSize = 2 << 10;
        kestrel.Limits.MaxRequestHeadersTotalSize = 4 << 10;
        kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        kestrel.Listen(point, port =>
        {
            // One request at a time on a connection.
            port.Protocols = HttpProtocols.Http1;
            // Connection steps run in the order in which they are added, so the gate sees a
            // connection before any work is spent on its TLS handshake.
            port.Use(kestrel.ApplicationServices.GetRequiredService<Gate>().Guard);
            // The first certificate is the one with the key; the collection supplies the issuers
            // that are sent along with it.
            port.UseHttps(tls => (tls.ServerCertificate, tls.ServerCertificateChain) = (certificates[0], certificates));
        });
    }

    /// <summary>The usual lifetime would stop everything at the first signal, battles included.</summary>
    private sealed class UnmanagedLifetime : IHostLifetime
    {
        /// <summary>
        /// Completes at once and listens for no signal, so whoever holds the node has to call Stop.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
