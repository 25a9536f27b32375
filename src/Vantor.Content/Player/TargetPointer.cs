using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Player;

/// <summary>A dart below the crosshair that turns to the current target while the player does not see it.</summary>
internal static class TargetPointer
{
    private static readonly Asset<Material> _material = new(() => new Material(ShadingModel.Target, Palette.Target) { Name = "Target pointer" });

    private static readonly Asset<Mesh> _dart = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(new Finish(Color.White, Tint: 1)).AddExtrusion([new(-0.030f, 0.012f), new(0.055f, 0), new(-0.030f, -0.012f), new(-0.016f, 0)], -0.004f, 0.004f, 0.001f);
        model.AddRod(new(0, 0, -0.022f), new(0, 0, 0.055f), 0.016f, 0.001f, 0.0005f, 4);
        return model.Build("Target pointer");
    });

    public static TargetIndicator AddTargetPointer(this SceneObject eye, Camera camera)
    {
        var dart = eye.Child("Target pointer");
        dart.Transform.LocalPosition = new Vector3(0, -0.16f, 0.9f);
        dart.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_dart, _material));
        var billboard = dart.Add<Billboard>();
        dart.SetActive(false);
        return eye.Add<TargetIndicator>(i => (i._indicator, i._camera, i._active) = (billboard, camera, false));
    }
}
