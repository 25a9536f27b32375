namespace Vantor.Foundation;

/// <summary>Where a picker takes its random numbers from. Upper ends of whole numbers are excluded.</summary>
public interface IRandomProvider
{
    void Initialize();

    int NextInt();

    int NextInt(int max);

    int NextInt(int min, int max);

    float NextFloat();

    float NextFloat(float max);

    float NextFloat(float min, float max);
}

/// <summary>Draws from the run's own generator, so that a seed repeats the picks.</summary>
public sealed class EngineRandomProvider : IRandomProvider
{
    public void Initialize()
    {
    }

    public int NextInt() => GameRandom.Range(0, int.MaxValue);

    public int NextInt(int max) => GameRandom.Range(0, max);

    public int NextInt(int min, int max) => GameRandom.Range(min, max);

    public float NextFloat() => GameRandom.Value;

    public float NextFloat(float max) => GameRandom.Range(0f, max);

    public float NextFloat(float min, float max) => GameRandom.Range(min, max);
}

/// <summary>Draws from a generator of its own, which no seed of the run reaches. Floats stay below their upper end.</summary>
public sealed class SystemRandomProvider : IRandomProvider
{
    private Random? _randomCache;

    private Random Generator => _randomCache ??= new Random();

    public static SystemRandomProvider GetInstance() => new();

    public void Initialize() => _randomCache = new Random();

    public int NextInt() => Generator.Next();

    public int NextInt(int max) => Generator.Next(max);

    public int NextInt(int min, int max) => Generator.Next(min, max);

    public float NextFloat() => Generator.NextSingle();

    public float NextFloat(float max) => NextFloat() * max;

    public float NextFloat(float min, float max) => min + NextFloat(max - min);
}
