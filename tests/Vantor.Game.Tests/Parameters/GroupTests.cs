/*
 * Checks that parameter groups read their members from a JSON node, write them back, and can be
 * built from a node or from another group. Texts pairs a new group with the text it reads and the
 * members expected afterwards. The main test then reads the written node into a second group and
 * compares the two outputs.
 */
using Vantor.Parameters;

namespace Vantor.Game.Tests.Parameters;

public sealed class GroupTests
{
    /// <summary>
    /// Members missing from the text keep their defaults, and unknown ones are passed over. Some
    /// input is changed: a true for lockPlayer reads as 0 where a 1 is taken, and angles given as
    /// 30 to -10 are put in order.
    /// </summary>
    public static TheoryData<GameModeParametersGroup, string, string> Texts => new()
    {
        { new GeneralParameters(), """{"withAmmo":0,"clipSizeOverwrite":12,"unheard":[]}""", "withAmmo 0, clipSizeOverwrite 12, weaponOpacity 100" },
        { new GeneralParameters(), """{"lockPlayer":true,"lockCamera":1}""", "lockPlayer 0, lockCamera 1" },
        { new AngleRangeParameters(), """{"minAngle":30,"maxAngle":-10}""", "minAngle -10, maxAngle 30" },
        { new BonusTimeParameters(), "{}", "minBonusTime 0, maxBonusTime 1, bonusPercentageMultiplier 1" },
        { new TrapezoidalDiscERIParameters(), """{"distanceSpawnType":"Scope"}""", "distanceSpawnType Scope, fovSpawnType Hip, maxERILongRangeHeight 30" },
        { new OneWallAgentParameters(), """{"targetHP":5,"invertTrackingLogic":1,"topLeftSpawnWeight":4}""", "targetHP 5, invertTrackingLogic 1, topLeftSpawnWeight 4, rotationSpeed 1" },
    };

    [Theory]
    [MemberData(nameof(Texts))]
    public void A_group_reads_its_own_members_and_writes_them_back(GameModeParametersGroup group, string text, string expected)
    {
        group.InitFromJSONNode(JsonNode.Parse(text));
        var written = JsonNode.NewObject();
        group.WriteToJSONNode(written);
        // The expected text also says which members to look up: the first word of each part is the
        // key, and its written value is set beside it.
        Assert.Equal(expected, string.Join(", ", expected.Split(", ").Select(part => part.Split(' ')[0]).Select(key => $"{key} {written[key].AsText}")));

        // What it has written, another one understands.
        var copy = (GameModeParametersGroup)Activator.CreateInstance(group.GetType())!;
        copy.InitFromJSONNode(written);
        var again = JsonNode.NewObject();
        copy.WriteToJSONNode(again);
        // Compares the whole output, so members not named in the expected text are covered too.
        Assert.Equal(written.Write(), again.Write());
    }

    [Fact]
    public void A_group_is_made_from_a_node_or_from_the_bands_of_another()
    {
        var sphere = new HollowSphereERIParameters(JsonNode.Parse("""{"maxERILongRangeEnd":7,"minERIVerticalTopWeight":9}"""));
        // The 9 comes from the node and the 3 is a default. The 7 below passes from the sphere to
        // a plain group through the other constructor.
        Assert.Equal((9, 3), (sphere.minERIVerticalTopWeight, sphere.minERIVerticalMiddleWeight));
        Assert.Equal(7, new ERIParameters(sphere).maxERILongRangeEnd);
    }

    [Fact]
    public void A_member_is_not_overwritten_by_its_namesake_in_a_group_inside()
    {
        var node = JsonNode.NewObject();
        // A group inside uses the same member name, and its value must not replace the outer one
        // when both are written to one node.
        new OneWallAgentParameters { canBeInvincible = true }.WriteToJSONNode(node);
        Assert.True(new OneWallAgentParameters(node).canBeInvincible);
    }
}
