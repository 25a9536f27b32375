using System.Numerics;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>The sights that can be mounted on a weapon's rail. The number in their name is the attachment's.</summary>
internal static class Scopes
{
    public static readonly Asset<SceneObject> RedDot = Make("PF_Scope_1", SightModels.RedDotCenter, SightModels.RedDot, SightModels.RedDotGlass, SightModels.Dot);

    public static readonly Asset<SceneObject> Tube = Make("PF_Scope_2", SightModels.TubeCenter, SightModels.Tube, SightModels.TubeGlass, SightModels.Reticle);

    private static Asset<SceneObject> Make(string name, Vector3 middle, Asset<Mesh> body, Asset<Mesh> glass, Asset<Mesh> mark) => new(() => Template.Make(name, scope =>
    {
        scope.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (body, GunMaterials.Metal));
        var pane = scope.Child("Glass").Add<MeshRenderer>(r => (r.Mesh, r.Material) = (glass, GunMaterials.Glass));
        var center = scope.Child("Center");
        center.Transform.LocalPosition = middle;
        var crosshair = center.Child("Mark").Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mark, GunMaterials.Metal));
        var material = scope.Add<ScopeMaterial>(m => (m._glassRenderer, m._crosshairRenderer, m._minMaxOpacity) = (pane, crosshair, new Vector2(0.15f, 1)));
        var view = scope.Add<ScopeView>(v =>
        {
            v._attachmentPoint = ScopeView.ScopeLocation.Rail;
            v._material = material;
            v._scopeCenter = center.Transform;
            v._scopeNeedsRail = true;
        });
        scope.Add<ScopeInfo>(i => (i._scopeCenter, i._view, i._scopeNeedsRail) = (center.Transform, view, true));
    }));
}
