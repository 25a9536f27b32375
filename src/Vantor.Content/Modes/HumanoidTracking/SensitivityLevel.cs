/*
 * Swaps in a session type with an end page, which is built after the session because its buttons
 * call it.
 */
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Modes;

namespace Vantor.Content.Modes;

/// <summary>The tracking level with an end page of its own.</summary>
internal sealed class SensitivityLevel : TrackingLevel
{
    public override string Name => "S_Mouse_Sensitivity";

    protected override void Build(SceneBuilder scene)
    {
        SensitivityEndPage.Add(scene, AddPlay<MouseSensitivityGameController>(scene));
        scene.Add<SensitivityGuide>("Guide");
    }
}

internal sealed class SensitivityGuide : Guide
{
    /// <summary>
    /// Stays false for a null session or one of another type.
    /// </summary>
    public override bool IsOver => Session is MouseSensitivityGameController { IsTestOver: true };
}
