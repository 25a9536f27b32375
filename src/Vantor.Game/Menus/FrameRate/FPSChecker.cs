using Vantor.Session;

namespace Vantor.Menus;

/// <summary>Samples the frame rate during play, window after window, and tells once when the average of one is too low.</summary>
public sealed class FPSChecker : Component
{
    [Authored] internal float _minFps = 15;
    [Authored] internal int _numberofChecks = 10;
    [Authored] internal float _timeBetweenChecks = 1;

    /// <summary>Waits for the session to start; else for fixed times, before the first window and before each later one.</summary>
    [Authored] internal bool _useGameStart = true;

    [Authored] internal float _InitWaitTime = 10, _waitTime = 30;
    private readonly Timer _timer = new();
    private GameController? _gameController;
    private float _totalFPS;
    private int _counter;
    private bool _initCycle = true, _isWaiting = true, _isDetected;

    [field: Authored] public Signal OnLowFPS { get; } = new();

    /// <summary>Of the samples in the present window.</summary>
    public float AvgFps => _counter > 0 ? _totalFPS / _counter : 0;

    private bool IsWaitOver => _useGameStart
        ? _gameController.OrNone() is { Status: GameController.GameStatus.STARTED }
        : _timer.CurrentTime >= (_initCycle ? _InitWaitTime : _waitTime);

    protected override void OnStarted()
    {
        _gameController = Scenes.Find<GameController>();
        _timer.Start(reset: true);
    }

    protected override void OnUpdate()
    {
        if (_isDetected || SettingsUtils.DisableFPSChecker == 0) return;
        _timer.Tick(Time.Delta);
        if (_isWaiting)
        {
            if (!IsWaitOver) return;
            _isWaiting = _initCycle = false;
        }
        else if (_counter < _numberofChecks)
        {
            if (_timer.CurrentTime < _timeBetweenChecks || Time.UnscaledDelta <= 0) return;
            _totalFPS += MathF.Truncate(1 / Time.UnscaledDelta);
            _counter++;
        }
        else JudgeWindow();
        _timer.Reset();
    }

    private void JudgeWindow()
    {
        _isDetected = AvgFps <= _minFps;
        if (_isDetected) OnLowFPS.Raise();
        (_isWaiting, _totalFPS, _counter) = (!_useGameStart, 0, 0);
    }
}
