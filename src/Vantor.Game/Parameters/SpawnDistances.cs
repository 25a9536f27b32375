namespace Vantor.Parameters;

/// <summary>The effective range index, applied to the level's ranges.</summary>
public static class SpawnDistances
{
    extension(Utils.ERIUtility)
    {
        /// <summary>The index of a vertical field of view, kept within the level's long range.</summary>
        public static float GetMaxSpawnDistanceFromFOV(float verticalFov)
        {
            var level = SingletonParameters.Level;
            return Maths.Lerp(level.minERILongRangeEnd, level.maxERILongRangeEnd, ShareOfLongRange(verticalFov));
        }

        /// <summary>The start of the level's close range, which moves along with the index.</summary>
        public static float GetMinSpawnDistanceFromFOV(float verticalFov)
        {
            var level = SingletonParameters.Level;
            return Maths.Lerp(level.minERICloseRangeStart, level.maxERICloseRangeStart, ShareOfLongRange(verticalFov));
        }
    }

    private static float ShareOfLongRange(float verticalFov)
    {
        var level = SingletonParameters.Level;
        var horizontalFov = 2 * MathF.Atan(MathF.Tan(verticalFov * Maths.DegreesToRadians / 2) * Utils.GetFullScreenAspect()) * Maths.RadiansToDegrees;
        return Maths.InverseLerp(level.minERILongRangeEnd, level.maxERILongRangeEnd, Utils.ERIUtility.CalculateEffectiveRangeIndex(horizontalFov));
    }
}
