/*
 * Picks one thing out of many: an item by weighted chance, a point by collider, or the item
 * nearest to a view direction. A weighted draw takes a random number up to the sum of the weights
 * and subtracts one weight after another until nothing is left, so an item's share of the sum is
 * its chance. The view searches rest on ClosestToView, which compares angles measured from the
 * view's position.
 */
namespace Vantor.Foundation;

public static partial class Utils
{
    /// <summary>Draws an index in proportion to the weights; -1 without any.</summary>
    public static int GetRandomWeightedListIndex(IReadOnlyList<float>? weights) =>
        GetRandomWeightedListIndex(weights, static weight => weight);

    /// <summary>
    /// The weight function runs up to twice for an item, so it has to give the same answer both
    /// times.
    /// </summary>
    public static int GetRandomWeightedListIndex<T>(IReadOnlyList<T>? items, Func<T, float> weight)
    {
        if (items is null)
            return -1;

        var total = 0f;
        for (var i = 0; i < items.Count; i++)
            total += weight(items[i]);

        // With weights 1, 3 and 6 the total is 10. A draw of 3.5 leaves 2.5 after the first item
        // and -0.5 after the second, so index 1 is returned.
        var rest = GameRandom.Range(0f, total);
        for (var i = 0; i < items.Count; i++)
        {
            rest -= weight(items[i]);
            if (rest <= 0)
                return i;
        }

        // Rounding can leave a little above zero after the last item, which then wins. For an
        // empty list this gives -1.
        return items.Count - 1;
    }

    /// <summary>
    /// Walks the sequence twice, for the sum and for the pick, so it must yield the same items
    /// again.
    /// </summary>
    public static T? GetRandomWeightedEnumerable<T>(IEnumerable<T>? items, Func<T, float> weight)
    {
        if (items is null)
            return default;

        var rest = GameRandom.Range(0f, items.Sum(weight));
        var last = default(T);
        foreach (var item in items)
        {
            last = item;
            rest -= weight(item);
            if (rest <= 0)
                break;
        }

        return last;
    }

    /// <summary>A random point of the collider's box, moved to the nearest point of the collider.</summary>
    public static Vector3 RandomPointInsideCollider(Collider collider)
    {
        var (min, max) = (collider.Bounds.Min, collider.Bounds.Max);
        var point = new Vector3(GameRandom.Range(min.X, max.X), GameRandom.Range(min.Y, max.Y), GameRandom.Range(min.Z, max.Z));
        return collider.ClosestPoint(point);
    }

    /// <summary>The item that the view looks at most directly; a tie keeps the earlier one.</summary>
    public static T? GetClosestTargetToViewDirection<T>(IReadOnlyList<T> components, Transform view) where T : Component =>
        GetClosestTargetToViewDirection(components, view, static component => component.Transform.Position);

    /// <summary>
    /// A lone item wins without its position or the view being read.
    /// </summary>
    public static T? GetClosestTargetToViewDirection<T>(IReadOnlyList<T> items, Transform view, Func<T, Vector3> position) =>
        items.Count == 1 ? items[0] : ClosestToView(items, view, position, out _);

    /// <summary>
    /// Has no shortcut for a lone item, because the caller wants its angle too.
    /// </summary>
    public static T? GetClosestTargetToViewDirection<T>(IReadOnlyList<T> components, Transform view, out float smallestAngle) where T : Component =>
        ClosestToView(components, view, static component => component.Transform.Position, out smallestAngle);

    private static T? ClosestToView<T>(IReadOnlyList<T> items, Transform view, Func<T, Vector3> position, out float smallestAngle)
    {
        // Remains the answer for an empty list.
        smallestAngle = float.MaxValue;
        if (items.Count == 0)
            return default;

        var (eye, forward) = (view.Position, view.Forward);
        // Guarantees an item from a filled list even if no angle compares as smaller, as with NaN.
        var closest = items[0];
        for (var i = 0; i < items.Count; i++)
        {
            var angle = Maths.Angle(Maths.Normalize(position(items[i]) - eye), forward);
            if (angle < smallestAngle)
                (closest, smallestAngle) = (items[i], angle);
        }

        return closest;
    }
}
