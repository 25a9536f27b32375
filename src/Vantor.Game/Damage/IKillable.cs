namespace Vantor.Game;

/// <summary>What can be removed at once, without a shot.</summary>
public interface IKillable
{
    void Kill();
}

/// <summary>Seconds an object has been alive since it was last spawned.</summary>
public interface ITimeAliveTracker
{
    float TimeAlive { get; }
}
