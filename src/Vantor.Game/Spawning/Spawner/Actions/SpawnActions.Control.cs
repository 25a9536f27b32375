/*
 * Lets a script steer spawners, its own or others. The base asks its subclass for one through
 * Choose, hands it the command with the delay, and ends without waiting for the effect, so the
 * script's next action follows.
 */
namespace Vantor.Game.Spawner;

public static partial class SpawnActions
{
    /// <summary>Tells a spawner what to do after a delay, in the next frame at the earliest, and goes on at once.</summary>
    public abstract class SpawnerControlBase : ActionBase
    {
        [Authored] internal SpawnerControlType _controlType;
        [Authored] internal float _delay;

        /// <summary>Of a pause.</summary>
        [Authored] internal float _duration;

        public enum SpawnerControlType
        {
            Start = 0,
            Pause = 1,
            Resume = 2,
            Stop = 3,
        }

        protected abstract Spawner? Choose();

        protected override void Start(Spawner spawner)
        {
            // With no spawner to control the action still ends, or the script would wait here for
            // good.
            if (Choose().OrNone() is { } other) Control(other);
            // Comes after the command, because ending moves the script on to its next action.
            End();
        }

        private void Control(Spawner other)
        {
            switch (_controlType)
            {
                case SpawnerControlType.Start: other.StartSpawning(_delay); break;
                // Only a pause reads the duration.
                case SpawnerControlType.Pause: other.PauseSpawning(_delay, _duration); break;
                case SpawnerControlType.Resume: other.ResumeSpawning(_delay); break;
                case SpawnerControlType.Stop: other.StopSpawning(_delay); break;
                default: throw new ArgumentOutOfRangeException(nameof(_controlType), _controlType, null);
            }
        }
    }

    public sealed class SpawnerControlAction : SpawnerControlBase
    {
        [Authored] internal Spawner? _spawner;

        protected override Spawner? Choose() => _spawner;
    }

    /// <summary>Controls one of several spawners, at random.</summary>
    public sealed class SpawnerControlActionMulti : SpawnerControlBase
    {
        [Authored] internal List<Spawner> _spawners = [];

        /// <summary>
        /// Draws anew at each start, so the passes of a repeat may control different spawners. An
        /// empty list gives null, and nothing is controlled.
        /// </summary>
        protected override Spawner? Choose() => _spawners.Count > 0 ? _spawners.GetRandomElement() : null;
    }
}
