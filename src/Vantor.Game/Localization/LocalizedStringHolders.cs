namespace Vantor.Localization;

/// <summary>Texts that belong together, as an asset that levels share.</summary>
public abstract class LocalizedStringHolder : IAsset;

/// <summary>The texts that every mode shows at its start and end.</summary>
public sealed class CountdownUIStandardLocalizedStringHolder : LocalizedStringHolder
{
    [Authored] internal LocalizedString _shootToStart = null!;
    [Authored] internal LocalizedString _trainingEnded = null!;

    public LocalizedString ShootToStart { get => _shootToStart; set => _shootToStart = value; }
    public LocalizedString TrainingEnded { get => _trainingEnded; set => _trainingEnded = value; }
}

/// <summary>For modes whose rounds begin with a shot at a mark.</summary>
public sealed class CountdownUILookAtTargetLocalizedStringHolder : LocalizedStringHolder
{
    [Authored] internal LocalizedString _shootCircleToStart = null!;
    [Authored] internal LocalizedString _shootCircleToContinue = null!;

    public LocalizedString ShootCircleToStart { get => _shootCircleToStart; set => _shootCircleToStart = value; }
    public LocalizedString ShootCircleToContinue { get => _shootCircleToContinue; set => _shootCircleToContinue = value; }
}

/// <summary>For modes that begin with a shot at the floor.</summary>
public sealed class CountdownUILookDownLocalizedStringHolder : LocalizedStringHolder
{
    [Authored] internal LocalizedString _lookDownShootToStart = null!;

    public LocalizedString LookDownShootToStart { get => _lookDownShootToStart; set => _lookDownShootToStart = value; }
}

/// <summary>For modes that come in waves.</summary>
public sealed class CountdownUIWavesLocalizedStringHolder : LocalizedStringHolder
{
    [Authored] internal LocalizedString _getReadyForWave = null!;

    public LocalizedString GetReadyForWave { get => _getReadyForWave; set => _getReadyForWave = value; }
}
