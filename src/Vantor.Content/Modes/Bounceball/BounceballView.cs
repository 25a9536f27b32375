using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Bounceball: four balls at different heights of their bounce.</summary>
internal sealed class BounceballView : Level
{
    public override string Name => "View bounceball";

    protected override void Build(SceneBuilder scene)
    {
        BounceRing.Add(scene);
        scene.AddBall(new(-2.7f, 1, 3), 1.2f, BallColors.Blue);
        scene.AddBall(new(-0.7f, 3.7f, 6), 1.1f, BallColors.Yellow);
        scene.AddBall(new(2.4f, 2.7f, 4), 1, BallColors.Magenta);
        scene.AddBall(new(5.6f, 0.8f, 9), 1.1f, BallColors.Green);
        scene.AddEye(new(0, 2.6f, -5), new(0, -0.03f, 1), fieldOfView: 46);
    }
}
