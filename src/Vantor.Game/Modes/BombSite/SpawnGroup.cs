using Vantor.Parameters;

namespace Vantor.Modes.Movement.BombSite;

/// <summary>One spot of the map, with points for several weapons and distances. At most one of them gets a defender.</summary>
public sealed class SpawnGroup : Component
{
    [Authored] internal SpawnPoint[] _spawnPoints = [];

    public IReadOnlyList<SpawnPoint> SpawnPoints => _spawnPoints;
    public SpawnPoint.TargetSpawnType SpawnType => _spawnPoints is [var first, ..] ? first.TargetSpawnPosition : SpawnPoint.TargetSpawnType.None;

    /// <summary>Any of the points that fit, or none.</summary>
    public SpawnPoint? GetSpawnPoint(SingletonParameters.WeaponInfo.WeaponType weapon, SpawnPoint.DistanceType distance)
    {
        var wanted = weapon.ToWeaponTypes();
        var fitting = Array.FindAll(_spawnPoints, point => (point.AllowedWeapons & wanted) != 0 && point.Distance == distance);
        return fitting.Length == 0 ? null : fitting.GetRandomElement();
    }
}

/// <summary>Marks where an author wants to imagine the player.</summary>
public sealed class DummyPlayer : Component;
