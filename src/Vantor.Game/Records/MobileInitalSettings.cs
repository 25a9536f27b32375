using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Records;

/// <summary>What a new player starts with, and what "reset" goes back to.</summary>
public sealed record MobileInitalSettings
{
    /// <summary>Name of the file in which the menus keep what they remember.</summary>
    public string InitFileName { get; init; } = "runTimeData";

    public MobileControllerConfig.ContollerConfigs InitControllerConfig { get; init; }
    public bool InitRightHandedness { get; init; } = true;
    public bool InitUseGyro { get; init; }
    public int InitGyroUse { get; init; }
    public float GyroSensitivity { get; init; } = 1;
    public float GyroAdsSensitivity { get; init; } = 0.75f;
    public float InitAimAcceleration { get; init; } = 1.4f;
    public bool InitUseAimAcceleration { get; init; } = true;
    public MobileInput.AccelerationType InitAccelerationType { get; init; }
    public bool InitUseRecoil { get; init; }
    public bool InitAdsQuickFire { get; init; }
    public float InitAdsSensitivity { get; init; } = 0.75f;
    public bool InitShowADSCrosshair { get; init; }
    public bool InitShowFrameCounter { get; init; }
    public Sprite? Crosshair { get; init; }
    public float CrosshairOpacity { get; init; } = 1;
    public float InitVolume { get; init; } = 0.1f;
    public string BuildCode { get; init; } = "prod";

    /// <summary>View, field of view and sensitivity.</summary>
    public SingletonParameters.GameInfo GameInfo { get; init; } = new();
}
