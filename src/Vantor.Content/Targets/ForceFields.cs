/*
 * Builds a border from a manager, placed and turned by AddForceField, and the effect template
 * handed to it. That template holds two copies of one square patch, back to back, and gives the
 * effect both renderers and both transforms. Mesh, material and template are shared by all
 * borders.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>Borders that show only where a target comes near them.</summary>
internal static class ForceFields
{
    private static readonly Asset<Material> _light = new(() => new Material(ShadingModel.Field, Color.Parse("#8FB4FF")) { Name = "Force field" });

    private static readonly Asset<Mesh> _patch = new(() =>
    {
        // A quarter turn about X lays the upright pane flat, so the corner (2.2, 2.2, 0) lands on
        // (2.2, 0, 2.2) and the patch faces along Y.
        var patch = new MeshBuilder { Place = Matrix4x4.CreateRotationX(MathF.PI / 2) };
        patch.AddPane([new(-2.2f, -2.2f), new(2.2f, -2.2f), new(2.2f, 2.2f), new(-2.2f, 2.2f)], 0);
        return patch.Build("Field patch");
    });

    private static readonly Asset<SceneObject> _effect = new(() => Template.Make("Field patch", static item =>
    {
        var (up, down) = (AddFace(item, "Up", 0), AddFace(item, "Down", 180));
        item.Add<ForceFieldEffect>(e => (e._renderers, e._upPlane, e._downPlane) = ([up, down], up.Transform, down.Transform));
    }));

    /// <param name="place">A point of the border.</param>
    /// <param name="normal">Straight out of it.</param>
    public static void AddForceField(this SceneBuilder scene, Vector3 place, Vector3 normal) => scene.Add("Force field", field =>
    {
        field.Transform.Position = place;
        field.Transform.Up = normal;
        field.Add<ForceFieldManager>(manager => manager._effect = _effect);
    });

    /// <summary>
    /// The turn is in degrees about X: 0 leaves the face's up along the item's, 180 points it the
    /// opposite way.
    /// </summary>
    private static Renderer AddFace(SceneObject item, string name, float turn)
    {
        var face = item.Child(name);
        face.Transform.LocalEulerAngles = new Vector3(turn, 0, 0);
        return face.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_patch, _light));
    }
}
