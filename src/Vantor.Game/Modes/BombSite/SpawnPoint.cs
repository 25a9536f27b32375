/*
 * Marks the places on the map that SpawnGroup picks from by allowed weapon and distance. The two
 * subclasses fix the side, ahead or behind, and a group takes its side from its first point.
 * GroupSpawnController then turns the picked point into a SpawnInfo.
 */
using Vantor.Agents;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>A place where a defender may stand, looking the way it does.</summary>
public abstract class SpawnPoint : Component
{
    private const float SharedFOV = 60;

    /// <summary>
    /// A set of flags: the point fits when it shares at least one with the weapon wanted.
    /// </summary>
    [Authored] internal WeaponTypes _allowedWeaponTypes = WeaponTypes.AR;
    [Authored] internal TargetBehaviourType _targetBehaviour;
    [Authored] internal DistanceType _distance;
    [Authored] internal Humanoid _humanoidPrefab = null!;

    // Only for the gizmo of what the defender sees.
    [Authored] internal float _globalFOV = 60, _frustumLength = 10;
    [Authored] internal bool _useGameCamera = true;

    public enum DistanceType { Short, Medium, Long, Back }

    public enum TargetSpawnType { None, Front, Back }

    public enum TargetBehaviourType { Passive }

    public abstract TargetSpawnType TargetSpawnPosition { get; }
    public virtual DistanceType Distance => _distance;
    public WeaponTypes AllowedWeapons => _allowedWeaponTypes;
    public TargetBehaviourType TargetBehaviour { get => _targetBehaviour; set => _targetBehaviour = value; }
    public Humanoid HumanoidPrefab => _humanoidPrefab;

    public override string ToString() => $"[{Distance}, {TargetBehaviour}, {TargetSpawnPosition}]";

    protected override void OnDrawGizmosSelected()
    {
        // Half the angle goes to either side, so 60 degrees draws rays at -30 and 30 from the
        // forward direction.
        var half = (_useGameCamera ? SharedFOV : _globalFOV) / 2;
        foreach (var angle in (ReadOnlySpan<float>)[-half, half])
            DebugLines.DrawRay(Transform.Position, Vector3.Transform(Transform.Forward, Rotation.Euler(0, angle, 0)) * _frustumLength, Color.White);
    }
}

/// <summary>Ahead of the player's way.</summary>
public sealed class ForwardSpawnPoint : SpawnPoint
{
    public override TargetSpawnType TargetSpawnPosition => TargetSpawnType.Front;
}

/// <summary>For an ambush, once the player has gone by. When that is, the defender's own condition says.</summary>
public sealed class BackwardSpawnPoint : SpawnPoint
{
    [field: Authored] public float MinActivationDistance { get; set; } = 5;
    [field: Authored] public float MaxActivationDistance { get; set; } = 5;
    [field: Authored] public bool UseGlobalActivationValues { get; set; } = true;

    public override TargetSpawnType TargetSpawnPosition => TargetSpawnType.Back;
    /// <summary>
    /// Overrides the authored distance, because spawns behind the player are requested with Back
    /// and a point with another distance would not be found.
    /// </summary>
    public override DistanceType Distance => DistanceType.Back;
}
