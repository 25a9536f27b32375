using Vantor.Parameters;
using static Vantor.Foundation.Utils;

namespace Vantor.Foundation.Tests;

public sealed class JsonTextTests
{
    private const string Nested = """{"a":"x, {y}: \"z","b":{"c":{"d":[]},"e":[1,2]},"f":{}}""";

    [Fact]
    public void Pretty_text_has_a_line_for_each_value_and_says_the_same()
    {
        var pretty = JSONHelper.BeautifyJsonString(Nested);
        Assert.Equal("""
            {
                "a": "x, {y}: \"z",
                "b": {
                    "c": {
                        "d": []
                    },
                    "e": [
                        1,
                        2
                    ]
                },
                "f": {}
            }

            """, pretty);
        Assert.Equal(JsonNode.Parse(Nested).Write(), JSONHelper.MinifyJsonString(pretty));
        Assert.Throws<FormatException>(() => JSONHelper.BeautifyJsonString("{\"a\":1}}"));
    }

    [Fact]
    public void Inner_objects_can_be_left_out_however_deep_they_are()
    {
        using var stage = new Stage();
        Assert.Equal(["a", "b", "c", "d", "e", "f"], JSONHelper.GetKeysFromJSON(Nested));
        Assert.Equal(["a", "b", "f"], JSONHelper.GetKeysFromJSON(Nested, excludeSubObject: true));
        var text = Nested;
        JSONHelper.StripSubObjects(ref text);
        Assert.Equal("""{"a":"x, {y}: \"z","b":null,"f":null}""", $"{{{text}}}");
        Assert.Empty(JSONHelper.GetKeysFromJSON(""));
        stage.ExpectError("text Is Null Or Empty");
    }

    [Fact]
    public void A_launcher_s_request_becomes_the_game_s_own()
    {
        var request = JSONHelper.SteamJSONToLegacyParameters("""
            {"data":{"play":{"id":"p7"},"configuration":{"game":{"fov":75,"playID":"old"},"training_level":{"scene":"S_Range"},
             "loadout":{"character":{"name":"Ada"},"weapons":[{"currentAmmo":3},{}]}}}}
            """);
        Assert.Equal(("p7", 75f, "S_Range", "Ada", 2), (request.gameInfo.playID, request.gameInfo.fov, request.levelInfo.scene, request.characterInfo.name, request.weapons.Count));
        Assert.Throws<FormatException>(() => JSONHelper.SteamJSONToLegacyParameters("""{"data":{"play":{},"configuration":{"game":{}}}}"""));
    }
}
