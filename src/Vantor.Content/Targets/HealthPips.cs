using Vantor.Damage;
using Vantor.Engine;
using Vantor.Game.Runtime.Components;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>The row of bars above what takes several hits; one burns away for each share of health that is lost.</summary>
internal static class HealthPips
{
    private const float Width = 0.22f, Gap = 0.05f, Thickness = 0.08f;

    private static readonly Asset<Material> _material = new(() => new Material(ShadingModel.Target, Color.Parse("#1B2340")) { Name = "Health pip" });

    private static readonly Asset<Mesh> _bar = new(() =>
    {
        var bar = new MeshBuilder();
        bar.AddBox(default, new(Width, Thickness, Thickness), Thickness * 0.3f);
        return bar.Build("Health pip");
    });

    /// <summary>For an object that has its health already.</summary>
    /// <param name="height">How far above the object's middle they hang.</param>
    public static void AddHealthPips(this SceneObject item, int count, float height)
    {
        var row = item.Child("Health pips");
        row.Transform.LocalPosition = new(0, height, 0);
        row.Add<Billboard>(b => (b._lookAtCamera, b._axisLocked) = (true, true));
        var pips = new Renderer[count];
        for (var i = 0; i < count; i++)
        {
            var pip = row.Child("Pip");
            pip.Transform.LocalPosition = new((i - (count - 1) * 0.5f) * (Width + Gap), 0, 0);
            pips[i] = pip.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_bar, _material));
        }
        row.Add<HealthPointIndicator>(indicator => (indicator._health, indicator._renderers) = (item.Get<Health>(), pips));
    }
}
