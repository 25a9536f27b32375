namespace Vantor.Frontend;

/// <summary>Clears the loaded scenes and opens the first one. What belongs to the whole run, such as the records, stays.</summary>
public sealed class GameRestart : Component
{
    public void Restart() => StartStep(RestartStep());

    private static IEnumerator<Wait> RestartStep()
    {
        Time.Scale = 1;
        foreach (var root in Scenes.Loaded.SelectMany(static scene => scene.Roots)) Clear(root);
        yield return Wait.EndOfFrame;
        Scenes.Load(0);
    }

    private static void Clear(SceneObject item)
    {
        if (!item.ActiveSelf) return;
        if (item.GetInChildren<GameRestart>() is null) item.Destroy();
        else
            foreach (var child in item.Transform) Clear(child.Object);
    }
}
