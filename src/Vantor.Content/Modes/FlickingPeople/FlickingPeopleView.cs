using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Models;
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
        scene.AddRunner(feet, yaw: -115, phase: 0.95f);
        scene.AddBall(mark, 0.42f, Palette.Go);
        scene.AddStroke(0.022f, Palette.Text2, startOpacity: 0, [Vector3.Lerp(mark, feet + new Vector3(0, 1.55f, 0), 0.12f), Vector3.Lerp(mark, feet + new Vector3(0, 1.55f, 0), 0.8f)]);
        scene.AddEye(new(0, 2.3f, 0), new(0, -0.05f, 1), fieldOfView: 28);
    }
}
