/*
 * Puts a single component into the scene, which on starting makes the layout picked by the level's
 * variant the current one and then switches on the edit controller's object. A MobileController
 * must exist by then.
 */
using Vantor.Engine;
using Vantor.Player;
using static Vantor.Player.MobileControllerConfig;

namespace Vantor.Gallery;

/// <summary>The page on which players arrange their touch controls; "Gallery touch/tap" shows the other layout.</summary>
internal sealed class TouchLevel : Level
{
    public override string Name => "Gallery touch";

    /// <summary>
    /// Only the exact variant "tap" gives TapToShoot; anything else, an empty variant included,
    /// gives SplitScreen.
    /// </summary>
    protected override void Build(SceneBuilder scene) => scene.Add<OpenTouchLayout>("Opener", opener =>
        opener._layout = scene.Variant == "tap" ? ContollerConfigs.TapToShoot : ContollerConfigs.SplitScreen);
}

internal sealed class OpenTouchLayout : Component
{
    [Authored] internal ContollerConfigs _layout;

    protected override void OnStarted()
    {
        MobileController.Instance!.CurrentConfig = _layout;
        MobileController.Instance.EditController.Object.SetActive(true);
    }
}
