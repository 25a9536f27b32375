namespace Vantor.Spawning;

/// <summary>The choice of a cell in a grid: one index along each axis, by weight or from that axis's bag.</summary>
internal sealed class CellBags
{
    private readonly WeightedIndexDistributor _x = new(), _y = new(), _z = new();

    public int Count => _x.IndexCount;

    public void Fill(int size, IReadOnlyList<float> x, IReadOnlyList<float> y, IReadOnlyList<float> z)
    {
        _x.DistributeWeights(size, x);
        _y.DistributeWeights(size, y);
        _z.DistributeWeights(size, z);
    }

    /// <summary>None when it should come from the bags and one of them is empty.</summary>
    public (int X, int Y, int Z)? Choose(bool fromBags, IReadOnlyList<float> x, IReadOnlyList<float> y, IReadOnlyList<float> z) =>
        fromBags && (_x.IndexCount == 0 || _y.IndexCount == 0 || _z.IndexCount == 0)
            ? null
            : (_x.Choose(fromBags, x), _y.Choose(fromBags, y), _z.Choose(fromBags, z));

    public void Pop()
    {
        _x.Pop();
        _y.Pop();
        _z.Pop();
    }
}
