namespace Vantor.Foundation;

/// <summary>Something that content lets happen with one argument.</summary>
public interface IAction<in T>
{
    void Execute(T value);
}

public interface IBooleanAction : IAction<bool>;

/// <summary>Runs a list of authored actions.</summary>
public abstract class ActionExecutor<T, U> : Component where T : IAction<U>
{
    [Authored] internal List<T> Actions = [];

    public void ExecuteActions(U parameter)
    {
        foreach (var action in Actions)
            action.Execute(parameter);
    }
}

public sealed class BooleanActionExecutor : ActionExecutor<IBooleanAction, bool>;
