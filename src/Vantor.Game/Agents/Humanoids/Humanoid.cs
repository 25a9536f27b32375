using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>The walking person among the agents that leave their health to a <see cref="Damageable"/>. It vanishes when it dies.</summary>
public sealed class Humanoid : NewAgent<AgentView, CharacterControllerMotor>
{
    [Authored] internal bool _headshotEnabled;

    /// <summary>Makes the head of a <see cref="NewHumanoidView"/> a weak spot, from the next <see cref="Init"/> on.</summary>
    public bool HeadshotEnabled { get => _headshotEnabled; set => _headshotEnabled = value; }

    public override void Init(SingletonParameters.TargetInfo info)
    {
        base.Init(info);
        SpecializedMotor.SetUp(info);
        if (View is NewHumanoidView view && view.HeadTransform.Object.TryGet<DamageableComponent>(out var head)) head.IsWeak = _headshotEnabled;
    }

    public override void OnDeath(DamageInfo damage)
    {
        base.OnDeath(damage);
        Object.SetActive(false);
    }
}
