using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>
/// The person that strafes, runs, jumps and crouches before the player, and is worth the more the sooner it is killed. For each
/// life: <see cref="Init"/>, if it is to circle <see cref="InitRadiusParameters"/>, then <see cref="Reset"/>.
/// </summary>
public class TrackingHumanoid : Agent
{
    private const string BodyName = "StandingBody";

    [Authored] internal HumanoidSizeParameters _humanoidSize = new();
    [Authored] internal Transform? _body; // what tilts; none: the child of that name, if there is one
    [Authored] internal float _tiltAngle = 7.5f;

    /// <summary>The body is to be tilted anew after this frame.</summary>
    protected bool _needsUpdate = true;
    protected CharacterControllerMotor? _characterControllerMotor;
    private ParticlePool _particlePool = null!;

    /// <summary>Damage has killed it; its score and kill time are final.</summary>
    [field: Authored] public Signal OnHumanoidDeath { get; } = new();

    public AgentMotionDetector TargetMotionDetector { get; private set; } = null!;
    public Blackboard BlackBoard => field.OrNone() ?? (field = this.Require<Blackboard>());

    /// <summary>Seconds of this life, without pauses.</summary>
    public Timer KillTimer { get; } = new();

    public HumanoidSizeParameters HumanoidSize
    {
        get => _humanoidSize;
        set
        {
            _humanoidSize = value;
            View.OrNone()?.Init();
        }
    }

    public override bool Paused
    {
        set
        {
            base.Paused = value;
            KillTimer.Active = !value;
        }
    }

    public override void Init(SingletonParameters.TargetInfo info)
    {
        base.Init(info);
        BlackBoard.SetStrafing(info);
        _characterControllerMotor.OrNone()?.SetUp(info);
    }

    /// <summary>Lets it strafe round a centre, at about the distance at which it appears, within the given ones.</summary>
    public void InitRadiusParameters(SingletonParameters.TargetInfo info, Vector3 spawnPosition, Transform radiusCenter, float minDist, float maxDist) =>
        BlackBoard.SetRadius(info, spawnPosition, radiusCenter, minDist, maxDist);

    public void SetBlackboardValue<T>(string tag, T value) => BlackBoard.Set(tag, value);

    public override void Reset()
    {
        _characterControllerMotor.OrNone()?.ResetValues();
        base.Reset();
        ScoreMultiplier = 1;
        RestartKillTimer();
    }

    public override void Damage(DamageInfo damage)
    {
        ApplyHeadshot(damage);
        TakeDamage(damage);
    }

    /// <summary>Takes a hit as it is; a lethal one scores the kill time by the present multiplier.</summary>
    protected void TakeDamage(DamageInfo damage)
    {
        if (IsInvincible || !IsAlive) return;

        LoseHealth(damage);
        OnDamageReceived.Raise(damage);
        if (IsAlive) return;

        KillTimer.Pause();
        if (_gameController.IsAlive())
            Score = (int)MathF.Round(ScoreMultiplier * MathF.Round(Utils.CalculateScoreFromKillTime(KillTimer.CurrentTime, _gameController.ScoreBaseTime)));
        OnHumanoidDeath.Raise();
        if (SettingsUtils.ShowHit && !DisableHitParticles) _particlePool.Play(damage.HitPosition, HitParticleColor);
        OnDeath(damage.HitType);
        Death.Raise(damage);
    }

    public override void OnDeath(DamageInfo.DamageHitType hitType)
    {
        base.OnDeath(hitType);
        Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _particlePool = new ParticlePool(_hitParticles);
        _characterControllerMotor = Motor as CharacterControllerMotor;
        TargetMotionDetector = this.Require<AgentMotionDetector>();
        if (!_body.IsAlive()) _body = Transform.Find(BodyName);
    }

    protected override void OnStarted() => RestartKillTimer();

    protected override void OnUpdate()
    {
        KillTimer.Tick(Time.Delta);
        if (TargetMotionDetector.VelocityChanged) _needsUpdate = true;
    }

    protected override void OnLateUpdate()
    {
        if (!_needsUpdate) return;
        _needsUpdate = false;
        if (!_body.IsAlive()) return;
        var tilt = TargetMotionDetector.InMotion ? TargetMotionDetector.CurrentDirection * _tiltAngle : Vector3.Zero;
        _body.LocalRotation = Rotation.Euler(tilt.Z, 0, -tilt.X);
    }

    protected override void OnDestroyed() => _particlePool.Release();

    private void RestartKillTimer()
    {
        KillTimer.Reset();
        KillTimer.Active = !Paused;
    }
}
