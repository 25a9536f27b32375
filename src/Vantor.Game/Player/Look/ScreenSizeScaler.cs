using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>Keeps its object equally large on the screen, whatever the distance and the field of view.</summary>
public sealed class ScreenSizeScaler : Component
{
    [Authored] internal bool _scaleOnlyOnce;

    /// <summary>Measures across the screen, not up.</summary>
    [Authored] internal bool _mobileUseHorizontalFOV;

    [Authored] internal float _mobileReferenceScreenScale = 1;
    [Authored] internal float _referenceDistance = 10;
    private bool _hasBeenScaled;
    private float _referenceScale;
    private Vector3 _initLocalScale;
    private Camera? _camera;

    public float MobileReferenceScreenScaleDelta => 1.5f;

    /// <summary>How much of the world the view spans at a distance from the camera.</summary>
    public float GetScaleFactor(float distance)
    {
        if (!_camera.IsAlive())
            return 0;

        var size = _camera.PixelSize;
        var (from, to) = _mobileUseHorizontalFOV
            ? (new Vector2(0, size.Y / 2), new Vector2(size.X, size.Y / 2))
            : (new Vector2(size.X / 2, 0), new Vector2(size.X / 2, size.Y));
        return Vector3.Distance(_camera.ScreenToRay(from).At(distance), _camera.ScreenToRay(to).At(distance));
    }

    protected override void OnStarted()
    {
        _camera = Camera.Main;
        _initLocalScale = Transform.Scale;
        if (!_camera.IsAlive())
            return;

        // The reference is the view the player asked for, not one that happens to be zoomed in.
        var present = _camera.FieldOfView;
        _camera.FieldOfView = SingletonParameters.Game.fov;
        _referenceScale = GetScaleFactor(_referenceDistance);
        _camera.FieldOfView = present;
    }

    protected override void OnLateUpdate()
    {
        if (!_camera.IsAlive() || (_scaleOnlyOnce && _hasBeenScaled))
            return;

        var distance = Vector3.Distance(_camera.Transform.Position, Transform.Position);
        Utils.SetGlobalScale(Transform, _initLocalScale * (GetScaleFactor(distance) / _referenceScale * _mobileReferenceScreenScale));
        _hasBeenScaled = true;
    }
}
