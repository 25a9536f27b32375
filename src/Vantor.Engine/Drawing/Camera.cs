using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a camera clears its view to.</summary>
public enum CameraBackground
{
    /// <summary>The sky of the scene's lighting.</summary>
    Sky,

    /// <summary>What lower cameras drew, all of it further away than anything this one sees.</summary>
    LowerCameras,

    /// <summary>Nothing: the texture stays transparent where there is nothing to see. For texture targets.</summary>
    Clear,
}

/// <summary>
/// A perspective camera, looking along its object's forward axis. Everything it answers holds at once after
/// any change, with or without a display.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    [Authored] private float _fieldOfView = 60;
    [Authored] private float _near = 0.1f;
    [Authored] private float _far = 400;
    [Authored] private int _layerMask = Layers.All;
    [Authored] private int _order;
    [Authored] private CameraBackground _background;
    [Authored] private bool _carriesLight;
    [Authored] private float _opacity = 1;
    [Authored] private CameraTexture? _target;

    /// <summary>The first camera of an active object with the <see cref="MainTag"/>.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in EnabledComponents<Camera>.All)
                if (camera.Object.Tag == MainTag) return camera;
            return null;
        }
    }

    /// <summary>The vertical field of view (FOV), in degrees.</summary>
    public float FieldOfView { get => _fieldOfView; set => _fieldOfView = Math.Clamp(value, 0.01f, 179); }

    public float Near { get => _near; set => _near = value; }
    public float Far { get => _far; set => _far = value; }

    /// <summary>The culling mask: the layers it sees.</summary>
    public int LayerMask { get => _layerMask; set => _layerMask = value; }

    /// <summary>Cameras with higher numbers draw over those with lower ones.</summary>
    public int Order { get => _order; set => _order = value; }

    public CameraBackground Background { get => _background; set => _background = value; }

    /// <summary>
    /// The light turns with the camera. For the view model: it looks the same wherever one looks, and can
    /// be cached in a texture.
    /// </summary>
    public bool CarriesLight { get => _carriesLight; set => _carriesLight = value; }

    /// <summary>How much it covers what lower cameras drew, 0 to 1. Only for cameras that carry their light.</summary>
    public float Opacity { get => _opacity; set => _opacity = Maths.Clamp01(value); }

    /// <summary>Render into this texture, not onto the screen.</summary>
    public CameraTexture? Target { get => _target; set => _target = value; }

    /// <summary>Size of its viewport in pixels.</summary>
    public Vector2 PixelSize => Target is { } target ? new(target.Width, target.Height) : new(Screen.Width, Screen.Height);

    /// <summary>Width of the viewport over its height.</summary>
    public float Aspect
    {
        get
        {
            var size = PixelSize;
            return size.X / size.Y;
        }
    }

    /// <summary>How far right and up the view reaches at a distance of 1.</summary>
    private Vector2 Reach
    {
        get
        {
            var up = MathF.Tan(FieldOfView * Maths.DegreesToRadians / 2);
            return new Vector2(up * Aspect, up);
        }
    }

    /// <summary>Pixels from the bottom left, and the distance in front of the camera; negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(PixelSize, 1);

    /// <summary>0 to 1 across and up the viewport, and the distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var (x, y, z) = ToCamera(point);
        var (reach, depth) = (Reach, z == 0 ? float.Epsilon : z);
        return new Vector3(x / depth / reach.X / 2 + 0.5f, y / depth / reach.Y / 2 + 0.5f, z);
    }

    /// <summary>The ray from the eye through a point of the screen.</summary>
    public Ray ScreenToRay(Vector2 point) => new(Transform.Position, ScreenToWorld(new Vector3(point, 1)) - Transform.Position);

    public Ray ScreenToRay(Vector3 point) => ScreenToRay(new Vector2(point.X, point.Y));

    /// <summary>The point of the world at a place on the screen, so far in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 point) =>
        ViewportToWorld(new Vector3(point.X / PixelSize.X, point.Y / PixelSize.Y, point.Z));

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var reach = Reach * point.Z;
        return Transform.Position + Transform.TransformDirection(
            new Vector3((point.X * 2 - 1) * reach.X, (point.Y * 2 - 1) * reach.Y, point.Z));
    }

    /// <summary>
    /// The point that this camera shows in the same place, and as far away, as another one shows a point. What leaves the
    /// hand must go on where the hand is seen, though hands are seen through a narrower view than the world.
    /// </summary>
    public Vector3 FindSameSpot(Vector3 point, Camera other) => ViewportToWorld(other.WorldToViewport(point));

    /// <summary>Frustum culling: whether any of a box may be in view.</summary>
    public bool Sees(Bounds bounds) => new CameraView(this).Sees(bounds);

    protected override void OnEnabled() => EnabledComponents<Camera>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<Camera>.All.Remove(this);

    private (float X, float Y, float Z) ToCamera(Vector3 point)
    {
        var local = Transform.InverseTransformDirection(point - Transform.Position);
        return (local.X, local.Y, local.Z);
    }
}
