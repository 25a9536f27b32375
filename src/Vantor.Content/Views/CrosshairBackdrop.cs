using Vantor.Content.Places;
using Vantor.Engine;

namespace Vantor.Content.Views;

/// <summary>What stands behind the crosshair on its tab: the middle of the screen during a draw of spheres.</summary>
internal sealed class CrosshairBackdrop : Level
{
    /// <summary>The part of the screen that is shown, in the units of a canvas.</summary>
    public const int Width = 544, Height = 344;

    private const string LevelName = "View crosshair";
    private const float UsualFieldOfView = 60;

    public static readonly Asset<LevelThumbnail> Thumbnail = new(() => new LevelThumbnail(LevelName, 2 * Width, 2 * Height));

    public override string Name => LevelName;

    protected override void Build(SceneBuilder scene)
    {
        SphereTower.Add(scene);
        scene.AddBall(new(-4.6f, -0.4f, 20), 1.5f, Color.Parse("#FF5A38"));
        scene.AddBall(new(1.7f, -1.2f, 20), 1.5f, Color.Parse("#5CE08C"));
        scene.AddBall(new(5.8f, -5.4f, 20), 1.5f, Color.Parse("#FFB02E"));
        var halfHeight = MathF.Tan(UsualFieldOfView / 2 * Maths.DegreesToRadians) * Height / Canvas.DesignSize.Y;
        scene.AddEye(new(0, 1.65f, 0), new(0, -0.2f, 1), fieldOfView: 2 * MathF.Atan(halfHeight) * Maths.RadiansToDegrees);
    }
}
