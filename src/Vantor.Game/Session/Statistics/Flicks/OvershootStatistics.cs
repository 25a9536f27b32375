using Vantor.Player;
using Vantor.Records;
using Vantor.Targets;

namespace Vantor.Session;

/// <summary>
/// Judges misses: a flick from one point to another that leaves the target between them went too far, any other stopped short.
/// </summary>
internal static class Flick
{
    /// <summary>Degrees from the crosshair beyond which a point's place on the screen says little; behind the eye it is on the wrong side.</summary>
    private const float Aside = 30;

    public static bool IsFarAside(Vector3 point, Camera camera) => Maths.Angle(camera.Transform.Forward, point - camera.Transform.Position) > Aside;

    /// <summary>Pixels from a point to the crosshair. For one far aside only the way is true: a flick to it comes from there.</summary>
    public static Vector3 OffsetToCrosshair(Vector3 point, Camera camera)
    {
        if (!IsFarAside(point, camera)) return new Vector3(camera.PixelSize / 2, 0) - (camera.WorldToScreen(point) with { Z = 0 });
        var way = camera.Transform.InverseTransformDirection(camera.Transform.Position - point) with { Z = 0 };
        return Maths.Normalize(way) * (camera.PixelSize.Y / 2);
    }

    /// <summary>Judges a flick that ends now. Its target may have moved since it began, so it is laid where the target is.</summary>
    /// <param name="startOffset">From the target's middle to the crosshair, when it began.</param>
    public static bool IsOvershoot(ActiveTargetDetector.TargetInfo target, Vector3 startOffset, Camera camera)
    {
        var onScreen = camera.WorldToScreen(MiddleOf(target));
        var end = camera.Transform.Position + camera.Transform.Forward * onScreen.Z;
        return onScreen.Z > 0 && IsOvershoot(target, camera.ScreenToWorld(onScreen + startOffset), end, camera);
    }

    public static Vector3 MiddleOf(ActiveTargetDetector.TargetInfo target) => Utils.GetAveragePosition(target.Components);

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
