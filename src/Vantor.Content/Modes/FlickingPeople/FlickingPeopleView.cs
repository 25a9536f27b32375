/*
 * Composes a still scene from fixed positions, with no session: the rotunda, a pad with a runner
 * on it, a ball for the mark, and a stroke from one to the other.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>The flicking humanoid: the way from the mark to a runner on its pad.</summary>
internal sealed class FlickingPeopleView : Level
{
    public override string Name => "View flicking people";

    protected override void Build(SceneBuilder scene)
    {
        Vector3 feet = new(1.3f, 1.05f, 8), mark = new(-1.5f, 1.6f, 8);
        Rotunda.Add(scene);
        FlickingPeopleLevel.AddPad(scene, feet);
        scene.AddRunner(feet, new(-1, 0, -0.45f));
        scene.AddBall(mark, 0.42f, Palette.Go);
        var head = feet + new Vector3(0, 1.55f, 0);
        // The stroke covers 12% to 80% of the way, so it touches neither the ball nor the head.
        scene.AddStroke(0.022f, Palette.Text2, startOpacity: 0, [Vector3.Lerp(mark, head, 0.12f), Vector3.Lerp(mark, head, 0.8f)]);
        scene.AddEye(new(0, 1.75f, 4.1f), new(0, 0.06f, 1), fieldOfView: 56);
    }
}
