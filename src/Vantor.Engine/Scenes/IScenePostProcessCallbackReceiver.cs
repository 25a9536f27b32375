namespace Vantor.Engine;

/// <summary>A component that changes its scene once that has been built, before anything in it is created.</summary>
public interface IScenePostProcessCallbackReceiver
{
    void OnPostProcessScene();
}
