using System.Net.Security;
using System.Net.WebSockets;
using System.Security.Cryptography.X509Certificates;

namespace Vantor.Services;

/// <summary>Why a server is of no use just now.</summary>
public enum ServerTrouble
{
    None,
    Unreachable,
    WrongCertificate,
    OtherVersion,
}

/// <summary>
/// The way to one server, for requests and sockets alike. Nothing is sent before its certificate has been checked, and a server
/// of another version fails like one that isn't there. Any thread may use it.
/// </summary>
public sealed class ServerClient : IDisposable
{
    private static readonly TimeSpan _connectTimeout = TimeSpan.FromSeconds(5);

    private readonly ServerAddress _address;
    private readonly string _protocol;
    private volatile ServerTrouble _trouble;
    private volatile bool _isCertificateWrong;

    /// <param name="address">Of the server.</param>
    /// <param name="protocol">In place of this version's own.</param>
    /// <param name="handler">In place of a plain one; its TLS options are set here.</param>
    public ServerClient(ServerAddress address, string? protocol = null, SocketsHttpHandler? handler = null)
    {
        (_address, _protocol) = (address, protocol ?? ServerProtocol.Version);
        handler ??= new SocketsHttpHandler { ConnectTimeout = _connectTimeout };
        handler.AllowAutoRedirect = handler.UseCookies = handler.UseProxy = false;
        handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, errors) => !(_isCertificateWrong = !Accepts(certificate, errors));
        // With a fingerprint no issuer counts, so none is looked for.
        if (address.Fingerprint is not null)
        {
            handler.SslOptions.CertificateChainPolicy = new()
            {
                TrustMode = X509ChainTrustMode.CustomRootTrust,
                DisableCertificateDownloads = true,
                RevocationMode = X509RevocationMode.NoCheck,
            };
        }
        Http = new HttpClient(new Watcher(this, handler)) { BaseAddress = new Uri(address.Origin), Timeout = Timeout.InfiniteTimeSpan };
    }

    public HttpClient Http { get; }

    /// <summary>How the last request has fared.</summary>
    public ServerTrouble Trouble => _trouble;

    /// <exception cref="WebSocketException">The server can't be reached, or refuses.</exception>
    public async Task<WebSocket> OpenSocket(CancellationToken cancellation = default)
    {
        var socket = new ClientWebSocket();
        // The realtime service has a heartbeat of its own.
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        await socket.ConnectAsync(new UriBuilder(_address.Origin) { Scheme = "wss", Path = ServicePaths.Realtime }.Uri, Http, cancellation);
        return socket;
    }

    public void Dispose() => Http.Dispose();

    private bool Accepts(X509Certificate? certificate, SslPolicyErrors errors) => _address.Fingerprint is null
        ? errors == SslPolicyErrors.None
        : certificate is not null && ServerAddress.FingerprintOf(certificate) == _address.Fingerprint;

    private sealed class Watcher(ServerClient client, HttpMessageHandler inner) : DelegatingHandler(inner)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            request.Headers.TryAddWithoutValidation(ServerProtocol.Header, client._protocol);
            HttpResponseMessage response;
            try
            {
                response = await base.SendAsync(request, cancellation);
            }
            catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
            {
                var isRefused = error is HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } && client._isCertificateWrong;
                client._trouble = isRefused ? ServerTrouble.WrongCertificate : ServerTrouble.Unreachable;
                throw;
            }

            var isOther = !response.Headers.TryGetValues(ServerProtocol.Header, out var versions) || !versions.Contains(client._protocol);
            // An error without the header comes from the web server in front of the services, and says nothing of them.
            if (isOther && versions is null && !response.IsSuccessStatusCode) return response;
            client._trouble = isOther ? ServerTrouble.OtherVersion : ServerTrouble.None;
            if (!isOther) return response;
            response.Dispose();
            throw new HttpRequestException("The server runs another version of the game.");
        }
    }
}
