/*
 * Takes game mode codes apart into type, skill word, training skill, name and variant. The parts
 * of a code are joined by dashes: a prefix, an optional skill word, the name and a closing number.
 * Each GameModeUtility method works from the full code by itself, so they can be called in any
 * order.
 */
using Vantor.Parameters;
using static Vantor.Foundation.Utils;
using static Vantor.Parameters.GameModeUtility;

namespace Vantor.Game.Tests.Session;

public sealed class GameModeTests
{
    /// <summary>
    /// An unknown prefix such as "mob" gives no type but is still dropped from the name. Names come
    /// out in lower case and end before the first digit, so "eagle2-v" leaves "eagle". A variant
    /// too large for an int becomes 0. An empty or null code has a null name, while "qp-1" has an
    /// empty one.
    /// </summary>
    [Theory]
    [InlineData("mob-track-eagle-v-1", GameModes.None, "track", TrainingSkills.Tracking, "track-eagle-v", 1)]
    [InlineData("x-reactiontime", GameModes.None, null, TrainingSkills.Survival, "reactiontime", 0)]
    [InlineData("as-Clicking", GameModes.Assessment, null, TrainingSkills.Survival, "clicking", 0)]
    [InlineData("qp-1", GameModes.QuickPlay, null, TrainingSkills.Survival, "", 1)]
    [InlineData("Default", GameModes.None, null, TrainingSkills.Survival, "default", 0)]
    [InlineData("", GameModes.None, null, TrainingSkills.Survival, null, 0)]
    [InlineData(null, GameModes.None, null, TrainingSkills.Survival, null, 0)]
    [InlineData("A-Track-Eagle-1", GameModes.Academy, "track", TrainingSkills.Tracking, "track-eagle", 1)]
    [InlineData("mob-track-eagle2-v-1", GameModes.None, "track", TrainingSkills.Tracking, "track-eagle", 1)]
    [InlineData("mob-sa-sky-m-2", GameModes.None, "sa", TrainingSkills.AimStrafing, "sa-sky-m", 2)]
    [InlineData("qp-ts-ring-99999999999", GameModes.QuickPlay, "ts", TrainingSkills.TargetSwitching, "ts-ring", 0)]
    public void A_code_comes_apart(string? code, GameModes type, string? skillWord, TrainingSkills skill, string? name, int variant)
    {
        Assert.Equal(type, GetGameModeTypeEnum(code));
        Assert.Equal(skillWord, GetGameModeSkill(code));
        Assert.Equal(skill, GetTrainingSkillsFromFullName(code));
        Assert.Equal(name, GetGameModeName(code));
        Assert.Equal(variant, GetGameModeVariant(code));
    }
}
