using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>The weapons that somebody carries: one in the hand, the others put away.</summary>
public sealed class GunSelection : Component
{
    /// <summary>A weapon's template with its model number and the place where it would be put.</summary>
    public sealed record WeaponPrefab(int ModelID, GunFunctionality Prefab, Transform? SpawnTransform);

    [Authored] internal Transform? _gunParent;
    private readonly List<GunFunctionality> _guns = [];
    private int _activeWeaponIndex;

    /// <summary>Raised with the weapon put away and the one taken out.</summary>
    public Signal<GunFunctionality, GunFunctionality> OnStartWeaponSwitch { get; } = new();
    public Signal<GunFunctionality, GunFunctionality> OnFinishWeaponSwitch { get; } = new();
    public Signal<GunFunctionality> OnWeaponAdd { get; } = new();

    public IReadOnlyList<GunFunctionality> Weapons => _guns;
    public GunFunctionality? ActiveWeapon => _guns.Count == 0 ? null : _guns[_activeWeaponIndex];

    /// <summary>The other weapon: the one that the last switch put away, or the next in line.</summary>
    public GunFunctionality? PreviousWeapon { get; private set; }

    /// <summary>A switch is under way and neither weapon is of use.</summary>
    public bool SwitchingWeapon { get; private set; }
    public GunOwner? Owner { get; private set; }

    public void SetOwner(GunOwner owner) => Owner = owner;

    protected override void OnStarted()
    {
        if (_guns.Count == 0) return;
        _activeWeaponIndex = 0;
        foreach (var gun in _guns) PutAway(gun);
        TakeOut(_guns[0]);
        PreviousWeapon = _guns[^1];
    }

    public void AddWeapon(GunFunctionality weapon) => AddWeapon(weapon, _gunParent);

    public void AddWeapon(GunFunctionality weapon, Transform? parent)
    {
        weapon.Transform.SetParent(parent, keepWorld: false);
        var offset = weapon.View.WeaponOffsetTransform;
        weapon.Transform.LocalPosition = offset.IsAlive() ? offset.LocalPosition : default;
        weapon.Transform.LocalRotation = offset.IsAlive() ? offset.LocalRotation : System.Numerics.Quaternion.Identity;
        _guns.Add(weapon);
        if (_guns.Count == 1)
        {
            TakeOut(weapon);
            PreviousWeapon = weapon;
        }
        else
        {
            PutAway(weapon);
            if (PreviousWeapon == _guns[0]) PreviousWeapon = weapon;
        }
        OnWeaponAdd.Raise(weapon);
    }

    public void SwitchToNextWeapon()
    {
        if (SwitchingWeapon || _guns.Count < 2) return;
        var previous = _guns[_activeWeaponIndex];
        PreviousWeapon = previous;
        previous.SetActive(false); // its object stays in sight for the animation
        _activeWeaponIndex = (_activeWeaponIndex + 1) % _guns.Count;
        SwitchingWeapon = true;
        OnStartWeaponSwitch.Raise(previous, _guns[_activeWeaponIndex]);
    }

    /// <summary>Ends a switch; whoever shows it says when.</summary>
    public void OnWeaponSwitchFinished()
    {
        if (ActiveWeapon is not { } weapon || PreviousWeapon is not { } previous) return;
        PutAway(previous);
        TakeOut(weapon);
        SwitchingWeapon = false;
        OnFinishWeaponSwitch.Raise(previous, weapon);
    }

    public void HideWeapon()
    {
        if (ActiveWeapon is { } weapon) PutAway(weapon);
    }

    public void ShowWeapon()
    {
        if (ActiveWeapon is { } weapon) TakeOut(weapon);
    }

    /// <summary>Writes the weapons' present records back into a request.</summary>
    public void UpdateRequestParameters(SingletonParameters.RequestParameters request)
    {
        for (var i = 0; i < _guns.Count; i++) request.weapons[i] = _guns[i].Parameters;
    }

    private static void TakeOut(GunFunctionality gun)
    {
        gun.Object.SetActive(true);
        gun.SetActive(true);
    }

    private static void PutAway(GunFunctionality gun)
    {
        gun.SetActive(false);
        gun.Object.SetActive(false);
    }
}
