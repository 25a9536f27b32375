namespace Vantor.Session;

/// <summary>The scene's run through several assessment levels.</summary>
public interface IAssessmentRun
{
    string GameMode { get; }

    /// <summary>Levels of this run that were played to their end.</summary>
    int PlayedAssessmentCounter { get; }

    /// <summary>Begins anew, with the first level.</summary>
    SceneLoad Restart();
}
