namespace Vantor.Foundation;

internal static class SceneInstances
{
    /// <summary>The one component of its kind in the loaded scenes, which is remembered for as long as it lives.</summary>
    public static T? OrFound<T>(this PerRun<T?> known) where T : Component
    {
        if (!known.Value.IsAlive())
            known.Value = Scenes.Find<T>();
        return known.Value;
    }
}
