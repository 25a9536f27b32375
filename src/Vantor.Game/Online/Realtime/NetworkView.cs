using Vantor.Services;

namespace Vantor.Online;

/// <summary>Where remote calls meet their object: it has the same number on every client.</summary>
public sealed class NetworkView : Component
{
    private readonly Dictionary<string, Handler> _handlers = [];

    /// <summary>Runs a call. Its name, its sender's right to it and the kinds of its arguments have been checked.</summary>
    public delegate void Handler(RoomPlayer sender, object[] arguments);

    public int ViewID
    {
        get;
        set => RealtimeClient.Current.SetView(field = value, this);
    }

    public void Handle(string name, Handler handler) => _handlers[name] = handler;

    public void Handle(string name, Action handler) => Handle(name, (_, _) => handler());

    /// <summary>Sends one of the <see cref="BattleCalls"/> to those it is meant for.</summary>
    public void Call(string name, params object[] arguments) => Send(BattleCalls.Make(name, arguments));

    public void Call(RoomPlayer target, string name, params object[] arguments) => Send(BattleCalls.Make(name, arguments) with { Actor = target.ActorNumber });

    internal void Run(RoomPlayer sender, RemoteCall call) => _handlers.GetValueOrDefault(call.Name)?.Invoke(sender, call.Arguments);

    private void Send(ClientMessage.Invoke message)
    {
        var client = RealtimeClient.Current;
        if (!client.InRoom) return;
        client.Send(message with { Call = message.Call with { View = ViewID } });
        if (message.Target == CallTarget.All) Run(client.LocalPlayer, message.Call);
    }
}
