namespace Vantor.Engine;

/// <summary>The current run's scenes, and searches through all that is loaded.</summary>
public static class Scenes
{
    /// <summary>Where new objects go.</summary>
    public static Scene Active
    {
        get => World.ActiveScene;
        set => World.SetActiveScene(value);
    }

    public static IReadOnlyList<Scene> Loaded => World.LoadedScenes;

    /// <summary>Raised with the old and the new scene, before the new one's objects are created.</summary>
    public static Signal<Scene, Scene> ActiveChanged => World.ActiveSceneChanged;

    /// <summary>Raised when a scene's objects are created and enabled, before they are started.</summary>
    public static Signal<Scene> LoadCompleted => World.LoadCompleted;

    private static World World => Run.Current.World;

    /// <summary>Whether the catalogue has such a scene.</summary>
    public static bool Exists(string name) => World.FindLevel(name, out _) is not null;

    /// <summary>
    /// Asks for a scene by name; it comes between two frames. The name may be followed by
    /// a slash and a variant of the level.
    /// </summary>
    public static SceneLoad Load(string name, bool additional = false) => World.Load(name, additional);

    /// <summary>Loads the catalogue's scene by number; 0 is the main menu.</summary>
    public static SceneLoad Load(int number, bool additional = false) =>
        World.Load(Run.Current.Game.Levels[number].Name, additional);

    public static SceneLoad Unload(Scene scene) => World.Unload(scene);

    /// <summary>Moves everything of one scene into another and ends the first.</summary>
    public static void Merge(Scene from, Scene into) => World.Merge(from, into);

    /// <summary>Moves one object that has no parent.</summary>
    public static void Move(SceneObject root, Scene into) => World.MoveToScene(root, into);

    /// <summary>The first active component of a type or interface; kept objects come first.</summary>
    public static T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in World.SearchedScenes)
            foreach (var root in scene.RootList)
                if ((includeInactive || root.ActiveSelf) && root.GetInChildren<T>(includeInactive) is { } found)
                    return found;
        return null;
    }

    public static void FindAll<T>(List<T> found, bool includeInactive = false) where T : class
    {
        foreach (var scene in World.SearchedScenes)
            foreach (var root in scene.RootList) root.GetAllInChildren(found, includeInactive);
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        FindAll(found, includeInactive);
        return found;
    }

    /// <summary>The first active object with this tag.</summary>
    public static SceneObject? FindByTag(string tag) => FindObject(tag, static (item, wanted) => item.Tag == wanted);

    /// <summary>The first active object with this name.</summary>
    public static SceneObject? FindByName(string name) => FindObject(name, static (item, wanted) => item.Name == wanted);

    public static void FindAllByTag(string tag, List<SceneObject> found)
    {
        foreach (var scene in World.SearchedScenes)
            foreach (var root in scene.RootList) Collect(root, tag, found);
    }

    private static void Collect(SceneObject item, string tag, List<SceneObject> found)
    {
        if (!item.ActiveSelf) return;
        if (item.Tag == tag) found.Add(item);
        foreach (var child in item.Transform) Collect(child.Object, tag, found);
    }

    private static SceneObject? FindObject(string wanted, Func<SceneObject, string, bool> matches)
    {
        foreach (var scene in World.SearchedScenes)
            foreach (var root in scene.RootList)
                if (Search(root, wanted, matches) is { } found) return found;
        return null;
    }

    private static SceneObject? Search(SceneObject item, string wanted, Func<SceneObject, string, bool> matches)
    {
        if (!item.ActiveSelf) return null;
        if (matches(item, wanted)) return item;
        foreach (var child in item.Transform)
            if (Search(child.Object, wanted, matches) is { } found) return found;
        return null;
    }
}
