using Vantor.Player;

namespace Vantor.DevTools;

/// <summary>A bench round the player's own weapon: it places the player, a fixed target and a nearer one along the z axis.</summary>
public abstract class Tweaker : Component
{
    [Authored] internal float _distance = 20;
    [Authored] internal HitTrackerTarget _target = null!, _targetMoving = null!;
    protected PlayerController _player = null!;
    protected Vector3 _targetMovingStartPos;

    public HitTrackerTarget Target => _target;

    /// <summary>Of the fixed target; the other stands at a quarter of it.</summary>
    public float Distance
    {
        get => _distance;
        set
        {
            _distance = value;
            _target.Transform.Position = _target.Transform.Position with { Z = value };
            _targetMoving.Transform.Position = _targetMovingStartPos = new Vector3(0, 1, value * 0.25f);
        }
    }

    public void ResetPlayerPosition() => PlacePlayer(new Vector3(0, 0.1f, 0));

    public void MovePlayerToTarget() => PlacePlayer(new Vector3(0.5f, 0.1f, _target.Transform.Position.Z - 2));

    protected override void OnCreated() => _player = (Scenes.FindByTag(Tags.Player)?.Get<PlayerController>()).OrNone()
        ?? throw new InvalidOperationException($"{Object.Path} needs a player, added before it.");

    private void PlacePlayer(Vector3 feet)
    {
        _player.Transform.Position = feet;
        _player.View.CameraController.ResetRotation();
    }
}

/// <summary>The placing alone, without keys or read-out.</summary>
public sealed class FireModeTweaker : Tweaker;
