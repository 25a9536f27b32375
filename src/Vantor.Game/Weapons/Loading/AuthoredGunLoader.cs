using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Fills the inventory beside it with the weapons its author chose, whatever the request says: for opponents.</summary>
public sealed class AuthoredGunLoader : Component
{
    [Authored] internal SingletonParameters.WeaponInfo[] _weapons = [];

    protected override void OnCreated()
    {
        var (owner, factory) = (this.Require<GunOwner>(), new WeaponFactory());
        foreach (var info in _weapons)
        {
            var weapon = factory.CreateWeapon(info) ?? throw new InvalidOperationException($"{this}: there is no weapon model {info.modelID}.");
            weapon.DisableReloadUI = true; // the HUD is the player's
            owner.AddGun(weapon);
        }
    }
}
