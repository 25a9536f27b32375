using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Vantor.Server;

/// <summary>Holds every connection, account and address to the <see cref="Limits"/>.</summary>
internal sealed class Gate(Limits limits)
{
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly Places<IPAddress> _connections = new(limits.ConnectionsOfAddress);
    private readonly Allowances<string> _ofConnection = new(limits.RequestsOfConnection);
    private readonly Allowances<long> _ofAccount = new(limits.RequestsOfAccount);
    private readonly Allowances<IPAddress>
        _ofAddress = new(limits.RequestsOfAddress), _newAccounts = new(limits.NewAccountsOfAddress), _passwords = new(limits.PasswordsOfAddress);

    // Not left to the web server, which counts sockets apart, fails on one too many and logs each refusal.
    private int _open;

    /// <summary>By player id.</summary>
    public Places<string> Sockets { get; } = new(limits.SocketsOfAccount);

    private double Now => _clock.Elapsed.TotalSeconds;

    public static Caller CallerOf(HttpContext context) => context.Features.GetRequiredFeature<Caller>();

    /// <summary>What counts as one address: with IPv6, everybody has a whole /64 to choose from.</summary>
    public static IPAddress NetworkOf(IPAddress address) =>
        address.IsIPv4MappedToIPv6 ? address.MapToIPv4()
        : address.AddressFamily == AddressFamily.InterNetworkV6 ? new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]])
        : address;

    /// <summary>Stands before TLS, so that a connection too many costs no handshake.</summary>
    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var address = NetworkOf(((IPEndPoint)connection.RemoteEndPoint!).Address);
        if (!_ofAddress.TryTake(address, Now) || !_connections.TryTake(address)) return;
        try
        {
            if (Interlocked.Increment(ref _open) > limits.Connections) return;
            // Left to itself, the system would hold megabytes for somebody who doesn't read.
            connection.Features.GetRequiredFeature<IConnectionSocketFeature>().Socket.SendBufferSize = Limits.BufferSize;
            connection.Features.Set(new Caller(this, address, connection));
            await next(connection);
        }
        catch (ObjectDisposedException)
        {
            // Gone as soon as it came.
        }
        finally
        {
            Interlocked.Decrement(ref _open);
            _connections.Release(address);
        }
    };

    public bool AdmitsRequest(Caller caller, bool hashesPassword) =>
        _ofConnection.TryTake(caller.ConnectionId, Now) && _ofAddress.TryTake(caller.Address, Now) && (!hashesPassword || _passwords.TryTake(caller.Address, Now));

    /// <summary>One connection.</summary>
    public sealed class Caller(Gate gate, IPAddress address, ConnectionContext connection) : IRequestLimits
    {
        public string ConnectionId { get; } = connection.ConnectionId;
        public IPAddress Address => address;

        public void Abort() => connection.Abort();

        public bool AdmitsAccount(long account) => gate._ofAccount.TryTake(account, gate.Now);

        public bool AdmitsNewAccount() => gate._newAccounts.TryTake(address, gate.Now);
    }
}
