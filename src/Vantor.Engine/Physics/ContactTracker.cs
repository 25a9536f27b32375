using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// Finds the contacts and trigger overlaps of each fixed step, compares them with the step before and raises enter, stay and exit.
/// Only what moves is tested; two things that stand still have nothing new to report.
/// </summary>
internal sealed class ContactTracker(ColliderList colliders)
{
    /// <summary>A pair, the one switched on earlier first. The normal points toward it; the speed is the second's, seen from it.</summary>
    private struct Touch
    {
        public Collider First, Second;
        public int FirstVisit, SecondVisit, Order;
        public bool IsTrigger, HasDetails;
        public Vector3 Point, Normal, Speed;

        /// <summary>Neither was switched off since; one that was counts as gone, without an exit.</summary>
        public readonly bool IsStillThere =>
            First.List is not null && Second.List is not null && First.Visit == FirstVisit && Second.Visit == SecondVisit;

        public readonly int CompareTo(in Touch other) =>
            FirstVisit != other.FirstVisit ? FirstVisit.CompareTo(other.FirstVisit)
            : SecondVisit != other.SecondVisit ? SecondVisit.CompareTo(other.SecondVisit)
            : IsTrigger.CompareTo(other.IsTrigger);
    }

    private List<Touch> _now = [], _before = [];
    private long _step;

    public void BeginStep()
    {
        (_now, _before) = (_before, _now);
        _now.Clear();
        _step++;
    }

    /// <summary>Notes a contact that a flying ball met on its way. The normal points toward the ball.</summary>
    public void Add(Collider ball, in RayHit hit, Vector3 speed) => Add(ball, hit.Collider, new Touch
    {
        HasDetails = true,
        Point = hit.Point,
        Normal = hit.Normal,
        Speed = speed,
    });

    private void Add(Collider first, Collider second, Touch touch)
    {
        if (first.Visit > second.Visit)
        {
            (first, second) = (second, first);
            touch.Normal = -touch.Normal;
            touch.Speed = -touch.Speed;
        }
        (touch.First, touch.Second, touch.FirstVisit, touch.SecondVisit) = (first, second, first.Visit, second.Visit);
        touch.Order = _now.Count;
        _now.Add(touch);
    }

    /// <summary>
    /// Notes everything the collider is in. A ball that flew is looked for along its whole way: at 30 m/s it would tunnel through
    /// every second thin trigger.
    /// </summary>
    public void Look(Collider collider, ReadOnlySpan<Vector3> way)
    {
        if (collider.LookedIn == _step || collider.List is null || collider.IsQueryOnly)
            return;
        collider.LookedIn = _step;
        collider.Refresh();
        collider.Shape.Surround(collider.Pose, Pose.World, out var middle, out var half);
        if (way.Length > 1)
        {
            Vector3 min = middle - half, max = middle + half;
            foreach (var place in way)
            {
                min = Vector3.Min(min, place - half);
                max = Vector3.Max(max, place + half);
            }
            middle = (min + max) * 0.5f;
            half = (max - min) * 0.5f;
        }

        var scan = colliders.Along(new SweptBox(middle, half));
        while (scan.MoveNext())
        {
            var other = scan.Current;
            // Those that looked before have found the pair already.
            if (other.LookedIn == _step || other.IsQueryOnly || BelongTogether(collider, other) || collider.Ignores(other))
                continue;
            var isTrigger = collider.IsTrigger || other.IsTrigger;
            if (isTrigger && way.Length > 1 && collider.Shape is RoundShape { HalfLength: 0 } ball)
            {
                if (IsOnWay(other, way, ball.Radius))
                    Add(collider, other, new Touch { IsTrigger = true });
            }
            // A flying ball bounces before it gets into anything solid, and notes that itself.
            else if ((isTrigger || !(collider.IsFlying || other.IsFlying))
                && Overlap.Of(collider.Shape, collider.Pose, other.Shape, other.Pose, out var wayOut, out _))
                Add(collider, other, new Touch { IsTrigger = isTrigger, Normal = wayOut });
        }
    }

    private static bool IsOnWay(Collider other, ReadOnlySpan<Vector3> way, float radius)
    {
        for (var i = 1; i < way.Length; i++)
            if (other.Gap(new Segment(way[i - 1], way[i]), radius, out _, out _) < radius)
                return true;
        return false;
    }

    /// <summary>Parts of one thing don't touch each other.</summary>
    private static bool BelongTogether(Collider first, Collider second) =>
        (first.Body is not null && first.Body == second.Body)
        || first.Transform.IsChildOf(second.Transform) || second.Transform.IsChildOf(first.Transform);

    public void ReportChanges()
    {
        foreach (ref readonly var touch in CollectionsMarshal.AsSpan(_before))
            if (touch.First.LookedIn != _step && touch.Second.LookedIn != _step && touch.IsStillThere)
                _now.Add(touch with { Order = _now.Count });
        CollectionsMarshal.AsSpan(_now).Sort(static (a, b) => a.CompareTo(b) is not 0 and var order ? order : a.Order.CompareTo(b.Order));

        var old = 0;
        for (var i = 0; i < _now.Count; i++)
        {
            var touch = _now[i];
            if (i > 0 && touch.CompareTo(_now[i - 1]) == 0)
                continue;
            while (old < _before.Count && _before[old].CompareTo(touch) < 0)
                TellExit(_before[old++]);
            var isNew = true;
            while (old < _before.Count && _before[old].CompareTo(touch) == 0)
            {
                isNew = false;
                old++;
            }
            if (!touch.IsTrigger)
            {
                if (isNew)
                    TellContact(touch);
            }
            else if (isNew)
                TellBoth(touch, static (component, other) => component.CallTriggerEnter(other));
            else
                TellBoth(touch, static (component, other) => component.CallTriggerStay(other));
        }
        while (old < _before.Count)
            TellExit(_before[old++]);
    }

    private static void TellExit(in Touch touch)
    {
        if (touch.IsTrigger)
            TellBoth(touch, static (component, other) => component.CallTriggerExit(other));
    }

    private static void TellBoth(in Touch touch, Action<Component, Collider> hook)
    {
        if (touch.IsStillThere)
            Tell(touch.First, touch.Second, hook);
        if (touch.IsStillThere)
            Tell(touch.Second, touch.First, hook);
    }

    private static void TellContact(Touch touch)
    {
        if (!touch.IsStillThere)
            return;
        if (!touch.HasDetails)
        {
            touch.Point = MiddleOfCommonPart(touch.First.Bounds, touch.Second.Bounds);
            touch.Speed = Body.VelocityOf(touch.Second) - Body.VelocityOf(touch.First);
        }
        var contact = new Contact { Collider = touch.Second, Point = touch.Point, Normal = touch.Normal, RelativeVelocity = touch.Speed };
        Tell(touch.First, contact, static (component, contact) => component.CallContact(contact));
        if (!touch.IsStillThere)
            return;
        contact = new Contact { Collider = touch.First, Point = touch.Point, Normal = -touch.Normal, RelativeVelocity = -touch.Speed };
        Tell(touch.Second, contact, static (component, contact) => component.CallContact(contact));
    }

    private static Vector3 MiddleOfCommonPart(Bounds first, Bounds second) =>
        (Vector3.Max(first.Min, second.Min) + Vector3.Min(first.Max, second.Max)) * 0.5f;

    /// <summary>The collider's object hears it, and so does the body above that carries it.</summary>
    private static void Tell<T>(Collider receiver, T news, Action<Component, T> hook)
    {
        var body = receiver.Body;
        Tell(receiver.Object, news, hook);
        if (body.IsAlive() && body.Object != receiver.Object)
            Tell(body.Object, news, hook);
    }

    /// <summary>Calls a hook of every component of an object, disabled ones too; one that fails doesn't keep the others from hearing it.</summary>
    public static void Tell<T>(SceneObject receiver, T news, Action<Component, T> hook)
    {
        var components = receiver.ComponentList;
        for (var i = 0; i < components.Count && receiver.ActiveInHierarchy; i++)
        {
            var component = components[i];
            if (component.IsDestroyed)
                continue;
            try
            {
                hook(component, news);
            }
            catch (Exception error)
            {
                Log.Error(component.ToString(), error);
            }
        }
    }
}
