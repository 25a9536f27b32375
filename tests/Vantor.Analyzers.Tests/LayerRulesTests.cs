/*
 * Checks how LayerRules holds folders to the order in a layers.txt. House builds a small project
 * with types in the folders Low, Beside, Middle and High, and the tests vary the member of User, a
 * line added to the list or the path of a further type. KV020 marks a use of a higher layer, KV021
 * a type outside the listed folders and KV022 a line of the list that is wrong or unused.
 */
using System.Globalization;

namespace Vantor.Analyzers.Tests;

public class LayerRulesTests
{
    /// <summary>
    /// Folders on one line share a layer, so Middle may use Beside. The empty last line ends the
    /// text with a line break, which lets House append a further line.
    /// </summary>
    private const string Order = """
        # lowest first
        layer Low
        layer Middle Beside
        layer High

        """;

    /// <summary>
    /// What counts is the file that declares the member. Height is called on a Ground from Low but
    /// declared in High, so it is reported; of the partial class Tools, Spade lies in Low and
    /// passes, while Ladder lies in High and does not. Types inside arrays and type arguments
    /// count, a cref in a comment does not.
    /// </summary>
    [Theory]
    [InlineData("Ground ground = new();", "")]
    [InlineData("Neighbour? neighbour;", "")]
    [InlineData("Roof? roof;", "KV020")]
    [InlineData("Action<Roof[]>? action;", "KV020")]
    [InlineData("Shelf<int>? shelf;", "KV020")]
    [InlineData("Roof.Slope slope;", "KV020")]
    [InlineData("int Get(Ground ground) => ground.Height();", "KV020")]
    [InlineData("int Get() => Tools.Spade;", "")]
    [InlineData("int Get() => Tools.Ladder;", "KV020")]
    [InlineData("/// <summary>Like <see cref=\"Roof\"/>.</summary>\nint count;", "")]
    public async Task A_folder_uses_its_own_layer_and_those_below(string member, string expected) =>
        Assert.Equal(expected, await House(member).Ids<LayerRules>());

    /// <summary>
    /// Allowing Roof covers its nested Slope and also the classes inside User, but not RoofRack,
    /// whose name merely begins alike. A line that matches no use gives KV022, and one without a
    /// reason allows nothing, so the use is reported along with it.
    /// </summary>
    [Theory]
    [InlineData("allow User -> Roof: why", "int Get(Roof roof) => roof.Tiles; class Inner { Roof.Slope slope; }", "")]
    [InlineData("allow User -> Roof.Slope: why", "Roof.Slope slope = Roof.Slope.Steep;", "")]
    [InlineData("allow User -> Roof.Slope: why", "Roof.Slope slope; Roof? roof;", "KV020")]
    [InlineData("allow User -> Roof: why", "Roof? roof; RoofRack? rack;", "KV020")]
    [InlineData("allow User -> *: why", "Roof? roof; RoofRack? rack;", "")]
    [InlineData("allow Neighbour -> Roof: why", "Roof? roof;", "KV020 KV022")]
    [InlineData("allow User -> Roof: why", "", "KV022")]
    [InlineData("allow User -> Roof:", "Roof? roof;", "KV020 KV022")]
    [InlineData("layer Low", "", "KV022")]
    public async Task A_listed_use_needs_its_reason_and_allows_no_more_than_it_names(string line, string member, string expected)
    {
        var found = await House(member, line).Check<LayerRules>();
        // Check sorts by file and position; sorting by id keeps the expected text independent of
        // where each report lies.
        Assert.Equal(expected, string.Join(' ', found.Select(one => one.Id).Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// A folder that is not listed, no folder at all, and a listed name that is not below the
    /// folder of layers.txt.
    /// </summary>
    [Theory]
    [InlineData("/game/Attic/Box.cs")]
    [InlineData("/game/Box.cs")]
    [InlineData("/other/Low/Box.cs")]
    public async Task A_type_outside_the_listed_folders_is_reported(string path) =>
        Assert.Equal("KV021", await House("").With("class Box;", path).Ids<LayerRules>());

    [Fact]
    public async Task The_message_names_the_pair_as_a_line_would_and_paths_may_have_backslashes()
    {
        // The list's path has forward slashes and the sources have backslashes, yet both must lead
        // to the same folders.
        var snippet = new Snippet().WithAdditionalFile(Order, "C:/game/layers.txt")
            .With("class Roof { public enum Slope { Steep } }", @"C:\game\High\Roof.cs")
            .With("class User { Roof.Slope slope; }", @"C:\game\Low\User.cs");

        var message = Assert.Single(await snippet.Check<LayerRules>()).GetMessage(CultureInfo.InvariantCulture);
        Assert.StartsWith("'User' in Low uses 'Roof.Slope' of the higher folder High", message, StringComparison.Ordinal);
    }

    /// <summary>
    /// User lies in Middle/Deep, so its layer has to come from the folder above.
    /// </summary>
    private static Snippet House(string member, string line = "") => new Snippet()
        .WithAdditionalFile(Order + line, "/game/layers.txt")
        .With("class Ground; static partial class Tools { public const int Spade = 1; }", "/game/Low/Ground.cs")
        .With("class Neighbour;", "/game/Beside/Neighbour.cs")
        .With($"class User {{\n{member}\n}}", "/game/Middle/Deep/User.cs")
        .With("""
            class Roof { public int Tiles; public enum Slope { Steep } }
            class RoofRack;
            class Shelf<T>;
            static class Heights { public static int Height(this Ground ground) => 1; }
            static partial class Tools { public const int Ladder = 2; }
            """, "/game/High/Roof.cs");
}
