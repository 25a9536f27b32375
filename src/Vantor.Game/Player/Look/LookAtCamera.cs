namespace Vantor.Player;

/// <summary>Turns its object to whoever looks.</summary>
public sealed class LookAtCamera : Component
{
    [Authored] internal bool _alignToForward;

    /// <summary>It stays parallel to the screen, and does not turn to the eye itself.</summary>
    public bool AlignToForward { get => _alignToForward; set => _alignToForward = value; }

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera) return;
        Transform.Forward = _alignToForward ? -camera.Transform.Forward : camera.Transform.Position - Transform.Position;
    }
}

/// <summary>Gives one object's way of facing the camera to others.</summary>
public sealed class LookAtCameraDataLink : BehaviourDataLink<LookAtCamera>
{
    protected override void TransferTo(LookAtCamera parent, LookAtCamera child)
    {
        base.TransferTo(parent, child);
        child.AlignToForward = parent.AlignToForward;
    }
}

/// <summary>Keeps a text turned the way the camera looks, so that it can be read.</summary>
public sealed class TextToCamera : Component
{
    protected override void OnLateUpdate()
    {
        if (Camera.Main is { } camera) Transform.Forward = camera.Transform.Forward;
    }
}

/// <summary>Scales its object with the view's angle, as for things that should look alike through a sight.</summary>
public sealed class ScaleRelativeToCameraFOV : Component
{
    [Authored] internal Camera? _camera; // none: the main camera
    [Authored] internal float _referenceScale = 1;
    [Authored] internal float _referenceFOV = -1; // below 0: the one at the start
    private Vector3 _initialScale;

    protected override void OnStarted()
    {
        _initialScale = Transform.LocalScale;
        if (!_camera.IsAlive()) _camera = Camera.Main;
        if (_referenceFOV < 0 && _camera.IsAlive()) _referenceFOV = _camera.FieldOfView;
    }

    protected override void OnUpdate()
    {
        if (_camera.IsAlive()) Transform.LocalScale = _initialScale * (_camera.FieldOfView / _referenceFOV * _referenceScale);
    }
}
