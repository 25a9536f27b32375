namespace Vantor.Player;

/// <summary>A kind of input that answers for actions: keyboard and mouse, gamepad, touch, gyroscope.</summary>
public interface IInputs
{
    /// <summary>The action's two-dimensional value in this frame.</summary>
    Vector2 GetInputDirection(KeyAction action);

    /// <summary>The action's control is engaged.</summary>
    bool GetInput(KeyAction action);

    bool GetInputPressed(KeyAction action);

    bool GetInputReleased(KeyAction action);
}

/// <summary>The one place where the game asks for input. The first source that says yes decides; directions add up.</summary>
public sealed class InputMaster : SingletonMono<InputMaster>, IInputs
{
    [Authored] internal List<Component> _inputComponents = []; // each an IInputs, first asked first
    private readonly List<IInputs> _inputIInputs = [];

    public void SetInputManagers()
    {
        _inputIInputs.Clear();
        foreach (var component in _inputComponents) _inputIInputs.Add((IInputs)component);
    }

    public Vector2 GetInputDirection(KeyAction action)
    {
        var sum = Vector2.Zero;
        foreach (var source in _inputIInputs) sum += source.GetInputDirection(action);
        return sum;
    }

    public bool GetInput(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInput(action)) return true;
        return false;
    }

    public bool GetInputPressed(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInputPressed(action)) return true;
        return false;
    }

    public bool GetInputReleased(KeyAction action)
    {
        foreach (var source in _inputIInputs)
            if (source.GetInputReleased(action)) return true;
        return false;
    }

    protected override void OnAwake() => SetInputManagers();
}
