/*
 * Turns a level's paired minimum and maximum settings into one set of numbers for a given view.
 * The share is worked out once, at construction, from the level, the vertical field of view and
 * the aspect. The properties then blend their pairs by that same share on each read, so ranges,
 * weights, heights and angles agree with each other. A changed window or field of view needs a new
 * value from For.
 */
using Vantor.Parameters;

namespace Vantor.Spawning;

/// <summary>A level's layout for one view: each value lies between that for a wide view and that for a narrow one.</summary>
internal readonly struct LevelRanges(SingletonParameters.LevelInfo level, float verticalFov, float aspect)
{
    private readonly SingletonParameters.LevelInfo _level = level;
    /// <summary>
    /// At 0 the minimum settings apply, at 1 the maximum ones.
    /// </summary>
    private readonly float _share = SpawnDistances.ShareOfLongRange(level, verticalFov, aspect);

    public (float Start, float End, float Weight) Close => (
        Mix(_level.minERICloseRangeStart, _level.maxERICloseRangeStart),
        Mix(_level.minERICloseRangeEnd, _level.maxERICloseRangeEnd),
        Mix(_level.minERICloseRangeWeight, _level.maxERICloseRangeWeight));

    public (float Start, float End, float Weight) Medium => (
        Mix(_level.minERIMediumRangeStart, _level.maxERIMediumRangeStart),
        Mix(_level.minERIMediumRangeEnd, _level.maxERIMediumRangeEnd),
        Mix(_level.minERIMediumRangeWeight, _level.maxERIMediumRangeWeight));

    public (float Start, float End, float Weight) Long => (
        Mix(_level.minERILongRangeStart, _level.maxERILongRangeStart),
        Mix(_level.minERILongRangeEnd, _level.maxERILongRangeEnd),
        Mix(_level.minERILongRangeWeight, _level.maxERILongRangeWeight));

    public (float Close, float Long) Heights => (
        Mix(_level.minERICloseRangeHeight, _level.maxERICloseRangeHeight),
        Mix(_level.minERILongRangeHeight, _level.maxERILongRangeHeight));

    public (float Top, float Middle, float Bottom) VerticalWeights => (
        Mix(_level.minERIVerticalTopWeight, _level.maxERIVerticalTopWeight),
        Mix(_level.minERIVerticalMiddleWeight, _level.maxERIVerticalMiddleWeight),
        Mix(_level.minERIVerticalBottomWeight, _level.maxERIVerticalBottomWeight));

    /// <summary>Limits of elevation. They are symmetric unless the level gives all its separate ones.</summary>
    public (float CloseUpper, float CloseLower, float LongUpper, float LongLower) Angles
    {
        get
        {
            // Each pattern also tests for null, so a single pair outside the limits discards the
            // other three as well and the symmetric angles below are used.
            if (MixAngles(_level.minERICloseRangeUpperVerticalAngle, _level.maxERICloseRangeUpperVerticalAngle) is { } closeUpper
                && MixAngles(_level.minERICloseRangeLowerVerticalAngle, _level.maxERICloseRangeLowerVerticalAngle) is { } closeLower
                && MixAngles(_level.minERILongRangeUpperVerticalAngle, _level.maxERILongRangeUpperVerticalAngle) is { } longUpper
                && MixAngles(_level.minERILongRangeLowerVerticalAngle, _level.maxERILongRangeLowerVerticalAngle) is { } longLower)
                return (closeUpper, closeLower, longUpper, longLower);
            var close = Mix(_level.minERICloseRangeVerticalAngle, _level.maxERICloseRangeVerticalAngle);
            var far = Mix(_level.minERILongRangeVerticalAngle, _level.maxERILongRangeVerticalAngle);
            // A close angle of 30 gives the limits 30 and −30.
            return (close, -close, far, -far);
        }
    }

    /// <summary>The layout for the player's view of a spawn type, in the window as it is.</summary>
    public static LevelRanges For(SpawnPositionHelper.SpawnHelperParameters parameters, string spawnType) =>
        new(parameters.Parameters.levelInfo, ERIUtility.GetPlayerFOVFromSpawnMode(parameters.Player, spawnType), Utils.GetFullScreenAspect());

    /// <summary>
    /// With a share of 0.25, a pair of 10 and 20 gives 12.5.
    /// </summary>
    private float Mix(float wide, float narrow) => Maths.Lerp(wide, narrow, _share);

    /// <summary>
    /// Both ends are tested before mixing, because a blend can hide a value out of range: −100 and
    /// 20 at a share of 0.5 would give a plausible −40. The limits themselves and 0 count as given;
    /// NaN fails the comparison and yields null.
    /// </summary>
    private float? MixAngles(float wide, float narrow) => wide is >= -90 and <= 90 && narrow is >= -90 and <= 90 ? Mix(wide, narrow) : null;
}
