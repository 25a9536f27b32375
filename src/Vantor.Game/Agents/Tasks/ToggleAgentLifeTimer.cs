namespace Vantor.Agents;

public sealed class ToggleAgentLifeTimer : ActionTask<NewAgent>
{
    public Parameter<bool> enabled = false;

    public override string Caption => $"{(enabled.Value ? "Enable" : "Disable")} agent life timer";

    protected override void OnExecute()
    {
        Agent.ToggleLifeTimer(enabled.Value);
        End();
    }
}
