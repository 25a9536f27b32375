/*
 * Holds one touch control's place for either hand, its size and its flags. Positions are window
 * pixels, so they are mirrored across the window's width and converted by Move when the window
 * changes.
 */
namespace Vantor.Player;

/// <summary>Place and size of one control.</summary>
public sealed class ControllerCustomizeData
{
    public string Name = "";
    public KeyAction Action;
    public Vector3 Position; // for the right hand, in pixels
    public Vector3 LeftHandedPosition;
    public float Size;
    public float InnerSize;
    public float SizeDelta = 1;
    public bool CanLocked;
    public bool IsLocked;
    public bool CanInvisable;
    public bool IsInvisable;

    /// <summary>
    /// InnerSize and SizeDelta need only be finite; Size must also be above zero.
    /// </summary>
    internal bool IsSound =>
        IsFinite(Position) && IsFinite(LeftHandedPosition) && Size > 0 && float.IsFinite(Size) && float.IsFinite(InnerSize) && float.IsFinite(SizeDelta);

    public Vector2 GetPosition(bool isRightHanded)
    {
        var position = isRightHanded ? Position : LeftHandedPosition;
        return new Vector2(position.X, position.Y);
    }

    /// <summary>Places the control for one hand and mirrors it for the other.</summary>
    public void SetPosition(Vector2 position, bool isRightHanded)
    {
        var here = new Vector3(position, 0);
        // In a window 1000 wide, x 200 for one hand is 800 for the other.
        var mirrored = here with { X = Screen.Width - here.X };
        (Position, LeftHandedPosition) = isRightHanded ? (here, mirrored) : (mirrored, here);
    }

    internal bool IsSameControl(ControllerCustomizeData other) => Name == other.Name && Action == other.Action;

    internal void Move(Vector2 from, Vector2 to)
    {
        var position = new Vector2(Position.X, Position.Y);
        var corner = new Vector2(position.X < from.X / 2 ? 0 : 1, position.Y < from.Y / 2 ? 0 : 1);
        // Only the distance from the nearest corner is scaled. From width 1000 to 2000 with a
        // doubled scale, x 900 lies 100 from the right edge and lands at 1800.
        position = corner * to + (position - corner * from) * Canvas.ScaleFor(to) / Canvas.ScaleFor(from);
        position = Vector2.Clamp(position, Vector2.Zero, to);
        Position = new Vector3(position, 0);
        // Derived from the right hand's place, replacing whatever the left hand had.
        LeftHandedPosition = Position with { X = to.X - position.X };
    }

    /// <summary>
    /// One infinite or NaN part spoils the sum, so a single test covers all three.
    /// </summary>
    private static bool IsFinite(Vector3 vector) => float.IsFinite(vector.X + vector.Y + vector.Z);
}
