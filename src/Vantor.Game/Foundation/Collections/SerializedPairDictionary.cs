namespace Vantor.Foundation;

/// <summary>A map that is stored as two lists of equal length, its keys and its values.</summary>
public class SerializedPairDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IStoredHooks where TKey : notnull
{
    public List<TKey> keyData = [];
    public List<TValue> valueData = [];

    public void BeforeWrite()
    {
        keyData = [.. Keys];
        valueData = [.. Values];
    }

    public void AfterRead()
    {
        Clear();
        for (var i = 0; i < Math.Min(keyData.Count, valueData.Count); i++)
            this[keyData[i]] = valueData[i];
    }
}
