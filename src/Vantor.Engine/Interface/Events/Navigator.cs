namespace Vantor.Engine;

/// <summary>How the focus leaves a control.</summary>
public enum NavigationMode { None, Horizontal, Vertical, Automatic, Explicit }

/// <summary>Where the focus goes from a control: by what lies next to it, or by links.</summary>
public record struct Navigation(
    NavigationMode Mode,
    Selectable? Up = null, Selectable? Down = null, Selectable? Left = null, Selectable? Right = null)
{
    public static Navigation Automatic => new(NavigationMode.Automatic);
    public static Navigation None => new(NavigationMode.None);

    public readonly Selectable? Link(MoveDirection direction) => direction switch
    {
        MoveDirection.Up => Up,
        MoveDirection.Down => Down,
        MoveDirection.Left => Left,
        MoveDirection.Right => Right,
        _ => null,
    };
}

/// <summary>Finds the control that the focus moves to.</summary>
internal static class Navigator
{
    /// <summary>How much worse a step aside is than a step ahead.</summary>
    private const float CostAside = 2.5f;

    /// <summary>A row is gone through to its end before a step sideways leads to another, and so is a list, up or down.</summary>
    private const float CostOfLeavingRow = 10000;

    public static Selectable? Next(Interface from, Selectable start, MoveDirection direction)
    {
        if (StopOf(start) is not { } control) return null;
        var navigation = control.Navigation;
        if (navigation.Mode == NavigationMode.Explicit)
        {
            // A link may lead to a control that is off at the moment; the way goes on from there.
            var next = navigation.Link(direction);
            for (var steps = 0; next.IsAlive() && steps < 32; steps++)
            {
                if (next.CanBeSelected && from.Shown.IsReachable(next.Rect)) return next;
                next = next.Navigation.Link(direction);
            }
            return null;
        }
        var isSideways = direction is MoveDirection.Left or MoveDirection.Right;
        return navigation.Mode switch
        {
            NavigationMode.Horizontal when !isSideways => null,
            NavigationMode.Vertical when isSideways => null,
            _ => Nearest(from, control, direction),
        };
    }

    /// <summary>The control after or before one in the order of the page. After the last comes the first.</summary>
    public static Selectable? InOrder(Interface from, Selectable control, bool isBackward)
    {
        var sign = isBackward ? -1 : 1;
        var start = control.Rect.Shown.Order * sign;
        Selectable? next = null, first = null;
        var (least, leastOfAll) = (int.MaxValue, int.MaxValue);
        foreach (var item in from.Focus.Selectables)
        {
            if (!item.CanBeSelected || item.Navigation.Mode == NavigationMode.None || !from.Shown.IsReachable(item.Rect)) continue;
            var order = item.Rect.Shown.Order * sign;
            if (order < leastOfAll) (first, leastOfAll) = (item, order);
            if (order > start && order < least) (next, least) = (item, order);
        }
        return next ?? first;
    }

    /// <summary>The control itself if keys and gamepad stop at it, else the nearest such one that it is a part of.</summary>
    public static Selectable? StopOf(Selectable? control)
    {
        while (control is { Navigation.Mode: NavigationMode.None }) control = control.Object.Parent?.GetInParents<Selectable>();
        return control;
    }

    private static Selectable? Nearest(Interface from, Selectable control, MoveDirection direction)
    {
        var start = control.Rect.ScreenRect;
        var list = direction is MoveDirection.Up or MoveDirection.Down ? control.GetInParents<ScrollView>() : null;
        Selectable? best = null;
        var least = float.MaxValue;
        foreach (var item in from.Focus.Selectables)
        {
            if (item == control || !item.CanBeSelected || item.Navigation.Mode == NavigationMode.None) continue;
            if (!from.Shown.IsReachable(item.Rect)) continue;
            var cost = Cost(start, item.Rect.ScreenRect, direction);
            if (list.IsAlive() && !item.Transform.IsChildOf(list.Transform)) cost += CostOfLeavingRow;
            if (cost < least) (best, least) = (item, cost);
        }
        return best;
    }

    /// <summary>How far it is from one rectangle to another that lies in the direction; infinite for others.</summary>
    private static float Cost(Rect from, Rect to, MoveDirection direction)
    {
        var way = to.Center - from.Center;
        var isSideways = direction is MoveDirection.Left or MoveDirection.Right;
        var ahead = direction is MoveDirection.Left or MoveDirection.Down ? -1 : 1;
        var along = (isSideways ? way.X : way.Y) * ahead;
        var halves = isSideways ? (from.Width + to.Width) / 2 : (from.Height + to.Height) / 2;
        // Overlapping by half still counts as beside each other.
        if (along <= halves * 0.5f) return float.PositiveInfinity;

        var aside = MathF.Abs(isSideways ? way.Y : way.X);
        var reach = isSideways ? (from.Height + to.Height) / 2 : (from.Width + to.Width) / 2;
        var gap = MathF.Max(aside - reach, 0);
        // Of several in line the one whose middle is closest wins.
        return MathF.Max(along - halves, 0) + gap * CostAside + aside * 0.1f + (isSideways && gap > 0 ? CostOfLeavingRow : 0);
    }
}
