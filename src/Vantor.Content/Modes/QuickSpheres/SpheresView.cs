using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Quick spheres: a draw of three, each with less time left than the next. The variants show what is left of it.</summary>
internal sealed class SpheresView : Level
{
    public override string Name => "View quick spheres";

    protected override void Build(SceneBuilder scene)
    {
        SphereTower.Add(scene);
        if (scene.Variant is "") scene.AddBall(new(-3.9f, 4.0f, 20), 2.9f, Color.Parse("#FF5A38"));
        if (scene.Variant is "" or "two") scene.AddBall(new(1.4f, 5.2f, 25), 2.4f, Color.Parse("#FFB02E"));
        scene.AddBall(new(4.6f, 2.5f, 22), 2.2f, Color.Parse("#5CE08C"));
        scene.AddEye(new(0, 1.9f, -2.2f), new(0, 0.06f, 1), fieldOfView: 44);
    }
}
