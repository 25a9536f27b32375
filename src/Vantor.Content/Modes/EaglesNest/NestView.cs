using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>A runner on the ring: before the crags, or from above with the valley's floor far below.</summary>
internal sealed class NestView(string name, bool isSteep) : Level
{
    private const float Radius = 8;

    public override string Name => name;

    protected override void Build(SceneBuilder scene)
    {
        CragValley.Add(scene);
        var center = EagleLevel.Nest - new Vector3(0, isSteep ? 5 : 0.6f, 0);
        scene.AddRingAt(center, Radius);
        scene.AddRunner(center + new Vector3(0.9f, 0, Radius), new(isSteep ? -1 : 1, 0, -0.35f), phase: 1);
        if (isSteep) scene.AddEye(EagleLevel.Nest + new Vector3(0, -1.2f, 3.2f), new(0.08f, -0.56f, 1), fieldOfView: 54);
        else scene.AddEye(EagleLevel.Nest + new Vector3(0, 1.1f, 2.8f), new(0.06f, -0.06f, 1), fieldOfView: 48);
    }
}
