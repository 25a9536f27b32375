namespace Vantor.Engine;

/// <summary>The words in which a <see cref="BehaviourGraph"/> is written; import them with <c>using static</c>.</summary>
/// <example><code>
/// new BehaviourGraph("Guard", v => ReactiveSelector(
///     Sequence(IsNear(v["Player"], 3), new Shout()),
///     Forever(Sequence(Delay(1, v["LongestRest"]), new Patrol { Speed = v["Speed"] }))));
/// </code></example>
public static class Tree
{
    public static TreeNode Sequence(params TreeNode[] steps) => new SequenceNode(steps);

    public static TreeNode Selector(params TreeNode[] alternatives) => new SelectorNode(alternatives);

    /// <summary>A sequence that asks its earlier children again in each tick.</summary>
    public static TreeNode ReactiveSequence(params TreeNode[] steps) => new SequenceNode(steps, isReactive: true);

    /// <summary>A selector in which an earlier child takes over as soon as it can.</summary>
    public static TreeNode ReactiveSelector(params TreeNode[] alternatives) => new SelectorNode(alternatives, isReactive: true);

    public static TreeNode Choice(params ChoiceOption[] options) => new ChoiceNode(options, 0);

    public static TreeNode Choice(Parameter<int> mostInARow, params ChoiceOption[] options) => new ChoiceNode(options, mostInARow);

    public static ChoiceOption Option(Parameter<float> weight, TreeNode node) => new(weight, true, node);

    public static ChoiceOption Option(Parameter<bool> isAllowed, Parameter<float> weight, TreeNode node) => new(weight, isAllowed, node);

    /// <summary>Runs the others beside the main child, for as long as that runs.</summary>
    public static TreeNode Alongside(TreeNode main, params TreeNode[] others) => new ParallelNode([main, .. others], endsWithFirst: true);

    /// <summary>Runs all side by side until the last has ended.</summary>
    public static TreeNode Together(params TreeNode[] children) => new ParallelNode(children, endsWithFirst: false);

    public static TreeNode While(ConditionTask condition, TreeNode child) => new GuardNode(condition, child, GuardNode.Reaction.AbortUnless);

    public static TreeNode RestartIf(ConditionTask condition, TreeNode child) => new GuardNode(condition, child, GuardNode.Reaction.RestartIf);

    public static TreeNode Forever(TreeNode child) => new RepeatNode(child);

    public static TreeNode Repeat(Parameter<int> times, TreeNode child) => new RepeatNode(child, times);

    public static TreeNode UntilSuccess(TreeNode child) => new RepeatNode(child, until: NodeStatus.Success);

    public static TreeNode UntilFailure(TreeNode child) => new RepeatNode(child, until: NodeStatus.Failure);

    public static TreeNode Not(TreeNode child) => new InvertNode(child);

    /// <summary>A sequence that succeeds however far it gets.</summary>
    public static TreeNode Try(params TreeNode[] steps) => new SucceedNode(Sequence(steps));

    public static TreeNode Delay(Parameter<float> seconds) => new DelayTask(seconds, seconds, 1);

    public static TreeNode Delay(Parameter<float> least, Parameter<float> most, Parameter<float>? factor = null) =>
        new DelayTask(least, most, factor ?? 1);

    public static TreeNode Idle() => new IdleTask();

    public static TreeNode Set<T>(VariableBinding target, T value) => new SetVariableTask<T>(target, value);

    public static TreeNode Set<T>(VariableBinding target, Parameter<T> value) => new SetVariableTask<T>(target, value);

    public static TreeNode Draw(VariableBinding target, Parameter<float> least, Parameter<float> most) => new DrawNumberTask(target, least, most);

    public static ConditionTask IsTrue(Parameter<bool> flag) => new FlagCondition(flag, clears: false);

    /// <summary>Whether the flag is set, which it then no longer is.</summary>
    public static ConditionTask Consume(VariableBinding flag) => new FlagCondition(flag, clears: true);

    public static ConditionTask IsSet(VariableBinding variable) => new PresenceCondition(variable.Or<object?>(null));

    public static ConditionTask Chance(Parameter<float> chance, float outOf = 1) => new ChanceCondition(chance, outOf);

    public static ConditionTask Compare(Parameter<float> left, CompareMethod method, Parameter<float> right) =>
        new CompareCondition(left, method, right);

    public static ConditionTask IsEqual<T>(VariableBinding variable, T value) => new EqualityCondition<T>(variable, value);

    public static ConditionTask IsNear(Parameter<Transform?> other, Parameter<float> distance) => new DistanceCondition(other, distance);
}
