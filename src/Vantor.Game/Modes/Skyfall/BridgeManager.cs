using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Modes;

/// <summary>
/// Two floating platforms that face each other across z = 0, one for a target and one for the player. Both follow the target a
/// little late, so the player has to answer each of its turns to stay on. Its object is tagged "LevelActor".
/// </summary>
public sealed partial class BridgeManager : Component
{
    private static readonly Color _uncoupled = new(0.5f, 0.5f, 0.5f);

    [Authored] internal bool _lockPlayerToPlatform;
    [Authored] internal Color[] _ModeColors = []; // of the borders, by mode; it needs two to work
    [Authored] internal float _smoothTime = 0.3f;
    [Authored] internal SmoothFollow _followerPrefab = null!;
    [Authored] internal float _predictionTimeLimit = 0.1f;

    private PlayerController _player = null!;
    private Transform? _target, _lookat, _targetPlatform, _playerPlatform;
    private SmoothFollow? _follower;
    private BridgeMode _bridgeMode = BridgeMode.NONE;
    private Vector3 _initPosition;
    private float _playerCentered, _adsOffset, _pivotOffset;
    private bool _isBridgeReady;

    /// <summary>Writing it changes neither the colours nor the pivot; <see cref="SwitchMode"/> does.</summary>
    public BridgeMode BridgeMode { get => _bridgeMode; set => _bridgeMode = value; }

    public Transform? TargetPlatform => _targetPlatform.OrNone();
    public Transform? PlayerPlatform => _playerPlatform.OrNone();
    public Vector3 BridgeDimensions => _bridgeDimensions;
    public Vector3 InitPosition => _initPosition;
    public float PredictionTimeLimit => _predictionTimeLimit;

    /// <summary>The share of their speed that the player keeps while aiming down the sights.</summary>
    public float AdsOffset => _adsOffset;

    /// <summary>A little above the middle of the platform: where to put somebody down.</summary>
    public Vector3 PlayerPlatformPosition => _playerPlatform!.Position + Vector3.UnitY * _bridgeDimensions.Y;

    /// <inheritdoc cref="PlayerPlatformPosition"/>
    public Vector3 TargetPlatformPosition => _targetPlatform!.Position + Vector3.UnitY * _bridgeDimensions.Y;

    /// <summary>How far the platforms are apart, sideways and in height.</summary>
    public Vector2 PlatformDistanceOffset => Vector3.Abs(_targetPlatform!.Position - _playerPlatform!.Position).AsVector2();

    /// <summary>The platform carries the player, who can't walk.</summary>
    public bool LockPlayerToPlatform
    {
        get => _lockPlayerToPlatform;
        set => _player.MovementController.IsLocked = _lockPlayerToPlatform = value;
    }

    /// <summary>The player's sideways distance from the middle of their platform.</summary>
    public float PlayerCentered => _playerCentered * AimFactor;

    public float PlayerCenteredNormalized => Utils.ScaleValueToRange(PlayerCentered, 0, _bridgeDimensions.X * AimFactor, 0, 1);

    private float AimFactor => _player.GunSelection.ActiveWeapon is { ADSActive: true } ? _adsOffset : 1;

    /// <summary>Couples the platforms to a target that stands on its own.</summary>
    public void SetTarget(Transform target, BridgeMode mode)
    {
        if (!_follower.IsAlive()) _follower = _followerPrefab.Copy();
        _follower.Target = _target = target;
        _follower.SmoothTime = _smoothTime;
        _follower.Place(_target.Position);
        _isBridgeReady = true;
        SwitchMode(mode);
    }

    public void SwitchMode(BridgeMode mode)
    {
        if (_ModeColors.Length < 2) return;
        if (mode == BridgeMode.NONE) Recolor(_uncoupled);
        else if (_isBridgeReady && mode != _bridgeMode)
        {
            // From the follower, which the bridge goes by: the target is ahead of it, and the platforms would jump by as much.
            if (mode == BridgeMode.MIRROR) _pivotOffset = _follower!.Transform.Position.X - Transform.Position.X;
            Recolor(_ModeColors[(int)mode]);
        }
        _bridgeMode = mode;
    }

    /// <summary>Which way the player's platform goes for a direction of the target.</summary>
    public Vector3 AnswerTo(Vector3 targetDirection) => _bridgeMode == BridgeMode.MIRROR ? targetDirection : -targetDirection;

    /// <summary>Takes the bridge back to where it began, and the target with it.</summary>
    public void Recenter()
    {
        Transform.SetPositionAndRotation(_initPosition, Quaternion.Identity);
        PlacePlatforms();
        if (!_isBridgeReady) return;
        _target!.Position = TargetPlatformPosition;
        _follower!.Place(_target.Position);
        _pivotOffset = _target.Position.X - Transform.Position.X;
    }

    protected override void OnCreated()
    {
        _initPosition = Transform.Position;
        _player = Scenes.FindByTag(Tags.Player)!.Get<PlayerController>()!;
        var speeds = (_player.GunSelection.ActiveWeapon.OrNone()?.Parameters ?? SingletonParameters.Weapons[0]).playerSettings;
        _adsOffset = speeds.walkSpeedForward > 0 ? speeds.walkSpeedForward_scoped / speeds.walkSpeedForward : 1;
    }

    protected override void OnLateUpdate()
    {
        if (!_isBridgeReady) return;
        _playerCentered = MathF.Abs(_player.Transform.Position.X - _playerPlatform!.Position.X);

        _follower!.ManualUpdate();
        var followed = _follower.Transform.Position;
        if (_bridgeMode == BridgeMode.MIRROR) Transform.Position = Transform.Position with { X = followed.X - _pivotOffset };
        else if (_bridgeMode == BridgeMode.ANTIMIRROR) PivotTowards(followed with { Y = Transform.Position.Y });

        _targetPlatform!.Rotation = _playerPlatform.Rotation = Quaternion.Identity;
        if (_lockPlayerToPlatform) _player.Transform.Position = _playerPlatform.Position + Vector3.UnitY * (_bridgeDimensions.Y / 2);
    }

    /// <summary>The platforms keep their height, or they would rise into the feet that stand on them.</summary>
    private void PivotTowards(Vector3 point)
    {
        _lookat!.LookAt(point);
        Transform.Rotation = _lookat.Rotation;
        _targetPlatform!.Position = point with { Y = _targetPlatform.Position.Y };

        // Not the bridge's yaw: the player's platform stays within a degree of straight opposite.
        var (sine, cosine) = MathF.SinCos(Transform.Rotation.Y * Maths.DegreesToRadians);
        var distance = Vector3.Distance(Transform.Position, point);
        _playerPlatform!.LocalPosition = new Vector3(-distance * sine, _playerPlatform.LocalPosition.Y, -distance * cosine);
    }
}
