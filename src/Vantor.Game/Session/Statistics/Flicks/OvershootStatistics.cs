using Vantor.Player;
using Vantor.Records;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>
/// Judges misses: a flick from one point to another that leaves the target between them went too far, any other stopped short.
/// </summary>
internal static class Flick
{
    public static bool IsOvershoot(ActiveTargetDetector.TargetInfo target, Vector3 start, Vector3 end, Camera camera) =>
        Utils.CollidersBetweenPointsInScreenspace(target.GetColliders(), start, end, camera);

    public static Camera? PlayerCamera() => Scenes.Find<PlayerController>()?.View.CameraController.Camera;
}

/// <summary>Misses that went past their target, in percent of all shots.</summary>
public sealed class OverShootStatisticProvider : UnderShootStatisticProvider
{
    public override string Name => StatKeys.OvershootPercentage;
    public override int OverShootLatest => 100;
    public override int UnderShootLatest => 0;
}

/// <summary>Missed first shots that went past their target, in percent of missed first shots.</summary>
public sealed class FirstShotOvershootStatisticProvider : FirstShotUndershootStatisticProvider
{
    public override string Name => StatKeys.FirstShotOvershootPercentage;
    public override string MissType => StatKeys.FirstShotOvershootPercentage;
    public override int OverShootLatest => 100;
    public override int UnderShootLatest => 0;
}
