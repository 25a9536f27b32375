using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Every collider that is on, in one flat list for rays, sweeps, walkers and balls alike.</summary>
internal sealed class ColliderList
{
    private readonly BroadPhase _broadPhase = new();
    private readonly List<Collider?> _colliders = [];
    private readonly Stack<int> _freeSlots = [];
    private readonly List<Collider> _stale = [], _moved = [];

    /// <summary>A person's hit shapes move several times in a frame, and few queries ask for them: their boxes wait for one that does.</summary>
    private readonly List<Collider> _staleHitShapes = [];
    private int _staleHitShapeLayers, _visits;

    /// <summary>Free slots are null.</summary>
    public ReadOnlySpan<Collider?> Slots => CollectionsMarshal.AsSpan(_colliders);

    public void Add(Collider collider)
    {
        if (!_freeSlots.TryPop(out var slot))
        {
            slot = _colliders.Count;
            _colliders.Add(null);
        }
        _colliders[slot] = collider;
        collider.List = this;
        collider.Slot = slot;
        collider.Visit = ++_visits;
        MarkStale(collider);
    }

    public void Remove(Collider collider)
    {
        if (collider.List != this)
            return;
        _broadPhase.Clear(collider.Slot);
        _colliders[collider.Slot] = null;
        _freeSlots.Push(collider.Slot);
        if (collider.IsQueued && !_stale.Remove(collider))
            _staleHitShapes.Remove(collider);
        if (collider.HasMoved)
            _moved.Remove(collider);
        collider.IsQueued = collider.HasMoved = false;
        collider.List = null;
    }

    /// <summary>Its box is worked out anew before the next query that could find it.</summary>
    public void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        if (collider.IsQueued)
            return;
        collider.IsQueued = true;
        (collider.IsQueryOnly ? _staleHitShapes : _stale).Add(collider);
        if (collider.IsQueryOnly)
            _staleHitShapeLayers |= 1 << collider.Object.Layer;
    }

    /// <summary>For when a hit shape may have changed its layer or become solid: no box waits beyond the next query.</summary>
    public void HurryHitShapes()
    {
        _stale.AddRange(_staleHitShapes);
        _staleHitShapes.Clear();
        _staleHitShapeLayers = 0;
    }

    public void MarkMoved(Collider collider)
    {
        MarkStale(collider);
        if (collider.HasMoved)
            return;
        collider.HasMoved = true;
        _moved.Add(collider);
    }

    /// <summary>Those whose objects were moved since the last fixed step look for what they touch.</summary>
    public void FindContactsOfMoved(ContactTracker contacts)
    {
        foreach (var collider in _moved)
        {
            collider.HasMoved = false;
            contacts.Look(collider, default);
        }
        _moved.Clear();
    }

    /// <param name="hitShapeLayers">Hit shapes on other layers may be missed, or be met where they were before.</param>
    public Scan Along(in SweptBox path, int hitShapeLayers = 0)
    {
        if ((_staleHitShapeLayers & hitShapeLayers) != 0)
            HurryHitShapes();
        if (_stale.Count > 0)
            Refresh();
        return new Scan(_colliders, _broadPhase.Along(path));
    }

    private void Refresh()
    {
        foreach (var collider in _stale)
        {
            collider.IsQueued = false;
            collider.Refresh();
            collider.Shape.Surround(collider.Pose, Pose.World, out var middle, out var half);
            _broadPhase.Set(collider.Slot, middle, half);
        }
        _stale.Clear();
    }

    /// <summary>Goes through the colliders whose boxes a path meets. Nothing may be switched on or off meanwhile.</summary>
    public ref struct Scan(List<Collider?> colliders, BroadPhase.Scan broadPhase)
    {
        private BroadPhase.Scan _broadPhase = broadPhase;

        public Collider Current { get; private set; } = null!;

        public void Shorten(float reach) => _broadPhase.Shorten(reach);

        public bool MoveNext()
        {
            if (!_broadPhase.Next(out var slot))
                return false;
            Current = colliders[slot]!;
            return true;
        }
    }
}
