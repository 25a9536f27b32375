namespace Vantor.Frontend;

/// <summary>Takes out of a scene what is only needed while levels are no downloadable content.</summary>
public sealed class ContentBundleFeatureToggle : Component
{
    [Authored] internal SceneObject[] _noneContentBundleObjects = [];

    protected override void OnPostProcessScene()
    {
        foreach (var item in _noneContentBundleObjects) Utils.SaveDestroy(item);
    }
}

/// <summary>Takes parts of a menu out of a scene: either components or whole objects.</summary>
public sealed class MenuControllerFeatureToggle : Component
{
    [Authored] internal bool _destroyIfToggleEnabled;
    [Authored] internal bool _destroyComponents;
    [Authored] internal Component[] _componentsToBeDestroyed = [];
    [Authored] internal SceneObject[] _sceneObjectsToBeDestroyed = [];

    public void Remove()
    {
        if (!_destroyIfToggleEnabled) return;
        if (_destroyComponents)
            foreach (var component in _componentsToBeDestroyed) Utils.SaveDestroy(component);
        else
            foreach (var item in _sceneObjectsToBeDestroyed) Utils.SaveDestroy(item);
    }

    protected override void OnPostProcessScene() => Remove();
}
