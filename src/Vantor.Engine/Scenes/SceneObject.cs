using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantor.Engine;

/// <summary>An entity of the scene graph: a name, a transform, and the components that make it what it is.</summary>
public sealed class SceneObject
{
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;
    private bool _isHeld;
    internal SceneObject? CopyInProgress;
    internal bool IsGoing;

    /// <summary>Makes an object below the parent, or else in the scene being built or the active one.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null)
        : this(name, parent?.Scene ?? Run.Current.World.SceneForNewObjects, parent)
    {
    }

    internal SceneObject(string name, Scene scene, SceneObject? parent)
    {
        Name = name;
        Scene = scene;
        Id = scene.World.NextId();
        Transform = new Transform(this);
        if (parent is null) scene.AddRoot(this);
        else Transform.Attach(parent.Transform);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        if (parent is not null) Layer = parent.Layer;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "Untagged";

    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (ActiveInHierarchy) World.LayerChanged();
        }
    }

    /// <summary>Tells this object from every other of the run.</summary>
    public int Id { get; }

    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    public bool ActiveSelf => _activeSelf;

    /// <summary>Whether the object and everything above it is switched on.</summary>
    public bool ActiveInHierarchy { get; internal set; }

    public bool IsDestroyed { get; internal set; }

    /// <summary>Templates are only there to be copied: they never run and are never found, hit or drawn.</summary>
    public bool IsTemplate => Scene.Kind == SceneKind.Template;

    public IReadOnlyList<Component> Components => _components;
    public SceneObject? Parent => Transform.Parent?.Object;
    public string Path => Parent is { } parent ? $"{parent.Path}/{Name}" : Name;

    /// <summary>A template counts as on: nothing else could be found in it.</summary>
    private bool IsOn => ActiveInHierarchy || IsTemplate;

    internal World World => Scene.World;
    internal List<Component> ComponentList => _components;

    /// <summary>Switches the object on or off, with everything below it, at once.</summary>
    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed) return;
        _activeSelf = active;
        if (!_isHeld && (Parent?.ActiveInHierarchy ?? true)) World.ActiveChanged(this, active);
    }

    /// <summary>Adds a component; on an active object it is created and enabled before the call returns.</summary>
    public T Add<T>(Action<T>? setup = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setup?.Invoke(component);
        World.ComponentAdded(component);
        return component;
    }

    /// <summary>Makes a child; what the builder adds to it wakes when the builder has returned.</summary>
    public SceneObject Child(string name, Action<SceneObject>? build = null)
    {
        if (build is null) return new SceneObject(name, this);
        var child = new SceneObject(name, Scene, this) { ActiveInHierarchy = false, _isHeld = true };
        build(child);
        child._isHeld = false;
        if (child._activeSelf && ActiveInHierarchy) World.ActiveChanged(child, true);
        return child;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => (found = Get<T>()) is not null;

    /// <summary>The first on this object or, going up, on one above it.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (var current = this; current is not null; current = current.Parent)
            if ((includeInactive || current.ActiveInHierarchy) && current.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first on this object or, depth first, on one below it.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsOn) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform)
            if ((includeInactive || child.Object._activeSelf) && child.Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public void GetAll<T>(List<T> found) where T : class
    {
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
    }

    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsOn) return;
        GetAll(found);
        foreach (var child in Transform)
            if (includeInactive || child.Object._activeSelf) child.Object.GetAllInChildren(found, includeInactive);
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>A direct child by name, inactive ones too.</summary>
    public SceneObject? FindChild(string name) => Transform.Find(name)?.Object;

    /// <summary>Puts the object on a layer, and everything below it.</summary>
    public void SetLayerInChildren(int layer)
    {
        Layer = layer;
        foreach (var child in Transform) child.Object.SetLayerInChildren(layer);
    }

    /// <summary>Removes the object with everything below it at the end of the frame.</summary>
    public void Destroy(float afterSeconds = 0) => World.Destroy(this, afterSeconds);

    /// <summary>Takes the object's root out of its scene, so that loads leave it alone.</summary>
    public void KeepAcrossLoads() => World.Keep(Transform.Root.Object);

    public SceneObject Copy(SceneObject? parent = null) => Copier.Copy(this, null, null, parent);

    public SceneObject Copy(Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        Copier.Copy(this, position, rotation, parent);

    public override string ToString() => Path;

    internal Component CopyWithTwin(Component component, Vector3? position, Quaternion? rotation, SceneObject? parent)
    {
        var copy = Copier.Copy(this, position, rotation, parent);
        return copy._components[_components.IndexOf(component)];
    }

    internal void SetActiveWhileBuilding(bool active) => _activeSelf = active;

    internal void Attach(Component component)
    {
        component.Object = this;
        component.Kind = ComponentKind.Of(component.GetType());
        _components.Add(component);
    }
}
