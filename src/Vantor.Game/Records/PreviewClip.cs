namespace Vantor.Records;

/// <summary>What a mode looks like in play: stills that follow one another without end.</summary>
public sealed record PreviewClip(IReadOnlyList<Sprite> Stills, float SecondsPerStill) : IAsset;
