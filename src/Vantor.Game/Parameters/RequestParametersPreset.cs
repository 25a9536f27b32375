namespace Vantor.Parameters;

/// <summary>A stored request record: one for each mode and difficulty, and those of assessments and custom play.</summary>
public sealed class RequestParametersPreset : IAsset
{
    [Stored] internal string _json = "";
    [Stored] internal SingletonParameters.RequestParameters _parameters = new();

    /// <summary>Tells it from all other presets; custom play stores it under this.</summary>
    public string Name { get; set; } = "";

    public SingletonParameters.RequestParameters Parameters
    {
        get => _parameters;
        set => _parameters = value;
    }

    public string GetJSON() => Json.Write(_parameters, indented: true);

    /// <summary>Takes the bare record; the text of a whole preset is refused.</summary>
    public void SetFromJSON(string text)
    {
        if (text.Contains("\"_parameters\":", StringComparison.Ordinal))
            throw new ArgumentException("Can only accept parameters!", nameof(text));
        _parameters = Json.Read<SingletonParameters.RequestParameters>(text);
    }
}
