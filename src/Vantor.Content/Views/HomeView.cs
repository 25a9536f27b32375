/*
 * Builds the scene behind the home page: a ring tunnel, one target ball and the camera that looks
 * at them.
 */
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Engine;

namespace Vantor.Content.Views;

/// <summary>What stands behind the home page.</summary>
internal sealed class HomeView : Level
{
    public override string Name => "View home";

    protected override void Build(SceneBuilder scene)
    {
        RingTunnel.Add(scene);
        // At depth 14 the line of sight is at 1.45 + 14 × 0.07 = 2.43, so the ball hangs almost
        // level with the picture's middle, but to one side.
        scene.AddBall(new(2.72f, 2.36f, 14), 1.02f, Palette.Target);
        scene.AddEye(new(0, 1.45f, 0), new(0, 0.07f, 1), fieldOfView: 40);
    }
}
