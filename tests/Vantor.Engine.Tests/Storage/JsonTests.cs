/*
 * Pins down how Json turns records into text and back, what it refuses, and what it can rescue
 * from a text that partly fits. Most tests use a Whole with its default values, whose written form
 * is the constant Default, and state the expected outcome as a replacement inside that text.
 * Results are written out again and compared as text, because Whole defines no equality of its
 * own. The last tests cover JsonNode, a loose tree without a record type, and JsonWriter, which
 * builds text piece by piece.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class JsonTests
{
    /// <summary>
    /// Written as numbers. The gap before 7 matters: 5 is no member, and reading it must leave the
    /// field as it was.
    /// </summary>
    private enum Kind { First, Second, Third = 7 }

    private class Base
    {
        /// <summary>
        /// Fields of the base class are written first, so code leads the text in Default.
        /// </summary>
        public string code = "base";
    }

    private sealed class Part
    {
        public float scale = 1.5f;
        public Kind kind = Kind.Second;
    }

    private sealed class Whole : Base
    {
        public int count = 3;
        /// <summary>
        /// The largest float must survive the round trip, while 1e39 lies beyond it and is refused.
        /// </summary>
        public float unlimited = float.MaxValue;
        public bool flag = true;
        public string? name = null;
        public Part part = new();
        public List<Part> parts = [new()];
        /// <summary>
        /// A null array is left out of the text altogether, whereas the null name above is written
        /// as an empty text.
        /// </summary>
        public int[]? numbers = null;
        public Vector3 place = new(1, 0.1f, -2);
        [NotStored] public Action? Changed = null;
        /// <summary>
        /// The mark brings a private field into the text. The unmarked _hidden and the property Sum
        /// stay out, as Default shows.
        /// </summary>
        [Stored] private int _secret = 4;
        private int _hidden = 5;

        public int Sum => _secret + _hidden;
    }

    /// <summary>
    /// Travels as two parallel lists in which the key and the value at the same position belong
    /// together. BeforeWrite fills the lists from the entries, and AfterRead rebuilds the entries
    /// from the lists.
    /// </summary>
    private sealed class Map : Dictionary<Kind, bool>, IStoredHooks
    {
        public List<Kind> keyData = [];
        public List<bool> valueData = [];

        public void BeforeWrite()
        {
            keyData = [.. Keys];
            valueData = [.. Values];
        }

        public void AfterRead()
        {
            // Entries from before the read must go, or they would mix with the ones just read. Zip
            // stops at the shorter list, so a key without a value is dropped.
            Clear();
            foreach (var (key, value) in keyData.Zip(valueData))
                this[key] = value;
        }
    }

    private const string Default =
        """{"code":"base","count":3,"unlimited":3.4028235E+38,"flag":true,"name":"","part":{"scale":1.5,"kind":1},"parts":[{"scale":1.5,"kind":1}],"place":{"x":1,"y":0.1,"z":-2},"_secret":4}""";

    [Fact]
    public void A_record_writes_its_stored_fields_in_order_and_reads_back_equal()
    {
        Assert.Equal(Default, Json.Write(new Whole()));
        // The detour through indented text shows that layout does not affect what is read.
        Assert.Equal(Default, Json.Write(Json.Read<Whole>(Json.Write(new Whole(), indented: true))));
    }

    /// <summary>What a text changes in a record of defaults; everything else must stay.</summary>
    [Theory]
    [InlineData("{}", "", "")]
    [InlineData("""{"unknown":{"a":[1,{}]},"count":5}""", "\"count\":3", "\"count\":5")]
    [InlineData("""{"count":5.0,"flag":0}""", "3,\"unlimited\":3.4028235E+38,\"flag\":true", "5,\"unlimited\":3.4028235E+38,\"flag\":false")]
    [InlineData("""{"unlimited":3.4028235e38}""", "", "")]
    [InlineData("""{"part":null,"parts":null,"name":null,"count":null}""", "", "")]
    [InlineData("""{"part":{"kind":7}}""", "\"part\":{\"scale\":1.5,\"kind\":1}", "\"part\":{\"scale\":1.5,\"kind\":7}")]
    [InlineData("""{"part":{"kind":5}}""", "", "")]
    [InlineData("""{"parts":[{"scale":2},{}]}""", "[{\"scale\":1.5,\"kind\":1}]", "[{\"scale\":2,\"kind\":1},{\"scale\":1.5,\"kind\":1}]")]
    [InlineData("""{"parts":[]}""", "[{\"scale\":1.5,\"kind\":1}]", "[]")]
    [InlineData("""{"place":{"y":4}}""", "\"y\":0.1", "\"y\":4")]
    [InlineData("""{"name":"\u00e9 \"/\" \n"}""", "\"name\":\"\"", "\"name\":\"é \\\"/\\\" \\n\"")]
    [InlineData("""{"COUNT":9}""", "", "")]
    public void Reading_replaces_what_is_present_and_keeps_the_rest(string text, string former, string present)
    {
        // Rows with an empty former expect untouched defaults; they need their own branch because
        // Replace throws on an empty search text. They show that null, an undefined enum number
        // and a name in the wrong case change nothing. A list is replaced as a whole, yet its
        // elements start from the defaults of Part: [{"scale":2},{}] gives scales 2 and 1.5, both
        // with kind 1.
        var expected = former.Length == 0 ? Default : Default.Replace(former, present);
        Assert.Equal(expected, Json.Write(Json.Read<Whole>(text)));
    }

    [Fact]
    public void Reading_into_a_record_keeps_its_own_values_and_may_ignore_letter_case()
    {
        var whole = new Whole { count = 8, part = new() { scale = 9 } };
        // Held from before the read, so the check also proves that the nested object is filled in
        // place and not swapped for a new one. Its scale of 9 is missing from the text and has to
        // stay.
        var part = whole.part;
        Json.ReadInto(whole, """{"Flag":false,"PART":{"Kind":0}}""", ignoreCase: true);
        Assert.Equal((8, false, 9, Kind.First), (whole.count, whole.flag, part.scale, part.kind));
    }

    [Fact]
    public void Hooks_let_a_map_travel_as_two_lists()
    {
        var map = new Map { [Kind.First] = true, [Kind.Third] = false };
        var text = Json.Write(map);
        Assert.Equal("""{"keyData":[0,7],"valueData":[true,false]}""", text);
        Assert.Equal(map, Json.Read<Map>(text));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{")]
    [InlineData("""{"count":1}}""")]
    [InlineData("""{"count":1,}""")]
    [InlineData("[1]")]
    [InlineData("""{"count":"many"}""")]
    [InlineData("""{"count":3000000000}""")]
    [InlineData("""{"unlimited":1e39}""")]
    [InlineData("""{"part":5}""")]
    [InlineData("""{"name":"\ud83c"}""")]
    public void Nonsense_is_refused_in_one_way(string text)
    {
        // Broken syntax, a wrong type, a number out of range (3000000000 is above the int limit of
        // 2147483647) and half a surrogate pair must all end in the same exception, which TryRead
        // turns into false.
        Assert.Throws<JsonFormatException>(() => Json.Read<Whole>(text));
        Assert.False(Json.TryRead<Whole>(text, out _));
    }

    [Theory]
    [InlineData("""{"flag":"text",""", "flag", "", "")]
    [InlineData("""{"part":[{"scale":2},[]],""", "part", "", "")]
    [InlineData("""{"part":{"scale":{"kind":0},"kind":7},""", "part.scale", "\"part\":{\"scale\":1.5,\"kind\":1}", "\"part\":{\"scale\":1.5,\"kind\":7}")]
    [InlineData("""{"parts":["x",{"scale":2}],""", "parts[0]", "1}]", "1},{\"scale\":2,\"kind\":1}]")]
    [InlineData("""{"place":{"x":1e39,"y":4},""", "place.x", "\"y\":0.1", "\"y\":4")]
    public void Salvaging_loses_only_the_value_that_does_not_fit(string start, string place, string former, string present)
    {
        var whole = new Whole();
        // Every start breaks off after a comma and count is appended, so count becomes 5 only if
        // reading went on past the misfit. Just one complaint may come back, opening with the path
        // of the value.
        Assert.StartsWith(place + ": ", Assert.Single(Json.Salvage(whole, start + "\"count\":5}")));
        var expected = former.Length == 0 ? Default : Default.Replace(former, present);
        // In the row with parts, the refused "x" keeps its slot as a Part with default values, and
        // the element with scale 2 follows it.
        Assert.Equal(expected.Replace("\"count\":3", "\"count\":5"), Json.Write(whole));
    }

    [Fact]
    public void Salvaging_takes_nothing_from_a_text_that_breaks_off()
    {
        var whole = new Whole();
        Assert.Throws<JsonFormatException>(() => Json.Salvage(whole, """{"count":5,"fla"""));
        // The count of 5 was complete before the text broke off, yet it must not have reached the
        // record.
        Assert.Equal(Default, Json.Write(whole));
    }

    [Fact]
    public void A_refusal_names_the_place_and_deep_nesting_is_refused()
    {
        var error = Assert.Throws<JsonFormatException>(() => Json.Read<Whole>("""{"parts":[{},{"scale":[]}]}"""));
        Assert.StartsWith("parts[1].scale: ", error.Message);
        // Unlimited recursion over 100,000 open lists would overflow the stack, which no test can
        // catch and which would end the whole process.
        Assert.Throws<JsonFormatException>(() => JsonNode.Parse(new string('[', 100_000)));
    }

    [Fact]
    public void A_node_tree_writes_back_what_it_read_and_answers_loosely()
    {
        const string Text = """{"b":1.50,"a":[true,null,"x\ny"],"c":{}}""";
        // No string in Text holds a comma, so this adds nothing but white space between the parts,
        // and Write has to drop it again.
        var node = JsonNode.Parse(Text.Replace(",", " ,\n "));
        Assert.Equal(Text, node.Write());
        // The number keeps its spelling of 1.50 as text, although it reads as 1.5 or, cut to an
        // int, as 1.
        Assert.Equal((1.5f, 1, "1.50"), (node["b"].AsFloat, node["b"].AsInt, node["b"].AsText));
        // A missing name or index gives a node that can be asked further, and a value of the wrong
        // type gives 0, false or an empty text in place of an exception.
        Assert.Equal((0, false, ""), (node["a"][0].AsInt, node["none"]["deeper"].AsBool, node["none"][3].AsText));
        Assert.True(node.Has("c") && !node.Has("none"));
        // A known key keeps its position when it gets a new value; a new key goes to the end.
        node["b"] = 0.1f;
        node["d"] = "new";
        Assert.Equal("""{"b":0.1,"a":[true,null,"x\ny"],"c":{},"d":"new"}""", node.Write());
    }

    [Fact]
    public void Pieces_are_written_in_order_with_raw_parts_as_they_are()
    {
        // Raw text goes in unchanged, inner spaces included. NaN becomes null because JSON has no
        // number for it. The first End closes the list and the second the object.
        var json = new JsonWriter().Object()
            .Key("play").Raw("""{ "a": 1 }""")
            .Key("values").List().Value(1).Value(0.1f).Value(float.NaN).Value("\"").End()
            .End();
        Assert.Equal("""{"play":{ "a": 1 },"values":[1,0.1,null,"\""]}""", json.ToString());
    }
}
