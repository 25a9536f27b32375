using Vantor.Player;

namespace Vantor.Game.Spawner;

public static partial class SpawnActions
{
    /// <summary>Shows a marker, and waits until the player has looked at it for a while without a break.</summary>
    public sealed class WaitHoover : ActionBase
    {
        [Authored] internal LookAtDetector _lookAtDetector = null!;
        [Authored] internal bool _useVariableTime;
        [Authored] internal float _hooverTime;
        [Authored] internal Vector2 _hooverTimeRange;

        private TimerX? _timer;
        private bool _hooverFinished;
        private float _timeToHoover;

        /// <summary>Hides the marker even if it never began.</summary>
        public override void Cancel()
        {
            if (IsRunning) End();
            else OnEnded();
        }

        protected override void Start(Spawner spawner)
        {
            _hooverFinished = false;
            _timeToHoover = _useVariableTime ? GameRandom.Range(_hooverTimeRange.X, _hooverTimeRange.Y) : _hooverTime;
            _lookAtDetector.Object.SetActive(true);
            _lookAtDetector.OnLookAtEnter.Add(OnLookAtEnter);
            _lookAtDetector.OnLookAtExit.Add(OnLookAtExit);
            // A marker that was shown all along may have the player's eye on it already.
            if (_lookAtDetector.LookedAt) OnLookAtEnter();
            EndWhen(() => _hooverFinished);
        }

        protected override void OnEnded()
        {
            _timer?.Cancel();
            if (!_lookAtDetector.IsAlive()) return;
            _lookAtDetector.OnLookAtEnter.Remove(OnLookAtEnter);
            _lookAtDetector.OnLookAtExit.Remove(OnLookAtExit);
            _lookAtDetector.Object.SetActive(false);
        }

        private void OnLookAtEnter() => _timer = TimerX.Register(_timeToHoover, () => _hooverFinished = true);

        private void OnLookAtExit() => _timer?.Cancel();
    }
}
