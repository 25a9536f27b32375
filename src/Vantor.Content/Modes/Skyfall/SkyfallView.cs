/*
 * Builds a still picture of the two bridge platforms in the canyon, framed by the eye and target
 * point given to the constructor. Build sets the offset between the platforms from the mode, and
 * AddPlatform makes one platform out of three boxes.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;
using Vantor.Modes;

namespace Vantor.Content.Modes;

/// <summary>The strafe bridge in one of its modes, with the target in full stride.</summary>
internal sealed class SkyfallView(string name, BridgeMode mode, Vector3 eye, Vector3 lookAt) : Level
{
    public override string Name => name;

    protected override void Build(SceneBuilder scene)
    {
        SkyCanyon.Add(scene);
        // MIRROR lines both platforms up on x = 0. Otherwise they stand at -3 and 3, and the
        // runner shifts with the one at z = 6.
        var aside = mode == BridgeMode.MIRROR ? 0 : 3;
        AddPlatform(scene, new(-aside, 0, 6));
        AddPlatform(scene, new(aside, 0, -6));
        scene.AddRunner(new(0.8f - aside, 0, 3.2f), Vector3.UnitX);
        scene.AddEye(eye, lookAt - eye, fieldOfView: 42);
    }

    private void AddPlatform(SceneBuilder scene, Vector3 top)
    {
        // The three widths add up to size.X without overlap. If size.X were 4, the deck would
        // reach from -1.64 to 1.64, and the stripes, centred on ±1.82, would end at ±2.
        const float border = 0.36f;
        var size = SkyfallLevel.Platform;
        AddBox(0, size.X - 2 * border, SkyfallLevel.Deck, hasGrid: true);
        var paint = new Material(ShadingModel.Flat, SkyfallLevel.ModeColors[(int)mode]);
        AddBox((size.X - border) / 2, border, paint, hasGrid: false);
        AddBox((border - size.X) / 2, border, paint, hasGrid: false);

        void AddBox(float x, float width, Material material, bool hasGrid) => scene.Add<MeshRenderer>("Platform", box =>
        {
            box.Transform.Position = top + new Vector3(x, -size.Y / 2, 0);
            (box.Mesh, box.Material) = (BridgeManager.BuildBox(size with { X = width }, hasGrid), material);
        });
    }
}
