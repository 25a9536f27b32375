namespace Vantor.Menus;

/// <summary>What a skill costs, and how its card stands.</summary>
public sealed class TrainingCardInfo
{
    public enum TrainingCardState
    {
        Unlocked,
        Unlocking,
        UnlockAble,
        Locked,
        TimeLocked,
    }

    public int Value { get; set; } = 20000;

    /// <summary>The backend has named a price; without one, none is shown and nothing can be bought.</summary>
    public bool IsForSale { get; set; }

    public TrainingCardState State { get; set; } = TrainingCardState.Locked;
}
