namespace Vantor.Weapons;

/// <summary>Decides how likely the shots of the weapon beside it are to count; the others pass through targets.</summary>
public interface IAccuracyProvider
{
    /// <summary>0 to 1.</summary>
    float GetAccuracy();
}

/// <summary>Makes shots on the move unreliable.</summary>
public sealed class PlayerMovementAccuracyProvider : Component, IAccuracyProvider
{
    [Authored] internal float _movementThreshold = 0.2f; // speed from which the player counts as moving
    [Authored] internal float _idleAccuracy = 0.8f, _movingAccuracy = 0.2f;
    private Walker? _player;

    public float GetAccuracy()
    {
        if (!_player.IsAlive()) _player = Scenes.FindByTag(Tags.Player)?.GetInChildren<Walker>();
        return _player.IsAlive() && _player.Velocity.Length() >= _movementThreshold ? _movingAccuracy : _idleAccuracy;
    }
}
