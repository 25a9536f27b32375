namespace Vantor.Session;

/// <summary>Authored cells that are filled by the keys of their statistics.</summary>
public sealed class StatsContainer : Component
{
    [Authored] internal List<StatsHolder> _statsHolders = [];

    /// <summary>Gives the first cell with that key its value, and answers it.</summary>
    /// <param name="contains">A key that only holds the given one will do.</param>
    public StatsHolder? SetStat(float value, string key, bool contains)
    {
        foreach (var holder in _statsHolders)
        {
            var isMatch = contains
                ? holder.VariableKey.Contains(key, StringComparison.OrdinalIgnoreCase)
                : holder.VariableKey.Equals(key, StringComparison.OrdinalIgnoreCase);
            if (!isMatch) continue;
            holder.HasValue = true;
            holder.Value = value;
            return holder;
        }
        return null;
    }
}
