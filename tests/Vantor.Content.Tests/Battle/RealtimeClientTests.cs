using Vantor.Battle;
using Vantor.Engine;
using Vantor.Online;
using Vantor.Services;
using static Vantor.Services.ServiceMessage;

namespace Vantor.Content.Tests;

/// <summary>The client as the second player of a room whose service says what the test likes.</summary>
public sealed class RealtimeClientTests : IDisposable
{
    private const int Master = 1, Own = 2;

    private readonly OwnFolder _folder = new();
    private readonly Line _line = new();
    private readonly MenuVisit _visit;

    public RealtimeClientTests()
    {
        _visit = new MenuVisit(_folder);
        _visit.Until(static () => PlayFabAuthService.IsLoggedIn && !BackendClient.IsBusy);
        BattleModeManager.Instance!.Object.Destroy();
        _visit.Frame();
        RealtimeClient.Current.Dial = () => _line;
        RealtimeClient.Current.Connect();
        _line.Say(new Welcome(int.MaxValue - 1000, 2), new RoomJoined("room", [], [new(Master, "A", false, []), new(Own, "B", false, [])]));
        _visit.Until(static () => RealtimeClient.Current.InRoom);
    }

    public void Dispose()
    {
        using (_folder) _visit.Dispose();
    }

    [Fact]
    public void The_timer_counts_across_the_top_of_the_service_s_clock_and_ends_once()
    {
        var (timer, endings) = (new SceneObject("Timer").Add<PhotonTimer>(), 0);
        timer.Initialize("Test");
        timer.TimerEnded += () => endings++;
        timer.StartTimer(3);
        _line.Say(new RoomPropertiesChanged(_line.Heard.OfType<ClientMessage.SetRoomProperties>().Single().Changes));

        _visit.Seconds(2);
        Assert.Equal(1, timer.TimeRemaining, tolerance: 0.05);
        _visit.Seconds(2);
        Assert.Equal((0, 1), (timer.TimeRemaining, endings));
    }

    [Fact]
    public void An_activation_that_comes_with_the_order_to_load_is_not_lost()
    {
        var view = new SceneObject("Loader").Add<NetworkView>();
        view.ViewID = BattleCalls.ManagerView;
        view.Object.Add<AsynchronousSceneLoader>().AgreedScene = static () => "View home";
        _line.Say(Call(Master, BattleCalls.StartSceneLoad, "View home"), Call(Master, BattleCalls.ActivateLevelRPC));
        _visit.Until(static () => Scenes.Active.Name == "View home", atMost: 1);
    }

    [Fact]
    public void A_call_waits_for_its_view_and_the_master_s_calls_are_taken_from_the_master_alone()
    {
        _line.Say(Call(Own, BattleCalls.GoToEndScreen), Call(Master, BattleCalls.GoToEndScreen));
        _visit.Frames();
        var (view, senders) = (new SceneObject("Level").Add<NetworkView>(), new List<int>());
        view.ViewID = BattleCalls.LevelView;
        view.Handle(BattleCalls.GoToEndScreen, (sender, _) => senders.Add(sender.ActorNumber));
        _visit.Frame();
        Assert.Equal([Master], senders);
    }

    private static Invoked Call(int sender, string name, params object[] arguments) => new(sender, BattleCalls.Make(name, arguments).Call);

    private sealed class Line : IRealtimeConnection
    {
        private readonly Queue<byte[]> _inbox = [];

        public List<ClientMessage?> Heard { get; } = [];
        public DisconnectCause? Failure => null;

        public void Say(params ServiceMessage[] messages) => Array.ForEach(messages, message => _inbox.Enqueue(RealtimeWire.Write(message)));

        public void Send(byte[] message) => Heard.Add(RealtimeWire.TryRead(message, out ClientMessage? read) ? read : null);

        public byte[]? Receive() => _inbox.TryDequeue(out var message) ? message : null;

        public void Dispose() => _inbox.Clear();
    }
}
