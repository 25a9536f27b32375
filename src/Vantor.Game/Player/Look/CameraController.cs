using Vantor.Parameters;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>
/// The player's eye. Look input turns it at once and to the count: what came before a shot before the shot, the rest of
/// the frame's motion before the frame is drawn.
/// </summary>
[ExecutionOrder(-10)] // turns before the player controller shoots
public class CameraController : Component
{
    private const float CollisionRadius = 0.3f;
    private const float CollisionMargin = 0.15f;

    [Authored] internal Camera _camera = null!;
    [Authored] internal int _normalCullingMask = Layers.All;
    [Authored] internal int _spriteADSCullingMask = Layers.All; // while a sprite scope covers the screen
    [Authored] internal PlayerController _player = null!;
    [Authored] internal Transform _baseAnchorTarget = null!; // on the body; the rig stands beside it
    [Authored] internal Transform _baseAnchor = null!, _yawController = null!, _pitchController = null!;
    [Authored] internal float _defaultDistance = 2, _normalAdsDistance = 1, _spriteAdsDistance; // behind the pivot
    [Authored] internal bool _enableCollision = true;
    [Authored] internal int _collisionMask;
    [Authored] internal float _characterHeightOffset;
    [Authored] internal float _maxVerticalAngle = 85, _minVerticalAngle = -85; // up and down

    private readonly List<RayHit> _hits = [];
    private readonly List<ICameraOffsetProvider> _cameraOffsetProviders = [];
    private EyeHeight _eyeHeight = null!;
    private PlayerCrosshair _crosshair = null!;
    private PlayerSensitivityProvider _playerSensitivityProvider = null!;
    private GyroSensitivityProvider _gyroSensitivityProvider = null!;
    private Vector3 _lastKnowDir = Vector3.UnitZ;
    private double _yaw; // grows without end, so a float would lose the single counts
    private float _pitch;
    private KeyAction _lookSource = KeyAction.look;
    private int _inversionMultiplier = 1;
    private float _adsFov = 60, _adsLerpValue;
    private float _currentADSDistance = 1, _maxDistance = float.PositiveInfinity;
    private bool _adsEnabled;

    public Camera Camera => _camera;
    public float CurrentCameraDistance { get; private set; }
    public float DefaultCameraDistance { get => _defaultDistance; set => _defaultDistance = value; }
    public float NormalADSCameraDistance { get => _normalAdsDistance; set => _normalAdsDistance = value; }
    public float SpriteADSCameraDistance { get => _spriteAdsDistance; set => _spriteAdsDistance = value; }
    public bool HideCrosshairOnADS { get; set; }

    /// <summary>Look input is ignored; recoil still turns the view.</summary>
    public bool Locked { get; set; }

    /// <summary>Nothing turns the view. What was asked meanwhile shows afterwards.</summary>
    public bool LockCamera { get; set; }

    /// <summary>Share of the way to full aim in a second.</summary>
    public float AdsSpeed { get; set; } = 5;

    /// <summary>How fast the eyes follow the body's height.</summary>
    public float HeightMatchingSpeed { get; set; } = 4;

    /// <summary>How far one count of the mouse turns the view now, right and up.</summary>
    public Vector2 DegreesPerCount => new Vector2(1, _inversionMultiplier) * KeyBindingManager.MouseSpeed * _playerSensitivityProvider.Sensitivity;

    public void SetInverted(bool inverted) => _inversionMultiplier = inverted ? -1 : 1;

    /// <summary>Kicks the view up; it stays there.</summary>
    public void DoRecoil(float strength) => Turn(0, strength);

    /// <summary>Kicks the view to the left by x and up by y.</summary>
    public void DoRecoil(Vector2 strength) => Turn(-strength.X, strength.Y);

    /// <summary>Looks the way the player did when the level began.</summary>
    public void ResetRotation()
    {
        (_yaw, _pitch) = (0, 0);
        Turn(0, 0);
    }

    /// <summary>Has the provider's offset kick the view after every frame. Answers false for one that it has already.</summary>
    public bool AddOffsetProvider(ICameraOffsetProvider provider)
    {
        if (_cameraOffsetProviders.Contains(provider)) return false;
        _cameraOffsetProviders.Add(provider);
        return true;
    }

    public bool RemoveOffsetProvider(ICameraOffsetProvider provider) => _cameraOffsetProviders.Remove(provider);

    public void TogglePause(bool paused) => Enabled = !paused;

    /// <summary>Looks through the weapon's sight. Cheap enough to call in every frame.</summary>
    public virtual void EnableAds(float fov, bool spriteADS, bool alwaysUseCrosshair)
    {
        _adsEnabled = true;
        _adsFov = MathF.Min(fov, SingletonParameters.Game.fov); // a player's own view may be narrower than the sight's
        _camera.LayerMask = spriteADS ? _spriteADSCullingMask : _normalCullingMask;
        _currentADSDistance = spriteADS ? _spriteAdsDistance : _normalAdsDistance;
        _crosshair.Aim(spriteADS, alwaysUseCrosshair, HideCrosshairOnADS);
    }

    public virtual void DisableAds()
    {
        _adsEnabled = false;
        _camera.LayerMask = _normalCullingMask;
        _currentADSDistance = _normalAdsDistance;
        _crosshair.Lower();
    }

    protected override void OnStarted()
    {
        _crosshair = new PlayerCrosshair();
        _playerSensitivityProvider = new PlayerSensitivityProvider(_player);
        _gyroSensitivityProvider = new GyroSensitivityProvider();
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, TogglePause);
        _adsFov = SingletonParameters.Game.fov;
        LockCamera = SingletonParameters.Level.lockCamera;
        _camera.FieldOfView = _adsFov;
        _currentADSDistance = _normalAdsDistance;
        _eyeHeight = new EyeHeight(_player.MovementController);
        Place();
    }

    protected override void OnUpdate()
    {
        Look();
        _camera.FieldOfView = Maths.Lerp(SingletonParameters.Game.fov, _adsFov, _adsLerpValue);
        _eyeHeight.FollowBody(HeightMatchingSpeed);
        _adsLerpValue = Maths.MoveTowards(_adsLerpValue, _adsEnabled ? 1 : 0, Time.Delta * AdsSpeed);
    }

    protected override void OnLateUpdate()
    {
        // The shot has left: now the view catches up with the hand.
        var late = InputMaster.Instance.GetLateDirection(_lookSource);
        if (late != Vector2.Zero && !Locked) LookBy(late * _playerSensitivityProvider.Sensitivity);

        foreach (var provider in _cameraOffsetProviders)
            if (provider.Offset is { } offset) DoRecoil(offset);
        Place();
    }

    private void Look()
    {
        var input = InputMaster.Instance;
        _lookSource = input.GetLookSource();
        var look = input.GetInputDirection(_lookSource);
        if (Locked) return;
        LookBy(look * _playerSensitivityProvider.Sensitivity + GetGyroTurn());
    }

    private Vector2 GetGyroTurn()
    {
        var settings = MobileScriptableObjectHolder.Settings;
        var isInUse = settings.UseGyro && settings.GyroUse switch { 1 => !_adsEnabled, 2 => _adsEnabled, _ => true };
        return isInUse ? GyroManager.Instance.GetGyroDirection() * TurnRate.FrameShare * _gyroSensitivityProvider.Sensitivity : default;
    }

    private void LookBy(Vector2 degrees)
    {
        if (degrees != Vector2.Zero) Turn(degrees.X, degrees.Y * _inversionMultiplier);
    }

    private void Turn(float right, float up)
    {
        _pitch = Math.Clamp(_pitch - up, -_maxVerticalAngle, -_minVerticalAngle);
        _yaw += right;
        if (LockCamera) return;
        _pitchController.LocalRotation = Rotation.Euler(_pitch, 0, 0);
        _yawController.LocalRotation = Rotation.Euler(0, (float)(_yaw % 360), 0);
    }

    private void Place()
    {
        _eyeHeight.FollowFeet();
        _baseAnchor.Position = _baseAnchorTarget.Position + new Vector3(0, _eyeHeight.Value + _characterHeightOffset, 0);
        var wanted = Maths.Lerp(_defaultDistance, _currentADSDistance, _adsLerpValue);
        CurrentCameraDistance = MathF.Min(wanted, _maxDistance);
        _camera.Transform.LocalPosition = new Vector3(0, 0, -CurrentCameraDistance);
        FindRoomBehind(wanted);
    }

    // Holds from the next frame on.
    private void FindRoomBehind(float wanted)
    {
        _maxDistance = float.PositiveInfinity;
        if (!_enableCollision) return;
        var pivot = _camera.Transform.Parent!.Position;
        var direction = Maths.Normalize(_camera.Transform.Position - pivot) * wanted;
        if (direction == Vector3.Zero) direction = _lastKnowDir;
        _lastKnowDir = direction;
        Physics.SphereCastAll(pivot, CollisionRadius, direction, _hits, MathF.Abs(direction.Length() - CollisionMargin), _collisionMask, triggers: false);
        foreach (var hit in _hits)
            _maxDistance = MathF.Min(_maxDistance, hit.Point == Vector3.Zero ? 0 : Vector3.Distance(pivot, hit.Point));
    }
}
