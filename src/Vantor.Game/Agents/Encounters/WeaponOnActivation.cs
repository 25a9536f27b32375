using Vantor.Weapons;

namespace Vantor.Agents;

/// <summary>
/// Puts a waiting agent's weapon away until the agent is let go. Walls hide nothing from the renderer, and a weapon has several
/// times the vertices of the one who holds it.
/// </summary>
[ExecutionOrder(10)] // when the condition has had its first look
public sealed class WeaponOnActivation : Component
{
    [Authored] internal AgentActivationCondition _condition = null!;
    [Authored] internal GunSelection _inventory = null!;

    protected override void OnUpdate()
    {
        Enabled = false;
        if (!_condition.Enabled) return;
        _inventory.HideWeapon();
        _condition.OnActivated.AddOnce(_inventory.ShowWeapon);
    }
}
