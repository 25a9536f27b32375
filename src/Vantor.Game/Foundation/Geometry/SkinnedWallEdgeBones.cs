/*
 * Sets the corner bones of a wall's edge: Size moves them with the height negated, and Scale
 * thickens them without moving them.
 */
namespace Vantor.Foundation;

/// <summary>Corners of the wall's edge, which can be made thicker too.</summary>
public sealed class SkinnedWallEdgeBones : SkinnedWallBones
{
    public override Vector2 Size
    {
        get => base.Size;
        set
        {
            base.Size = new Vector2(value.X, -value.Y);
            MoveCorners();
        }
    }

    public override Vector2 Scale
    {
        get => base.Scale;
        set
        {
            base.Scale = value;
            // The second number goes to the bones' z axis, and their y stays at 1.
            var scale = new Vector3(value.X, 1, value.Y);
            _topLeft.LocalScale = scale;
            _topRight.LocalScale = scale;
            _bottomLeft.LocalScale = scale;
            _bottomRight.LocalScale = scale;
        }
    }
}
