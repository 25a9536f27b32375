/*
 * Holds what targets are like: their health, movement, shields, size and markers, kept as flat
 * JSON through GameModeParametersGroup. The humanoids and the one-wall agent build on
 * TargetInfoParameters and add their fields to its own, while bouncing balls, sizes and indicators
 * stand apart. OneWallAgentParameters and BounceBallTargetParameters also hold whole groups, which
 * write into the same object as their owner, without a member named after the field.
 */
namespace Vantor.Parameters;

/// <summary>A kind of target.</summary>
public class TargetInfoParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float targetWeight = 1;
    public bool canBeInvincible, infiniteHP;
    public float targetHP = 600;

    public TargetInfoParameters() : this(node: null) { }
}

/// <summary>How a humanoid moves.</summary>
public class DeprecatedHumanoidParameters(JsonNode? node) : TargetInfoParameters(node)
{
    public bool targetHeadshotOnly;
    public float targetMoveSpeed = 5, targetRunSpeed = 1.2f, targetGroundAcceleration = 6, targetAirAcceleration = 3;
    public int repeatMovementLimit = 100;
    public bool targetJumpEnabled, targetCrouchEnabled;
    public float targetForwardBias;
    public bool targetUseRun;
    public float targetMinRunTime = 1, targetMaxRunTime = 10, targetRunWeight = 1;
    /// <summary>
    /// Of the four movement patterns, run, long strafe, short strafe and AD spam, only this one is
    /// on by default. A weight is a field apart from its flag, so targetADSpamWeight is 10 although
    /// targetUseADSpam is off.
    /// </summary>
    public bool targetUseLongStrafe = true;
    public float targetMinLongStrafeTime = 2, targetMaxLongStrafeTime = 6, targetMinLongStrafeDistance = 4, targetMaxLongStrafeDistance = 8;
    public float targetLongStrafeWeight = 1;
    public bool targetUseShortStrafe;
    public float targetMinShortStrafeTime = 1, targetMaxShortStrafeTime = 10, targetMinShortStrafeDistance = 1;
    public float targetMaxShortStrafeDistance = 10, targetShortStrafeWeight = 1;
    public bool targetUseADSpam;
    public float targetMinADSpamTime = 1, targetMaxADSpamTime = 10, targetMinADSpamDistance = 0.25f, targetMaxADSpamDistance = 10;
    public float targetADSpamWeight = 10;

    public DeprecatedHumanoidParameters() : this(node: null) { }
}

/// <summary>A humanoid to flick at.</summary>
public sealed class FlickingHumanoidParameters(JsonNode? node) : DeprecatedHumanoidParameters(node)
{
    public float targetPrimaryDirectionPercentage = 1, targetSecondaryDirectionPercentage = 1;

    public FlickingHumanoidParameters() : this(node: null) { }
}

/// <summary>A humanoid that keeps its distance.</summary>
public sealed class RadiusHumanoidParameters(JsonNode? node) : DeprecatedHumanoidParameters(node)
{
    public bool targetLimitDistanceStrafeRadius;
    public float targetMaxTotalRadiusDeviance = 3, targetLongStrafeRadiusDeviance = 2, targetShortStrafeRadiusDeviance = 1.5f;
    public float targetRunRadiusDeviance, targetADSpamRadiusDeviance, targetMinRadiusHoldTime = 2, targetMaxRadiusHoldTime = 5;

    public RadiusHumanoidParameters() : this(node: null) { }
}

/// <summary>What moves over the one wall.</summary>
public sealed class OneWallAgentParameters(JsonNode? node) : TargetInfoParameters(node)
{
    public bool canCollideWithTargets = true, canCollideWithExit = true, destroyOnMiss;
    public int targetShapeID;
    public float sphereSizeInput = 5;
    /// <summary>
    /// The shield and TargetInfoParameters both have a canBeInvincible, so the two share one key.
    /// Writing puts the target's own value over the shield's, and reading gives both the same: a
    /// shield set to true on a target set to false comes back as false.
    /// </summary>
    public ShieldParameters Shield = new();
    /// <summary>
    /// Don't keep a reference to this group or the shield across InitFromJSONNode: a new instance
    /// takes its place even when the node has none of its members, and values set on the old one
    /// are gone unless the node has them.
    /// </summary>
    public ScreenSpaceParameters ScreenSpace = new();
    public bool smoothTurning, goToCenter;
    public float targetMoveSpeed = 5, targetAirAcceleration = 3;
    public bool useGlobalResetTimer;
    public float minDirectionResetTimer = 1, maxDirectionResetTimer = 1;
    public bool useGlobalDirection;
    public float minDirectionAngle, maxDirectionAngle = 360;
    public bool allowMirrorDeviation;
    public float minDeviationAngle, maxDeviationAngle = 360, rotationSpeed = 1, minSpeedModifier = 1, maxSpeedModifier;

    public OneWallAgentParameters() : this(node: null) { }
}

/// <summary>A shield that only tracking takes down; times in milliseconds.</summary>
public sealed class ShieldParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public bool canBeInvincible, invertTrackingLogic;
    public float trackingDetectionTime = 125, trackingLossTime;

    public ShieldParameters() : this(node: null) { }
}

/// <summary>A bouncing ball.</summary>
public sealed class BounceBallTargetParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// targetWeight and targetHP have the keys and defaults of TargetInfoParameters, but this class
    /// doesn't derive from it, so infiniteHP is neither read nor written here.
    /// </summary>
    public float targetWeight = 1;
    public int numberOfTargets = 5;
    public string color = "#000000";
    public float scale = 1, targetHP = 600;
    /// <summary>
    /// No other field here shares a name with the shield's, so canBeInvincible belongs to the
    /// shield alone and isn't overwritten by its owner.
    /// </summary>
    public ShieldParameters Shield = new();
    public float maxVerticalVelocityChangePercentage = 50, maxBounceAngle = 45, minLateralSpeed = 5, maxLateralSpeed = 10;
    public float minVerticalVelocity = 2, maxVerticalVelocity = 10, directionChangeChance = 50, downwardVelocityChangeChance = 50;
    /// <summary>
    /// minBounceAngle and maxBounceAngle both start at 45, so the default range is a single angle.
    /// </summary>
    public float upwardVelocityChangeChance = 50, gravityScale = 5, minBounceAngle = 45;

    public BounceBallTargetParameters() : this(node: null) { }
}

/// <summary>How large a humanoid is to be hit.</summary>
public sealed class HumanoidSizeParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float humanoidHeadRadius = 0.225f, humanoidRadius = 0.32f;

    public HumanoidSizeParameters() : this(node: null) { }
}

/// <summary>What points to a target.</summary>
public class TargetIndicatorParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public bool targetShowDirectionIndicator;

    public TargetIndicatorParameters() : this(node: null) { }
}

/// <summary>What points to a target, also off the screen.</summary>
public sealed class TargetIndicatorExtendedParameters(JsonNode? node) : TargetIndicatorParameters(node)
{
    public bool showTargetPositionIndicator;

    public TargetIndicatorExtendedParameters() : this(node: null) { }
}

/// <summary>What marks the target aimed at.</summary>
public sealed class AimIndicatorParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    /// <summary>
    /// Starts off here but on in LevelInfo, so what a missing member means depends on the class
    /// that reads it.
    /// </summary>
    public bool showTargetAimIndicator;

    public AimIndicatorParameters() : this(node: null) { }
}
