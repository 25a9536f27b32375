namespace Vantor.Foundation;

public static partial class Utils
{
    /// <summary>Where a thing looks as large as it would at the reference distance under a 120 degree view.</summary>
    public static float GetConstantSizeDistanceFromFov(float horizontalFov, float referenceDistance)
    {
        const float TangentOf60 = 1.7320509f;
        return TangentOf60 / MathF.Tan(horizontalFov * 0.5f * Maths.DegreesToRadians) * referenceDistance;
    }

    public static float GetFullScreenAspect() => Screen.Aspect;

    /// <summary>
    /// The damage of one shot with which every weapon, fired without a pause for an hour, does the same in all.
    /// </summary>
    public static float CalculateDamageFromWeaponParameters(int ammoCapacity, float rateOfFire, float reloadTime, bool withAmmo)
    {
        const float Hour = 3600;
        const float DamageInAnHour = 540000;

        var cycle = (withAmmo ? reloadTime : 0) + ammoCapacity / rateOfFire * 60;
        var fullCycles = MathF.Floor(Hour / cycle);
        var shots = MathF.Floor(rateOfFire / 60 * (Hour - cycle * fullCycles)) + fullCycles * ammoCapacity;
        return DamageInAnHour / shots;
    }

    /// <summary>1000 points for each second left of the time limit.</summary>
    public static float CalculateScoreFromKillTime(float killTime, float timeLimit) =>
        Math.Clamp((timeLimit - killTime) * 1000, 0, timeLimit * 1000);

    /// <summary>
    /// The effective range index says how far away things must stand to look equally large to every player:
    /// the distance that matches 10 metres under a 120 degree view. A narrow view gives a large index.
    /// </summary>
    public static class ERIUtility
    {
        public static float CalculateEffectiveRangeIndex(float horizontalFov) => GetConstantSizeDistanceFromFov(horizontalFov, 10);
    }
}
