using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Frontend;

namespace Vantor.Content.Levels;

/// <summary>The levels of all modes are downloadable content that comes with the program: nothing of them is left to fetch.</summary>
internal static class DownloadableLevels
{
    public static readonly Asset<ContentSceneListScriptableObject> List = new(() => new()
    {
        _namedAssetReferenceList =
        [
            .. TrainingModes.Definitions.Select(static mode => mode.Level.Name).Distinct()
                .Select(static scene => new ContentSceneListScriptableObject.NamedAssetReference(scene, new LevelPackage(scene))),
        ],
    });

    public static void Add()
    {
        foreach (var level in List.Value.ReferenceList) LevelCatalogue.Current.Add(level.Reference);
    }
}
