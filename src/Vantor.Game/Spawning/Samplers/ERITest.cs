using Vantor.Parameters;

namespace Vantor.Spawning;

/// <summary>Keeps its object ahead of the camera at the effective range index, where it should look the same size in every view.</summary>
public sealed class ERITest : Component
{
    [Authored] internal Camera? _camera;
    [Authored] internal float _referenceDistance = 20;
    [Authored] internal float _referenceFOV = 60;

    protected override void OnStarted() => _camera = Camera.Main;

    protected override void OnUpdate()
    {
        if (!_camera.IsAlive()) return;
        var distance = SpawnDistances.IndexOf(_camera.FieldOfView, Utils.GetFullScreenAspect());
        Transform.Position = _camera.Transform.Position + _camera.Transform.Forward * distance;
    }
}
