using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The root of a tree of widgets: pages, the HUD, or a plate that hangs in the world.
/// It scales with the window by the smaller side, so that 1280 by 720 units always fit.
/// </summary>
public sealed class Canvas : Widget
{
    public static readonly Vector2 DesignSize = new(1280, 720);

    [Authored] private int _order;
    [Authored] private bool _isInWorld;

    /// <summary>Higher ones are drawn later and asked first by the pointer.</summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            if (IsActiveAndEnabled) Interface.Current.SortCanvases();
        }
    }

    /// <summary>Stands in the world at its transform, where a unit is a metre times the transform's scale.</summary>
    public bool IsInWorld
    {
        get => _isInWorld;
        set => _isInWorld = value;
    }

    /// <summary>Pixels in a unit.</summary>
    public float Scale { get; private set; } = 1;

    internal Matrix3x2 ToScreen { get; private set; } = Matrix3x2.Identity;

    /// <summary>How a canvas in the world appears to the camera; nothing for others.</summary>
    internal SKMatrix Projection { get; private set; } = SKMatrix.Identity;

    public static float ScaleFor(Vector2 windowSize) =>
        MathF.Min(windowSize.X / DesignSize.X, windowSize.Y / DesignSize.Y);

    /// <summary>Lays out at once whatever changed since the last time.</summary>
    public void UpdateLayout()
    {
        if (_isInWorld)
        {
            Rect.Arrange(new Vector2(Rect.WantedWidth, Rect.WantedHeight(Rect.WantedWidth)));
            return;
        }
        var window = Interface.Current.Size;
        var scale = ScaleFor(window);
        if (scale != Scale || Transform.LocalScale.X != scale || Rect.Size * scale != window)
        {
            Scale = scale;
            ToScreen = Matrix3x2.CreateScale(scale);
            // Positions of everything below are then pixels from the bottom left.
            Transform.Scale = new Vector3(scale, scale, 1);
            Transform.Position = new Vector3(window * Rect.Pivot, 0);
        }
        Rect.Arrange(window / scale);
    }

    /// <summary>Finds where a canvas in the world stands on the screen; answers whether it is in view.</summary>
    internal bool Project(in Matrix4x4 viewProjection, Vector2 window)
    {
        var place = Transform.LocalToWorld * viewProjection;
        var origin = new Vector2(Rect.Pivot.X, Rect.Pivot.Y - 1) * Rect.Size;
        var right = Row(1);
        var down = -Row(2);
        var corner = Row(4) - right * origin.X + down * origin.Y;
        if (corner.W <= 0 || corner.W + right.W * Rect.Size.X + down.W * Rect.Size.Y <= 0) return false;

        Projection = new SKMatrix(
            (right.X + right.W) * window.X / 2, (down.X + down.W) * window.X / 2, (corner.X + corner.W) * window.X / 2,
            (right.W - right.Y) * window.Y / 2, (down.W - down.Y) * window.Y / 2, (corner.W - corner.Y) * window.Y / 2,
            right.W, down.W, corner.W);
        return true;

        Vector4 Row(int number) => number switch
        {
            1 => new Vector4(place.M11, place.M12, place.M13, place.M14),
            2 => new Vector4(place.M21, place.M22, place.M23, place.M24),
            _ => new Vector4(place.M41, place.M42, place.M43, place.M44),
        };
    }

    protected override void OnEnabled() => Interface.Current.Add(this);

    protected override void OnDisabled() => Interface.Current.Remove(this);
}
