using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

public static class SceneObjectExtensions
{
    /// <summary>Fills an empty reference from the object; without one to find, it stays empty unless one may be added.</summary>
    public static void EnsureComponent<T>(this SceneObject sceneObject, [NotNull] ref T? reference, bool addIfMissing = false) where T : Component, new()
    {
        if (!reference.IsAlive())
            reference = addIfMissing ? sceneObject.GetOrAddComponent<T>() : sceneObject.Get<T>()!;
    }

    /// <summary>The object's component; when there is none, a new one that the action may set up.</summary>
    public static T GetOrAddComponent<T>(this SceneObject sceneObject, Action<T>? onCreated = null) where T : Component, new()
    {
        if (sceneObject.TryGet<T>(out var present))
            return present;

        var added = sceneObject.Add<T>();
        onCreated?.Invoke(added);
        return added;
    }

    public static bool TryGetComponentsInChildren<T>(this SceneObject sceneObject, out T[] found) where T : class
    {
        found = [.. sceneObject.GetAllInChildren<T>()];
        return found.Length > 0;
    }

    public static List<T> FindObjectsOfTypeAll<T>(bool includeInactive = false) where T : class => Scenes.FindAll<T>(includeInactive);

    public static List<Component> FindObjectsOfTypeAll(Type type, bool includeInactive = false) =>
        Scenes.FindAll<Component>(includeInactive).FindAll(type.IsInstanceOfType);

    public static List<T> FindObjectsWithInterface<T>() where T : class => Scenes.FindAll<T>();

    /// <summary>The components with the interface, each with the object that carries it.</summary>
    public static List<(T Item, SceneObject SceneObject)> FindSceneObjectsWithInterface<T>() where T : class =>
        [.. Scenes.FindAll<T>().Select(static item => (item, ((Component)(object)item).Object))];

    public static bool CompareLayer(this SceneObject sceneObject, int layer) => sceneObject.Layer == layer;

    public static bool CompareLayer(this SceneObject sceneObject, string layerName) => sceneObject.Layer == Layers.Number(layerName);

    public static void SetLayerRecursively(this SceneObject? sceneObject, int layer)
    {
        if (sceneObject.IsAlive())
            sceneObject.SetLayerInChildren(layer);
    }
}
