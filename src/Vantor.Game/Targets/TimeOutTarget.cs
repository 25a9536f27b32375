namespace Vantor.Targets;

/// <summary>Where a target learns how many seconds are worth points.</summary>
public interface IScoreBaseTime
{
    float ScoreBaseTime { get; }
}

/// <summary>Goes by itself when its time is up; its colour runs along a gradient until then, and speed is worth points.</summary>
[ExecutionOrder(-5)] // a shot finds the time of its own frame
public sealed class TimeOutTarget : Target
{
    [Authored] internal AudioClip? _timeOutSound;
    [Authored] internal ParticleEffect? _timeoutParticle;
    [Authored] internal Gradient _timeGradient = null!; // by the share of time left
    private IScoreBaseTime? _gameController;
    private float _timeOutTime = 1000;
    private float _timer;

    public float TimeoutTime => _timeOutTime;

    /// <summary>Seconds left.</summary>
    public float CurrentTime => _timer;

    private Color TimeColor => _timeGradient.Evaluate(_timeOutTime > 0 ? _timer / _timeOutTime : 0);

    public void Init(float size, float timeout)
    {
        _timeOutTime = _timer = timeout;
        Resize(size);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _gameController = Scenes.Find<IScoreBaseTime>();
        ShowTime();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowTime();
        _timer -= Time.Delta;
        if (_timer > 0) return;

        PlaySound(_timeOutSound, volume: 1, spatialBlend: 0.25f, AnimationsGroup);
        if (SettingsUtils.ShowMiss) PlayParticles(_timeoutParticle, TimeColor, outlivesTarget: true);
        _timer = 0;
        OnTargetDeath(playFX: false);
    }

    public override void OnTargetDeath(bool playFX)
    {
        _score = _timer <= 0
            ? 0
            : (int)MathF.Round(Utils.CalculateScoreFromKillTime(_timeOutTime - _timer, _gameController?.ScoreBaseTime ?? _timeOutTime));
        if (!_doNotUpdateColor) _color = TimeColor;
        base.OnTargetDeath(playFX);
    }

    private void ShowTime()
    {
        if (_renderer.IsAlive()) _renderer.OwnMaterial().Color = TimeColor;
    }
}
