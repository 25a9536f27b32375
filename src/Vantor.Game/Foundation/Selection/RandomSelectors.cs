namespace Vantor.Foundation;

/// <summary>Picks one item of a list.</summary>
public interface IRandomSelector
{
    T Select<T>(IReadOnlyList<T> list);

    T Select<T>(IReadOnlyList<T> list, IRandomProvider provider);
}

/// <inheritdoc cref="IRandomSelector"/>
public abstract class BaseRandomSelector : Component, IRandomSelector
{
    public abstract T Select<T>(IReadOnlyList<T> list);

    public abstract T Select<T>(IReadOnlyList<T> list, IRandomProvider provider);
}

/// <summary>Gives all items the same chance, by the provider on its object or else by the run's generator.</summary>
public sealed class DefaultRandomSelector : BaseRandomSelector
{
    private IRandomProvider _randomProvider = new EngineRandomProvider();

    public override T Select<T>(IReadOnlyList<T> list) => Select(list, _randomProvider);

    public override T Select<T>(IReadOnlyList<T> list, IRandomProvider provider) => list[provider.NextInt(list.Count)];

    protected override void OnCreated() => _randomProvider = Get<IRandomProvider>() ?? _randomProvider;
}

/// <summary>Always fails, for a list has no weights: <see cref="WeightedRandom{T}"/> picks by weight.</summary>
public sealed class WeightedRandomSelector : BaseRandomSelector
{
    public override T Select<T>(IReadOnlyList<T> list) => throw new NotImplementedException();

    public override T Select<T>(IReadOnlyList<T> list, IRandomProvider provider) => throw new NotImplementedException();
}
