/*
 * Carries one choice of GroupSpawnController to BombSiteGameController, which copies the prefab to
 * the position and turns it along the direction. Nothing in it can be set after construction.
 */
using Vantor.Agents;
using static Vantor.Modes.Movement.BombSite.SpawnPoint;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>One defender that is to be made.</summary>
public sealed class SpawnInfo(
    Humanoid prefab, Vector3 position, Vector3 direction, WeaponType weapon, TargetBehaviourType behaviour, TargetSpawnType spawnType, DistanceType distance)
{
    /// <summary>
    /// Reads position and forward direction from the transform once, so moving the spawn point
    /// later does not move this spawn.
    /// </summary>
    public SpawnInfo(Humanoid prefab, Transform place, WeaponType weapon, TargetBehaviourType behaviour, TargetSpawnType spawnType, DistanceType distance)
        : this(prefab, place.Position, place.Forward, weapon, behaviour, spawnType, distance)
    {
    }

    public TargetInfo Target { get; } = new(weapon, behaviour, spawnType, distance);
    public Vector3 Position { get; } = position;
    public Vector3 Direction { get; } = direction;
    public Humanoid Prefab { get; } = prefab;

    /// <summary>
    /// Leaves out position and prefab, so two spawns with the same choices read alike.
    /// </summary>
    public override string ToString() => $"[{Target.Distance}, {Target.Behaviour}, {Target.SpawnType}, {Target.Weapon}]";

    public readonly record struct TargetInfo(WeaponType Weapon, TargetBehaviourType Behaviour, TargetSpawnType SpawnType, DistanceType Distance);
}
