using Vantor.Player;

namespace Vantor.Agents;

/// <summary>Tells a blackboard where the player's camera is, under the name "Player".</summary>
public sealed class GlobalBlackBoardFindPlayer : Component
{
    [Authored] internal Blackboard? _blackboard; // none: the one beside it
    [Authored] internal bool _isActive = true;
    [Authored] internal bool _useOverrideTransform;
    [Authored] internal Transform? _overrideTransform;

    protected override void Validate()
    {
        if (!_blackboard.IsAlive()) _blackboard = Get<Blackboard>();
    }

    protected override void OnCreated()
    {
        if (!_isActive || !_blackboard.IsAlive()) return;
        var player = _useOverrideTransform ? _overrideTransform : Scenes.Find<CameraController>()?.Transform;
        if (player.IsAlive()) _blackboard.Set("Player", player);
    }
}
