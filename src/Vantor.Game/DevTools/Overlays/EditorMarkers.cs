namespace Vantor.DevTools;

/// <summary>Its object is switched off when play begins.</summary>
public sealed class DisableOnPlay : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}

/// <summary>Its object is left out of the built scene, and the log says so.</summary>
public sealed class ForceEditorOnly : Component, IScenePostProcessCallbackReceiver
{
    void IScenePostProcessCallbackReceiver.OnPostProcessScene() => OnPostProcessScene();

    protected override void OnPostProcessScene()
    {
        Log.Info("Destroying " + Object.Name);
        // Switched off, nothing on it is created before it goes.
        Object.SetActive(false);
        Object.Destroy();
    }
}

/// <summary>Its object is left out of the built scene, and goes as well when it is made later.</summary>
public sealed class InspectorEditorOnly : Component, IScenePostProcessCallbackReceiver
{
    void IScenePostProcessCallbackReceiver.OnPostProcessScene() => OnPostProcessScene();

    protected override void OnPostProcessScene()
    {
        Object.SetActive(false);
        Object.Destroy();
    }

    protected override void OnCreated() => Object.Destroy();
}

/// <summary>Removes itself; its object stays.</summary>
public sealed class HideAlwaysInScene : Component, IEditorOnly
{
    protected override void OnCreated() => Destroy();
}

/// <summary>Marks a gradient whose colours may be brighter than white.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GradientHDRAttribute : Attribute;

/// <summary>Marks a field that a tool need not show.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HideableInInspectorAttribute : Attribute;
