/*
 * Turns the command line and two environment variables into the settings of a server. Parse starts
 * from the defaults, lets each option replace its value, and then checks which options need one
 * another. Whatever it can't accept ends in a StartException, whose message is meant for the
 * server's owner.
 */
using System.Net;

namespace Vantor.Server;

/// <summary>The server cannot start; the message tells its owner what to do about it.</summary>
internal sealed class StartException(string message) : Exception(message);

/// <summary>What the command line asks for. No record: its text would show the passwords.</summary>
internal sealed class ServerOptions
{
    public const string Help = """
        The Korvex server

          --listen ADDRESS:PORT   where players connect (0.0.0.0:7443)
          --data DIR              for its database, certificate, title data and limits (~/.local/share/KorvexServer)
          --certificate FILE      your own certificate and its key, in one PEM file

        As one node of a cluster, whose nodes all have the same certificate and title data:

          --database POSTGRESQL   such as "Host=db;Database=korvex;Username=korvex"; or set KORVEX_DATABASE
          --redis REDIS           such as "redis:6379"; or set KORVEX_REDIS
          --node ADDRESS:PORT     where the other nodes reach this one, on a private network
                                  (the address that leads to Redis, and the port after that of --listen)

        Ctrl+C, SIGTERM or closing its terminal stops it once its battles have ended; a second
        Ctrl+C or SIGTERM makes them void.
        """;

    public IPEndPoint Listen { get; private set; } = new(IPAddress.Any, 7443);

    /// <summary>
    /// DoNotVerify returns the path even if the folder does not exist yet. Without it the result
    /// would be empty, and the data would land in the working directory.
    /// </summary>
    public string DataFolder { get; private set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "KorvexServer");

    public string? CertificateFile { get; private set; }
    /// <summary>
    /// Read when the object is made, so an option on the command line replaces the variable.
    /// </summary>
    public string? Database { get; private set; } = Variable("KORVEX_DATABASE");
    public string? Redis { get; private set; } = Variable("KORVEX_REDIS");
    public IPEndPoint? Node { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>
    /// Reads from left to right, and the last of several equal options wins. --help only sets a
    /// flag: the remaining words are still parsed and can still fail.
    /// </summary>
    public static ServerOptions Parse(IEnumerable<string> arguments)
    {
        var options = new ServerOptions();
        // Each pass takes one option name. Value takes its word from the same queue, so the next
        // pass begins at the next name.
        for (var words = new Queue<string>(arguments); words.TryDequeue(out var name);)
        {
            switch (name)
            {
                case "--help" or "-h": options.WantsHelp = true; break;
                case "--listen": options.Listen = EndPoint(); break;
                case "--data": options.DataFolder = Value(); break;
                case "--certificate": options.CertificateFile = Value(); break;
                case "--database": options.Database = Value(); break;
                case "--redis": options.Redis = Value(); break;
                case "--node": options.Node = EndPoint(); break;
                // Up to the sign only, for it may be a piece of a connection string.
                default: throw new StartException($"The server does not know \"{name.Split('=')[0]}\". --help lists the options.");
            }

            // A missing value and an empty one are refused alike.
            string Value() => words.TryDequeue(out var value) && value.Length > 0 ? value : throw new StartException($"{name} needs a value.");

            IPEndPoint EndPoint() => Value() is var text && IPEndPoint.TryParse(text, out var point) && (point.Port > 0 || text.EndsWith(":0", StringComparison.Ordinal))
                ? point
                : throw new StartException($"{name} needs an address and a port, such as 127.0.0.1:7443.");
        }
        // Checked after the loop, so the order of options doesn't matter and values from the
        // environment count: KORVEX_REDIS without a database fails here too.
        if (options.Redis is not null && options.Database is null) throw new StartException("The nodes of a cluster share their data: --redis needs --database.");
        // Together with the check above, this means that --node needs a database as well.
        if (options.Node is not null && options.Redis is null) throw new StartException("--node is for a cluster, and needs --redis.");
        return options;
    }

    // Service files and containers pass a variable that has no value as an empty one.
    private static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;
}
