using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Something that a bound event can set off.</summary>
public abstract class Effect : IAsset
{
    public abstract void Trigger();
}

/// <summary>Sets off its effects in order.</summary>
public sealed class EffectTrigger : Component
{
    [Authored] internal List<Effect> _effects = [];

    public void Trigger()
    {
        foreach (var effect in _effects) effect.Trigger();
    }
}

/// <summary>Gives the player's weapon the rounds that the level grants for a kill.</summary>
public sealed class ModifyAmmoEffect : Effect
{
    public override void Trigger()
    {
        var amount = SingletonParameters.Level.bulletRegenPerKill;
        if (amount <= 0 || Scenes.FindByTag(Tags.Player)?.Get<GunSelection>()?.ActiveWeapon is not { } weapon) return;
        weapon.CurrentAmmo += amount;
        weapon.CurrentEnergy += amount;
    }
}

/// <summary>Lets the animation of a weapon switch drive the inventory.</summary>
public sealed class AnimationEventHelper : Component
{
    [Authored] internal GunSelection? _gunSelection;

    public void HideGun()
    {
        if (_gunSelection.IsAlive()) _gunSelection.HideWeapon();
    }

    public void ShowGun()
    {
        if (_gunSelection.IsAlive()) _gunSelection.ShowWeapon();
    }

    public void Ready()
    {
        if (_gunSelection.IsAlive()) _gunSelection.OnWeaponSwitchFinished();
    }
}
