using System.Numerics;
using Vantor.Engine;
using Vantor.Look;
using Vantor.Places;

namespace Vantor.Views;

/// <summary>What stands behind the home page.</summary>
sealed class HomeView : Level
{
    public override string Name => "View home";

    protected override void Build(SceneBuilder scene)
    {
        RingTunnel.Add(scene);
        scene.AddBall(RingTunnel.Middle(3.2f) - new Vector3(0.30f, 0.06f, 0), 0.86f, Palette.Target);
        scene.AddEye(new(0, 1.95f, 0), Vector3.UnitZ);
    }
}
