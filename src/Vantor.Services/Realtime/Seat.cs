/*
 * Keeps one player's number, identity, properties and progress for the room, which never takes a
 * seat out of its list but marks it gone, so that no actor number is given twice.
 */
using System.Numerics;

namespace Vantor.Services;

/// <summary>A player in a room, and how far they have got in its battle.</summary>
internal sealed class Seat(int actor, BattlePlayer player, Properties properties)
{
    public int Actor { get; } = actor;
    public BattlePlayer Player { get; } = player;
    public Properties Properties { get; } = properties;

    public bool IsGone { get; set; }
    public bool IsReady { get; set; }
    public bool WantsReroll { get; set; }
    public bool HasLoaded { get; set; }
    public bool HasFinished { get; set; }

    /// <summary>
    /// Throws when the key is missing; Room.Join sets it before the seat is used, and the room
    /// accepts no player's change to it.
    /// </summary>
    public Vector2[] Modes => (Vector2[])Properties[BattleProtocol.AvailableModes];

    public int Score => Properties.GetValueOrDefault(BattleProtocol.Score) as int? ?? 0;

    /// <summary>
    /// The properties are copied, so that a later change to the seat doesn't alter a message that
    /// still waits for delivery.
    /// </summary>
    public PlayerInfo Describe() => new(Actor, Player.Name, Player.Account is null, new Properties(Properties));
}
