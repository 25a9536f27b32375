namespace Vantor.Session;

/// <summary>
/// One figure of a session that looks after itself: it listens to what happens, keeps its value and shows it on the HUD.
/// Disposing it twice is harmless.
/// </summary>
public interface IStatsProvider : IDisposable
{
    /// <summary>The value may have changed.</summary>
    event Action? OnUpdate;

    /// <summary>The value as the session's statistics carry it.</summary>
    string GetValueString();

    /// <summary>The key of the value in the session's statistics and on the HUD.</summary>
    string Name { get; }

    /// <summary>Starts listening; with the flag a score provider also owns the HUD's score.</summary>
    void Initialize(bool addToStatsUI);
}
