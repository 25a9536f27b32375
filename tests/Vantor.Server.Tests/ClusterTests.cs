/*
 * Runs two server processes on shared storage and checks that players see them as one service,
 * also when one of them dies or is told to stop. StartTwo gives both nodes the same options, and
 * the two arguments of Battle choose the nodes that master and guest connect to. The tests then
 * end, kill or drain nodes in mid-battle and read the records, usually through a node other than
 * the player's own. The tests are skipped where no cluster is available.
 */
using static Vantor.Services.ServiceMessage;

namespace Vantor.Server.Tests;

/// <summary>Two nodes on PostgreSQL and Redis.</summary>
public sealed class ClusterTests : ServerTest
{
    [ClusterFact]
    public async Task Any_node_serves_any_player_and_two_on_two_nodes_fight_one_battle()
    {
        var (first, second) = await StartTwo();

        // One ticket at both nodes at once: 500 gold are enough for three.
        using var here = await RemotePlayer.SignIn(first.Address);
        using var there = new RemotePlayer(second.Address) { Ticket = here.Ticket };
        // Sixteen requests go to each node at once. Three times 150 leaves 50 gold, so a fourth
        // success would mean that the nodes had spent the same gold twice.
        var answers = await Task.WhenAll(Enumerable.Range(0, 32).Select(i => (i % 2 == 0 ? here : there).Ask(BackendCalls.RunFunction(CloudFunctions.SubtractGold, """{"Value":150}"""))));
        Assert.Equal(3, answers.Count(answer => answer.ToString() != "False"));

        var (master, guest) = await Battle(first, second);
        List<(int Actor, int Score)> heardByMaster = [], heardByGuest = [];
        // The hook sees messages as they are read from the socket, including those that Expect
        // later passes over. Note returns false, so they still reach the inbox.
        master.Intercept = message => Note(message, heardByMaster);
        guest.Intercept = message => Note(message, heardByGuest);
        await Task.WhenAll(Play(master, 50), Play(guest, 60));
        // Both must hear the changes of both players in the same order, though they are connected
        // to different nodes.
        Assert.Equal(heardByMaster, heardByGuest);
        // Actor 2 is the guest: Play sends 1 to 59 and Finish sends the 60, and none may be lost,
        // doubled or out of order.
        Assert.Equal(Enumerable.Range(1, 60), heardByMaster.Where(change => change.Actor == 2).Select(change => change.Score));
        Assert.Equal(((0, 1), (10, 1)), (await RecordOf(master, second), await RecordOf(guest, first)));
        // The number comes with the answer to a heartbeat and so lags behind; it has to count the
        // players of both nodes.
        await Until(() => Task.FromResult((master.PlayersOnline, guest.PlayersOnline) == (2, 2)));

        static async Task Play(Fighter fighter, int score)
        {
            for (var reached = 1; reached < score; reached++) await fighter.Score(reached);
            await fighter.Finish(score);
        }

        static bool Note(ServiceMessage message, List<(int, int)> heard)
        {
            if (message is PlayerPropertiesChanged changed) heard.Add((changed.Actor, (int)changed.Changes[BattleProtocol.Score]));
            return false;
        }
    }

    [ClusterFact]
    public async Task When_a_node_dies_its_battles_are_void_and_those_of_the_other_go_on()
    {
        var (doomed, survivor) = await StartTwo();
        // The lobby wakes where the first room is, and so dies too.
        var inLostRoom = await Battle(doomed, survivor);
        var withLostOpponent = await Battle(survivor, doomed);
        // This battle is finished before the node dies, so its result has to outlast the node that
        // the master was on.
        var settled = await Battle(doomed, survivor);
        await Task.WhenAll(settled.Master.Finish(1), settled.Guest.Finish(2));
        var untouched = new List<(Fighter Master, Fighter Guest)>();
        for (var i = 0; i < 12; i++) untouched.Add(await Battle(survivor));

        doomed.Kill();
        await Task.WhenAll(inLostRoom.Guest.Expect<RoomVoid>(), withLostOpponent.Master.Expect<RoomVoid>());
        // The master was connected to the dead node, so nobody can tell it anything; its socket
        // just closes, which Expect reports as an IOException.
        await Assert.ThrowsAsync<IOException>(() => inLostRoom.Master.Expect<RoomVoid>());
        // One battle is ended right away, before there is a lobby again, and the others only after
        // the new battle. Both must count as usual.
        await End(untouched[0]);

        // A new battle needs a new lobby, which there is once the node has been declared dead.
        await Until(async () =>
        {
            // A room can be opened before the lobby lists it. If it does not show up as open, it
            // is left again and the attempt is repeated after a pause.
            await inLostRoom.Guest.OpenRoom();
            await inLostRoom.Guest.Send(new ClientMessage.ListRooms(Fighter.Anybody));
            if ((await inLostRoom.Guest.Expect<RoomList>()).Rooms.Any(room => room.IsOpen)) return true;
            await inLostRoom.Guest.Leave();
            await Task.Delay(300);
            return false;
        });
        await withLostOpponent.Master.FindRoom();
        await Task.WhenAll(inLostRoom.Guest.Prepare(), withLostOpponent.Master.Prepare());
        await End((inLostRoom.Guest, withLostOpponent.Master));
        await Task.WhenAll(untouched.Skip(1).Select(End));

        // The two void battles leave no trace, not even in the number played, while the settled
        // one counts for both.
        Assert.Equal([(0, 0), (0, 0), (0, 1), (10, 1)],
            await Task.WhenAll(new[] { inLostRoom.Master, withLostOpponent.Guest, settled.Master, settled.Guest }.Select(fighter => RecordOf(fighter, survivor))));

        static async Task End((Fighter Winner, Fighter Loser) battle)
        {
            await Task.WhenAll(battle.Winner.Finish(2), battle.Loser.Finish(1));
            Assert.Equal(((10, 1), (0, 1)), (await battle.Winner.Player.Record(), await battle.Loser.Player.Record()));
        }
    }

    [ClusterFact]
    public async Task A_node_that_is_told_to_stop_sees_out_the_battles_that_it_has_a_part_in()
    {
        var (leaving, staying) = await StartTwo();
        (Fighter Master, Fighter Guest)[] battles = [await Battle(leaving, staying), await Battle(staying, leaving), await Battle(staying)];
        leaving.TellToStop();
        // The node still answers while it is stopping, but reports itself as unavailable.
        await Until(async () => (await battles[0].Master.Player.Get("/health")).Status == 503);

        foreach (var (master, guest) in battles)
        {
            // By now both battles with a player on the leaving node are over. It must exit with
            // code 0 although the third battle, which is only on the other node, is still going
            // on.
            if (master == battles[^1].Master) Assert.Equal(0, await leaving.Exit());
            await Task.WhenAll(master.Finish(2), guest.Finish(1));
            await Task.WhenAll(master.Leave(), guest.Leave());
            Assert.Equal((10, 1), await RecordOf(master, staying));
        }
        // The remaining node can still start a battle on its own.
        await Battle(staying);
    }

    /// <summary>At once, as after a power cut: both find an empty database and no certificate.</summary>
    private async Task<(ServerProcess, ServerProcess)> StartTwo()
    {
        var options = await TestCluster.NewOptions();
        var nodes = await Task.WhenAll(Start(options), Start(options));
        // Equal fingerprints show that the two agreed on one certificate, although neither found
        // one at the start.
        Assert.Equal(nodes[0].Address.Fingerprint, nodes[1].Address.Fingerprint);
        return (nodes[0], nodes[1]);
    }

    private sealed class ClusterFactAttribute : FactAttribute
    {
        /// <summary>
        /// A null Skip lets the test run; any text skips it and is shown as the reason.
        /// </summary>
        public ClusterFactAttribute() => Skip = TestCluster.IsThere ? null : "./test --cluster runs it.";
    }
}
