using Vantor.Records;
using Vantor.Services;

namespace Vantor.Online;

/// <summary>Leads the game's clients to a server, and notes when it can't be used.</summary>
public sealed class RemoteServices(ServerAddress address) : Module
{
    private readonly ServerClient _client = new(address);
    private ServerTrouble _known, _untold;

    public ServerAddress Address => address;

    /// <summary>What the player has yet to be told. A trouble comes once, however often the server is tried while it lasts.</summary>
    public ServerTrouble TakeTrouble()
    {
        var trouble = _untold;
        _untold = ServerTrouble.None;
        return trouble;
    }

    protected override void OnInstalled()
    {
        Configuration.Current.ServiceAddress = address.Origin;
        ServerRecords.Server = DeviceSecret.Realm = address.Identity;
        var origin = Run.Web.Origin(address.Origin);
        (origin.Client, origin.KeepsOrder) = (_client.Http, true);
    }

    protected override void OnBeforeUpdate()
    {
        if (_client.Trouble == _known) return;
        _untold = _known = _client.Trouble;
        Report.Tell("SERVER", ("trouble", _known));
        if (_known != ServerTrouble.None) Log.Warning($"The server at {address.Origin} can't be used: {_known}.");
    }

    protected override void OnDispose() => _client.Dispose();

    internal IRealtimeConnection Connect() => new SocketConnection(_client);
}

public static class RemoteServicesExtensions
{
    /// <summary>The game on the server that the run's options or the settings file name, else with the services inside it.</summary>
    public static GameDefinition WithServices(this GameDefinition game) => game with
    {
        Setup = () =>
        {
            // A run that keeps nothing, such as the warm-up, is not the player's.
            var named = Run.Current.Options.Server ?? (Run.Current.Options.DataFolder is null ? "" : Configuration.Current.Server);
            if (named.Length == 0)
            {
                game.WithLocalServices().Setup!();
                return;
            }
            if (!ServerAddress.TryParse(named, out var address))
                throw new StartException($"\"{named}\" is no server's address. It has the form https://HOST:PORT#FINGERPRINT, with 64 digits at the end.");

            // First, for the game's own set-up reads the records.
            var services = Run.Current.Install(new RemoteServices(address));
            game.Setup?.Invoke();
            Run.Current.Find<RealtimeClient>()?.Dial = services.Connect;
        },
    };
}
