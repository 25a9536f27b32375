using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Iron Ball: the ball over a corner of its court.</summary>
internal sealed class IronBallView : Level
{
    public override string Name => "View iron ball";

    protected override void Build(SceneBuilder scene)
    {
        DuskCourt.Add(scene);
        scene.AddBall(new(-8.4f, 2.7f, 16), 2.8f, IronBall.Lost);
        scene.AddEye(new(-2, 2.2f, 4), new(-0.62f, -0.01f, 1), fieldOfView: 44);
    }
}
