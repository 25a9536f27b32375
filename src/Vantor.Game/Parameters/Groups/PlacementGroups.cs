/*
 * Holds the distances, heights and angles that place targets, and the bonus time for kills, kept
 * as flat JSON through GameModeParametersGroup. The base constructor calls InitFromJSONNode once
 * the field initializers have run, so the overrides here also act during construction, but only
 * when there is a node. AngleRangeParameters uses this to put its limits in order, and
 * BonusTimeParameters to start from other defaults.
 */
namespace Vantor.Parameters;

/// <summary>Distance bands at the lowest and highest effective range index.</summary>
public class ERIParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public string distanceSpawnType = "Hip", fovSpawnType = "Hip";
    public float minERICloseRangeStart = 4, minERICloseRangeEnd = 6, minERICloseRangeWeight = 2;
    public float maxERICloseRangeStart = 30, maxERICloseRangeEnd = 40, maxERICloseRangeWeight = 1;
    public float minERIMediumRangeStart = 8, minERIMediumRangeEnd = 10, minERIMediumRangeWeight = 3;
    public float maxERIMediumRangeStart = 50, maxERIMediumRangeEnd = 60, maxERIMediumRangeWeight = 1.5f;
    public float minERILongRangeStart = 12, minERILongRangeEnd = 18, minERILongRangeWeight = 1;
    public float maxERILongRangeStart = 70, maxERILongRangeEnd = 100, maxERILongRangeWeight = 3;

    /// <summary>
    /// The argument is named because a bare null would fit the copying constructor as well, and the
    /// call would be ambiguous.
    /// </summary>
    public ERIParameters() : this(node: null) { }

    /// <summary>Takes the bands of another group.</summary>
    public ERIParameters(ERIParameters other) : this()
    {
        // Copies by way of a temporary node. A derived source writes its extra members too, but
        // only the fields this type has are read back. A null string isn't written, so the default
        // Hip stays in its place.
        var values = JsonNode.NewObject();
        other.WriteToJSONNode(values);
        InitFromJSONNode(values);
    }
}

/// <summary>The bands of a hollow sphere, with their vertical angles.</summary>
public sealed class HollowSphereERIParameters(JsonNode? node) : ERIParameters(node)
{
    public float minERIVerticalTopWeight = 1, minERIVerticalMiddleWeight = 3, minERIVerticalBottomWeight = 1, maxERIVerticalTopWeight = 1;
    public float maxERIVerticalMiddleWeight = 3, maxERIVerticalBottomWeight = 1, minERICloseRangeVerticalAngle = 2;
    /// <summary>
    /// float.MaxValue marks an angle as not set. LevelInfo notes that the lower and upper angles
    /// count only when all eight are set, so leaving one out keeps the other seven from counting.
    /// </summary>
    public float maxERICloseRangeVerticalAngle = 10, minERICloseRangeUpperVerticalAngle = float.MaxValue;
    public float maxERICloseRangeUpperVerticalAngle = float.MaxValue, minERICloseRangeLowerVerticalAngle = float.MaxValue;
    public float maxERICloseRangeLowerVerticalAngle = float.MaxValue, minERILongRangeVerticalAngle = 10, maxERILongRangeVerticalAngle = 30;
    public float minERILongRangeUpperVerticalAngle = float.MaxValue, maxERILongRangeUpperVerticalAngle = float.MaxValue;
    public float minERILongRangeLowerVerticalAngle = float.MaxValue, maxERILongRangeLowerVerticalAngle = float.MaxValue;

    public HollowSphereERIParameters() : this(node: null) { }
}

/// <summary>The bands of a disc that rises outward.</summary>
public sealed class TrapezoidalDiscERIParameters(JsonNode? node) : ERIParameters(node)
{
    public float minERICloseRangeHeight = 2, maxERICloseRangeHeight = 10, minERILongRangeHeight = 10, maxERILongRangeHeight = 30;

    public TrapezoidalDiscERIParameters() : this(node: null) { }
}

/// <summary>Angles between targets.</summary>
public sealed class AngleInfoParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public bool applyPlatformAngleConstraint;
    public float minTargetAngle = 5;
    public bool useFixedAngles = true;

    public AngleInfoParameters() : this(node: null) { }
}

/// <summary>One range of angles to spawn in.</summary>
public sealed class AngleRangeParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float angleWeight = 1, minAngle = -22.5f, maxAngle = 22.5f;

    public AngleRangeParameters() : this(node: null) { }

    public void Validate()
    {
        // A node with only a minAngle of 40 meets the default maxAngle of 22.5 and ends as 22.5 to
        // 40.
        if (maxAngle < minAngle) (minAngle, maxAngle) = (maxAngle, minAngle);
    }

    public override void InitFromJSONNode(JsonNode node)
    {
        base.InitFromJSONNode(node);
        Validate();
    }
}

/// <summary>What a kill is worth in time.</summary>
public sealed class BonusTimeParameters(JsonNode? node) : GameModeParametersGroup(node)
{
    public float minBonusTime = 0.25f, maxBonusTime = 1, bonusPercentageMultiplier = 1;

    public BonusTimeParameters() : this(node: null) { }

    // What is missing has values of its own here.
    public override void InitFromJSONNode(JsonNode node)
    {
        (minBonusTime, maxBonusTime, bonusPercentageMultiplier) = (0, 1, 1);
        // Has to follow the reset, which would otherwise wipe what was read. A node with just a
        // maxBonusTime of 4 gives 0, 4 and 1, whatever the fields held before, while new() without
        // a node keeps 0.25, 1 and 1.
        base.InitFromJSONNode(node);
    }
}
