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

/// <summary>Gives a renderer's own material one colour for true and another for false.</summary>
public sealed class ToggleColor : IBooleanAction
{
    internal Renderer _renderer = null!;
    internal int _materialIndex;
    internal string _colorPropertyName = "_Color";
    internal Color _offColor;
    internal Color _onColor;

    public void Execute(bool value) => _renderer.OwnMaterial(_materialIndex).SetColor(_colorPropertyName, GetColor(value));

    public Color GetColor(bool enabled) => enabled ? _onColor : _offColor;

    public void SwapColors() => (_offColor, _onColor) = (_onColor, _offColor);
}

/// <summary>The same as a component, for objects that somebody switches by hand.</summary>
public sealed class UnlitTransparentColorMaterial : Component
{
    [Authored] internal ToggleColor _colors = new();

    public void SetColorFromList(bool on) => _colors.Execute(on);

    public Color GetColor(bool on) => _colors.GetColor(on);

    public void SwapColors() => _colors.SwapColors();
}
