/*
 * Keeps a tree of local places and works out world places only when they are read. A changed local
 * value goes through MarkStale, which flags the transform and its descendants and tells the
 * watchers; a world value is read through Refresh, which brings the parents up to date first.
 * World setters turn their value into a local one against the parent and then use the local
 * setters. The whole scheme rests on one rule: below a stale transform everything is stale too.
 */
using System.Collections;
using System.Numerics;

namespace Vantor.Engine;

/// <summary>Is told when an object's place in the world has changed, once until it reads the new one.</summary>
internal interface ITransformWatcher
{
    /// <summary>
    /// Called in the middle of MarkStale's walk, so it must not add or remove watchers of the same
    /// transform: that can change the list being walked.
    /// </summary>
    void PlaceChanged();
}

/// <summary>An object's position, rotation and scale below its parent. Left-handed: x right, y up, z forward.</summary>
public sealed class Transform : IReadOnlyList<Transform>
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Vector3 _localScale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity;
    private Matrix4x4 _localToWorld = Matrix4x4.Identity;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    /// <summary>
    /// True from the start, so the first read computes the place and changes made before it tell
    /// nobody.
    /// </summary>
    private bool _isStale = true;
    /// <summary>
    /// The first watcher has its own field, so the list is only created for a second one.
    /// </summary>
    private ITransformWatcher? _watcher;
    private List<ITransformWatcher>? _moreWatchers;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent { get; private set; }
    public int ChildCount => _children.Count;
    public IReadOnlyList<Transform> Children => _children;
    public Transform this[int index] => _children[index];
    int IReadOnlyCollection<Transform>.Count => _children.Count;

    public Transform Root
    {
        get
        {
            var root = this;
            while (root.Parent is { } parent) root = parent;
            return root;
        }
    }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            _localPosition = value;
            MarkStale();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            // Normalised because Refresh builds a matrix from it, which should turn and not
            // distort.
            _localRotation = Quaternion.Normalize(value);
            MarkStale();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            MarkStale();
        }
    }

    public Vector3 Position
    {
        // Without a parent the local value is the world value, so no refresh is needed.
        get => Parent is null ? _localPosition : LocalToWorld.Translation;
        // Below a parent at (10, 0, 0) with scale 2 and no rotation, a world position of (14, 0,
        // 0) becomes the local (2, 0, 0).
        set => LocalPosition = Parent is null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            if (Parent is null) return _localRotation;
            Refresh();
            return _rotation;
        }
        // Refresh computes world as parent times local, so the parent's inverse has to stand on
        // the left here.
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>Scale in the world along the object's own axes.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return _scale;
        }
        set
        {
            // With a parent scale of 2, a wanted 3 is stored as 1.5. An axis on which the parent's
            // scale is 0 gets 0, as no local value could reach the wanted one and the division
            // would give no finite number.
            var parent = Parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(
                parent.X == 0 ? 0 : value.X / parent.X,
                parent.Y == 0 ? 0 : value.Y / parent.Y,
                parent.Z == 0 ? 0 : value.Z / parent.Z);
        }
    }

    /// <summary>Degrees, applied z, then x, then y; positive x looks down.</summary>
    public Vector3 EulerAngles
    {
        get => Engine.Rotation.ToEuler(Rotation);
        set => Rotation = Engine.Rotation.Euler(value);
    }

    public Vector3 LocalEulerAngles
    {
        get => Engine.Rotation.ToEuler(_localRotation);
        set => LocalRotation = Engine.Rotation.Euler(value);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Face(value, Vector3.UnitY);
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        // The new rotation comes from the direction alone; the turn the object had about that axis
        // before is not kept.
        set => Rotation = Engine.Rotation.FromTo(Vector3.UnitY, value);
    }

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set => Rotation = Engine.Rotation.FromTo(Vector3.UnitX, value);
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return _localToWorld;
        }
    }

    /// <summary>
    /// A matrix without an inverse, such as one with a scale of 0 on an axis, gives the all-zero
    /// matrix, and InverseTransformPoint then answers zero for every point.
    /// </summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : default;

    /// <summary>Place among the parent's children, or among the scene's roots.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? Object.Scene.IndexOfRoot(Object);
        set
        {
            if (Parent is null)
            {
                Object.Scene.MoveRoot(Object, value);
                return;
            }
            Parent._children.Remove(this);
            // The count is taken after the removal: of three children, one sent to index 5 is
            // clamped to 2 and comes last; a negative index puts it first.
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            LayoutRect.ChildrenChanged(Parent);
        }
    }

    /// <summary>
    /// Parents the object to another one, or none; it keeps its place in the world or below its parent. One that is just
    /// being destroyed stays where it is.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        // A destroyed parent counts as none, so the object becomes a root.
        parent = parent.OrNone();
        if (parent == Parent || Object.IsGoing) return;
        // A loop in the tree would keep Root and Refresh from ever ending, so it is refused before
        // anything changes.
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Object.Path} can't be hung below itself.");

        // Read while the old parent still holds, since these values depend on it.
        var (position, rotation, scale) = (Position, Rotation, Scale);
        Object.World.SetParent(Object, parent?.Object);
        // The local values are the same as before, but the world place now follows from another
        // parent.
        MarkStale();
        if (keepWorld)
        {
            // These setters work out new local values against the new parent. Without keepWorld
            // the old local values stay and the object moves in the world.
            Scale = scale;
            SetPositionAndRotation(position, rotation);
        }
        Object.World.ParentChanged(Object);
    }

    public void SetParent(SceneObject? parent, bool keepWorld = true) => SetParent(parent?.Transform, keepWorld);

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>
    /// Sets all three with a single MarkStale. The rotation is stored as given, not normalised as
    /// in LocalRotation, so it must have unit length.
    /// </summary>
    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        _localPosition = position;
        _localRotation = rotation;
        _localScale = scale;
        MarkStale();
    }

    /// <summary>
    /// A point at the object's own position gives no direction, and Face then leaves the rotation
    /// alone.
    /// </summary>
    public void LookAt(Vector3 point, Vector3? up = null) => Face(point - Position, up ?? Vector3.UnitY);

    /// <summary>Turns by Euler angles in degrees, about the object's own axes or the world's.</summary>
    public void Rotate(Vector3 degrees, bool inWorld = false)
    {
        var turn = Engine.Rotation.Euler(degrees);
        // The right-hand quaternion acts first: a turn on the left comes after the present
        // rotation, about the world's axes, and one on the right comes before it, about the
        // object's own.
        if (inWorld) Rotation = turn * Rotation;
        else LocalRotation = _localRotation * turn;
    }

    /// <summary>Turns about an axis of its own, or of the world.</summary>
    public void Rotate(Vector3 axis, float degrees, bool inWorld = false)
    {
        var turn = Engine.Rotation.AngleAxis(degrees, axis);
        if (inWorld) Rotation = turn * Rotation;
        else LocalRotation = _localRotation * turn;
    }

    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, LocalToWorld);

    public Vector3 InverseTransformPoint(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    /// <summary>Turns a direction into the world; its length stays.</summary>
    public Vector3 TransformDirection(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 InverseTransformDirection(Vector3 direction) =>
        Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    /// <summary>Turns and scales a vector into the world.</summary>
    public Vector3 TransformVector(Vector3 vector) => Vector3.TransformNormal(vector, LocalToWorld);

    /// <summary>
    /// The walk starts at the object itself, so a transform counts as its own child.
    /// </summary>
    public bool IsChildOf(Transform other)
    {
        for (var above = this; above is not null; above = above.Parent)
            if (above == other) return true;
        return false;
    }

    /// <summary>A descendant by names parted with '/', inactive ones too.</summary>
    public Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
        {
            if (child.Object.Name != name) continue;
            // The first child with the name decides. For "arm/hand" the search goes on only below
            // the first "arm"; if that has no "hand", the answer is null even when a later "arm"
            // has one.
            return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        }
        return null;
    }

    /// <summary>
    /// Returns the list's struct enumerator, so a foreach over a Transform allocates nothing.
    /// Adding or removing children during the loop makes it throw.
    /// </summary>
    public List<Transform>.Enumerator GetEnumerator() => _children.GetEnumerator();

    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();

    internal void Watch(ITransformWatcher watcher)
    {
        // Only a fresh place can go stale, and only that is told.
        Refresh();
        if (_watcher is null) _watcher = watcher;
        else (_moreWatchers ??= []).Add(watcher);
    }

    internal void Unwatch(ITransformWatcher watcher)
    {
        if (_watcher == watcher)
        {
            _watcher = null;
            if (_moreWatchers is not { Count: > 0 }) return;
            // The last one from the list moves up into the field, which takes no shifting but
            // changes the order in which watchers are told.
            _watcher = _moreWatchers[^1];
            _moreWatchers.RemoveAt(_moreWatchers.Count - 1);
        }
        else _moreWatchers?.Remove(watcher);
    }

    /// <summary>
    /// Changes only the links and puts the object last among its new siblings. It doesn't mark the
    /// place stale; SetParent does that afterwards.
    /// </summary>
    internal void Attach(Transform? parent)
    {
        Parent?._children.Remove(this);
        LayoutRect.ChildrenChanged(Parent);
        Parent = parent;
        parent?._children.Add(this);
        LayoutRect.ChildrenChanged(parent);
    }

    /// <summary>Stays as it is for a direction without a length.</summary>
    private void Face(Vector3 direction, Vector3 up)
    {
        if (direction.Length() > Maths.ShortestLength) Rotation = Engine.Rotation.LookRotation(direction, up);
    }

    private void MarkStale()
    {
        // A stale object has only stale descendants, so the walk can end here.
        if (_isStale) return;
        // Set before the watchers are told, so one that reads this place at once gets the new one.
        _isStale = true;
        _watcher?.PlaceChanged();
        if (_moreWatchers is not null)
            foreach (var watcher in _moreWatchers) watcher.PlaceChanged();
        foreach (var child in _children) child.MarkStale();
    }

    private void Refresh()
    {
        if (!_isStale) return;
        var local = Matrix4x4.CreateFromQuaternion(_localRotation);
        // Each row is the image of one of the object's axes, so scaling whole rows applies the
        // scale before the rotation.
        local.M11 *= _localScale.X;
        local.M12 *= _localScale.X;
        local.M13 *= _localScale.X;
        local.M21 *= _localScale.Y;
        local.M22 *= _localScale.Y;
        local.M23 *= _localScale.Y;
        local.M31 *= _localScale.Z;
        local.M32 *= _localScale.Z;
        local.M33 *= _localScale.Z;
        local.Translation = _localPosition;
        if (Parent is null)
        {
            _localToWorld = local;
            _rotation = _localRotation;
            _scale = _localScale;
        }
        else
        {
            // The parent must be fresh before its fields are used, and refreshing it first also
            // keeps a fresh transform from having a stale parent.
            Parent.Refresh();
            // Matrices here apply the left factor first and quaternions the right one, hence the
            // opposite orders on these two lines.
            _localToWorld = local * Parent._localToWorld;
            _rotation = Parent._rotation * _localRotation;
            // Multiplied axis by axis, so it doesn't show the skew that the matrix gets from a
            // turned child below an unevenly scaled parent.
            _scale = Parent._scale * _localScale;
        }
        _isStale = false;
    }
}
