using Vantor.Game.Spawner;

namespace Vantor.Spawning;

/// <summary>Shows at a location what would appear there.</summary>
public abstract class SpawnPreviewBase : Component
{
    public SpawnLocation? SpawnLocation => Get<SpawnLocation>();

    /// <summary>Replaces all children by a copy of the nearest preview object. The copy goes as soon as the game runs it.</summary>
    public void UpdatePreview(bool show)
    {
        while (Transform.ChildCount > 0)
        {
            var child = Transform[0].Object;
            child.SetActive(false);
            child.Transform.SetParent((Transform?)null);
            child.Destroy();
        }
        for (var item = Object; item.IsAlive(); item = item.Parent)
        {
            if (DescriptionOn(item)?.PreviewSceneObject is not { } preview) continue;
            var copy = preview.Copy(Transform.Position, Transform.Rotation, Object);
            copy.Tag = nameof(GameLayers.EditorOnly);
            copy.SetLayerInChildren(GameLayers.EditorOnly);
            copy.Add<EditModeOnly>();
            copy.SetActive(show);
            return;
        }
    }

    protected abstract ISpawnDescription? DescriptionOn(SceneObject item);

    protected override void OnDrawGizmos() => new CharacterGizmo(Transform).DrawGizmo();
}
