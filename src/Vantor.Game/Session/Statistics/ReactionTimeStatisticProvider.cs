using Vantor.Player;

namespace Vantor.Session;

/// <summary>From a spawn to the first movement of the view.</summary>
public sealed class ReactionTimeStatisticProvider : SpawnTimedStatisticProvider
{
    [Authored] internal float _reactionTolerance = 0.3f; // of the input's strength

    public override string Name => StatKeys.AvgReactionTime;

    protected override bool HasReacted()
    {
        var input = InputMaster.Instance;
        return input.GetInputDirection(input.GetLookSource()).Length() > _reactionTolerance;
    }
}
