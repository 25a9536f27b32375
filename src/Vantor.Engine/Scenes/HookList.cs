namespace Vantor.Engine;

internal interface IHook
{
    static abstract void Call(Component component);

    static abstract ref HookSlot SlotOf(Component component);
}

internal readonly struct FixedHook : IHook
{
    public static void Call(Component component) => component.CallFixedUpdate();
    public static ref HookSlot SlotOf(Component component) => ref component.FixedSlot;
}

internal readonly struct FrameHook : IHook
{
    public static void Call(Component component) => component.CallUpdate();
    public static ref HookSlot SlotOf(Component component) => ref component.FrameSlot;
}

internal readonly struct AfterFrameHook : IHook
{
    public static void Call(Component component) => component.CallLateUpdate();
    public static ref HookSlot SlotOf(Component component) => ref component.AfterFrameSlot;
}

/// <summary>Where a component stands in a hook list.</summary>
internal struct HookSlot
{
    public HookRow? Row;
    public int Index;
}

/// <summary>The components of one execution order.</summary>
internal sealed class HookRow(int order)
{
    public readonly int Order = order;
    public Component?[] Items = new Component?[16];
    public int Count;
    public int FirstGap = int.MaxValue;
}

/// <summary>The components that have a certain hook and are on, in execution order.</summary>
internal sealed class HookList<THook> where THook : IHook
{
    private readonly List<HookRow> _rows = [];

    public void Add(Component component)
    {
        ref var slot = ref THook.SlotOf(component);
        if (slot.Row is not null) return;
        var row = RowFor(component.Kind.Order);
        if (row.Count == row.Items.Length) Array.Resize(ref row.Items, row.Count * 2);
        slot.Row = row;
        slot.Index = row.Count;
        row.Items[row.Count++] = component;
    }

    public void Remove(Component component)
    {
        ref var slot = ref THook.SlotOf(component);
        if (slot.Row is not { } row) return;
        row.Items[slot.Index] = null;
        row.FirstGap = Math.Min(row.FirstGap, slot.Index);
        slot.Row = null;
    }

    /// <summary>Calls the hooks of all that were there when it began and still are.</summary>
    public void Run()
    {
        for (var i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            if (row.FirstGap < row.Count) CloseGaps(row);
            var next = 0;
            var end = row.Count;
            while (next < end) next = Walk(row, next, end);
            // A hook may have brought in an earlier order, which begins with the next turn.
            while (_rows[i] != row) i++;
        }
    }

    /// <summary>Goes on to the end or to the first failure; answers where to go on.</summary>
    private static int Walk(HookRow row, int next, int end)
    {
        Component? called = null;
        try
        {
            for (; next < end; next++)
                if ((called = row.Items[next]) is not null) THook.Call(called);
        }
        catch (Exception error)
        {
            Log.Error($"{called}", error);
            next++;
        }
        return next;
    }

    private static void CloseGaps(HookRow row)
    {
        var kept = row.FirstGap;
        for (var i = kept; i < row.Count; i++)
        {
            if (row.Items[i] is not { } component) continue;
            row.Items[kept] = component;
            THook.SlotOf(component).Index = kept++;
        }
        Array.Clear(row.Items, kept, row.Count - kept);
        row.Count = kept;
        row.FirstGap = int.MaxValue;
    }

    private HookRow RowFor(int order)
    {
        var at = 0;
        while (at < _rows.Count && _rows[at].Order < order) at++;
        if (at == _rows.Count || _rows[at].Order != order) _rows.Insert(at, new HookRow(order));
        return _rows[at];
    }
}
