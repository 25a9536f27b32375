namespace Vantor.Localization;

/// <summary>The texts that every mode shows at its start and end.</summary>
public sealed class CountdownUIStandardLocalizedStringHolder : IAsset
{
    [Authored] internal LocalizedString _shootToStart = null!;
    [Authored] internal LocalizedString _trainingEnded = null!;

    public LocalizedString ShootToStart => _shootToStart;
    public LocalizedString TrainingEnded => _trainingEnded;
}
