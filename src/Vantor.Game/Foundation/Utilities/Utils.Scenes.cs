namespace Vantor.Foundation;

public static partial class Utils
{
    public static TransformStruct GetTransformStruct(Transform transform, bool useLocal) => new(transform, useLocal);

    public static void SetGlobalScale(Transform transform, float scale) => SetGlobalScale(transform, new Vector3(scale));

    public static void SetGlobalScale(Transform transform, Vector3 scale) => transform.Scale = scale;

    public static void ToggleAllChildren(Transform transform, bool active)
    {
        for (var i = 0; i < transform.ChildCount; i++)
            transform[i].Object.SetActive(active);
    }

    /// <summary>The children go at the end of the frame.</summary>
    public static Transform DestroyAllChilderen(Transform transform)
    {
        for (var i = transform.ChildCount - 1; i >= 0; i--)
            transform[i].Object.Destroy();
        return transform;
    }

    /// <summary>The direct children with the tag; none at all, instead of an empty array, when there are no children.</summary>
    public static Transform[]? FindChilderenWithTag(Transform parent, string tag)
    {
        RequireTag(parent.IsAlive(), tag);
        return parent.ChildCount == 0 ? null : [.. parent.Children.Where(child => child.Object.Tag == tag)];
    }

    public static Transform? FindChildWithTag(Transform parent, string tag)
    {
        RequireTag(parent.IsAlive(), tag);
        return parent.Children.FirstOrDefault(child => child.Object.Tag == tag);
    }

    /// <summary>The components on objects with the tag; none at all when there is no such component under any tag.</summary>
    public static T[]? FindComponentsInChildrenWithTag<T>(SceneObject parent, string tag, bool forceActive = false) where T : Component
    {
        RequireTag(parent.IsAlive(), tag);
        var components = parent.GetAllInChildren<T>(forceActive);
        return components.Count == 0 ? null : [.. components.Where(component => component.Object.Tag == tag)];
    }

    public static T? FindComponentInChildWithTag<T>(SceneObject parent, string tag, bool forceActive = false) where T : Component =>
        FindComponentsInChildrenWithTag<T>(parent, tag, forceActive)?.FirstOrDefault();

    /// <inheritdoc cref="Engine.DeepCopy.Of"/>
    public static T DeepCopy<T>(T value) => Engine.DeepCopy.Of(value);

    public static void SaveDestroy(SceneObject sceneObject)
    {
        if (sceneObject.IsAlive())
            sceneObject.Destroy();
    }

    /// <summary>Destroys the component alone; its object stays.</summary>
    public static void SaveDestroy(Component component)
    {
        if (component.IsAlive())
            component.Destroy();
    }

    /// <summary>Whether the mask holds the layer; the last of the 32 layers never counts.</summary>
    public static bool Contains(int layerMask, int layer) => (layerMask & (1 << layer)) > 0;

    public static bool Contains(int layerMask, string layerName) => Contains(layerMask, Layers.Number(layerName));

    public static bool ContainsAny(int layerMask, int otherMask) => (layerMask & otherMask) > 0;

    private static void RequireTag(bool parentExists, string tag)
    {
        if (!parentExists)
            throw new ArgumentException("There is no object to search.", "parent");
        if (string.IsNullOrEmpty(tag))
            throw new ArgumentException("The tag is missing.", nameof(tag));
    }
}
