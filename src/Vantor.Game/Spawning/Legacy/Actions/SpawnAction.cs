using Vantor.Spawning;

namespace Vantor.Game.SpawnSystem;

/// <summary>Runs actions one after another: a spawner's script, or a repeat within it.</summary>
public interface ISpawnActionManager : ISpawnScript
{
    void StartNextAction();
}

/// <summary>An entry of a script. When it is done or stopped, its list goes on with the next.</summary>
public abstract class SpawnAction : ScriptedAction
{
    protected Spawner Spawner { get; private set; } = null!;
    protected ISpawnActionManager Manager { get; private set; } = null!;

    /// <summary>Once, before any action of the script starts.</summary>
    public virtual void Initialize() { }

    public void Start(Spawner spawner, ISpawnActionManager spawnActionManager)
    {
        (Spawner, Manager) = (spawner, spawnActionManager);
        Begin(spawner, spawnActionManager.StartNextAction);
        Start();
    }

    public virtual void Stop() => End();

    public void LogStatus(string text) => Log.Info(text);

    protected abstract void Start();
}
