namespace Vantor.Agents;

/// <summary>A task that works on the animator of the agent's view.</summary>
public abstract class AnimatorTask : ActionTask<IAgent>
{
    public Parameter<string> parameterName = "";

    protected Animator Animator => Agent.View!.Animator!;

    protected override string? OnInit() => Agent.View.IsAlive() && Agent.View.Animator.IsAlive() ? null : "the agent's view has no animator";
}

/// <summary>Sets a parameter once, or holds it until the tree interrupts the task and then leaves it at the exit value.</summary>
public abstract class SetAnimatorParameter<T> : AnimatorTask
{
    public Parameter<bool> setOnce = false;
    public Parameter<T> entryValue = new(), exitValue = new();

    protected abstract void Set(string name, T value);

    protected override void OnExecute()
    {
        Set(parameterName.Value, entryValue.Value);
        if (setOnce.Value) End();
    }

    protected override void OnStop()
    {
        if (!setOnce.Value) Set(parameterName.Value, exitValue.Value);
    }
}

public sealed class SetAnimatorBool : SetAnimatorParameter<bool>
{
    protected override void Set(string name, bool value) => Animator.SetBool(name, value);
}

public sealed class SetAnimatorFloat : SetAnimatorParameter<float>
{
    protected override void Set(string name, float value) => Animator.SetFloat(name, value);
}

public sealed class SetAnimatorInt : SetAnimatorParameter<int>
{
    protected override void Set(string name, int value) => Animator.SetInteger(name, value);
}

public sealed class SetAnimatorTrigger : AnimatorTask
{
    protected override void OnExecute()
    {
        Animator.SetTrigger(parameterName.Value);
        End();
    }
}
