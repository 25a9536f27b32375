/*
 * Loads the skies of two templates once and, at each draw, gives the lighting in force the one
 * that the buttons choose.
 */
namespace Vantor.Tools.Runtime.Debug;

/// <summary>Puts one of two other skies over the level.</summary>
public sealed class LightingSettingsDebugGUIWindow : DebugGUIWindow
{
    public const string DeepDusk = "Temporary/SkyBox_DeepDusk", Procedural = "Temporary/SkyBox_Procedural";

    private SkyMaterial?[]? _skyBoxMaterials;

    public override string Title => "Lighting Settings";

    public override void Draw(int id)
    {
        _skyBoxMaterials ??= [Load(DeepDusk), Load(Procedural)];
        if (Array.IndexOf(_skyBoxMaterials, null) >= 0) return;
        if (SceneLighting.InForce is not { Sky.Name: var name } lighting)
        {
            Gui.Label("This place has no sky.");
            return;
        }
        // Wrapping makes the two a ring: a step right from 1 gives 2, which becomes 0. A sky that
        // is neither has index -1, which becomes 1, so Procedural goes in without a press.
        lighting.Sky = ModifyList("Skybox Material", Array.FindIndex(_skyBoxMaterials, sky => sky!.Name == name), wrap: true, _skyBoxMaterials);
    }

    public override void Dispose() { }

    private static SkyMaterial? Load(string name) => Template.Find(name)?.Get<SceneLighting>()?.Sky;
}
