namespace Vantor.Game.Spawner;

/// <summary>Shows a person who stands on a transform: a ring round the feet and a line up to the head.</summary>
public class CharacterGizmo(Transform parent, float height = EditorCharacterGizmo.UsualHeight)
{
    public float Height { get; set; } = height;
    public Transform Parent { get; set; } = parent;
    public Vector3 Position => Parent.Position;
    public Vector3 FootPosition => Position;
    public Vector3 HeadPosition => Position + Vector3.UnitY * Height;
    public Vector3 HipPosition => (Position + HeadPosition) / 2;

    public void DrawGizmo()
    {
        ExtendedGizmos.DrawCircle(Position, 0.5f, 8, Vector3.UnitY);
        Gizmos.DrawLine(HeadPosition, Position);
    }
}
