namespace Vantor.Foundation;

/// <summary>
/// Until it is disposed, draws depend only on the given seed or state; afterwards the interrupted sequence goes on.
/// </summary>
public readonly struct RandomStateScope : IDisposable
{
    private readonly RandomState _previousState = Chance.State;

    public RandomStateScope(int seed) => Chance.Seed((uint)seed);

    public RandomStateScope(RandomState state) => Chance.State = state;

    public void Dispose() => Chance.State = _previousState;
}
