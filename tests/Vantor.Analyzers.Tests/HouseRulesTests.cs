/*
 * Checks HouseRules by putting one member at a time into a class, compiling it and comparing the
 * reported ids, where an empty text means that nothing may be reported.
 */
namespace Vantor.Analyzers.Tests;

public class HouseRulesTests
{
    [Theory]
    [InlineData("bool Gone(Transform? t) => t == null;", "KV001")]
    [InlineData("bool Gone(Door? door) => door is not null;", "KV001")]
    [InlineData("string? Name(SceneObject? thing) => thing?.Name;", "KV001")]
    [InlineData("bool Gone(string? text) => text == null;", "")]
    [InlineData("void Widen(Door door) => door.Width = 2;", "KV002")]
    [InlineData("static int _count;", "KV003")]
    [InlineData("static int Count { get; set; }", "KV003")]
    [InlineData("static readonly int _count = 1;", "")]
    public async Task Slips_are_reported(string member, string expected)
    {
        // Door derives from Component and has an authored field, which the cases for KV001 and
        // KV002 need.
        var snippet = new Snippet().With($$"""
            class Door : Component { [Authored] public float Width; }
            class User { {{member}} }
            """);
        Assert.Equal(expected, await snippet.Ids<HouseRules>());
    }
}
