using Vantor.Content.Weapons;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Modes;

/// <summary>What the requests of the modes with strafing people are made from.</summary>
internal static class StrafeRecords
{
    /// <summary>The rifle that never runs dry, in the hands of a player who stands still.</summary>
    public static RequestParameters Request(LevelInfo level)
    {
        (level.withAmmo, level.lockPlayer, level.showTargetPositionIndicator) = (false, true, true);
        var rifle = WeaponRecords.Rifle();
        rifle.playerSettings.jumpHeight = 0.9f; // the people jump as high as the player
        return new() { weapons = [rifle], levelInfo = level };
    }

    /// <param name="seconds">That the rifle must rest on its body.</param>
    /// <param name="speed">In metres a second.</param>
    /// <param name="feints">How often it takes to short strafes, against 1 for long ones.</param>
    public static TargetInfo Person(float seconds, float speed, float feints = 0, bool jumps = false, bool crouches = false)
    {
        var rifle = WeaponRecords.Rifle();
        return new()
        {
            targetHP = MathF.Round(seconds * rifle.rateOfFire / 60) * rifle.weaponDamagePerBullet,
            targetMoveSpeed = speed,
            targetGroundAcceleration = speed * MathF.Max(4, speed + 1), // the quicker, the more abrupt its turns
            jumpEnabled = jumps,
            targetCrouchEnabled = crouches,
            targetMinLongStrafeDistance = MathF.Min(3, speed), // even the slowest turns in its short life
            targetMaxLongStrafeDistance = MathF.Min(6.5f, 2.5f * speed),
            targetMaxLongStrafeTime = 4,
            targetUseShortStrafe = feints > 0,
            targetShortStrafeWeight = feints,
            targetMinShortStrafeDistance = 1.2f,
            targetMaxShortStrafeDistance = 2.5f,
            targetMaxShortStrafeTime = 2,
            targetLimitDistanceStrafeRadius = true,
            targetMaxTotalRadiusDeviance = 0.7f,
        };
    }

    /// <summary>Three bands of distance with equal chances, the same for every field of view.</summary>
    /// <param name="near">Where the first begins, in metres.</param>
    /// <param name="step">From the start of one to that of the next.</param>
    public static LevelInfo AtDistances(this LevelInfo level, float near, float step, float width)
    {
        level.minERICloseRangeStart = level.maxERICloseRangeStart = near;
        level.minERICloseRangeEnd = level.maxERICloseRangeEnd = near + width;
        level.minERIMediumRangeStart = level.maxERIMediumRangeStart = near + step;
        level.minERIMediumRangeEnd = level.maxERIMediumRangeEnd = near + step + width;
        level.minERILongRangeStart = level.maxERILongRangeStart = near + 2 * step;
        level.minERILongRangeEnd = level.maxERILongRangeEnd = near + 2 * step + width;
        level.minERICloseRangeWeight = level.minERIMediumRangeWeight = level.minERILongRangeWeight = 1;
        level.maxERICloseRangeWeight = level.maxERIMediumRangeWeight = level.maxERILongRangeWeight = 1;
        level.minERIVerticalMiddleWeight = level.maxERIVerticalMiddleWeight = 1;
        return level;
    }

    /// <summary>Limits of elevation in degrees, at the nearest and at the farthest distance.</summary>
    public static LevelInfo AtElevations(this LevelInfo level, (float Upper, float Lower) near, (float Upper, float Lower) far)
    {
        level.minERICloseRangeUpperVerticalAngle = level.maxERICloseRangeUpperVerticalAngle = near.Upper;
        level.minERICloseRangeLowerVerticalAngle = level.maxERICloseRangeLowerVerticalAngle = near.Lower;
        level.minERILongRangeUpperVerticalAngle = level.maxERILongRangeUpperVerticalAngle = far.Upper;
        level.minERILongRangeLowerVerticalAngle = level.maxERILongRangeLowerVerticalAngle = far.Lower;
        return level;
    }
}
