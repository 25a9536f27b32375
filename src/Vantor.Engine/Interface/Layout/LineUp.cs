namespace Vantor.Engine;

/// <summary>What rows and columns have in common.</summary>
internal static class LineUp
{
    /// <summary>
    /// Gives the growing pieces equal shares of the room that the others leave, though no less than their
    /// content needs as long as it fits. Answers what is left over.
    /// </summary>
    public static float ShareOut(List<LayoutRect> items, Span<float> lengths, float room)
    {
        float free = room, growing = 0, needed = 0;
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].Grow <= 0)
            {
                free -= lengths[i];
                continue;
            }
            growing += items[i].Grow;
            needed += lengths[i];
        }
        if (growing == 0) return free;
        if (needed >= free)
        {
            var kept = needed > 0 ? MathF.Max(free, 0) / needed : 0;
            for (var i = 0; i < items.Count; i++)
                if (items[i].Grow > 0) lengths[i] *= kept;
            return 0;
        }

        // A piece that needs more than its share keeps what it needs; the rest share again.
        Span<bool> isSettled = stackalloc bool[items.Count];
        for (var i = 0; i < items.Count; i++)
        {
            if (isSettled[i] || items[i].Grow <= 0 || lengths[i] <= free * items[i].Grow / growing) continue;
            isSettled[i] = true;
            free -= lengths[i];
            growing -= items[i].Grow;
            i = -1;
        }
        for (var i = 0; i < items.Count; i++)
            if (items[i].Grow > 0 && !isSettled[i]) lengths[i] = free * items[i].Grow / growing;
        return 0;
    }

    public static void Begin(Alignment gather, float spare, int count, ref float start, ref float gap)
    {
        if (gather == Alignment.Stretch && count > 1) gap += MathF.Max(spare, 0) / (count - 1);
        else start += Across(gather, spare);
    }

    public static float Across(Alignment alignment, float spare) => alignment switch
    {
        Alignment.Center => spare / 2,
        Alignment.End => spare,
        _ => 0,
    };
}
