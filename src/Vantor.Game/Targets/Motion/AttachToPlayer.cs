/*
 * Looks for a player in each late update until it has a live part to follow, and again if that
 * part is destroyed. As a child, the object is parented once with its local position and rotation
 * zeroed, and the hierarchy then carries it along. Otherwise position and Euler angles are copied
 * in each late update, except on the locked axes.
 */
using Vantor.Player;

namespace Vantor.Game.Components;

/// <summary>Binds an object to the player's eyes as soon as there is a player: as their child, or axis by axis.</summary>
public sealed class AttachToPlayer : Component
{
    public enum PlayerPart { GunCamera, FPCamera }

    [Flags]
    public enum Axis { None = 0, X = 2, Y = 4, Z = 8 }

    [Authored] internal PlayerPart _playerPart;
    [Authored] internal bool _makeParent;
    [Authored] internal Axis _positionLockAxis, _rotationLockAxis; // these stay as they are
    private Transform? _playerPartTransform;

    protected override void OnLateUpdate()
    {
        if (!_playerPartTransform.IsAlive() && !TryAttach()) return;
        if (_makeParent) return;
        Transform.Position = Keep(_positionLockAxis, Transform.Position, _playerPartTransform!.Position);
        Transform.EulerAngles = Keep(_rotationLockAxis, Transform.EulerAngles, _playerPartTransform.EulerAngles);
    }

    private bool TryAttach()
    {
        if (Scenes.Find<PlayerController>() is not { } player) return false;
        _playerPartTransform = _playerPart == PlayerPart.GunCamera ? player.GunOwner.AimOrigin : player.View.AimOrigin;
        if (!_playerPartTransform.IsAlive()) return false;
        if (!_makeParent) return true;
        Transform.SetParent(_playerPartTransform);
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalRotation = Quaternion.Identity;
        return true;
    }

    /// <summary>
    /// With X and Z locked, own (1, 2, 3) and part (4, 5, 6) give (1, 5, 3).
    /// </summary>
    private static Vector3 Keep(Axis locked, Vector3 own, Vector3 part) => new(
        locked.HasFlag(Axis.X) ? own.X : part.X, locked.HasFlag(Axis.Y) ? own.Y : part.Y, locked.HasFlag(Axis.Z) ? own.Z : part.Z);
}
