/*
 * Leaf actions that wait, idle or write a variable; those that write call End within OnExecute, so
 * they succeed in the tick that begins them.
 */
namespace Vantor.Engine;

/// <summary>Waits for a time that is drawn anew for each run.</summary>
public sealed class DelayTask(Parameter<float> least, Parameter<float> most, Parameter<float> factor) : ActionTask
{
    private float _seconds;

    public override string Caption => $"Wait {least} to {most} s";

    /// <summary>
    /// Parameters are read once a run, so later changes don't move the end; a draw of 2 with factor
    /// 1.5 waits 3 seconds.
    /// </summary>
    protected override void OnExecute() => _seconds = GameRandom.Range(least.Value, most.Value) * factor.Value;

    protected override void OnUpdate()
    {
        // Zero or less ends the wait in its first tick.
        if (Elapsed >= _seconds) End();
    }
}

/// <summary>Does nothing until the tree interrupts it.</summary>
public sealed class IdleTask : ActionTask;

public sealed class SetVariableTask<T>(Parameter<T> target, Parameter<T> value) : ActionTask
{
    public override string Caption => $"{target} = {value}";

    protected override void OnExecute()
    {
        target.Value = value.Value;
        End();
    }
}

public sealed class DrawNumberTask(Parameter<float> target, Parameter<float> least, Parameter<float> most) : ActionTask
{
    public override string Caption => $"{target} = {least} to {most}";

    protected override void OnExecute()
    {
        target.Value = GameRandom.Range(least.Value, most.Value);
        End();
    }
}
