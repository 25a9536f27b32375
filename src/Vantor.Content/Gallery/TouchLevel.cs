/*
 * Shows the editor for touch controls over the range hall. Build only notes which layout the
 * variant asks for; OpenTouchLayout applies it when the scene starts.
 */
using Vantor.Engine;
using Vantor.Places;
using Vantor.Player;

namespace Vantor.Gallery;

/// <summary>The range with the page on which players arrange their touch controls; "Gallery touch/tap" shows the other layout.</summary>
sealed class TouchLevel : Level
{
    public override string Name => "Gallery touch";

    protected override void Build(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        scene.Add("Eye", eye =>
        {
            eye.Tag = "MainCamera";
            eye.Transform.Position = new(0, 1.65f, 0);
            eye.Add<Camera>();
        });
        // Any variant other than "tap", or none, gives the split screen.
        var isTap = scene.Variant == "tap";
        scene.Add<OpenTouchLayout>("Opener", opener =>
            opener._layout = isTap ? MobileControllerConfig.ContollerConfigs.TapToShoot : MobileControllerConfig.ContollerConfigs.SplitScreen);
    }
}

sealed class OpenTouchLayout : Component
{
    [Authored] internal MobileControllerConfig.ContollerConfigs _layout;

    protected override void OnStarted()
    {
        // Set before the editor is activated, so that it opens on this layout. A MobileController
        // must exist by now, or this throws.
        MobileController.Instance!.CurrentConfig = _layout;
        MobileController.Instance.EditController.Object.SetActive(true);
    }
}
