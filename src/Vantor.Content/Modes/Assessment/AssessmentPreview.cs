using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Assessment: three targets that climb like the bars of a chart.</summary>
internal sealed class AssessmentPreview : Level
{
    public override string Name => "View assessment";

    protected override void Build(SceneBuilder scene)
    {
        RingTunnel.Add(scene);
        for (var i = 0; i < Assessment.Parts.Length; i++) scene.AddBall(new((i - 1) * 2, 1.3f + i * 0.85f, 13), 0.7f + i * 0.25f, Palette.Target);
        scene.AddEye(new(0, 1.45f, 0), new(0, 0.07f, 1), fieldOfView: 34);
    }
}
