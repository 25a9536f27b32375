using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Flies toward a goal and is worth more the earlier it is shot; if it gets there, it costs points.</summary>
public sealed class GoalTarget : Target, IDamageEvents
{
    [Authored] internal MoveHelixicalWave? _HelixicalMove;
    [Authored] internal int _maxScoreValue = 2000;
    [Authored] internal float _minScoreModifier = 0.5f; // the share left for a shot at the goal
    [Authored] internal bool _RescaleScoreModifierToRange = true;
    [Authored] internal float _decimalAccuracy = 0.001f;
    [Authored] internal float _shrinkTime = 0.1f;
    [Authored] internal float _shrinkTarget = 0.25f;

    // The second presentation: effects that are objects of their own, and a bar that fills on the way to the goal.
    [Authored] internal bool _useVersionTWO;
    [Authored] internal SceneObject? _mainEffect; // shown while it flies
    [Authored] internal SceneObject? _hitEffect, _missEffect; // copied where it is shot, and where it meets the net
    [Authored] internal AudioClip? _missWallSound;
    [Authored] internal ProgressBar? _distanceProgress;

    private Collider? _shape;
    private Vector3 _initPosition, _targetDestination;
    private bool _shrink;
    private bool _isDecided; // shot, or in the net

    public Signal<GoalTarget> OnTargetIsHit { get; } = new();
    public Signal<GoalTarget> OnTargetReached { get; } = new();
    [field: Authored] public Signal<DamageInfo> Death { get; } = new();

    Signal<DamageInfo>? IDamageEvents.OnDamageReceived => null;

    public int MaxScoreValue => _maxScoreValue;
    public float InitialDistanceToTarget => Vector3.Distance(_initPosition, _targetDestination);
    public float RemainingDistanceToTarget => Vector3.Distance(Motion.PathPosition, _targetDestination);
    public float TraveledDistanceToTarget => InitialDistanceToTarget - RemainingDistanceToTarget;

    /// <summary>1 at the start, 0 at the goal.</summary>
    public float RemainingDistanceToTargetNormalized
    {
        get
        {
            var whole = InitialDistanceToTarget;
            return whole > 0 ? MathF.Round(RemainingDistanceToTarget / whole / _decimalAccuracy) * _decimalAccuracy : 0;
        }
    }

    protected override float DeathSpatialBlend => 0.25f;

    private MoveHelixicalWave Motion => _HelixicalMove.IsAlive()
        ? _HelixicalMove
        : _HelixicalMove = Get<MoveHelixicalWave>() ?? Object.Add<MoveHelixicalWave>();

    protected override void OnEnabled() => _initPosition = Transform.Position;

    public void Init(Vector3 targetPoint, float minHeight, float maxHeight)
    {
        Motion.Initialize(minHeight + HalfHeight, maxHeight);
        Launch(targetPoint);
    }

    public void Init(Vector3 targetPoint, int score, WaveFunction wave, float angle, float minHeight, float maxHeight)
    {
        _maxScoreValue = score;
        Motion.Initialize(wave, angle, minHeight + HalfHeight, maxHeight);
        Launch(targetPoint);
    }

    public void SetupTarget(Vector3 targetPoint)
    {
        // A wave that swings up and down needs room below it.
        var (wave, lowest) = (Motion.WaveFunction, Motion.MinHeight);
        var swingsVertically = wave.MovementType is WaveMovementType.SineWave or WaveMovementType.OffSetWave or WaveMovementType.Helix;
        if (swingsVertically && Transform.Position.Y - lowest <= wave.Amplitude)
            Motion.PathPosition = Transform.Position = Transform.Position with { Y = lowest + wave.Amplitude };
        _targetDestination = targetPoint;
        Transform.LookAt(targetPoint);
    }

    /// <summary>Two balls in flight that overlap slide off each other. Both keep their speed, direction and swing.</summary>
    public void KeepOutOf(GoalTarget other)
    {
        if (!IsFlying || !other.IsFlying) return;
        var apart = Transform.Position - other.Transform.Position;
        var overlap = HalfHeight + other.HalfHeight - apart.Length();
        if (overlap <= 0) return;
        var push = Maths.Normalize(apart) * (overlap / 2);
        Motion.Shift(push);
        other.Motion.Shift(-push);
    }

    public override void Damage(DamageInfo damage)
    {
        // Later pellets of the same shot must not save the goal again.
        if (_isDecided) return;
        _isDecided = true;
        var share = RemainingDistanceToTargetNormalized;
        share = _RescaleScoreModifierToRange
            ? Utils.ScaleValueToRange(share, 0, 1, _minScoreModifier, 1)
            : Math.Clamp(share, _minScoreModifier, 1);
        _score = (int)MathF.Round(share * _maxScoreValue);
        OnTargetIsHit.Raise(this);
        base.Damage(damage);
        Death.Raise(damage);
        Object.Destroy();
    }

    public void ReachedGoal()
    {
        if (_isDecided) return;
        _isDecided = true;
        _score = -_maxScoreValue;
        _shrink = true;
        Motion.Toggle(false);
        OnTargetReached.Raise(this);
        if (_useVersionTWO)
        {
            ReplaceMainEffect(_missEffect);
            PlaySound(_missWallSound, volume: 1, spatialBlend: 1, AnimationsGroup);
        }
        PlaySound(_missSound, volume: 1, spatialBlend: 0, AnimationsGroup);
        var shot = new ShotInfo(Vector3.UnitY);
        Death.Raise(new DamageInfo(0, Transform, Transform, Vector3.Zero, Vector3.UnitY, shot, DamageInfo.DamageEffectType.ENVIRONMENT)
        {
            IsLethal = true,
        });
        if (TryGet<Collider>(out var collider)) collider.Enabled = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // A little ahead, so that the bar is full while there is still a moment left.
        if (_useVersionTWO && _distanceProgress.IsAlive()) _distanceProgress.CurrentValue = 1.125f - RemainingDistanceToTargetNormalized;
        if (_shrink) Shrink();
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnContact(Contact contact) => Touch(contact.Collider);

    protected override void PlayDeathEffect()
    {
        if (_useVersionTWO) ReplaceMainEffect(_hitEffect);
        else base.PlayDeathEffect();
    }

    private bool IsFlying => IsActiveAndEnabled && !_isDecided;

    private float HalfHeight => _shape.IsAlive() || TryGet(out _shape) ? _shape.Bounds.Size.Y / 2 : 0;

    /// <summary>The way is measured from where it stands now, wherever it was made.</summary>
    private void Launch(Vector3 targetPoint)
    {
        SetupTarget(targetPoint);
        _initPosition = Motion.PathPosition = Transform.Position;
        if (_useVersionTWO && _mainEffect.IsAlive()) _mainEffect.SetActive(true);
    }

    private void Touch(Collider other)
    {
        if (other.Object.Tag == Tags.GoalNet) ReachedGoal();
    }

    private void ReplaceMainEffect(SceneObject? template)
    {
        if (_mainEffect.IsAlive()) _mainEffect.SetActive(false);
        if (template.IsAlive()) template.Copy(Transform.Position, Transform.Rotation).SetActive(true);
    }

    private void Shrink()
    {
        var share = Maths.Clamp01((Transform.LocalScale.Length() - _shrinkTarget) / _shrinkTime * Time.Delta);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, Vector3.Zero, share);
        var color = Color;
        if (_renderer.IsAlive()) _renderer.SetColor("_Color", color.WithAlpha(Maths.Lerp(color.A, 0.3333f, share)));
        if (!_useVersionTWO && Transform.LocalScale.X > _shrinkTarget) return;
        _shrink = false;
        if (SettingsUtils.ShowMiss && !_disableMissParticles && _missParticle.IsAlive())
        {
            var puff = _missParticle.Copy(_missParticle.Transform.Position, Quaternion.Identity);
            puff.Transform.LocalScale = new Vector3(0.5f);
            PlayParticles(puff, color, outlivesTarget: true);
        }
        Object.Destroy();
    }
}
