namespace Vantor.Foundation;

/// <summary>How a draw walks the weights; the two differ only where a draw falls exactly between two values.</summary>
public enum WeightAlgorithm
{
    FairBiased = 0,
    UnfairBiased = 1,
}

/// <summary>Draws values in proportion to their weights.</summary>
public sealed class WeightedRandom<T> where T : notnull
{
    private readonly Dictionary<T, float> _probabilityTable = [];
    private readonly List<(T Value, float Weight)> _sortedPair = [];
    private readonly WeightAlgorithm _algorithm;
    private readonly IRandomProvider _randomProvider;

    public WeightedRandom(WeightAlgorithm algorithm = WeightAlgorithm.FairBiased) : this(new EngineRandomProvider(), algorithm)
    {
    }

    public WeightedRandom(IRandomProvider randomProvider, WeightAlgorithm algorithm = WeightAlgorithm.FairBiased)
    {
        _randomProvider = randomProvider ?? throw new ArgumentNullException(nameof(randomProvider), "Random provider is not instantiated.");
        _algorithm = algorithm;
    }

    public void Add(T value, float probability)
    {
        AddWithoutUpdate(value, probability);
        ManualUpdate();
    }

    public void Remove(T value)
    {
        RemoveWithoutUpdate(value);
        ManualUpdate();
    }

    /// <summary>For many changes at once: draws go on as before until <see cref="ManualUpdate"/>.</summary>
    public void AddWithoutUpdate(T value, float probability) => _probabilityTable.Add(value, probability);

    public void RemoveWithoutUpdate(T value) => _probabilityTable.Remove(value);

    public void ManualUpdate()
    {
        _sortedPair.Clear();
        foreach (var (value, weight) in _probabilityTable)
        {
            // Equal weights keep the order of the table.
            var index = _sortedPair.Count;
            while (index > 0 && _sortedPair[index - 1].Weight > weight)
                index--;
            _sortedPair.Insert(index, (value, weight));
        }
    }

    public void Clear()
    {
        _probabilityTable.Clear();
        _sortedPair.Clear();
    }

    public T? Next()
    {
        if (_sortedPair.Count == 0)
            throw new InvalidOperationException("No elements added to probability calculation!");

        var total = 0f;
        foreach (var (_, weight) in _sortedPair)
            total += weight;

        var rest = total * _randomProvider.NextFloat();
        foreach (var (value, weight) in _sortedPair)
        {
            if (_algorithm == WeightAlgorithm.UnfairBiased && weight > rest)
                return value;
            rest -= weight;
            if (_algorithm == WeightAlgorithm.FairBiased && rest <= 0)
                return value;
        }

        // Rounding can carry a fair draw past the end.
        return _algorithm == WeightAlgorithm.FairBiased ? _sortedPair[^1].Value : default;
    }
}
