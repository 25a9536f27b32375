using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Agents;

/// <summary>A rigged person with a weapon: its arms aim where it looks, and its animator hears of shots, reloads and switches.</summary>
public class HumanoidBipedalView : BipedalView
{
    /// <summary>Rounds a minute at which the shot's animation runs at its own pace.</summary>
    private const float AnimatedRateOfFire = 600;

    [Authored] internal GunOwner _owner = null!;
    [Authored] internal ArmAiming _aimIk = null!;
    [Authored] internal Transform _aimOrigin = null!;

    private SingletonParameters.WeaponInfo Weapon => _owner.Inventory.ActiveWeapon!.Parameters;

    public override float LookAt(Vector3 position, float speed)
    {
        var facing = base.LookAt(position, speed);
        _aimOrigin.LookAt(position);
        _aimIk.Target = position;
        return facing;
    }

    public virtual void AddWeaponSubscribers(GunFunctionality weapon)
    {
        weapon.OnFire.Add(OnFired);
        weapon.OnReloadStart.Add(OnReloadStart);
        weapon.OnReloadFinished.Add(OnReloadEnd);
    }

    public virtual void RemoveWeaponSubscribers(GunFunctionality? weapon)
    {
        if (!weapon.IsAlive()) return;
        weapon.OnFire.Remove(OnFired);
        weapon.OnReloadStart.Remove(OnReloadStart);
        weapon.OnReloadFinished.Remove(OnReloadEnd);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _owner.Inventory.OnStartWeaponSwitch.Add(OnStartWeaponSwitch);
        _owner.Inventory.OnFinishWeaponSwitch.Add(OnFinishWeaponSwitch);
        _aimIk.Target = _aimOrigin.Position + Transform.Forward * 10; // until it has something to look at
        if (_owner.Inventory.ActiveWeapon is { } weapon) OnFinishWeaponSwitch(null, weapon);
    }

    private void OnFired(ShotInfo shot)
    {
        Rig.SetFloat("RateOfFire", Weapon.rateOfFire == 0 ? 0 : AnimatedRateOfFire / Weapon.rateOfFire);
        Rig.SetTrigger("Fire");
    }

    private void OnReloadStart()
    {
        Rig.ResetTrigger("ReloadDone"); // left over from a switch, it would end this reload's animation at once
        Rig.SetTrigger("Reload");
        StartStep(ShowReload(Weapon.reloadTime));
    }

    private IEnumerator<Wait> ShowReload(float seconds)
    {
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            Rig.SetFloat("ReloadTime", time / seconds);
            yield return Wait.Frame;
        }
    }

    private void OnReloadEnd() => Rig.SetTrigger("ReloadDone");

    private void OnStartWeaponSwitch(GunFunctionality former, GunFunctionality weapon)
    {
        OnReloadEnd();
        RemoveWeaponSubscribers(former);
        Rig.SetBool("LockTransitions", true);
        Rig.SetTrigger("Switch");
        Rig.SetInteger("GunCode", weapon.Parameters.modelID);
        _aimIk.Enabled = false;
    }

    private void OnFinishWeaponSwitch(GunFunctionality? former, GunFunctionality weapon)
    {
        AddWeaponSubscribers(weapon);
        Rig.SetBool("LockTransitions", false);
        _aimIk.Grip(weapon);
        _aimIk.Held = weapon.Transform;
        _aimIk.Enabled = true;
    }
}

/// <summary>For the states of an animator in which the arms lower their weapon.</summary>
public sealed class LoweredWeaponState : StateBehaviour
{
    protected override void OnEnter(Animator animator, in StateInfo state) => Raise(animator, false);

    protected override void OnExit(Animator animator, in StateInfo state) => Raise(animator, true);

    private static void Raise(Animator animator, bool isRaised)
    {
        if (animator.GetInChildren<ArmAiming>() is { } arms) arms.IsRaised = isRaised;
    }
}

/// <summary>The state of an animator in which weapons are exchanged; the switch ends with it.</summary>
public sealed class WeaponSwitchState : StateBehaviour
{
    protected override void OnExit(Animator animator, in StateInfo state) => animator.GetInParents<GunSelection>()?.OnWeaponSwitchFinished();
}
