using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Assessment: three targets, one for each part, on their way through the rings.</summary>
internal sealed class AssessmentPreview : Level
{
    public override string Name => "View assessment";

    protected override void Build(SceneBuilder scene)
    {
        RingTunnel.Add(scene);
        for (var i = 0; i < Assessment.Parts.Length; i++)
            scene.AddBall(RingTunnel.Middle(1) + new Vector3((i - 1) * 0.95f, (i - 1) * 0.42f, 0), 0.46f + i * 0.17f, Palette.Target);
        var eye = RingTunnel.Middle(-1.2f) - new Vector3(0.5f, 0.2f, 0);
        scene.AddEye(eye, RingTunnel.Middle(1) - eye, fieldOfView: 46);
    }
}
