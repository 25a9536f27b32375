using static Vantor.Parameters.SingletonParameters;
using static Vantor.Records.CustomPlayUtility;

namespace Vantor.Content.Modes;

/// <summary>A field of the request that custom play lets the player set: a switch, or with <see cref="Between"/> a slider.</summary>
/// <param name="Field">Its name in the record of its place.</param>
/// <param name="Meaning">What it does in the level, in one line.</param>
internal sealed record CustomRow(CustomPlace Place, string Field, Translation Label, Translation Meaning)
{
    /// <summary>None for a switch.</summary>
    public (float Least, float Most, float Step)? Range { get; private init; }

    public Translation Unit { get; private init; } = new("", "");

    public IEnumerable<Translation> Texts => [Place.Section, Place.Heading ?? Place.Section, Label, Meaning, Unit];

    /// <summary>The level must be playable at both ends, whatever the other rows say, and each difficulty's value must be one of the steps.</summary>
    public CustomRow Between(float least, float most, float step, Translation unit) => this with { Range = (least, most, step), Unit = unit };

    /// <summary>The rows as the editor knows them, sorted by their places. A text's key is its English wording.</summary>
    /// <param name="defaults">What the rows begin with.</param>
    public static CustomPlayParameters Describe(string title, IEnumerable<CustomRow> rows, RequestParameters defaults)
    {
        var description = new CustomPlayParameters { Title = title };
        foreach (var section in rows.OrderBy(static row => Array.IndexOf(CustomPlace.All, row.Place)).GroupBy(static row => (row.Place.Section, row.Place.Group)))
        {
            var name = section.Key.Section.English;
            var category = new CustomPlayVariables { subTitle = name, subTitle_key = name, title_code = section.Key.Group };
            foreach (var part in section.GroupBy(static row => row.Place.Heading))
            {
                if (part.Key is { English: var heading }) category.Parameters.Add(new() { label = heading, label_key = heading, tooltip = "", var_type = Kinds.Heading });
                category.Parameters.AddRange(part.Select(row => row.Describe(defaults)));
            }
            description.Categories.Add(category);
        }
        description.InitLocalization();
        return description;
    }

    /// <summary>The record of a request that holds the field.</summary>
    public object? RecordIn(RequestParameters request) => FindRecord(request, Place.Group, Place.List);

    private CustomPlayVariable Describe(RequestParameters defaults) => new()
    {
        label = Label.English,
        label_key = Label.English,
        tooltip = Meaning.English,
        tooltip_key = Meaning.English,
        unit_key = Unit.English,
        var_name = Field,
        var_type = Range is not { } range ? Kinds.Bool : float.IsInteger(range.Step) ? Kinds.Int : Kinds.Float,
        var_array_type = Place.List,
        default_value = FormatValue(ReadField(RecordIn(defaults), Field)),
        min_value = FormatValue(Range?.Least ?? 0),
        max_value = FormatValue(Range?.Most ?? 1),
        increment_value = Range?.Step ?? 1,
    };
}
