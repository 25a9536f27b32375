/*
 * Keeps a working copy of an item's two weight figures. Changing a property here leaves the item
 * as it was until the matching Changed method is called, which writes the figure back first and
 * raises its event after, so listeners already find the new one in the item.
 */
namespace Vantor.Game.Spawner;

/// <summary>An entry of a weighted list. It begins with its item's weight, and writes its own back when told that it has changed.</summary>
public abstract class WeightedObjectInfo<T>(T weightedObject) where T : IWeighted
{
    public const int LABEL_WIDTH = 120;
    public const int WEIGHT_WIDTH = 190;
    public const string WEIGHT_TEXT = "Weight";

    public event Action? OnWeightValueChanged;

    public event Action<WeightedObjectInfo<T>>? OnWeightPercentageChanged;

    public T WeightedObject { get; set; } = weightedObject;
    /// <summary>
    /// Read once at construction: a later change in the item, or another WeightedObject, does not
    /// reach it.
    /// </summary>
    public float WeightValue { get; set; } = weightedObject.WeightValue;
    public float WeightPercentage { get; set; } = weightedObject.WeightPercentage;
    public bool ShowWeights { get; set; } = true;
    public virtual string WeightedObjectName => typeof(T).FullName!;

    public void WeightValueChanged()
    {
        var item = WeightedObject;
        item.WeightValue = WeightValue;
        OnWeightValueChanged?.Invoke();
    }

    public void WeightPercentageChanged()
    {
        var item = WeightedObject;
        item.WeightPercentage = WeightPercentage;
        // Hands over the entry itself, so one handler can serve many.
        OnWeightPercentageChanged?.Invoke(this);
    }
}

public sealed class WeightedSpawnLocation(SpawnLocationBase location) : WeightedObjectInfo<SpawnLocationBase>(location)
{
    public override string WeightedObjectName => "Spawn Location";
}
