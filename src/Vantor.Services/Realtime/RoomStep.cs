namespace Vantor.Services;

public readonly record struct Delivery(string PlayerId, ServiceMessage Message);

/// <summary>What the host of a <see cref="Room"/> has to do, in this order, before it lets the room take the next step.</summary>
public sealed class RoomStep
{
    /// <summary>For <see cref="ServiceCore.SettleBattle"/>, so that the reward is there when the players hear of the end.</summary>
    public BattleOutcome? Outcome { get; internal set; }

    /// <summary>For <see cref="Lobby.Update"/>.</summary>
    public RoomListing? Listing { get; internal set; }

    public List<Delivery> Deliveries { get; } = [];
}
