/*
 * Copies position, rotation and scale out of a Transform, or takes them as given, and remembers in
 * IsLocal which space they belong to. Nothing here writes back to the Transform.
 */
namespace Vantor.Foundation;

/// <summary>A snapshot of a transform, local or in the world; the rotation is held as Euler angles.</summary>
public struct TransformStruct
{
    private Vector3 _position;
    private Vector3 _rotation;
    private Vector3 _scale;
    private bool _isLocal;

    public TransformStruct(Transform transform, bool useLocal) => SetFromTransform(transform, useLocal);

    /// <summary>
    /// Takes isLocal as the caller states it; the vectors are stored without conversion.
    /// </summary>
    public TransformStruct(Vector3 position, Vector3 rotation, Vector3 scale, bool isLocal)
    {
        _position = position;
        _rotation = rotation;
        _scale = scale;
        _isLocal = isLocal;
    }

    public Vector3 Position
    {
        readonly get => _position;
        set => _position = value;
    }

    public Vector3 Rotation
    {
        readonly get => _rotation;
        set => _rotation = value;
    }

    public Vector3 Scale
    {
        readonly get => _scale;
        set => _scale = value;
    }

    public readonly bool IsLocal => _isLocal;

    /// <summary>
    /// Overwrites all four fields together, so the values and IsLocal agree. The property setters
    /// leave IsLocal as it is, so new values must be in the same space.
    /// </summary>
    public void SetFromTransform(Transform transform, bool useLocal)
    {
        _position = useLocal ? transform.LocalPosition : transform.Position;
        _rotation = useLocal ? transform.LocalEulerAngles : transform.EulerAngles;
        _scale = useLocal ? transform.LocalScale : transform.Scale;
        _isLocal = useLocal;
    }
}
