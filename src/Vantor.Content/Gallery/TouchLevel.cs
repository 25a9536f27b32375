using Vantor.Engine;
using Vantor.Places;
using Vantor.Player;

namespace Vantor.Gallery;

/// <summary>The range with the page on which players arrange their touch controls.</summary>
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
        scene.Add<OpenTouchLayout>("Opener");
    }
}

sealed class OpenTouchLayout : Component
{
    protected override void OnStarted() => MobileController.Instance!.EditController.Object.SetActive(true);
}
