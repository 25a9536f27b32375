namespace Vantor.Frontend;

/// <summary>A component that loaders wait for before they begin.</summary>
public interface ILandingSceneDependency
{
    bool IsReady();

    /// <summary>Those of the loaded scenes. Popups sleep while another covers them, and count all the same.</summary>
    static ILandingSceneDependency[] FindAll() => [.. Scenes.FindAll<ILandingSceneDependency>(includeInactive: true)];
}
