using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Bot Switch: two groups on their rings.</summary>
internal sealed class SwitchingView : Level
{
    public override string Name => "View bot switch";

    protected override void Build(SceneBuilder scene)
    {
        Drum.Add(scene);
        AddGroup(radius: 8, height: -1.3f, [-17, 7]);
        AddGroup(radius: 13, height: -0.1f, [-7, 0, 16]);
        scene.AddEye(new(0, 1.85f, 0), new(0, -0.08f, 1), fieldOfView: 44);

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
