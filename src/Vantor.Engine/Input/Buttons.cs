namespace Vantor.Engine;

/// <summary>
/// A row of things that are up or down. Each changes at most once a frame; a change back waits for the next frame,
/// so that the shortest tap is seen as a press first and as a release then.
/// </summary>
internal sealed class Buttons(int count)
{
    private readonly State[] _states = new State[count];

    [Flags]
    private enum State : byte { Up = 0, Down = 1, Changed = 2, Waiting = 4 }

    public bool IsDown(int button) => (uint)button < _states.Length && (_states[button] & State.Down) != 0;

    public bool WentDown(int button) =>
        (uint)button < _states.Length && (_states[button] & (State.Down | State.Changed)) == (State.Down | State.Changed);

    public bool WentUp(int button) =>
        (uint)button < _states.Length && (_states[button] & (State.Down | State.Changed)) == State.Changed;

    /// <summary>As it was set last, also where the frame is to see that later.</summary>
    public bool IsHeld(int button) => ((_states[button] & State.Down) != 0) != ((_states[button] & State.Waiting) != 0);

    /// <summary>Begins a frame: what had to wait happens now.</summary>
    public void BeginFrame()
    {
        for (var i = 0; i < _states.Length; i++)
        {
            if (_states[i] <= State.Down) continue;
            var isWaiting = (_states[i] & State.Waiting) != 0;
            _states[i] &= State.Down;
            if (isWaiting) _states[i] ^= State.Down | State.Changed;
        }
    }

    public void Set(int button, bool isDown)
    {
        if ((uint)button >= _states.Length) return;
        if (IsHeld(button) == isDown) return;
        ref var state = ref _states[button];
        state ^= (state & State.Changed) != 0 ? State.Waiting : State.Down | State.Changed;
    }

    public void ReleaseAll()
    {
        for (var i = 0; i < _states.Length; i++)
            Set(i, false);
    }

    /// <summary>Lets a button count as up although it is held, without anyone seeing it come up.</summary>
    public void Forget(int button) => _states[button] = State.Up;
}
