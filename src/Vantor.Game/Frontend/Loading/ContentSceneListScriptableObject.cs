/*
 * Looks up the downloadable package of a scene by name, ignoring case, in a list set up in
 * advance.
 */
namespace Vantor.Frontend;

/// <summary>Names the scenes that are downloadable content.</summary>
public sealed class ContentSceneListScriptableObject : IAsset
{
    [Authored] internal List<NamedAssetReference> _namedAssetReferenceList = [];

    public IReadOnlyList<NamedAssetReference> ReferenceList => _namedAssetReferenceList;

    public LevelPackage? Find(string name)
    {
        // The first match wins; a miss is logged as an error and gives null, which the caller must
        // expect.
        var found = _namedAssetReferenceList.Find(entry => entry.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (found is null) Log.Error($"ContentSceneListScriptableObject >> No downloadable scene is named \"{name}\".");
        return found?.Reference;
    }

    public sealed record NamedAssetReference(string Name, LevelPackage Reference);
}
