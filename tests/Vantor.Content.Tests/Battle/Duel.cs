/*
 * Runs a host's and a guest's whole game in one process, so that tests can play battles between
 * them. The host's run holds the local service and the realtime server; the guest's web calls and
 * connection are led into them. Static state belongs to whichever run is entered, so everything
 * asked or done on behalf of a player goes through that Side's Ask or Do. Time moves in Seconds,
 * which steps both games, and the waiting methods are built on it. Each connection is a SlowLine,
 * which delays messages and lets a test replace or invent them.
 */
using System.Runtime.CompilerServices;
using Vantor.Battle;
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Services;
using Vantor.Session;

namespace Vantor.Content.Tests;

/// <summary>Two games on one core, frame by frame side by side. The guest has a slow line and loads slowly.</summary>
internal sealed class Duel : IDisposable
{
    public Duel(string folder)
    {
        // The host comes first, because the guest is wired to the services found in the host's
        // run.
        Host = new Side(new MenuVisit(Path.Combine(folder, "host"), static () => LocalRealtime.PartnerScores = null, economy: Owning("click-wall")));
        var (services, realtime) = (Host.Visit.Run.Find<LocalServices>()!, Host.Visit.Run.Find<LocalRealtime>()!);
        Host.Dial(() => realtime.Connect(), delay: 0.03);
        Guest = new Side(new MenuVisit(Path.Combine(folder, "guest"), () => Run.Current.Web.Origin(APIConstants.EndPoints.BackOffice).Service = services.Answer));
        // The connection is opened inside the host's run, where the realtime server lives, though
        // it is the guest who dials. The delay applies to each direction.
        Guest.Dial(() => Host.Ask(realtime.Connect), delay: 0.15);
        Guest.Visit.Run.Install(new SlowDisk());
        UntilBoth(static () => MenuVisit.Shown == UIElementID.MobileMenuHome && PlayFabAuthService.IsLoggedIn && !BackendClient.IsBusy);
    }

    /// <summary>Who searches first, and so is the room's master.</summary>
    public Side Host { get; }

    public Side Guest { get; }

    /// <summary>
    /// Finds the session of the run that is entered, so it has to be read within Ask or Do.
    /// </summary>
    public static GameController? Session => Scenes.Find<GameController>();

    /// <summary>Players have this one battle mode, so it is the one that is drawn.</summary>
    public static Economy Owning(string mode)
    {
        var economy = new Economy();
        // Both are removed before the wanted one is put in, so the mode may itself be one of them.
        foreach (var free in (string[])["click-wall", "track-sphere"]) economy.Exceptions.Remove(free);
        economy.Exceptions[mode] = ModePrices.Owned("Easy", "Medium");
        return economy;
    }

    public void Dispose()
    {
        // The guest goes first, since its line still sends into the host's server as it closes.
        // The using statement disposes the host even if that throws.
        using (Host.Visit) Guest.Visit.Dispose();
    }

    public void Seconds(double seconds)
    {
        // There are 60 frames to a second, and a part of a frame counts as a whole one: 0.01
        // seconds is 0.6 frames, so one is stepped.
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            Host.Visit.Frame();
            Guest.Visit.Frame();
        }
    }

    public void Until(Side side, Func<bool> condition, double atMost = 20, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        // The condition is looked at before a frame is stepped, so atMost 0 means that it must
        // hold already. Both games move on while one is waited for.
        for (var left = atMost * 60; !side.Ask(condition); left--)
        {
            if (left <= 0) Assert.Fail($"The {(side == Host ? "host" : "guest")} waited in vain for {awaited}, on {side.Ask(static () => MenuVisit.Shown)}. {side.Visit.Errors.FirstOrDefault()}");
            Seconds(0.01);
        }
    }

    public void UntilBoth(Func<bool> condition, double atMost = 20, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        // The guest is waited for after the host, so the two conditions need not hold at the same
        // moment.
        Until(Host, condition, atMost, awaited);
        Until(Guest, condition, atMost, awaited);
    }

    /// <summary>Waits for a button, and presses it.</summary>
    public void Click(Side side, string text)
    {
        // The button is looked up anew at each look and again for the press, as the page may
        // change in between.
        Button? Find() => side.Visit.Interface.FindByText(text)?.GetInParents<Button>();
        Until(side, () => Find() is { CanBeSelected: true }, awaited: text);
        side.Do(() => Find()!.Click());
    }

    /// <summary>From the home page or the last battle's, until each knows the other.</summary>
    public void Match()
    {
        Search(Host);
        // The guest searches only after this, which makes the host the master. The flag does not
        // yet mean that an opponent is known, hence the wait for the nicknames below.
        Until(Host, static () => BattleModeManager.HasFoundMatch);
        Search(Guest);
        UntilBoth(static () => BattleModeManager.HasFoundMatch && BattleRecords.Play.Value.OtherPlayer.Nickname is not null);
    }

    public void Search(Side side)
    {
        // A message left open from before is closed first.
        side.Do(static () => MenuController.Instance!.DisableAllPopupElements());
        Click(side, side.Ask(static () => MenuVisit.Shown) == UIElementID.MobileMenuHome ? "Battle" : "New battle");
    }

    public void UntilPlaying() => UntilBoth(static () => Session is { Status: GameController.GameStatus.STARTED });

    /// <summary>The account as the service has it.</summary>
    public (int Rating, int Played, int Won) AccountOf(Side side)
    {
        BattleModeLeaderboardUserData? own = null;
        // The answer comes through a callback some frames later, so asking for an account also
        // moves both games on.
        side.Do(() => PlayFabGameManager.Instance.RequestGetLeaderboardGlobal(rows => own = rows[0]));
        Until(side, () => own is not null);
        return (own!.RespectPoints, own.BattlesPlayed, own.BattlesWon);
    }

    public sealed class Side(MenuVisit visit)
    {
        private SlowLine? _line;

        public MenuVisit Visit => visit;
        public BattleModePlayData Play => Ask(static () => BattleRecords.Play.Value);
        public int Gold => Ask(static () => SharedRecords.Player.Value.TotalCoins);

        public T Ask<T>(Func<T> question)
        {
            using (visit.Enter()) return question();
        }

        public void Do(Action action)
        {
            using (visit.Enter()) action();
        }

        public void Score(float points) => Do(() => Bus.Send(EventNames.ADD_SCORE, points));

        public void Finish() => Do(static () => Session!.EndGame(false));

        /// <summary>Past the battle's own code.</summary>
        public void Send(ClientMessage message) => Do(() => RealtimeClient.Current.Send(message));

        /// <summary>As if the service had said it.</summary>
        public void Hear(ServiceMessage message) => Do(() => _line!.Put(RealtimeWire.Write(message)));

        /// <summary>Has the line answer in the service's place, wherever the answer is not null.</summary>
        public Func<ClientMessage, ServiceMessage?>? Answer { get; set; }

        /// <summary>
        /// Each dial makes a new line and keeps it in _line, so Hear speaks through the latest
        /// connection and needs one to have been dialled.
        /// </summary>
        public void Dial(Func<IRealtimeConnection> connect, double delay) => Do(() => RealtimeClient.Current.Dial = () => _line = new SlowLine(connect(), delay, this));
    }

    private sealed class SlowLine(IRealtimeConnection line, double delay, Side side) : IRealtimeConnection
    {
        /// <summary>
        /// The delay is constant, so messages fall due in the order they were put in, and only the
        /// head of a queue has to be looked at.
        /// </summary>
        private readonly Queue<(double Due, byte[] Message)> _out = [], _in = [];

        public DisconnectCause? Failure => line.Failure;

        public void Put(byte[] message) => _in.Enqueue((Time.Real + delay, message));

        public void Send(byte[] message)
        {
            // An answered message does not reach the service; the answer travels back with the
            // line's usual delay.
            if (RealtimeWire.TryRead(message, out ClientMessage? asked) && side.Answer?.Invoke(asked) is { } answer) side.Hear(answer);
            else _out.Enqueue((Time.Real + delay, message));
        }

        /// <summary>
        /// All traffic moves here: due messages go out, what the service has sent is queued with
        /// its delay, and at most one due message is returned.
        /// </summary>
        public byte[]? Receive()
        {
            while (Take(_out) is { } message) line.Send(message);
            while (line.Receive() is { } message) Put(message);
            return Take(_in);
        }

        public void Dispose()
        {
            // What is still on its way out is delivered at once, due or not, so that a last
            // message before closing is not lost.
            foreach (var (_, message) in _out) line.Send(message);
            line.Dispose();
        }

        private static byte[]? Take(Queue<(double Due, byte[] Message)> queue) => queue.TryPeek(out var next) && next.Due <= Time.Real ? queue.Dequeue().Message : null;
    }

    private sealed class SlowDisk : Module
    {
        private double? _askedAt;

        protected internal override bool IsReadyFor(Level level)
        {
            if (level is Pages.LandingLevel) _askedAt = null;
            // The first question starts the clock, and the level is ready once more than 2 seconds
            // of real time have passed. The clock is reset only by a landing level, so later
            // levels are not held up again until then.
            return level is Pages.LandingLevel || Time.Real - (_askedAt ??= Time.Real) > 2;
        }
    }
}
