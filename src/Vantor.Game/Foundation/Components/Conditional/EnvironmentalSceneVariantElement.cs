/*
 * Ties a named on/off state to the scene objects that show it; setting Enabled stores the state
 * and passes it on to them.
 */
namespace Vantor.Foundation;

/// <summary>The objects that make up one optional part.</summary>
public sealed class EnvironmentalSceneVariantElement
{
    internal EnvironmentalSceneVariant _environmentalScene;
    internal SceneObject[] _sceneObjects = [];

    public string Name => _environmentalScene.Name;
    public SceneObject[] SceneObjects => _sceneObjects;

    public bool Enabled
    {
        get => _environmentalScene.Enabled;
        set
        {
            // Stored first, because UpdateVariant reads Enabled back.
            _environmentalScene.Enabled = value;
            UpdateVariant();
        }
    }

    /// <summary>
    /// Returns a copy of the struct, so changing the result leaves this element as it was.
    /// </summary>
    public EnvironmentalSceneVariant GetEnvironmentalSceneVariant() => _environmentalScene;

    internal void UpdateVariant()
    {
        foreach (var item in _sceneObjects)
            item.SetActive(Enabled);
    }
}
