namespace Vantor.Engine;

/// <summary>A child of a <see cref="ChoiceNode"/>. Without weight, or while not allowed, it is never drawn.</summary>
public sealed record ChoiceOption(Parameter<float> Weight, Parameter<bool> IsAllowed, TreeNode Node);

/// <summary>Runs one child, drawn by weight, and ends as it does; fails when there is none to draw.</summary>
/// <param name="mostInARow">How often in a row a child is drawn while there are others; no limit below 1.</param>
public sealed class ChoiceNode(ChoiceOption[] options, Parameter<int> mostInARow) : TreeNode
{
    private const int None = -1;
    private int _chosen = None, _inARow;

    public override IReadOnlyList<TreeNode> Children { get; } = Array.ConvertAll(options, option => option.Node);

    protected override void OnBegin()
    {
        var limit = mostInARow.Value;
        var next = limit > 0 && _inARow >= limit ? Draw(without: _chosen) : None;
        if (next == None) next = Draw(without: None);
        _inARow = next == _chosen ? _inARow + 1 : 1;
        _chosen = next;
    }

    protected override NodeStatus OnTick() => _chosen == None ? NodeStatus.Failure : options[_chosen].Node.Tick();

    private int Draw(int without)
    {
        var total = 0f;
        for (var i = 0; i < options.Length; i++) total += WeightOf(i, without);
        var (left, drawn) = (GameRandom.Value * total, None);
        for (var i = 0; i < options.Length && left >= 0; i++)
        {
            var weight = WeightOf(i, without);
            if (weight > 0) (drawn, left) = (i, left - weight);
        }
        return drawn;
    }

    private float WeightOf(int index, int without) =>
        index != without && options[index].IsAllowed.Value ? MathF.Max(options[index].Weight.Value, 0) : 0;
}
