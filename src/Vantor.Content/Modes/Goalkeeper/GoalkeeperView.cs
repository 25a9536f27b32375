using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Goalkeeper: three balls on their way, seen from the back of the goal.</summary>
internal sealed class GoalkeeperView : Level
{
    public override string Name => "View goalkeeper";

    protected override void Build(SceneBuilder scene)
    {
        NightPitch.Add(scene);
        scene.AddBall(new(-2.6f, 2.3f, 5), 1.7f, BallColors.Green);
        scene.AddBall(new(3.8f, 3.4f, 11), 1.6f, BallColors.Blue);
        scene.AddBall(new(0.6f, 5.2f, 21), 1.4f, BallColors.Orange);
        scene.AddEye(new(0, 1.9f, -8.6f), new(0, 0.03f, 1), fieldOfView: 46);
    }
}
