using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Spawning;

/// <summary>The effective range index (see <see cref="Utils.ERIUtility"/>) for modes that place things themselves.</summary>
public static class ERIUtility
{
    public static float GetPlayerFOVFromSpawnMode(PlayerController? player, string? spawnMode) =>
        Utils.ERIUtility.GetPlayerFOVFromSpawnMode(player, spawnMode);

    public static float CalculateEffectiveRangeIndex(float horizontalFOV) => Utils.ERIUtility.CalculateEffectiveRangeIndex(horizontalFOV);

    /// <summary>The index of a vertical field of view, kept within the level's long range.</summary>
    public static float GetMaxSpawnDistanceFromFOV(float fov) => Utils.ERIUtility.GetMaxSpawnDistanceFromFOV(fov);

    public static float GetMaxSpawnDistanceFromFOV(float fov, float minERILongRangeEnd, float maxERILongRangeEnd)
    {
        var index = SpawnDistances.IndexOf(fov, Utils.GetFullScreenAspect());
        return Maths.Lerp(minERILongRangeEnd, maxERILongRangeEnd, Maths.InverseLerp(minERILongRangeEnd, maxERILongRangeEnd, index));
    }
}
