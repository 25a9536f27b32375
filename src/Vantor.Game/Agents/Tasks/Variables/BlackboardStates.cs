namespace Vantor.Agents;

/// <summary>A record that a task can unpack onto a blackboard.</summary>
public interface IBlackboardState;

public interface IWeightedState
{
    float Weight { get; }
}

public abstract class WeightedBlackboardState : IBlackboardState, IWeightedState
{
    [Authored] internal float _weight = 1;

    public float Weight => _weight;
}

/// <summary>Writes a record's fields to the subclass's own parameters; fails without a record.</summary>
public abstract class CopyStateToBlackboard<T> : ActionTask where T : IBlackboardState
{
    internal Parameter<T> _state = new();

    public override string Caption => $"Unpack {_state} to blackboard";

    protected abstract void ApplyState(T state);

    protected override void OnExecute()
    {
        if (!_state.IsNull) ApplyState(_state.Value);
        End(!_state.IsNull);
    }
}

/// <summary>Draws an element by weight; fails with an empty list.</summary>
public abstract class PickRandomWeightedListElement<T> : ActionTask where T : IWeightedState
{
    /// <summary>A repeat is accepted after so many draws, for the others may have no weight.</summary>
    private const int MostDraws = 64;

    public Parameter<List<T>> List = new();
    public Parameter<bool> AllowRepeats = false;
    public Parameter<T> SaveAs = new();
    private int _lastIndex = -1;

    public override string Caption => $"{SaveAs} = Random From {List}";

    protected override void OnExecute()
    {
        if (List.Value is not { Count: > 0 } list)
        {
            End(false);
            return;
        }
        var drawsLeft = list.Count > 1 && !AllowRepeats.Value ? MostDraws : 1;
        int index;
        do index = Utils.GetRandomWeightedListIndex(list, static state => state.Weight);
        while (index == _lastIndex && --drawsLeft > 0);
        _lastIndex = index;
        SaveAs.Value = list[index];
        End();
    }
}
