namespace Vantor.Agents;

/// <summary>Copies a variable, or a default where that is missing or holds nothing.</summary>
public sealed class SetFromBlackboardOrDefault<T> : ActionTask
{
    public Parameter<T> variable = new(), @default = new(), target = new();

    public override string Caption => $"{target} = {variable} ?? {@default}";

    protected override void OnExecute()
    {
        target.Value = variable.Exists && !variable.IsNull ? variable.Value : @default.Value;
        End();
    }
}
