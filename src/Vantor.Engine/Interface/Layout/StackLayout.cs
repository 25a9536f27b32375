namespace Vantor.Engine;

/// <summary>Widgets in a line; what rows and columns have in common.</summary>
public abstract class StackLayout : LayoutGroup
{
    [Authored] private Alignment _align;
    [Authored] private Alignment _gather = Alignment.Start;

    private protected StackLayout(Alignment align) => _align = align;

    /// <summary>How widgets stand across the line.</summary>
    public Alignment Align
    {
        get => _align;
        set
        {
            if (_align == value) return;
            _align = value;
            Rect.Invalidate();
        }
    }

    /// <summary>Where the widgets gather when there is room to spare; Stretch spreads them out.</summary>
    public Alignment Gather
    {
        get => _gather;
        set
        {
            if (_gather == value) return;
            _gather = value;
            Rect.Invalidate();
        }
    }

    private protected float Gaps => MathF.Max(Items.Count - 1, 0) * Gap;

    /// <summary>
    /// Gives the growing widgets equal shares of the room that the others leave, though no less than their
    /// content needs as long as it fits. Answers what is left over.
    /// </summary>
    private protected float ShareOut(Span<float> lengths, float room)
    {
        float free = room, growing = 0, needed = 0;
        for (var i = 0; i < Items.Count; i++)
        {
            if (Items[i].Grow <= 0)
            {
                free -= lengths[i];
                continue;
            }
            growing += Items[i].Grow;
            needed += lengths[i];
        }
        if (growing == 0) return free;
        if (needed >= free)
        {
            var kept = needed > 0 ? MathF.Max(free, 0) / needed : 0;
            for (var i = 0; i < Items.Count; i++)
                if (Items[i].Grow > 0) lengths[i] *= kept;
            return 0;
        }

        // A widget that needs more than its share keeps what it needs; the rest share again.
        Span<bool> isSettled = stackalloc bool[Items.Count];
        for (var i = 0; i < Items.Count; i++)
        {
            if (isSettled[i] || Items[i].Grow <= 0 || lengths[i] <= free * Items[i].Grow / growing) continue;
            isSettled[i] = true;
            free -= lengths[i];
            growing -= Items[i].Grow;
            i = -1;
        }
        for (var i = 0; i < Items.Count; i++)
            if (Items[i].Grow > 0 && !isSettled[i]) lengths[i] = free * Items[i].Grow / growing;
        return 0;
    }

    /// <summary>Moves the line's start, or widens its gaps, by what is left over.</summary>
    private protected void Begin(float spare, ref float start, ref float gap)
    {
        if (_gather == Alignment.Stretch && Items.Count > 1) gap += MathF.Max(spare, 0) / (Items.Count - 1);
        else start += Across(_gather, spare);
    }

    private protected static float Across(Alignment alignment, float spare) => alignment switch
    {
        Alignment.Center => spare / 2,
        Alignment.End => spare,
        _ => 0,
    };
}
