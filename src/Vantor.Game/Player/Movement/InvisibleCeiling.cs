/*
 * Measures the gap between this object and the player's head once at the start, then restores that
 * gap whenever the head has moved up or down far enough. Without a living player it stays put.
 */
using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>A ceiling that stays at its distance above the player's head wherever they climb.</summary>
public sealed class InvisibleCeiling : Component
{
    [Authored] internal float _tolerance = 0.01f;
    private Transform? _playerPos;
    private float _heightDifference, _oldPlayerYPosition;

    private float HeadHeight => _playerPos!.Position.Y + SingletonParameters.Weapons[0].playerSettings.height;

    protected override void OnStarted()
    {
        _playerPos = Scenes.FindByTag(Tags.Player)?.Transform;
        if (!_playerPos.IsAlive()) return;
        _oldPlayerYPosition = HeadHeight;
        _heightDifference = Transform.Position.Y - _oldPlayerYPosition;
    }

    protected override void OnUpdate()
    {
        if (!_playerPos.IsAlive()) return;
        var height = HeadHeight;
        // Compares with the height last followed, not the last frame's, so slow climbs add up: at
        // 0.004 a frame, the third frame passes 0.01.
        if (MathF.Abs(height - _oldPlayerYPosition) <= _tolerance) return;
        _oldPlayerYPosition = height;
        Transform.Position = Transform.Position with { Y = height + _heightDifference };
    }
}
