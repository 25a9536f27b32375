namespace Vantor.Core.Editor.Gizmos;

/// <summary>Something that a component keeps and has drawn in its gizmo hook.</summary>
public interface IDrawGizmo
{
    void DrawGizmo();
}

/// <summary>The person's outline, for holders of any <see cref="IDrawGizmo"/>.</summary>
public sealed class CharacterGizmo(Transform parent, float height = EditorCharacterGizmo.UsualHeight)
    : EditorCharacterGizmo(parent, height), IDrawGizmo;
