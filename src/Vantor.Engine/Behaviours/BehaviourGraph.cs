namespace Vantor.Engine;

/// <summary>
/// The recipe of a behaviour tree, written with <see cref="Tree"/>. Each <see cref="GraphOwner"/> builds its own nodes from it,
/// and hands it the table in which to bind and declare variables.
/// </summary>
public sealed class BehaviourGraph(string name, Func<VariableTable, TreeNode> build) : IAsset
{
    public string Name => name;

    public override string ToString() => name;

    internal TreeNode Build(VariableTable variables) => build(variables);
}
