/*
 * Checks the components that supply level parameters: what they keep of a level that was asked
 * for, and how their data travels through the authoring text. Make adds a provider to an object of
 * its own and lets the test set its fields. Whole levels are compared as JSON, so a change in any
 * written field is seen.
 */
using Vantor.Engine;
using Vantor.Game.Runtime.Components;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Modes.Tests;

public sealed class LevelProviderTests : IDisposable
{
    private readonly Vantor.Tests.TestRun _run = new();

    /// <summary>
    /// Gives a new object at each read, so the levels changed through ref and the expected one stay
    /// apart.
    /// </summary>
    private static LevelInfo Asked => new()
    {
        game_mode = "a-click-wall-2", game_variant = 2, name = "Wall", nameSub = "Medium", scene = "S_Wall", tutorialURL = "wall", weaponOpacity = 40, minBonusTime = 7,
    };

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_whole_level_keeps_the_identity_that_was_asked_for()
    {
        var (first, second) = (Asked, Asked);

        Make<AcademyLevelParametersProvider>().ApplyParameters(ref first);
        Make<OneWallLevelParametersProvider>(static provider => provider._useFullLevelInfo = true).ApplyParameters(ref second);

        var expected = Asked;
        // The expectation grows step by step: both providers put minBonusTime back to its default,
        // while only the second also resets weaponOpacity.
        expected.minBonusTime = new LevelInfo().minBonusTime;
        Assert.Equal(Json.Write(expected), Json.Write(first));
        expected.weaponOpacity = new LevelInfo().weaponOpacity;
        Assert.Equal(Json.Write(expected), Json.Write(second));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_authoring_text_carries_the_data_to_another_provider(bool asRequest)
    {
        var level = Make<AcademyLevelParametersProvider>(p => (p.useSingletonParameterJSON, p._levelParameters) = (asRequest, Asked));
        var targets = Make<AcademyLevelTargetsParametersProvider>(p => (p.useSingletonParameterJSON, p._targetInfo) = (asRequest, [new() { targetHP = 7 }, new()]));
        level.GetJSON();
        targets.GetJSON();
        Assert.All([level._json, targets._json], text => Assert.Equal(asRequest, JsonNode.Parse(text).Has("levelInfo")));

        (level._levelParameters, targets._targetInfo) = (new(), []);
        level.ApplyJSON();
        targets.ApplyJSON();

        Assert.Equal((7, "", ""), (level._levelParameters.minBonusTime, level._json, targets._json));
        // The 600 is the default of the second target, which was written without being set.
        Assert.Equal([7, 600], targets._targetInfo.Select(static target => target.targetHP));
    }

    private static T Make<T>(Action<T>? setup = null) where T : Component, new() => new SceneObject("Provider").Add<T>(provider => setup?.Invoke(provider));
}
