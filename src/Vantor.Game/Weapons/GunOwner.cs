namespace Vantor.Weapons;

/// <summary>Somebody who shoots: gives all the weapons in the inventory the aim, the layers and the sound of their owner.</summary>
public sealed class GunOwner : Component
{
    [Authored] internal Transform _aimOrigin = null!; // the camera, for the player
    [Authored] internal GunSelection? _inventory; // none: the one beside it
    [Authored] internal int _hitMask, _missMask, _normalMask;
    [Authored] internal bool _useSpatialAudio = true;
    [Authored] internal int _weaponRenderLayer;
    [Authored] internal bool _ignoreFirstShot;

    public GunSelection Inventory => _inventory!;

    public Transform AimOrigin
    {
        get => _aimOrigin;
        set
        {
            _aimOrigin = value;
            foreach (var weapon in Inventory.Weapons) weapon.AimOrigin = value;
        }
    }

    protected override void OnCreated()
    {
        if (!_inventory.IsAlive()) _inventory = Get<GunSelection>();
        if (!_inventory.IsAlive()) throw new InvalidOperationException($"No inventory found for this GunOwner ({Object.Name})!");
        _inventory.SetOwner(this);
        _inventory.OnWeaponAdd.Add(UpdateWeaponValues);
    }

    protected override void OnStarted() => UpdateAllWeaponValues();

    /// <summary>Holds the trigger of the weapon in hand during this frame.</summary>
    public void FireGun() => Inventory.ActiveWeapon.OrNone()?.Fire();

    public void AddGun(GunFunctionality weapon) => Inventory.AddWeapon(weapon);

    public void UpdateAllWeaponValues()
    {
        foreach (var weapon in Inventory.Weapons) UpdateWeaponValues(weapon);
    }

    public void UpdateWeaponValues(GunFunctionality weapon)
    {
        weapon.AimOrigin = _aimOrigin;
        weapon.TargetLayerMask = _hitMask;
        weapon.MissLayerMask = _missMask;
        weapon.NormalLayerMask = _normalMask;
        weapon.View.RenderLayer = _weaponRenderLayer;
        weapon.View.SpatialBlend = _useSpatialAudio ? 1 : 0;
        weapon.IgnoreFirstShot = _ignoreFirstShot && Scenes.Find<EnableFirstShotEventMarker>() is null;
    }
}

/// <summary>Its presence in a scene makes the first shot of a session count.</summary>
public sealed class EnableFirstShotEventMarker : Component;
