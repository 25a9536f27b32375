using Vantor.Parameters;

namespace Vantor.Modes;

/// <summary>The levels of each assessment.</summary>
public sealed class AssessmentPresetsScriptableObject : IAsset
{
    /// <summary>The first one stands in for any name that is not here.</summary>
    public List<NamedPresetList> AssessmentLevelPresets { get; init; } = [];

    /// <summary>Levels in the order of play, under the name words of an assessment's code.</summary>
    public sealed class NamedPresetList(List<RequestParametersPreset> presets, string name) : NamedObject<List<RequestParametersPreset>>(presets, name);
}
