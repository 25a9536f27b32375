using System.Numerics;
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
        if (scene.Variant is "") AddSphere(scene, new(-4.6f, 3.6f, 20), 2.7f, Color.Parse("#FF5A38"), left: 0.2f);
        if (scene.Variant is "" or "two") AddSphere(scene, new(0.9f, 6.2f, 25), 2.4f, Color.Parse("#FFB02E"), left: 0.5f);
        AddSphere(scene, new(5.2f, 1.6f, 22), 2.2f, Color.Parse("#5CE08C"), left: 0.9f);
        scene.AddEye(new(0, 1.9f, -2.2f), new(0, 0.03f, 1), fieldOfView: 44);
    }

    /// <param name="left">Of its time, which a ring shows.</param>
    private static void AddSphere(SceneBuilder scene, Vector3 middle, float size, Color color, float left)
    {
        scene.AddBall(middle, size, color);
        scene.AddStroke(size * 0.035f, color, startOpacity: 1,
            [.. Paintwork.Steps(48, 0, left * MathF.Tau).Select(angle => middle + new Vector3(-MathF.Sin(angle), MathF.Cos(angle), 0) * (size * 0.7f))]);
    }
}
