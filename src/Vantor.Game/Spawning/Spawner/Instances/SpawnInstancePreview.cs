using Vantor.Spawning;

namespace Vantor.Game.Spawner;

public sealed class SpawnInstancePreview : SpawnPreviewBase
{
    public ISpawnInstance? SpawnInstance => GetInParents<SpawnInstanceData>().OrNone()?.GetSpawnInstance();

    protected override ISpawnDescription? DescriptionOn(SceneObject item) => item.Get<SpawnInstanceData>().OrNone()?.GetSpawnInstance();
}

/// <summary>Destroys its object as soon as the game runs it.</summary>
public class EditModeOnly : Component
{
    protected override void OnCreated() => Object.Destroy();
}
