/*
 * Sends one named value over the bus as the task starts, then ends in the same call.
 */
namespace Vantor.Agents;

public sealed class SendBusEvent<T> : ActionTask
{
    public Parameter<string> eventName = "";
    public Parameter<T> eventValue = new();

    public override string Caption => $"Send {eventName}";

    protected override void OnExecute()
    {
        Bus.Send(eventName.Value, eventValue.Value);
        End();
    }
}
