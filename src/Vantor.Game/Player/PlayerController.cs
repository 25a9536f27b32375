using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>The player in a level, on the object tagged "Player".</summary>
public sealed class PlayerController : Component
{
    [Authored] internal PlayerMovement _movementController = null!;
    [Authored] internal GunSelection _gunSelection = null!;
    [Authored] internal PlayerView _view = null!;

    public PlayerMovement MovementController => _movementController;
    public GunSelection GunSelection => _gunSelection;
    public PlayerView View => _view;

    /// <summary>Keeps the weapon aimed down sights.</summary>
    public bool ForceADS { get; set; }
}

public sealed class PlayerMovement : Component
{
    /// <summary>Forward is the world's, wherever the player looks.</summary>
    public bool LockedToWorldAxis { get; set; }
}

public sealed class PlayerView : Component
{
    [Authored] internal CameraController _cameraController = null!;

    public CameraController CameraController => _cameraController;
}

public sealed class CameraController : Component
{
    [Authored] internal Camera _camera = null!;

    public Camera Camera => _camera;
}
