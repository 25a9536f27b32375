using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>Strikes for as long as it runs: at each hit moment of the animation, whatever stands in its trigger takes damage.</summary>
public sealed class SimpleMeleeBehaviour : AgentBehaviour
{
    private const string AttackParameter = "SimpleMeleeAttack";

    [Authored] internal TriggerObjectTracker _objectTracker = null!;
    [Authored] internal Transform? _damageSource; // none: itself
    [Authored] internal float _damage = 10;
    private readonly List<(IDamageable Receiver, Transform Part)> _struck = [];
    private bool running;

    private Animator? Animator => _owner.View.OrNone()?.Animator;

    public override bool IsFinished() => !running;

    public override void OnStart() => SetRunning(true);

    public override void OnUpdate()
    {
    }

    public override void OnStop() => SetRunning(false);

    // Not at creation alone: a pooled agent sleeps once before its first use.
    protected override void OnEnabled() => Bus.Listen<AnimationStateEventInfo>(EventNames.OnSimpleMeleeAttack, this, OnHitMoment);

    protected override void OnDisabled() => Bus.Unlisten<AnimationStateEventInfo>(EventNames.OnSimpleMeleeAttack, OnHitMoment);

    private void SetRunning(bool isRunning)
    {
        running = isRunning;
        Animator.OrNone()?.SetBool(AttackParameter, isRunning);
    }

    private void OnHitMoment(AnimationStateEventInfo moment)
    {
        if (moment.Animator != Animator) return;

        // Gathered first: what dies of the blow may leave the tracker's list.
        _struck.Clear();
        foreach (var collider in _objectTracker.Objects)
            if (collider.IsAlive() && collider.TryGet<IDamageable>(out var receiver) && !_struck.Exists(known => known.Receiver == receiver))
                _struck.Add((receiver, collider.Transform));

        foreach (var (receiver, part) in _struck)
        {
            var damage = new DamageInfo(_damage, part, _damageSource.OrNone() ?? Transform, Transform.Position, -Transform.Forward, null,
                DamageInfo.DamageEffectType.PIERCING);
            receiver.Damage(damage);
            Bus.Send(EventNames.ON_HIT, damage);
        }
    }
}
