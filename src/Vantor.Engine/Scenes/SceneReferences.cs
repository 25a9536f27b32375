using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantor.Engine;

public static class SceneReferences
{
    /// <summary>Whether there is such an object: the one test for references that may be absent or destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? item) => item is { IsDestroyed: false };

    /// <inheritdoc cref="IsAlive(SceneObject?)"/>
    public static bool IsAlive([NotNullWhen(true)] this Component? item) => item is { IsDestroyed: false };

    /// <inheritdoc cref="IsAlive(SceneObject?)"/>
    public static bool IsAlive([NotNullWhen(true)] this Transform? item) => item is { Object.IsDestroyed: false };

    /// <summary>For references by interface: absent and destroyed scene things count as none, others as there.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? item) => item switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Transform transform => !transform.Object.IsDestroyed,
        _ => true,
    };

    /// <summary>The thing itself, or null when there is none any more: for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNone<T>(this T? item) where T : class => item.IsAlive() ? item : null;

    /// <summary>Copies the component's whole object and answers the copy's matching component.</summary>
    public static T Copy<T>(this T component, SceneObject? parent = null) where T : Component =>
        (T)component.Object.CopyWithTwin(component, null, null, parent);

    public static T Copy<T>(this T component, Vector3 position, Quaternion rotation, SceneObject? parent = null)
        where T : Component =>
        (T)component.Object.CopyWithTwin(component, position, rotation, parent);
}
