using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

public static class ComponentExtensions
{
    /// <summary>Its place among the components of its object, from 0; -1 when it is no longer one of them.</summary>
    public static int GetInspectorIndex(this Component component) => component.Object.Components.ToList().IndexOf(component);

    public static int GetComponentsCount(this Component component) => component.Object.Components.Count;

    public static T AddComponent<T>(this Component component) where T : Component, new() => component.Object.Add<T>();

    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Object.GetOrAddComponent<T>();

    /// <summary>A component beside this one, without which it cannot work.</summary>
    public static T Require<T>(this Component component) where T : Component =>
        component.Get<T>() ?? throw new InvalidOperationException($"{component} needs a {typeof(T).Name} beside it.");

    /// <summary>What was authored, or else the component of that kind on the child of that name.</summary>
    internal static T? AuthoredOrChild<T>(this Component component, T? authored, string childName) where T : Component =>
        authored.OrNone() ?? component.Transform.Find(childName)?.Object.Get<T>();

    public static bool HasComponent<T>(this Component component) where T : class => component.TryGet<T>(out _);

    public static bool TryGetComponentInParent<T>(this Component component, [NotNullWhen(true)] out T? found) where T : class
    {
        found = component.GetInParents<T>();
        return found is not null;
    }

    /// <summary>Fills an empty reference from the component's own object.</summary>
    public static void EnsureComponent<T>(this Component component, [NotNull] ref T? reference, bool addIfMissing = false) where T : Component, new() =>
        component.Object.EnsureComponent(ref reference, addIfMissing);
}
