namespace Vantor.Targets;

/// <summary>Plates in the world are drawn over everything. This hides one while a solid stands between the eye and what it belongs to.</summary>
public sealed class HiddenByScenery : Component
{
    [Authored] internal LayoutRect _plate = null!;
    [Authored] internal Transform _subject = null!;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera) return;
        _plate.Opacity = Physics.Linecast(camera.Transform.Position, _subject.Position, out _, GameLayers.SolidMask, triggers: false) ? 0 : 1;
    }
}
