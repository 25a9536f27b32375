using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Modes;

/// <summary>Bot Switch: two groups on their rings.</summary>
internal sealed class SwitchingView : Level
{
    public override string Name => "View bot switch";

    protected override void Build(SceneBuilder scene)
    {
        SwitchingLevel.AddPlace(scene).Position = new(0, -8, 0);
        scene.Add<MeshRenderer>("Wall", static wall =>
            (wall.Mesh, wall.Material) = (new Pipe(OuterRadius: 20, Height: 20, Wall: 1, Sides: 128).WriteTo(new Mesh(), gridLines: 0.45f), SwitchingLevel.Wall));
        AddGroup(radius: 8, height: -1.3f, [-17, 7]);
        AddGroup(radius: 13, height: -0.1f, [-7, 0, 16]);
        scene.AddEye(new(0, 1.85f, 0), new(0, -0.17f, 1), fieldOfView: 36);

        void AddGroup(float radius, float height, float[] angles)
        {
            scene.AddRingAt(new(0, height, 0), radius);
            foreach (var (index, angle) in angles.Index())
            {
                var (sine, cosine) = MathF.SinCos(angle * Maths.DegreesToRadians);
                scene.AddRunner(new(sine * radius, height, cosine * radius), new(index % 2 == 0 ? 1 : -1, 0, -0.5f), phase: 1 + 3.1f * index);
            }
        }
    }
}
