namespace Vantor.Foundation;

/// <summary>Shows where a person would stand whose head is at a transform: a line down to a ring round the feet.</summary>
public class EditorCharacterGizmo(Transform parent, float height = EditorCharacterGizmo.UsualHeight)
{
    public const float UsualHeight = 1.8f;

    [Authored] private float _characterHeight = height;
    [Authored] private Transform _parent = parent;

    public float Height { get => _characterHeight; set => _characterHeight = value; }
    public Transform Parent { get => _parent; set => _parent = value; }
    public Vector3 Position => _parent.Position;
    public Vector3 HeadPosition => Position;
    public Vector3 FootPosition => Position - Vector3.UnitY * _characterHeight;
    public Vector3 HipPosition => (FootPosition + Position) / 2;

    public void DrawGizmo()
    {
        ExtendedGizmos.DrawCircle(FootPosition, 0.5f, 8, Vector3.UnitY);
        Gizmos.DrawLine(Position, FootPosition);
    }
}
