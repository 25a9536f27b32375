/*
 * Provides the world the physics and navigation tests build in: a TestRun with a fixed frame time
 * and seed, plus helpers that place solids. The helpers go through Object, which creates a scene
 * object, poses it and then adds the component, and they return the component for further changes.
 * Near lets xUnit compare points with a tolerance.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>A run to put solids in.</summary>
internal sealed class Playground(float framesPerSecond = 50, uint seed = 7) : TestRun(new RunOptions { Seed = seed, FixedFrameTime = 1 / framesPerSecond })
{
    public T Add<T>(Vector3 position, Action<T>? setup = null) where T : Component, new() =>
        Object<T>(position, Quaternion.Identity, setup).Get<T>()!;

    public BoxCollider Box(Vector3 center, Vector3 size, Quaternion? rotation = null) =>
        Object<BoxCollider>(center, rotation ?? Quaternion.Identity, box => box.Size = size).Get<BoxCollider>()!;

    /// <summary>A large flat floor whose top lies at a height of 0.</summary>
    public BoxCollider Floor() => Box(new Vector3(0, -0.5f, 0), new Vector3(200, 1, 200));

    // The collider is added before the body, on the same object.
    public Body Ball(Vector3 position, float radius = 0.5f, float bounciness = 0)
    {
        var item = Object<SphereCollider>(position, Quaternion.Identity, ball =>
        {
            ball.Radius = radius;
            ball.Surface = new SurfaceMaterial { Bounciness = bounciness };
        });
        return item.Add<Body>();
    }

    private static SceneObject Object<T>(Vector3 position, Quaternion rotation, Action<T>? setup) where T : Component, new()
    {
        var item = new SceneObject(typeof(T).Name);
        // Posed before the component is added, so the component starts out in its final place.
        item.Transform.SetPositionAndRotation(position, rotation);
        // The type to add is inferred from the setup parameter, even when its value is null.
        item.Add(setup);
        return item;
    }
}

/// <summary>Compares points by their distance.</summary>
internal sealed class Near(float distance) : IEqualityComparer<Vector3>
{
    public bool Equals(Vector3 first, Vector3 second) => Vector3.Distance(first, second) <= distance;
    /// <summary>
    /// Points that count as equal must share a hash code, and with a tolerance a constant
    /// guarantees that.
    /// </summary>
    public int GetHashCode(Vector3 point) => 0;
}
