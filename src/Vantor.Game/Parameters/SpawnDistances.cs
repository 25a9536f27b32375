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

    /// <summary>The effective range index of a vertical field of view in a window of that shape.</summary>
    public static float IndexOf(float verticalFov, float aspect) => Utils.ERIUtility.CalculateEffectiveRangeIndex(
        2 * MathF.Atan(MathF.Tan(verticalFov * Maths.DegreesToRadians / 2) * aspect) * Maths.RadiansToDegrees);

    /// <summary>Where a view stands between the level's values for a wide view (0) and those for a narrow one (1).</summary>
    public static float ShareOfLongRange(SingletonParameters.LevelInfo level, float verticalFov, float aspect) =>
        Maths.InverseLerp(level.minERILongRangeEnd, level.maxERILongRangeEnd, IndexOf(verticalFov, aspect));

    private static float ShareOfLongRange(float verticalFov) => ShareOfLongRange(SingletonParameters.Level, verticalFov, Utils.GetFullScreenAspect());
}
