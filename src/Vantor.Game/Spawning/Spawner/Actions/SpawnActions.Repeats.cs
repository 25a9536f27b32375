using System.Diagnostics.CodeAnalysis;

namespace Vantor.Game.Spawner;

public static partial class SpawnActions
{
    /// <summary>Runs a list of its own again and again, at most once a frame.</summary>
    public abstract class RepeatBase : ActionBase, ISpawnActionManager
    {
        [Authored] internal List<ISpawnAction> _spawnActions = [];

        private Spawner _spawner = null!;
        private ISpawnAction? _currentSpawnBehavior;
        private int _nextIndex;

        /// <summary>How many passes have begun since its start.</summary>
        protected int Passes { get; private set; }

        protected virtual bool ShouldRepeat => true;

        public override void Pause()
        {
            base.Pause();
            PauseSpawning();
        }

        public override void Resume()
        {
            base.Resume();
            ResumeSpawning();
        }

        /// <summary>Begins a pass.</summary>
        public void StartSpawning()
        {
            (_nextIndex, Passes) = (0, Passes + 1);
            MarkPass();
            StartNextBehaviour();
        }

        public void PauseSpawning() => _currentSpawnBehavior?.Pause();

        public void ResumeSpawning() => _currentSpawnBehavior?.Resume();

        public void StopSpawning() => End();

        public void StartNextBehaviour()
        {
            if (!IsRunning) return;
            if (TryGetNextBehaviour(out _currentSpawnBehavior)) _currentSpawnBehavior.Start(_spawner, this);
            else if (ShouldRepeat) NextPass(StartSpawning);
            else End();
        }

        public bool TryGetNextBehaviour([NotNullWhen(true)] out ISpawnAction? action) =>
            (action = _nextIndex < _spawnActions.Count ? _spawnActions[_nextIndex++] : null) is not null;

        protected override void Start(Spawner spawner)
        {
            (_spawner, Passes) = (spawner, 0);
            if (_spawnActions.Count == 0) End();
            else StartFirstPass();
        }

        protected virtual void StartFirstPass() => StartSpawning();

        protected override void OnEnded() => _currentSpawnBehavior?.Cancel();
    }

    /// <summary>So many passes in all, and at least one.</summary>
    public sealed class RepeatXTimes : RepeatBase
    {
        [Authored] internal int _repeatAmount;

        protected override bool ShouldRepeat => Passes < _repeatAmount;
    }

    /// <summary>Ends when its time is up, in the middle of whatever runs then. A pause stops its clock.</summary>
    public sealed class RepeatXSeconds : RepeatBase
    {
        [Authored] internal float _repeatSeconds;

        protected override void StartFirstPass()
        {
            EndAfter(_repeatSeconds);
            if (_repeatSeconds > 0) StartSpawning();
        }
    }

    public sealed class RepeatForever : RepeatBase;
}
