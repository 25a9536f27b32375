namespace Vantor.Engine;

internal enum SceneKind { Building, Live, Closing, Template }

/// <summary>A loaded scene: a name and the objects at its top.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> _roots = [];

    internal Scene(World world, string name, SceneKind kind)
    {
        World = world;
        Name = name;
        Kind = kind;
    }

    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>The same, for searches that make no garbage.</summary>
    internal List<SceneObject> RootList => _roots;

    internal World World { get; }
    internal SceneKind Kind { get; set; }

    public override string ToString() => Name;

    internal void AddRoot(SceneObject item) => _roots.Add(item);

    internal void RemoveRoot(SceneObject item) => _roots.Remove(item);

    internal int IndexOfRoot(SceneObject item) => _roots.IndexOf(item);

    internal void MoveRoot(SceneObject item, int index)
    {
        _roots.Remove(item);
        _roots.Insert(Math.Clamp(index, 0, _roots.Count), item);
    }
}

/// <summary>A scene of the game, built by code and found by its name.</summary>
public abstract class Level
{
    public abstract string Name { get; }

    /// <summary>
    /// The place it plays in. Named here, its light is baked while the loading page still shows; otherwise the
    /// level's first frame waits for it.
    /// </summary>
    public virtual SceneryModel? Place => null;

    protected abstract void Build(SceneBuilder scene);

    internal void BuildInto(SceneBuilder scene) => Build(scene);
}

/// <summary>Takes the objects of a scene while it is built. None of their hooks runs before the builder is done.</summary>
public sealed class SceneBuilder
{
    internal SceneBuilder(Scene scene, string variant)
    {
        Scene = scene;
        Variant = variant;
    }

    public Scene Scene { get; }

    /// <summary>What followed the level's name and a slash in the request, such as a difficulty; else empty.</summary>
    public string Variant { get; }

    public SceneObject Add(string name, Action<SceneObject>? build = null)
    {
        var item = new SceneObject(name, Scene, null);
        build?.Invoke(item);
        return item;
    }

    /// <summary>Adds an object that has one component to speak of.</summary>
    public T Add<T>(string name, Action<T>? setup = null) where T : Component, new() => Add(name).Add(setup);
}

/// <summary>A prefab: builds objects that are only there to be copied.</summary>
public static class Template
{
    public static SceneObject Make(string name, Action<SceneObject> build) => Run.Current.World.BuildTemplate(name, build);

    /// <summary>Looks a name up in the game's catalogue; a name is never made into a path.</summary>
    public static SceneObject? Find(string name) => Run.Current.Game.Templates.TryGetValue(name, out var template) ? template.Value : null;

    /// <summary>A template known by its main component.</summary>
    public static T Make<T>(string name, Action<SceneObject, T> build) where T : Component, new()
    {
        T main = null!;
        Make(name, item => build(item, main = item.Add<T>()));
        return main;
    }
}
