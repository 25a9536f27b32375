/*
 * While enabled, listens on the bus for misses and kills its object if the player's current target
 * belongs to it. The detector is looked up once, on creation; without one, misses have no effect.
 */
using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Game;

/// <summary>Kills its object when the player misses while going for it.</summary>
public sealed class AutoKillOnMiss : Component
{
    private IKillable? _killable;
    private ActiveTargetDetector? _detector;

    protected override void OnCreated()
    {
        _detector = Scenes.Find<ActiveTargetDetector>();
        _killable = Get<IKillable>();
        if (!_killable.IsAlive()) Enabled = false;
    }

    protected override void OnEnabled() => Bus.Listen<MissInfo>(EventNames.ON_MISS, this, OnMiss);

    protected override void OnDisabled() => Bus.Unlisten<MissInfo>(EventNames.ON_MISS, OnMiss);

    private void OnMiss(MissInfo miss)
    {
        if (!miss.Source.IsPlayer() || !_detector.IsAlive()) return;
        // Every enabled instance hears each miss, so comparing objects picks out the one aimed
        // for.
        if (_detector.CurrentTarget?.Owner is { } owner && owner.IsAlive() && owner.Object == Object && _killable.IsAlive())
            _killable.Kill();
    }
}
