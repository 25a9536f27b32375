using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Lets the player hear of being hit, once a frame at the most.</summary>
public sealed class HurtSound : Component
{
    [Authored] internal AudioSource _source = null!;

    private long _lastFrame = -1;

    protected override void OnCreated() => Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);

    private void OnHit(DamageInfo damage)
    {
        if (!damage.Target.IsAlive() || damage.Target.Object.Tag != Tags.Player || _lastFrame == Time.Frame) return;
        _lastFrame = Time.Frame;
        _source.Play();
    }
}
