namespace Vantor.Foundation;

public static class RandomUtility
{
    /// <summary>-1 with the given probability, else 1.</summary>
    public static int Invert(float chance) => chance < GameRandom.Value ? 1 : -1;

    public static string GetRandomNumberString(int length) => GetRandomString(length, "0123456789");

    public static string GetRandomAlphanumericString(int length) =>
        GetRandomString(length, "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789");

    /// <summary>Drawn from the run's generator, which a seed repeats: not for secrets.</summary>
    public static string GetRandomString(int length, ReadOnlySpan<char> characters)
    {
        var text = new char[length];
        foreach (ref var character in text.AsSpan())
            character = characters[GameRandom.Range(0, characters.Length)];
        return new string(text);
    }
}

/// <summary>Until it is disposed, the run's draws depend on its seed alone; afterwards they go on where they were.</summary>
public readonly struct RandomStateScope : IDisposable
{
    private readonly RandomState _previousState = GameRandom.State;

    public RandomStateScope(int seed) => GameRandom.State = new RandomGenerator(unchecked((uint)seed)).State;

    public RandomStateScope(RandomState state) => GameRandom.State = state;

    public void Dispose() => GameRandom.State = _previousState;
}
