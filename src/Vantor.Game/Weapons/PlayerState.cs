namespace Vantor.Game.Runtime.Data;

/// <summary>Whether the player aims down sights, for parts that know neither player nor weapon.</summary>
public static class PlayerState
{
    private sealed class State
    {
        public bool IsActive;
        public readonly Signal<bool> Changed = new();
    }

    private static readonly PerRun<State> _state = new(() => new State());

    public static Signal<bool> ADSActiveChanged => _state.Value.Changed;

    public static bool ADSActive
    {
        get => _state.Value.IsActive;
        set
        {
            var state = _state.Value;
            if (state.IsActive == value) return;
            state.IsActive = value;
            state.Changed.Raise(value);
        }
    }
}
