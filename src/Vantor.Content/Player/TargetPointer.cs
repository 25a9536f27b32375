using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Player;

/// <summary>An arrow below the crosshair that turns to the current target while the player does not see it.</summary>
internal static class TargetPointer
{
    private static readonly Asset<Material> _material = new(() => new Material(ShadingModel.Body, Palette.Target) { Name = "Target pointer" });

    /// <summary>Of capsules, whose outlines are smooth. It lies flat and points along z.</summary>
    private static readonly Asset<Mesh> _arrow = new(() =>
    {
        const float radius = 0.0042f, spread = 0.028f, barbs = 0.022f;
        var (tip, finish) = (new Vector3(0, 0, 0.055f), new Finish(Color.White, Tint: 1, Glow: 0.12f));
        Vector3[] ends = [-tip, new(spread, 0, barbs), new(-spread, 0, barbs)];
        return new Mesh { Name = "Target pointer", Capsules = [.. ends.Select(end => new MeshCapsule(tip, end, radius, radius, finish))] };
    });

    public static TargetIndicator AddTargetPointer(this SceneObject eye, Camera camera)
    {
        var arrow = eye.Child("Target pointer");
        arrow.Transform.LocalPosition = new Vector3(0, -0.16f, 0.9f);
        var billboard = arrow.Add<Billboard>();
        arrow.Child("Arrow", static shape =>
        {
            shape.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_arrow, _material));
            shape.Add<RollToEye>();
        });
        arrow.SetActive(false);
        return eye.Add<TargetIndicator>(i => (i._indicator, i._camera, i._active) = (billboard, camera, false));
    }

    /// <summary>Rolls the arrow about its shaft, so that it is never seen edge on.</summary>
    private sealed class RollToEye : Component
    {
        protected override void OnLateUpdate()
        {
            var pointer = Transform.Parent!;
            var eye = pointer.InverseTransformPoint(pointer.Parent!.Position);
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-eye.X, eye.Y));
        }
    }
}
